namespace Banners;

[BattleModeFor(E_g_battle_type.worldBoss)]
sealed class WorldBossMode : BattleMode
{
    public override bool ShowsWinCondition => true;

    public override void Start(bool isFully) =>
        Player.worldBosses.start(Info.shoTips, Info.battleArray, Info.bossId, Info.resultCB, reason => Info.showTips("ui_failTips_worldBoss_", reason));
}
