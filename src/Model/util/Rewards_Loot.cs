/*
 * Collects the rewards for one page of the loot window. Callers fill the public fields and lists
 * directly, and use the methods for energy, resources and arena ranks. Loots keeps one such
 * section per lootType, and its Find returns the section only while HasSomethingToShow is true.
 */
namespace Banners;

/// <summary>What a page of the loot window shows.</summary>
public enum LootType { rewards, heroCard, playerLvUp, killworldBoss, arenaRankNewHis, drawCard, VIPEXP }

public sealed class Rewards_Loot(LootType type_)
{
    /// <summary>
    /// Holds no zero amounts, because AddShowType_Energy skips them. HasSomethingToShow relies on
    /// this when it takes a non-zero Count as energy to show.
    /// </summary>
    readonly Dictionary<E_g_energy_type, uint> reward_Energy = [];

    public readonly LootType lootType = type_;

    /// <summary>Money is shown apart from the list.</summary>
    public uint money;
    public uint exp;

    /// <summary>Daily task points.</summary>
    public uint dailyCoin;
    public List<ListingRwd> items = [];
    public uint vipExp;
    public byte vipLevelFrom, vipLevelTo;

    /// <summary>The heroes whose cards are revealed one by one, and whether that is done.</summary>
    public readonly List<HeroState> heros = [];
    public bool isShowedHeros;

    /// <summary>The levels reached, in ascending order.</summary>
    public readonly List<byte> playerLvUp = [];

    public uint arenaRankCur { get; private set; }
    public uint arenaRankHis { get; private set; }

    public uint energy_pve => GetEnergy(E_g_energy_type.pve);
    public uint energy_pvp => GetEnergy(E_g_energy_type.pvp);
    public uint energy_juezhan => GetEnergy(E_g_energy_type.jueZhan);

    public uint GetEnergy(E_g_energy_type type_) => reward_Energy.GetValueOrDefault(type_);

    public void AddShowType_Energy(E_g_energy_type type_, uint value_)
    {
        if (value_ != 0) reward_Energy[type_] = GetEnergy(type_) + value_;
    }

    public void AddShowType_Resources(E_g_res_type type_, uint value_)
    {
        // Money is summed into one figure, while another resource gets a new entry on each call: 5
        // and then 3 of one type make two entries.
        if (type_ is E_g_res_type.money) money += value_;
        else items.Add(new ListingRwd(new cs_resource { type = (byte)type_, value = value_ }));
    }

    public void ArenaNewHeightest(uint cur, uint his)
    {
        arenaRankCur = cur;
        arenaRankHis = his;
    }

    /// <summary>
    /// Only the data belonging to the page type is tested, so vipExp set on a rewards page doesn't
    /// make it show. Arena ranks start at 0 and 0, which are equal, so that page stays hidden until
    /// ArenaNewHeightest passes two different ranks.
    /// </summary>
    public bool HasSomethingToShow => lootType switch
    {
        LootType.heroCard => heros.Count > 0,
        LootType.playerLvUp => playerLvUp.Count > 0,
        LootType.arenaRankNewHis => arenaRankCur != arenaRankHis,
        LootType.VIPEXP => vipExp != 0,
        _ => dailyCoin != 0 || money != 0 || exp != 0 || items.Count > 0 || reward_Energy.Count > 0,
    };
}
