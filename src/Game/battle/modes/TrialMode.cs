namespace Banners;

public sealed partial class EmbattleInfo
{
    /// <summary>The trial that is fought.</summary>
    public TrialData? td;
}

[BattleModeFor(E_g_battle_type.trial_hero, E_g_battle_type.trial_money, E_g_battle_type.trial_exp)]
sealed class TrialMode : BattleMode
{
    public override g_battle? Row => Info.td?.battleInfo ?? base.Row;
    public override bool ShowsWinCondition => true;

    public override void Start(bool isFully) =>
        Info.td!.start(Info.shoTips, Info.battleArray, Info.resultCB, reason => Info.showTips("ui_failTips_trial_", reason));
}
