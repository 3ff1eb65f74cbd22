/*
 * Fills the avatar panel from the player state and keeps it current. Created stores the state,
 * draws each part once by calling its handler directly, and then follows the events that call the
 * same handlers. The handlers ignore their arguments and read the state anew, which is why the
 * first calls can pass 0 or null. UI_HeadButton, below, lets the panel take part in the feature
 * buttons and hands its click to OpenPlayerWear.
 */
namespace Banners;

/// <summary>The player's avatar with level, power and rank; opens the profile.</summary>
public sealed class UI_PlayerInfo : UiComponent
{
    public UI_PlayerIconWrapper PlayerIcon = null!;
    public UI_PowerShow PowerNum = null!;
    public Image ExpSlider = null!, VipTitle = null!;
    public SpriteSet VipSD = null!;
    public UIText PlayerName = null!, LevelNum = null!, ExpNum = null!;
    public SceneObject m_PayHint = null!;

    PlayerState ps_ = null!;
    HintSystem? payHint_;

    protected override void Created()
    {
        // Must come first, since the handlers called below all read it.
        ps_ = GameMgr.inst.playerState;
        Object.Name = UIForceGuide.getName_PlayerHeadBtn();
        PlayerIcon.initializeSelf();
        PlayerName.PlainText = ps_.playerInfo.name;
        EventVipExpUpdate(0);
        EventUpdatePower(0);
        EventPlayerExpUpdate(null);
        Follow(ps_, p => ref p.eventPlayerExpUpdate, EventPlayerExpUpdate);
        Follow(ps_.playerInfo, p => ref p.eventUpdatePower, EventUpdatePower);
        Follow(ps_, p => ref p.eventVipExpUpdate, EventVipExpUpdate);
        payHint_ = HintMgr.Instance?.GetHintSystem(E_g_function.pay);
        Follow(payHint_, p => ref p.OnHintStateChange, PayHintTips);
        PayHintTips();
    }

    void EventVipExpUpdate(uint _) => VipTitle.Sprite = VipSD.Find(ps_.playerInfo.vip.ToString());

    void EventUpdatePower(uint _) => PowerNum.Initialize(ps_.playerInfo.power, UI_PowerShow.DescType.Power);

    /// <summary>At the highest level experience goes on counting, for the level ranking, but the bar is full.</summary>
    void EventPlayerExpUpdate(cs_player_add_exp? _)
    {
        LevelNum.PlainText = ps_.playerInfo.level.ToString();
        bool isLast = ps_.playerInfo.level >= ps_.maxPlayerLevel;
        // The cast keeps the fraction: 50 of 200 fills 0.25 of the bar. At the highest level the
        // division is skipped.
        ExpSlider.Fill = isLast ? 1 : (float)ps_.player_exp / ps_.player_exp_max;
        ExpNum.PlainText = isLast ? StringUtil.ToLocal("ui_attrvalue_fulltips") : $"{ps_.player_exp}<size=12>/</size>{ps_.player_exp_max}";
    }

    void PayHintTips() => m_PayHint.IsActive = payHint_ is { IsHint: true };

    public void OpenVIPInfo() => UIWindowMgr.open("UI_Pay", new UI_Pay_Data { isShowPay = false });

    public void OpenPlayerWear()
    {
        // While the feature is locked, a message with its localized name appears in place of the
        // window.
        if (ps_.FuncIsOpen(E_g_function.player_info)) UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player());
        else UIDlgMgr.showMessage("ui_functionNoOpen", true, Localization.findLocText("ui_functionName_player_info"));
    }
}

/// <summary>Makes the avatar act as a feature button, so that unlock animations fly to it.</summary>
public sealed class UI_HeadButton : UI_FuncButton
{
    /// <summary>
    /// The avatar draws its own name and picture, so both steps are emptied. Initialize still sets
    /// Func, the object's name and the hint.
    /// </summary>
    protected override void SetButtonName() { }
    protected override void SetButtonIcon(g_function_display display) { }
    /// <summary>
    /// Replaces the base click entirely: neither OnClickAction nor ClickFindNpc has an effect here.
    /// </summary>
    public override void OnClick() => UIWindowMgr.inst!.UIPlayerInfo!.Get<UI_PlayerInfo>()!.OpenPlayerWear();
}
