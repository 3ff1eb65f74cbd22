/*
 * Checks and requests a stage upgrade. canStageUpgrade first asks CanStageUpgradeLimit whether a
 * further stage exists, then CanStageUpgradeConsume whether the items, the level and the heroes to
 * be consumed are acceptable; the first failing test gives the reason. upgradeStage sends the
 * request on that result and changes no state itself. The cost in items is cached per server
 * record, the highest stage per object.
 */
namespace Banners;

/// <summary>Breakthrough to the next stage, which costs items and stage experience from consumed heroes.</summary>
public sealed partial class HeroState
{
    /// <summary>
    /// 0 means not computed yet. Unlike the item needs, setState does not reset it, because it
    /// depends on the hero's id alone.
    /// </summary>
    [Transient("cache")]
    byte stageMax_;
    /// <summary>
    /// setState clears it with each new record, since the cost depends on the stage; without that,
    /// the old stage's cost would remain after an upgrade.
    /// </summary>
    [Transient("cache")]
    ItemNeeds? stageItemNeeds_;

    public enum E_CanUpgradeStage
    {
        OK, alreadyMax, notEnoughItem, notEnoughLevel, InBattleArray, isSameGuid, isNotUse, notUpgradeCard, notNormalCard,
        notUseUpgradeCard, notSameRarity, notEnoughProtectItem, notUseProtectItem, useHeroCntOver, NotZero, notNormal,
    }

    /// <summary>
    /// DefaultIfEmpty lets a hero without stage rows get 0, where Max would otherwise throw on an
    /// empty sequence.
    /// </summary>
    public byte stageMax => stageMax_ != 0 ? stageMax_
        : stageMax_ = GameMgr.inst.g_hero_stage_k.Values.Where(s => s.hero_id == hero_id).Select(s => s.stage).DefaultIfEmpty().Max();

    /// <summary>The stage that his level allows; 0 when it allows no further one.</summary>
    public byte curStageMax()
    {
        // At the highest stage the result is that stage and not 0, so callers can tell it from a
        // level that is too low.
        if (stage == stageMax) return stage;
        int allowed = 0;
        // A condition row is keyed by the stage that the hero leaves, hence next - 1. At stage 2
        // of 5 and level 40, with rows 2, 3 and 4 needing levels 30, 40 and 50, stages 3 and 4
        // pass and 5 fails, so the result is 4.
        for (int next = stage + 1; next <= stageMax; next++)
            if (GameMgr.inst.g_hero_stage_condition_k.TryGetValue((byte)(next - 1), out var need) && level >= need.need_hero_level) allowed = next;
        return (byte)allowed;
    }

    public ItemNeeds stageItemNeeds => stageItemNeeds_ ??= new(Player, StageItem);

    (ushort, uint) StageItem => stageConditionStat is { } need ? (need.need_item0, HeroUtil.RarityConsumeValue(rarity, need.need_item0_num)) : default;

    public static byte stageAddExpUseHeroCntMax => (byte)TableUtil.GetGlobalVarInt(E_g_global_var.hero_stage_consume_hero_cnt_max);

    /// <summary>Whether more stage experience is needed for the next stage.</summary>
    public bool UpgradeNeedCards => stageConditionStat is { } need && stageExp < need.need_exp;

    /// <summary>The stage experience that the other hero gives; a duplicate gives a multiple.</summary>
    public uint AffordStageExp(HeroState other)
    {
        // The base value follows the rarity of the consumed hero, not of this one. A hero of type
        // upgrade gets the multiple whatever his id: 100 with a coefficient of 1.5 gives 150.
        uint exp = other.rarityStat.afford_stage_exp;
        return other.hero_id == hero_id
            || other.type is E_g_hero_type.upgrade ? HeroUtil.ToUInt(exp * TableUtil.GetGlobalVarFloat(E_g_global_var.hero_stage_same_coef)) : exp;
    }

    /// <summary>
    /// Guids that the player model does not know add nothing; without a player model the sum is 0.
    /// </summary>
    public uint HerosAffordStageExp(List<ulong> heroGuidL) =>
        heroGuidL.Select(guid => ps_?.heroStates.GetValueOrDefault(guid)).OfType<HeroState>().Aggregate(0u, (sum, h) => sum + AffordStageExp(h));

    public E_CanUpgradeStage canStageUpgrade(List<ulong> useHeroGuid) =>
        CanStageUpgradeLimit() is not E_CanUpgradeStage.OK and var reason ? reason : CanStageUpgradeConsume(useHeroGuid);

    public E_CanUpgradeStage CanStageUpgradeLimit() => nextStageStat is null || stage >= stageMax ? E_CanUpgradeStage.alreadyMax : E_CanUpgradeStage.OK;

    public E_CanUpgradeStage CanStageUpgradeConsume(List<ulong> useHeroGuidL)
    {
        if (useHeroGuidL.Count > stageAddExpUseHeroCntMax) return E_CanUpgradeStage.useHeroCntOver;
        if (!isNormal) return E_CanUpgradeStage.notNormalCard;
        if (stageConditionStat is not { } need) return E_CanUpgradeStage.alreadyMax;
        // A stage that needs no experience accepts no heroes, so none are consumed for nothing.
        if (need.need_exp == 0 && useHeroGuidL.Count > 0) return E_CanUpgradeStage.NotZero;
        if (!stageItemNeeds.meet) return E_CanUpgradeStage.notEnoughItem;
        if (level < need.need_hero_level) return E_CanUpgradeStage.notEnoughLevel;
        // An empty list passes. The experience that the heroes give is not compared with need_exp
        // here, so OK does not mean that it suffices; UpgradeNeedCards tells whether some is still
        // missing.
        foreach (ulong guid in useHeroGuidL)
        {
            if (guid == hero_guid) return E_CanUpgradeStage.isSameGuid;
            if (ps_?.heroStates.GetValueOrDefault(guid) is not { } other) return E_CanUpgradeStage.notNormal;
            // InBattleArray is the answer for whatever makes CanDelete false, not only for a
            // line-up.
            if (!other.CanDelete) return E_CanUpgradeStage.InBattleArray;
            if (other.type is not (E_g_hero_type.normal or E_g_hero_type.upgrade)) return E_CanUpgradeStage.notNormal;
        }
        return E_CanUpgradeStage.OK;
    }

    public void upgradeStage(Action<bool> cb, List<ulong> useHeroGuidL) =>
        GameMgr.inst.netRequestIf(canStageUpgrade(useHeroGuidL) is E_CanUpgradeStage.OK, cs_request_type.hero_upgrade_stage,
            new cs_hero_upgrade_stage { guid = hero_guid, use_guid_l = useHeroGuidL }, cb);
}
