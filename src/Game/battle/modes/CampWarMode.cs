namespace Banners;

/// <summary>The first battle on a camp war battlefield. The player has a minute to arrange it; leaving is a retreat from the battlefield.</summary>
[BattleModeFor(E_g_battle_type.juezhan)]
sealed class CampWarMode : BattleMode
{
    const int Seconds = 60;

    /// <summary>No intro, because the countdown is already running.</summary>
    public override bool ShouldPlayIntro() => false;

    public override (float Hp, float Fury) CardBars(Battle_Embattle_BoxInfo box, HeroState hero) => (1, box.isOffensive ? LuckFury(hero) : 0);

    public override void SetUpScreen() =>
        Screen.AddPanel<FormationCountdown>("FormationCountdown").Begin(new(Player.curServerTS, Seconds), left => "00:" + left, TimeUp);

    void TimeUp()
    {
        UIDlgMgr.hideMessageBox();
        UIDlgMgr.HideMessageBoxWithIgnore();
        Info.jzps!.Retreat(static _ => { });
        Screen.Close();
    }

    public override void OnCloseButton() => UIDlgMgr.messageBoxYN(isYes =>
    {
        if (isYes) Screen.Request((Action<bool> answer) => Info.jzps!.Retreat(answer), Screen.Close, "决战撤退爆炸了");
    }, "ui_juezhan_battle_close_popMessage");

    public override void Start(bool isFully) =>
        Info.jzps!.RequestBattle(Info.shoTips, isFully, Info.battleArray, Info.resultCB, reason => Info.showTips("ui_failTips_jueZhan_", reason));

    /// <summary>A defeat. Asking for the score ends the battle, but a retreat doesn't: the countdown may send one when the battle has just begun.</summary>
    public override void Quit(Action leave) => Requests.Await<bool, juezhanBattleRewards?>(null, Info.jzps!.BattleRewardShow, (_, _) => leave());
}
