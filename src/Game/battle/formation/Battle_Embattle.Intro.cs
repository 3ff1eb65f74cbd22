/*
 * Open either goes straight to Appear or hides the screen, runs the march and reaches Appear
 * through its callback. Appear fills the screen and starts doAlpha, which fades it in, tells Mode
 * and then releases the input blocker. isInIntro is read from the interface's active flag, so
 * ShowScreen also decides how the back key acts. Mode supplies what differs between battle types,
 * such as the intro, the start and leaving.
 */
namespace Banners;

/// <summary>Intro animation, buttons and saved player preferences.</summary>
public sealed partial class Battle_Embattle
{
    const float FadeSpeed = 1.5f;

    /// <summary>The intro or its talk is playing; the screen is hidden and takes no input.</summary>
    public bool isInIntro => !m_Interface.IsActive;

    void Open()
    {
        if (!Mode.ShouldPlayIntro())
        {
            // Without an intro the animation object has no further use; after a march it destroys
            // itself.
            emBattleAnim.Object.Destroy();
            Appear();
            return;
        }
        ShowScreen(false);
        // Without a row the talk id is 0, which skips the dialogue. The callback runs while the
        // mask covers the screen, so the switch of cameras is not seen.
        emBattleAnim.start(Mode.Row?.talk_id ?? 0, this, () =>
        {
            ShowScreen(true);
            Appear();
        });
    }

    void ShowScreen(bool isShown)
    {
        // The slots hang on their own node outside the interface, so both must be switched
        // together.
        m_Interface.IsActive = emBattleBoxNode.IsActive = isShown;
        camera_.IsEnabled = isShown;
    }

    void Appear()
    {
        // Only the interface is added here; the slots' node joined CanvasGroups_ when it was made
        // and fades along with it.
        addCanvasGroup(m_Interface);
        m_EvenPanel.IsActive = true;
        RefreshAll();
        RefreshNumericals();
        Run(doAlpha());
        BattleGuideInfo.checkGuideBattle(info);
    }

    void addCanvasGroup(SceneObject part)
    {
        var group = part.GetOrAdd<OpacityGroup>();
        group.Alpha = 0;
        CanvasGroups_.Add(group);
    }

    IEnumerator<Wait> doAlpha()
    {
        for (float alpha = 0; alpha < 1;)
        {
            // Capped so that the fade ends at exactly 1; a frame of 0.1 seconds adds 0.15.
            alpha = Math.Min(1, alpha + FadeSpeed * World.Clock.Delta);
            CanvasGroups_.RemoveAll(g => g == null);
            foreach (var group in CanvasGroups_) group.Alpha = alpha;
            yield return Wait.Frame;
        }
        // Mode is told at full opacity, while the blocker is still on.
        Mode.OnScreenShown();
        yield return Wait.Frame;
        yield return Wait.Frame;
        // A mode that controls the blocker itself finds it still on and has to release it.
        if (!Mode.ControlsInputBlocker) m_EvenPanel.IsActive = false;
    }

    /// <summary>The back key skips the march, puts a dragged hero back or closes the tooltip; otherwise it leaves the screen.</summary>
    public void back()
    {
        // One press does one thing, and the intro is checked first. While its buttons are hidden,
        // as during the talk, Skip has no effect and the key does not leave the screen either.
        if (isInIntro) emBattleAnim.Skip();
        else if (startDragBox_ != null) CancelDrag();
        else if (m_Tips.Object.IsActive) m_Tips.Hide();
        else AskToLeave();
    }

    /// <summary>The close button and the back key. After the start request is sent, its reply decides where the player goes.</summary>
    public void AskToLeave()
    {
        if (!info.isStart) Mode.OnCloseButton();
    }

    void InitButtons()
    {
        m_Btn_Close.Click.Add(AskToLeave);
        // The delegate is taken from Mode at this moment, so Mode must be set before this call.
        // AskToLeave, in contrast, reads Mode at each click.
        m_Btn_Start.Click.Add(Mode.OnStartButton);
        Log.Message("start button bound");
        m_Btn_Start.Object.Name = "<ForceGuide>UI_Battle_Start";
        m_Btn_Explain.Object.Name = "<ForceGuide>Embattle_Explain";
        m_Btn_Start_Desc.TranslateText = "ui_embattle_start";
        // Without a player the comparison with null is false and the button stays hidden.
        m_Btn_AutoLegion.IsActive = Player?.playerInfo.level >= GameMgr.inst.g_global_var_k[(ushort)E_g_global_var.auto_embattle].val_int;
    }

    protected override void Started()
    {
        if (!SettingUtil.Get<bool>(SettingUtil.System_Music)) Run(PlayMusic());
    }

    IEnumerator<Wait> PlayMusic()
    {
        yield return Wait.Frame;
        as_0_9.Play();
        // The second track follows 0.9 seconds of game time after the first.
        yield return Wait.Game(0.9);
        as_0_9_bgm.Play();
    }

    static string Key(string name) => Player is { } player ? $"{player.playerInfo.ServerID}|{player.playerId}~{name}" : "";

    public static string OpenLegionDescriptionKey => Key(nameof(OpenLegionDescriptionKey));

    /// <summary>
    /// An empty key, meaning no player, gives false without reading the preferences.
    /// </summary>
    public bool isOpenLegionDescription => OpenLegionDescriptionKey is not "" and var key && World.Storage.Preferences.GetInt(key) == 1;

    public void OpenLegionDescription()
    {
        if (OpenLegionDescriptionKey is not "" and var key) World.Storage.Preferences.Set(key, 1);
        m_NewIcon.IsActive = false;
        UIWindowMgr.open("UI_LegionDescription");
    }

    public void OpenBuffDescription() => UIWindowMgr.open("UI_BuffDescription");

    public void OnButtonEmbattleExplain() =>
        UIWindowMgr.open("UI_Explain",
            new UI_Explain.Data(Localization.findLocText("ui_embattle_explaintitle"), Localization.findLocText("ui_embattle_explaincontent"), false));
}
