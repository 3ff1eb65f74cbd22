namespace Banners;

/// <summary>Raising the hero's level by feeding him other heroes.</summary>
public sealed partial class HeroState
{
    public enum E_CanAddExp { OK, IsZeroCnt, NotHaveHero, InvalidBattleArray, CanNotByTrain, NotEnoughMoney, AlreadyMaxLevel }

    public bool isNormal => type is E_g_hero_type.normal;

    /// <summary>Whether the hero can be consumed as training material.</summary>
    public bool CanByTrain => type is E_g_hero_type.normal or E_g_hero_type.exp;

    public bool CanDelete => !InBattleArray && !isProtect;
    public bool CanDisintegrate => true;
    public bool CanRetainPiece => heroStat.init_rarity > 3;
    public bool HasEducated => level > 1 || stage > 0 || destinyList.Count > 0;

    /// <summary>The hero's cost toward the line-up's cost limit.</summary>
    public byte cost => isMineNpcHero ? (byte)0 : heroStat.hero_cost;

    /// <summary>The template ids of the cards that he counts as.</summary>
    public static List<ushort> getUsedCardL(HeroState hero) => [hero.hero_id];

    /// <summary>The experience that he gives when he is fed to another.</summary>
    public uint GetHeroExp() => getUsedCardL(this).Aggregate(0u, (sum, id) => sum + CardExp(GameMgr.inst.g_hero_k[id])) + TotalExp(0);

    public uint DisintegrateAffordExp => CardExp(heroStat) + TotalExp(1);

    static uint CardExp(g_hero card)
    {
        var row = GameMgr.inst.g_hero_rarity_k[card.init_rarity];
        return row.afford_exp + (card.type == (byte)E_g_hero_type.exp ? row.exp_afford_exp : 0);
    }

    uint TotalExp(byte from)
    {
        uint sum = exp;
        for (byte lv = from; lv < level; lv++) sum += getLvlStat(lv)?.need_exp ?? 0;
        return sum;
    }

    /// <summary>What feeding him these heroes costs in money.</summary>
    public uint AddExpPrice(uint heroExp) => HeroUtil.RarityConsumeValue(rarity, heroExp);

    public E_CanAddExp canUseExpItem(List<ulong> heroGuidL)
    {
        if (heroGuidL.Count == 0) return E_CanAddExp.IsZeroCnt;
        uint sum = 0;
        foreach (ulong guid in heroGuidL)
        {
            if (ps_?.heroStates.GetValueOrDefault(guid) is not { } other) return E_CanAddExp.NotHaveHero;
            if (!other.CanDelete) return E_CanAddExp.InvalidBattleArray;
            if (!other.CanByTrain || guid == hero_guid) return E_CanAddExp.CanNotByTrain;
            sum += other.GetHeroExp();
        }
        if (!ps_!.isEnoughResource(E_g_res_type.money, AddExpPrice(sum))) return E_CanAddExp.NotEnoughMoney;
        int cap = ps_.heroMaxLevel(ps_.playerInfo.level);
        return level < cap || level == cap && exp < needExp ? E_CanAddExp.OK : E_CanAddExp.AlreadyMaxLevel;
    }

    public void addExp(List<ulong> heroGuidL, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canUseExpItem(heroGuidL) is E_CanAddExp.OK, cs_request_type.hero_add_exp,
            new cs_hero_use_herocard { guid = hero_guid, hero_guid_list = heroGuidL }, cb);

    /// <summary>Turns the protection against being consumed on or off.</summary>
    public void setProtect(Action<bool> cb) => GameMgr.inst.netRequest(cs_request_type.hero_protect, new cs_ulong { ul = hero_guid }, cb);
}
