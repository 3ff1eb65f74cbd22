/*
 * Each Init method starts with Reset, which ends any tracking, and then sets icon and amount.
 * InitByMySelf turns tracking on: resources are updated by a player event followed in Appear,
 * energy by comparing values in Update. Both end in roll_update in the other part of the class,
 * and Enabled catches up without animation. ShowIcon and InitByExp keep the ordinary icon and the
 * experience icon from showing together.
 */
namespace Banners;

/// <summary>
/// None is a fixed amount, Res follows an event and Energy is checked every frame.
/// </summary>
public enum ComResListenType { Energy = 0, Res = 1, None = 2 }

/// <summary>
/// Icon and amount of a resource, energy or experience. Shows a fixed amount such as a price, or tracks the player's balance with a rolling number and a
/// floating difference.
/// </summary>
public sealed partial class UI_ComRes : EventBehaviour
{
    public Image m_resIcon = null!;
    public UIText m_count = null!, m_uint = null!;
    public HorizontalLayout m_CountCom = null!;
    public SpriteSet m_DB = null!;
    public Autoloader m_Energy_MaxValue = new(), m_expIcon = new(), m_Effect_Diamond = new(), m_Effect_DiamondReal = new();
    public UI_ComRes_Change? m_template_Change;

    /// <summary>Its numbers keep the label's own colour.</summary>
    public bool isRoutine;

    /// <summary>What <see cref="UpdateByAutoChangeDiamondReal"/> shows.</summary>
    public uint needResValue;

    E_g_res_type resType;
    E_g_energy_type energyType;
    ComResListenType listenType = ComResListenType.None;
    /// <summary>
    /// Applies to tracked resources; tracked energy rolls in any case.
    /// </summary>
    bool isShowChangeValueTween;

    static PlayerState Player => GameMgr.inst.playerState;

    static g_res_type Row(E_g_res_type type) => GameMgr.inst.g_res_type_k[(byte)type];

    /// <summary>
    /// Without this a fixed amount could be overwritten by a roll or by tracking left from an
    /// earlier use of the widget.
    /// </summary>
    void Reset()
    {
        StopRolling();
        listenType = ComResListenType.None;
        m_Energy_MaxValue.Clearup();
    }

    public void InitByRes(E_g_res_type type, uint count)
    {
        Reset();
        resType = type;
        ShowIcon(Row(type).icon);
        Write(count, Row(type).color);
    }

    /// <summary>Shows only the icon. Nothing calls it.</summary>
    public void InitByResTypeOnly(E_g_res_type type)
    {
        Reset();
        resType = type;
        // Makes the next amount appear at once instead of rolling from one that isn't displayed.
        hisValue = -1;
        ShowIcon(Row(type).icon);
        m_count.Object.IsActive = m_uint.Object.IsActive = false;
    }

    public void InitByExp(uint count)
    {
        Reset();
        Write(count, isRoutine ? "" : "#02DC4D");
        // Done here and not in ShowIcon, which would clear this icon and show the ordinary one.
        m_expIcon.SetActive(true);
        m_resIcon.Object.IsActive = false;
    }

    public void InitByDaily(uint count)
    {
        Reset();
        Write(count, isRoutine ? "" : "#F2ECD6");
        ShowIcon("common_unit_routine_coin");
    }

    /// <summary>Without a count the player's own energy is shown.</summary>
    public void InitByEnergy(E_g_energy_type type, uint? count = null, bool showMax = false, ComResListenType listen = ComResListenType.None)
    {
        Reset();
        energyType = type;
        // Must follow Reset, which sets it to None.
        listenType = listen;
        var row = GameMgr.inst.g_energy_type_k[(byte)type];
        ShowIcon(row.icon);
        // An explicit count of 0 is shown as 0; just a missing one falls back to the player's
        // energy.
        Write(count ?? GetCurEnergyValue(type), "");
        if (showMax && m_Energy_MaxValue.Comp<UIText>() is { } label)
            label.PlainText = StringUtil.ToColor("/" + Player.energyMgrState.Energys[type].energyMax, row.color);
    }

    public static uint GetCurEnergyValue(E_g_energy_type type) => (uint)Player.energyMgrState.Energys[type].energy;

