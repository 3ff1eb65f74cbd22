/*
 * Keeps one line-up for each type, as a list of hero guids in which 0 is an empty slot. A line-up
 * is validated before it is sent, and SaveBA does not touch the stored copy. That happens in
 * updateBattleArray, which then refreshes everything derived from it: hero power, the heroes'
 * flags, the legion's heroes and the arena.
 */
namespace Banners;

/// <summary>The player's saved line-ups.</summary>
public sealed partial class PlayerState
{
    public enum E_CanSaveBA { InvalidBattleArray, OK }
    public enum E_CanQueryPlayerBA { OK, NotMine }

    public Action<cs_ba> eventUpdateBattleArray = delegate { };

    /// <summary>The heroes of the battle now being started.</summary>
    public readonly List<HeroState> battleHeroInfoL = [];

    public OrderedDictionary<cs_ba_type, cs_ba?> BAS { get; } = [];
    /// <summary>
    /// The type must have an entry, because the indexer throws for a missing key; the entry itself
    /// may be null.
    /// </summary>
    public cs_ba? BAOffensive => BAS[cs_ba_type.offensive];
    public cs_ba? BADefensive => BAS[cs_ba_type.defensive];

    public byte heroCnt => LevelStat.hero_cnt;
    public byte GetCurrentMaxCost() => LevelStat.hero_cost_max;

    public List<ushort> BAHeroIds(cs_ba_type baType) => [.. HerosOf(BAS[baType]).Select(h => h.hero_id)];

    /// <summary>
    /// Guids that match no owned hero are skipped and add nothing to the cost.
    /// </summary>
    public int GetBaCost(cs_ba ba) => HerosOf(ba).Sum(h => h.heroStat.hero_cost);

    public int GetCurrentBaCost(cs_ba_type baType) => HerosOf(BAS[baType]).Sum(h => h.heroStat.hero_cost);

    /// <summary>The owned heroes of a line-up, in slot order.</summary>
    IEnumerable<HeroState> HerosOf(cs_ba? ba) => (ba?.heros ?? []).Select(heroStates.GetValueOrDefault).OfType<HeroState>();

    /// <summary>Only normal heroes fight, no general twice, and no more of them than the player's level allows.</summary>
    public bool ValidBA(cs_ba ba)
    {
        if (!Enum.IsDefined(ba.type)) return false;
        // Holds unique_id rather than guid, so two copies of the same general are refused: the
        // second Add returns false.
        HashSet<ushort> generals = [];
        foreach (ulong guid in ba.heros)
            if (guid != 0 && !(heroStates.GetValueOrDefault(guid) is { isNormal: true } hero && generals.Add(hero.unique_id))) return false;
        // An entirely empty line-up fails, and both limits are inclusive. Heroes costing 4, 5 and
        // 6 total 15, which passes with a maximum of 15 and fails with 14.
        return generals.Count > 0 && generals.Count <= heroCnt && GetBaCost(ba) <= GetCurrentMaxCost();
    }

    public E_CanSaveBA CanSaveBA(cs_ba ba) => ValidBA(ba) ? E_CanSaveBA.OK : E_CanSaveBA.InvalidBattleArray;

    public void SaveBA(Action<cs_error> cb, cs_ba ba) => mgr_.netRequestIf(ValidBA(ba), cs_request_type.change_battleArray, ba, cb);

    /// <summary>
    /// NotMine is the refusal for the player's own id; any other id may be queried.
    /// </summary>
    public E_CanQueryPlayerBA CanQueryPlayerBA(uint targetPlayerId) => targetPlayerId == playerId ? E_CanQueryPlayerBA.NotMine : E_CanQueryPlayerBA.OK;

    public void QueryPlayerBA(uint targetPlayerId, Action<cs_hero_full_info_l?> cb) =>
        mgr_.netRequestIf(CanQueryPlayerBA(targetPlayerId) is E_CanQueryPlayerBA.OK,
            cs_request_type.query_battleArray, new cs_uint32 { value = targetPlayerId }, cb);

    public void updateBattleArray(cs_ba ba)
    {
        // Has to come first, since RefreshInBattleArray reads the offensive line-up back from BAS.
        BAS[ba.type] = ba;
        UpdateAllHeroPropertyPower();
        RefreshInBattleArray();
        RefreshOnLegionHeros();
        arenaState.lineUpChanged();
        eventUpdateBattleArray(ba);
    }

    public void RefreshInBattleArray()
    {
        // Visits all heroes, so those who left the line-up lose the flag. Without an offensive
        // line-up, every flag becomes false.
        foreach (var hero in heroStates.L) hero.Value.InBattleArray = BAOffensive is { } ba && ba.heros.Contains(hero.Key);
    }
}
