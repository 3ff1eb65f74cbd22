/*
 * Appear sets the opacity groups to zero, refreshes the content and starts doAlpha, which raises
 * all groups together, runs the callback and then gives m_EvenPanel its final state. Started binds
 * the buttons and may start the music. Whether the legion description has been opened is stored in
 * the preferences under a key for each server and player.
 */
namespace Banners;

/// <summary>How the screen appears, its buttons, and what it remembers of the player.</summary>
public sealed partial class Battle_Embattle
{
    const float FadeSpeed = 1.5f;

    void Appear(Action? cb)
    {
        addCanvasGroup(m_NodeGO);
        addCanvasGroup(m_PowerObj);
        m_EvenPanel.IsActive = true;
        m_PowerObj.IsActive = info.type is not E_g_battle_type.study;
        RefreshAll();
        RefreshNumericals();
        Run(doAlpha(cb));
    }

    void addCanvasGroup(SceneObject part)
    {
        // GetOrAdd reuses an existing group, so a part can be prepared again without a second
        // component.
        var group = part.GetOrAdd<OpacityGroup>();
        group.Alpha = 0;
        CanvasGroups_.Add(group);
    }

    IEnumerator<Wait> doAlpha(Action? cb)
    {
        for (float alpha = 0; alpha < 1;)
        {
            // Min makes the last step land exactly on 1, which ends the loop. At 1.5 per second
            // the fade takes about two thirds of a second.
            alpha = Math.Min(1, alpha + FadeSpeed * World.Clock.Delta);
            // The list is read anew each frame, so null groups are dropped before use and groups
            // added during the fade join in.
            CanvasGroups_.RemoveAll(g => g == null);
            foreach (var group in CanvasGroups_) group.Alpha = alpha;
            yield return Wait.Frame;
        }
        // The callback runs at full opacity but before m_EvenPanel changes, which follows two
        // frames later.
        cb?.Invoke();
        yield return Wait.Frame;
        yield return Wait.Frame;
        m_EvenPanel.IsActive = info.isRealTime;
    }

    protected override void Started()
    {
        m_Btn_Close.Click.Add(Close);
        m_Btn_Start.Click.Add(OnButtonStart);
        m_Btn_Start.Object.Name = "<ForceGuide>UI_Battle_Start";
        m_Btn_Explain.Object.Name = "<ForceGuide>Embattle_Explain";
        // The arena line-up text wins over the real-time one when both flags are set.
        m_Btn_Start.Object.GetBelow<UIText>()!.TranslateText = info.isArenaChangeBA ? "UI_BattlePrepare_SaveLineup_BtnText"
            : info.isRealTime ? "ui_embattle_pvp_start" : "ui_embattle_start";
        // A true setting keeps both tracks from starting.
        if (!SettingUtil.Get<bool>(SettingUtil.System_Music)) Run(PlayMusic());
    }

    IEnumerator<Wait> PlayMusic()
    {
        yield return Wait.Frame;
        as_0_9.Play();
        yield return Wait.Game(0.9);
        as_0_9_bgm.Play();
    }

    /// <summary>
    /// Server 3 and player 42 give "3|42~" plus the name. Without a player the key is empty, and
    /// callers then leave the preferences alone.
    /// </summary>
    static string Key(string name) => Player is { } player ? $"{player.playerInfo.ServerID}|{player.playerId}~{name}" : "";

    public static string OpenLegionDescriptionKey => Key(nameof(OpenLegionDescriptionKey));

    public bool isOpenLegionDescription => OpenLegionDescriptionKey is not "" and var key && World.Storage.Preferences.GetInt(key) == 1;

    public void OpenLegionDescription()
    {
        // Without a player nothing is stored, but the window still opens.
        if (OpenLegionDescriptionKey is not "" and var key) World.Storage.Preferences.Set(key, 1);
        m_NewIcon.IsActive = false;
        UIWindowMgr.open("UI_LegionDescription");
    }

    public void OpenBuffDescription() => UIWindowMgr.open("UI_BuffDescription");

    public void OnButtonEmbattleExplain() =>
        UIWindowMgr.open("UI_Explain",
            new UI_Explain.Data(Localization.findLocText("ui_embattle_explaintitle"), Localization.findLocText("ui_embattle_explaincontent"), false));
}
