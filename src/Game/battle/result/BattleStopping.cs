namespace Banners;

/// <summary>
/// The result screen: reports the battle to the server, then shows a banner and the victory or defeat panel. The player can leave even after an error.
/// </summary>
public sealed partial class BattleStopping : UiComponent
{
    public enum InResultAnimType { Win = 0, Lose = 1, BattleEnd = 2 }

    const float MaskAlpha = 200 / 255f, TopOffset = 100, SlideTime = 0.5f;

    /// <summary>When the music of a victory or defeat takes over from its fanfare.</summary>
    const double AfterVictory = 2.71, AfterDefeat = 2.66;

    public SceneObject UICanvasReferenceResolutionMask = null!;
    public Image mask = null!;
    public SoundSource BGM_battle_victory1 = null!, BGM_battle_victory2 = null!, BGM_battle_lose1 = null!, BGM_battle_lose2 = null!;
    public OpacityGroup m_ShengLiObj = null!, m_ShiBaiObj = null!, m_JieShuObj = null!;
    public SceneObject m_StateBtn = null!, m_CotinueBtn = null!;
    public BattleStopping_State m_State = null!;
    public UI_BattleFailed m_Advice = null!;

    BattleField bf_ = null!;
    cs_battle_result result_ = null!;
    cs_rewards? rewards_, killWorldBoss_;
    cs_arena_rank_update? rankUpdate_;
    InResultAnimType resultType_;

    /// <summary>As they were when the battle began.</summary>
    uint rank_;
    GuideState? curGuideState_;

    /// <summary>The panel animations have finished; only then can the player leave.</summary>
    bool isAniamtorShowEnd = true;

    static EmbattleInfo? Launch => BattleMgr.inst is { } mgr ? mgr.info : null;
    static PlayerState? Player => GameMgr.inst.playerState;

    /// <summary>A setup of any mode may be played in the editor, where there is no server to report it to.</summary>
    E_g_battle_type type => Launch?.type is E_g_battle_type.battleED ? E_g_battle_type.battleED : (E_g_battle_type)bf_.info.battle_type;

    public bool isStart { get; private set; }
    public bool isFinished { get; private set; }

    /// <summary>The server's result of a real-time match.</summary>
    public cs_pvp_finish? pvpResult { get; private set; }

    /// <summary>The banner's animation has ended.</summary>
    public bool isAnimatorEnd { get; set; }

    /// <summary>The player has won, on whichever side he fought.</summary>
    public bool isWin => pvpResult?.isWin
        ?? result_.type == (bf_.getLocalPlayer(true).isOffensive ? cs_battle_result_type.off_win : cs_battle_result_type.def_win);

    public void init(BattleField bf)
    {
        bf_ = bf;
        if (Player is not { } player) return;
        if (type is E_g_battle_type.arena) rank_ = player.arenaState.rank;
        curGuideState_ = player.curGuideState;
    }

    public void start(cs_battle_result result)
    {
        if (isStart) return;
        isStart = true;
        result_ = m_State.result = result;
        ClearField();
        UICanvasReferenceResolutionMask.IsActive = true;
        mask.Color = Color.Black.WithAlpha(0);
        mask.FadeTo(MaskAlpha, SlideTime);
        // These have no result to ask the server for.
        if (type is E_g_battle_type.pvp or E_g_battle_type.first_battle or E_g_battle_type.replay) Log.Message($"{type} ???");
        if (type is E_g_battle_type.first_battle) isFinished = true;
        else if (bf_.isReplay || type is E_g_battle_type.rich) rich();
        else if (type is E_g_battle_type.battleED || type is E_g_battle_type.study && !isCurrentLesson) ShowOutcome();
        else if (!bf_.isRTSPVP) netRequest();
        else if (pvpResult is not null) ShowVerdict();
    }

