/*
 * Shows one cutscene at a time and tells the caller how it ended. Show clears the previous one,
 * stores its options in fields and starts the coroutine Play, or EndImmediately if no scene is
 * found. Play finishes with EventAnimEnd, a skipping click with EventAnimSkip. Hide is the common
 * cleanup and undoes what Show did to sound and windows, so the option fields must keep their
 * values from Show until Hide.
 */
namespace Banners;

/// <summary>
/// Plays full-screen cutscenes: templates with an animator whose first state gives the duration. The newest instance is the active one. Every play raises
/// exactly one of the two events.
/// </summary>
public sealed class UI_GameCG : UiComponent, IGameCG
{
    const string Path = "UI/Prefabs/3DContent/CGAnims/";
    const double MusicFade = 1.5;

    public SceneObject MainContent = null!, AnimContainer = null!;
    public UIText ClickToSkip = null!;

    bool _isCreateRole, _isSceneEvent, _isNotHide, _isAnimEnd;
    SceneObject? _showAnim;
    Coroutine? play_;
    IDisposable? view_;

    public static UI_GameCG? Inst => (Client.Current.Find<IGameCG>() as UI_GameCG).Live();

    public event Action EventAnimEnd = static () => { }, EventAnimSkip = static () => { };

    protected override void Created()
    {
        Client.Current.Set<IGameCG>(this);
        MainContent.IsActive = false;
    }

    protected override void Destroyed()
    {
        // A newer instance may have registered itself in the meantime; its entry must stay.
        if (ReferenceEquals(Client.Current.Find<IGameCG>(), this)) Client.Current.Set<IGameCG>(null);
    }

    public void Show(string cgName, bool isCreateRole = false, bool isSceneEvent = false, bool isNotHide = false)
    {
        // Must come before the fields are overwritten: Hide needs the old _isCreateRole and
        // _isSceneEvent to undo the previous cutscene.
        Hide();
        DebugMgr.Log("Show CG :" + cgName, "");
        _isCreateRole = isCreateRole;
        _isSceneEvent = isSceneEvent;
        _isNotHide = isNotHide;
        _isAnimEnd = false;
        ClickToSkip.TranslateText = "ui_gamecg_clickheretoskip";
        // A child of that name is preferred to the asset. The copy is made inactive so that its
        // sounds can be muted before it starts.
        _showAnim = AnimContainer.Child(cgName) is { } own ? own : World.Assets.Find<SceneObject>(Path + cgName)?.Copy(AnimContainer, isActive: false);
        if (_showAnim == null)
        {
            Log.Error(cgName + " not found");
            play_ = Run(EndImmediately());
            return;
        }
        // A cutscene has no other sounds than its music.
        if (SettingUtil.Get<bool>(SettingUtil.System_Music))
            foreach (var source in _showAnim.GetAllInChildren<SoundSource>(hidden: true)) source.IsMuted = true;
        MainContent.IsActive = _showAnim.IsActive = true;
        // Hide tests the same flag, which keeps muting and unmuting paired.
        if (!isCreateRole)
        {
            GameMgr.inst.MuteAllGameSound(true, MuteType.GameSystem);
            view_ = UIWindowMgr.hideCanvasAndCamera(this, _showAnim.GetInChildren<Canvas>(), _showAnim.GetInChildren<Camera>());
        }
        play_ = Run(Play(_showAnim));
    }

    /// <summary>Ends from a coroutine, because the caller subscribes only after the call.</summary>
    IEnumerator<Wait> EndImmediately()
    {
        yield return Wait.Frame;
        _isAnimEnd = true;
        FinishSceneEvent();
        EventAnimEnd();
    }

    IEnumerator<Wait> Play(SceneObject scene)
    {
        double length = scene.GetInChildren<Animator>() is { } animator ? animator.Length : 0;
        // The last picture stays on the screen, with its music, or disappears at once.
        double fade = _isNotHide ? 0 : Math.Min(length, MusicFade);
        // A length of 10 waits 8.5 and fades for 1.5; a length of 1 fades from the start; without
        // an animator both are 0.
        yield return Wait.Real(length - fade);
        if (fade > 0)
        {
            foreach (var source in scene.GetAllInChildren<SoundSource>())
                World.Tweens.Make(source, static s => s.Volume, static (s, volume) => s.Volume = volume, 0, fade).RealTime();
            yield return Wait.Real(fade);
        }
        ClickToSkip.TranslateText = "ui_expedition_result_click_next";
        _isAnimEnd = true;
        // Cleared before Hide, which would otherwise stop the very coroutine that is calling it.
        play_ = null;
        if (!_isNotHide) Hide();
        // Raised last, so that a handler can call Show without this run then hiding the new
        // cutscene.
        EventAnimEnd();
    }

    public void OnClickAnywhere()
    {
        if (_isAnimEnd && _isNotHide) Hide();
    }

    public void OnClickSkipTips()
    {
        if (_showAnim == null) return;
        // After the end EventAnimEnd has had its turn, so the click only closes the picture that
        // was kept.
        bool wasPlaying = !_isAnimEnd;
        Hide();
        if (wasPlaying) EventAnimSkip();
    }

    void IGameCG.hide() => Hide();

    public void Hide()
    {
        Stop(play_);
        play_ = null;
        // A repeated call ends here, so sound and windows are restored once per cutscene.
        if (_showAnim == null) return;
        DebugMgr.Log("Hide CG", "");
        _showAnim.Destroy();
        _showAnim = null;
        MainContent.IsActive = false;
        if (!_isCreateRole)
        {
            view_?.Dispose();
            GameMgr.inst.MuteAllGameSound(false, MuteType.GameSystem);
        }
        FinishSceneEvent();
    }

    /// <summary>
    /// EndImmediately calls this itself, because without a scene Hide returns before reaching it.
    /// </summary>
    void FinishSceneEvent()
    {
        if (_isSceneEvent) UIWindowMgr.UISceneEvent_setFinished(false);
    }
}
