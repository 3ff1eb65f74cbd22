namespace Banners;

[BattleModeFor(E_g_battle_type.climb)]
sealed class ClimbMode : BattleMode
{
    public override void Start(bool isFully) =>
        Player.climbState.climbBattleStart(Info.shoTips, Info.resultCB, Info.battleArray, reason => Info.showTips("ui_failTips_climb_", reason));
}
