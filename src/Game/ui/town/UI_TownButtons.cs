/*
 * Sets up the town's three button rows and finds the row for a given feature. Created registers
 * the instance with the current client, where Inst looks it up, then initializes the rows and
 * follows the mystic shop and mail events. GetFuncGroup goes from a feature to its root, from
 * there to the root's display row, and through GetGroup to the row of buttons.
 */
namespace Banners;

/// <summary>The town's buttons: along the bottom, the right and the top.</summary>
public sealed class UI_TownButtons : UiComponent
{
    public UI_FuncBtnGroup GroupBottom = null!, GroupRight = null!, GroupTop = null!;
    public UI_TopButton_GetMonthCard? m_GetMonthCard;
    public SceneObject m_MailDot = null!;

    public static UI_TownButtons? Inst => Client.Current.Find<UI_TownButtons>().Live();

    protected override void Created()
    {
        Client.Current.Set(this);
        GroupBottom.Initialize(E_g_function_button_group.town_bottom);
        GroupRight.Initialize(E_g_function_button_group.town_right);
        GroupTop.Initialize(E_g_function_button_group.town_top);
        Follow(GameMgr.inst.playerState, p => ref p.eventNewMysticShopItems, ShowMysticStore);
        Follow(SocialHint.Current?.MailSys, h => ref h.OnHintStateChange, ShowMailDot);
        ShowMailDot();
    }

    /// <summary>
    /// Checks the mystic store again whenever the panel is enabled, besides the event followed in
    /// Created.
    /// </summary>
    protected override void Enabled() => ShowMysticStore();

    void ShowMysticStore() => GroupTop.ShowIfUnlocked(E_g_function.store_mystic);

    void ShowMailDot() => m_MailDot.IsActive = SocialHint.Current is { MailSys.IsHint: true };

    protected override void Update() => m_GetMonthCard.Live()?.DoUpdate();

    /// <summary>The button row that holds a feature or its parent.</summary>
    public UI_FuncBtnGroup? GetFuncGroup(byte func)
    {
        // A feature nested under another has its place through its root, so the root's row decides
        // the group.
        byte top = FuncUtil.GetFuncRoot(func);
        if (GameMgr.inst.g_function_display_k.GetValueOrDefault(top) is { } row) return GetGroup((E_g_function_button_group)row.group);
        Log.Error($"{(E_g_function)top} has no slot for {(E_g_function)func}.");
        return null;
    }

    /// <summary>
    /// Gives null for a group outside the town's three rows, so callers must check the result.
    /// </summary>
    public UI_FuncBtnGroup? GetGroup(E_g_function_button_group group) => group switch
    {
        E_g_function_button_group.town_bottom => GroupBottom,
        E_g_function_button_group.town_right => GroupRight,
        E_g_function_button_group.town_top => GroupTop,
        _ => null,
    };

    public void OpenMail() => UIWindowMgr.open("UI_Social", new UI_Social_TabData(UI_Social_TabData.Tab.mails));
}