    /// <summary>Tracks the player's balance of a resource from now on.</summary>
    public void InitByMySelf(E_g_res_type type, bool isRolling)
    {
        TryClear();
        InitByRes(type, Player.getResourceValue(type));
        isShowChangeValueTween = isRolling;
        // Set after InitByRes, whose Reset would otherwise switch the tracking off again.
        listenType = ComResListenType.Res;
        MarkBeReady();
        TryListen();
    }

    public void InitByMySelf(E_g_energy_type type, bool showMax)
    {
        TryClear();
        InitByEnergy(type, null, showMax, ComResListenType.Energy);
        MarkBeReady();
        TryListen();
    }

    void ShowIcon(string icon)
    {
        m_resIcon.Object.IsActive = true;
        m_resIcon.Show(m_DB, icon);
        m_expIcon.Clearup();
        // Compares icon names, not types, so each icon change also turns off an effect that no
        // longer fits.
        m_Effect_Diamond.SetActive(icon == Row(E_g_res_type.diamond).icon);
        m_Effect_DiamondReal.SetActive(icon == Row(E_g_res_type.diamond_real).icon);
    }

    /// <summary>Changes made while hidden are applied without animation.</summary>
    protected override void Enabled()
    {
        base.Enabled();
        // Fixed amounts are left alone, as listenType is None for them.
        if (listenType is ComResListenType.Res) SetImmediately(Player.getResourceValue(resType), Row(resType).color);
        else if (listenType is ComResListenType.Energy) SetImmediately(GetCurEnergyValue(energyType), "");
    }

    protected override void Appear()
    {
        base.Appear();
        // Energy isn't followed here, because Update checks it.
        if (listenType is ComResListenType.Res) Follow(Player, p => ref p.eventPlayerCoinUpdate, UpdateByOwnResource);
    }

    protected override void Update()
    {
        // hisValue is already the target during a roll, so the same change doesn't start a new
        // roll every frame.
        if (listenType is ComResListenType.Energy && GetCurEnergyValue(energyType) is var energy && energy != hisValue) roll_update(energy, "", true);
    }

    void UpdateByOwnResource()
    {
        // Tested again because the other Init methods change listenType without calling TryClear,
        // so the event may still arrive when a fixed amount is shown.
        if (listenType is ComResListenType.Res) UpdateResource(resType, Player.getResourceValue(resType), isShowChangeValueTween);
    }

    public void UpdateResource(E_g_res_type type, uint value, bool isRolling)
    {
        // The type supplies just the colour; the icon and the tracked resource stay the same.
        if (value != hisValue) roll_update(value, Row(type).color, isRolling);
    }

    /// <summary>A diamond price that switches to paid diamonds when diamonds are short. Nothing calls it.</summary>
    public void UpdateByAutoChangeDiamondReal() =>
        InitByRes(resType is E_g_res_type.diamond && Player.diamond < needResValue ? E_g_res_type.diamond_real : resType, needResValue);

    public void SetNumTextStyle(UITextStyle style)
    {
        // Kept as well as applied, because the floating differences receive it each time they are
        // shown.
        numTextStyle_ = m_count.style = style;
        // Val is read only after Loaded is true, so styling doesn't depend on the maximum being
        // there.
        if (m_Energy_MaxValue.Comp<UIText>(m_Energy_MaxValue.Loaded && m_Energy_MaxValue.Val()!.IsActive) is { } max) max.style = style;
    }

    /// <summary>
    /// Covers the unit label and, through the stored copy, the floating differences.
    /// </summary>
    public void SetDescTextStyle(UITextStyle style) => descTextStyle_ = m_uint.style = style;

    public HorizontalLayout CountSetting => m_CountCom; // Nothing reads it.

    public void SetNumMinSize(float width) => m_count.Object.GetOrAdd<LayoutElement>().MinWidth = width;

    /// <summary>Nothing calls it.</summary>
    public void AddLayoutElement(float minWidth, float preferredHeight)
    {
        var element = Object.GetOrAdd<LayoutElement>();
        element.MinWidth = minWidth;
        element.PreferredHeight = preferredHeight;
    }
}