    /// <summary>Clears the field, leaving it dimmed behind the result.</summary>
    void ClearField()
    {
        World.Clock.Scale = 1;
        BattleSceneInput.inst.Live()?.removeAllListener();
        if (bf_.shown is not { } shown) return;
        shown.camera.IsEnabled = false;
        shown.screen.hudMgr.Object.Get<Canvas>()!.IsEnabled = false;
        shown.screen.uiTipsMgr.allHide();
        shown.screen.panel_top.m_Buttons.IsActive = false;
        shown.screen.panel_top.hide(SlideTime, TopOffset);
        shown.screen.panel_bottom.menu.relieveEvent();
        shown.screen.panel_bottom.hide(SlideTime);
    }

    /// <summary>A tutorial battle counts only while it is the current guide step.</summary>
    bool isCurrentLesson => Player?.curGuideState is { type: E_g_guide_type.study } step && step.guide.value0 == Launch?.battleId;

    /// <summary>Handles the result of a real-time match, which may arrive before this screen opens.</summary>
    public void result(cs_pvp_finish f)
    {
        pvpResult = f;
        if (isStart) ShowVerdict();
    }

    void ShowVerdict() => InResultAnim(InResultAnimType.BattleEnd, Win);

    void ShowOutcome()
    {
        if (isWin && (isTrial || type is E_g_battle_type.study)) SayVictory();
        if (type is E_g_battle_type.expediton)
            UIWindowMgr.open(UI_Expedition_Result_Data.Window, new UI_Expedition_Result_Data(GetExpendTimer(), result_, () => close()));
        else if (isTrial || type is E_g_battle_type.worldBoss or E_g_battle_type.alliance_boss)
            InResultAnim(InResultAnimType.BattleEnd, Win);
        else if (isWin) InResultAnim(InResultAnimType.Win, Win);
        else InResultAnim(InResultAnimType.Lose, Lose);
    }

    bool isTrial => type is E_g_battle_type.trial_hero or E_g_battle_type.trial_money or E_g_battle_type.trial_exp;

    public void InResultAnim(InResultAnimType t, Action? cb)
    {
        resultType_ = t;
        Run(doInResultAnim(t, cb));
    }

    IEnumerator<Wait> doInResultAnim(InResultAnimType t, Action? cb)
    {
        isAnimatorEnd = false;
        var banner = t switch { InResultAnimType.Win => m_ShengLiObj, InResultAnimType.Lose => m_ShiBaiObj, _ => m_JieShuObj };
        banner.Object.IsActive = true;
        if (type is E_g_battle_type.battleED || !SettingUtil.Get<bool>(SettingUtil.System_Music))
            Run(t is InResultAnimType.Lose
                ? PlaySound(BGM_battle_lose1, BGM_battle_lose2, AfterDefeat)
                : PlaySound(BGM_battle_victory1, BGM_battle_victory2, AfterVictory));
        yield return Wait.For(() => isAnimatorEnd);
        yield return Wait.For(banner.FadeTo(0, 0.1));
        banner.Object.IsActive = false;
        cb?.Invoke();
    }

    IEnumerator<Wait> PlaySound(SoundSource fanfare, SoundSource music, double after)
    {
        bf_.audMgr.Live()?.BgmDoFad(0, 0.1f);
        fanfare.Play();
        yield return Wait.Game(after);
        music.Play();
    }
}

/// <summary>Stands on a banner and reports the end of its animation.</summary>
public sealed class BattleStopping_AnimatorEvent : Component
{
    [AtAnimationEnd]
    public void End() => Object.GetInParents<BattleStopping>()!.isAnimatorEnd = true;
}

public sealed class UI_Expedition_Result_Data(string expendTimer, cs_battle_result result, Action event_CloseCb) : OpenData
{
    public const string Window = "UI_Expedition_BattleResult";

    public readonly string expendTimer = expendTimer;
    public readonly cs_battle_result result = result;
    public readonly Action event_CloseCb = event_CloseCb;
}
