namespace Banners;

/// <summary>The home of a player who belongs to an alliance: four pages behind four tabs.</summary>
public sealed class UI_Alliance : UI_FullScreenWindow
{
    public Toggle m_InfoToggle = null!, m_ActivityToggle = null!, m_BuildToggle = null!, m_WealToggle = null!;
    public SceneObject m_InfoHintIcon = null!, m_ActivityHintIcon = null!, m_WealHintIcon = null!;

    void OnOpen(UI_Alliance_Data? d = null)
    {
        if (this.EnterAlliance() is null) return;
        var hints = AllianceWindows.Hints;
        Follow(hints?.infoHint, h => ref h.delegate_info_showTips, m_InfoHintIcon.ShowIf);
        Follow(hints?.activityHint, h => ref h.delegate_active_showTips, m_ActivityHintIcon.ShowIf);
        Follow(hints?.wealHint, h => ref h.delegate_weal_showTips, m_WealHintIcon.ShowIf);

        // Always opened first, because that page shows the message when the membership ends.
        m_InfoToggle.IsOn = true;
        var toggle = d?.t switch
        {
            UI_Alliance_Data.OpenType.Activity => m_ActivityToggle,
            UI_Alliance_Data.OpenType.Build => m_BuildToggle,
            UI_Alliance_Data.OpenType.Weal => m_WealToggle,
            _ => m_InfoToggle,
        };
        toggle.IsOn = true;
        hints?.TryCheck();
    }
}

/// <summary>A page of the main window. It is filled when it is first shown and follows its models from then on.</summary>
public abstract class UI_Alliance_Page : UiComponent
{
    bool isOnOpen_;

    public void OnOpen()
    {
        if (isOnOpen_ || AllianceWindows.Player.allianceState is not { } alliance) return;
        isOnOpen_ = true;
        Fill(alliance);
    }

    protected abstract void Fill(AllianceState alliance);
}

/// <summary>A tab of the main window: shows its page and gives the window its title.</summary>
public sealed class UI_Alliance_BottomBtn : UiComponent
{
    public E_g_function m_function;
    public UI_Alliance_Page m_OnOpenGO = null!;

    protected override void Created() => Object.Get<Toggle>()!.Change.Add(OnValueChanged);

    void OnValueChanged(bool isOn)
    {
        m_OnOpenGO.Object.IsActive = isOn;
        if (!isOn) return;
        m_OnOpenGO.OnOpen();
        Object.GetInParents<UI_FullScreenWindow>()!.SetTitle(m_function);
    }
}
