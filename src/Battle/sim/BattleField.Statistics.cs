namespace Banners;

/// <summary>Damage dealt, damage taken and healing for each legion, for the HUD and the result screen.</summary>
public sealed partial class BattleField
{
    /// <summary>What the legion has done so far. Its set-up is <see cref="BattleLegionData.info"/>.</summary>
    public sealed class LegionInfo
    {
        public FP.Number dmg, heal, hurt;
        public int killNum;
    }

    readonly OrderedDictionary<BattleLegion, LegionInfo> legionInfos_off_ = [], legionInfos_def_ = [];
    int offAllKillNum_, defAllKillNum_;

    /// <summary>Every legion that the side has had in this battle, the dead included.</summary>
    public OrderedDictionary<BattleLegion, LegionInfo> getPlayerBS(bool isOff) => isOff ? legionInfos_off_ : legionInfos_def_;

    /// <summary>The enemy legions that the side has destroyed.</summary>
    public int getPlayerBSAllKillNum(bool isOff) => isOff ? offAllKillNum_ : defAllKillNum_;

    public LegionInfo getLegionInfo(BattleLegion bl, bool isOff) => getPlayerBS(isOff)[bl]; // Nothing calls it.

    internal void initBattleLegionDataCollectStat(BattleLegion bl) => getPlayerBS(bl.player.isOffensive).Add(bl, bl.statistics);

    /// <summary>Damage from projectiles and other objects counts only as damage taken.</summary>
    internal void onDamageEvent(BattleObject? off, BattleLegion def, FP.Number dmg)
    {
        if (off is BattleLegion attacker) attacker.statistics.dmg += dmg;
        def.statistics.hurt += dmg;
    }

    internal void onHealEvent(BattleLegion off, FP.Number heal) => off.statistics.heal += heal;

    internal void onKillEvent(BattleObject? off, BattleLegion def)
    {
        if (off is not BattleLegion attacker) return;
        attacker.statistics.killNum++;
        if (def.player.isOffensive) defAllKillNum_++;
        else offAllKillNum_++;
    }
}
