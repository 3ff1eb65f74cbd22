/*
 * Offers the actions on one alliance member: rank changes, kicking, handing over the leadership,
 * viewing, whispering, befriending and blocking. OnOpen stores the member in memberSta, which the
 * button handlers use, and sets labels and grey states once. Rank changes and kicking go through
 * Manage, which tests the right again, sends or asks, and closes the menu. The transfer closes it
 * only after confirmation, and the remaining actions do not close it themselves.
 */
namespace Banners;

/// <summary>What the player can do with another member. Actions that his rank forbids are grey, and say so when pressed.</summary>
public sealed class UI_AllianceMemberMenu : UI_HalfScreenWindow
{
    /// <param name="row">The row of the member list beside which the menu opens.</param>
    public sealed class Data(Rect row, AllianceMember member) : OpenData
    {
        public readonly Rect transform = row;
        public readonly AllianceMember sta = member;
    }

    public Rect m_Body = null!;
    public UIText m_PlayerName = null!, m_VIP = null!, m_Lv = null!, txt_Friend = null!, txt_Ignore = null!;
    public UI_PowerShow m_Power = null!;
    public UI_PlayerIconWrapper m_PlayerIcon = null!;
    public UITextStyle havefriend = null!, friend = null!;
    public Button m_Btn_Transfer = null!, m_Btn_Kick = null!, m_Btn_RankUp = null!, m_Btn_RankDown = null!;

    AllianceMember memberSta = null!;

    static SocialState Social => AllianceWindows.Player.SocialState;
    uint Id => memberSta.playerId.id;
    /// <summary>
    /// Says whether the player himself leads the alliance, not whether the member shown does.
    /// </summary>
    bool IsChief => memberSta.allianceState.mine == memberSta.allianceState.chief;
    bool IsFollowed => Social.FollowedRoles.ContainsKey(Id);
    bool IsShielded => Social.ShieldRoles.ContainsKey(Id);

    void OnOpen(Data d)
    {
        // Null means that the window is already being closed, so memberSta may stay unset.
        if (this.EnterAlliance() is null) return;
        var player = d.sta.playerId;
        memberSta = d.sta;
        // The row's object may be gone; the menu then keeps the position it has.
        if (d.transform.Object != null) PlaceBeside(d.transform);
        m_PlayerName.PlainText = player.name;
        m_VIP.Number = player.vip;
        m_Lv.Number = player.level;
        m_Power.Initialize(player.power, UI_PowerShow.DescType.Power);
        m_PlayerIcon.ShowPlayer(player.raw);
        // LooksDisabled only greys the buttons; they still receive presses, and the handlers then
        // show the refusal.
        m_Btn_Transfer.LooksDisabled = !IsChief;
        m_Btn_Kick.LooksDisabled = !memberSta.canKick;
        m_Btn_RankUp.LooksDisabled = !memberSta.canUpgrade;
        m_Btn_RankDown.LooksDisabled = !memberSta.canDowngrade;
        txt_Friend.TranslateText = IsFollowed ? "ui_social_btn_cancelbubby" : "ui_social_btn_addbubby";
        txt_Friend.style = IsFollowed ? havefriend : friend;
        txt_Ignore.TranslateText = IsShielded ? "ui_social_cell_btnRemoveBlacklist" : "ui_chat_shield";
        txt_Ignore.style = IsShielded ? havefriend : friend;
    }

    /// <summary>Right of the member's name and at the height of his row, as far as the screen allows.</summary>
    void PlaceBeside(Rect row)
    {
        var area = row.AreaIn(Rect);
        // Half of the free height, less a margin of 16, is how far the body may move from the
        // middle: a window of 720 and a body of 400 give 144. The lower bound of 0 matters because
        // Clamp throws when its minimum exceeds its maximum.
        float room = Math.Max((Rect.Height - m_Body.Height) / 2 - 16, 0);
        // With a centred pivot, the body's left edge lands a quarter of the way along the row: a
        // row 800 wide centred at 0 and a body 300 wide give -200 + 150 = -50, hence an edge at
        // -200.
        m_Body.AnchoredPosition = new(area.Center.X - area.Width / 4 + m_Body.Width / 2, Math.Clamp(area.Center.Y, -room, room));
    }

    /// <summary>The menu closes at once, so the requests have no owner: their answers must outlive it.</summary>
    void Manage(bool isAllowed, string refusal, Action send)
    {
        if (!isAllowed)
        {
            UIDlgMgr.showMessage(refusal);
            return;
        }
        send();
        close();
    }

    public void OnButtonRankUp() =>
        Manage(memberSta.canUpgrade, "ui_alliance_setRank_tip_cantUp", () => Requests.Request(null, memberSta.upgrade, failureLog: "提升职位失败"));

    /// <summary>
    /// The null prefix makes every refusal appear as the general failure text; a server error still
    /// has its own key.
    /// </summary>
    public void OnButtonRankDown() =>
        Manage(memberSta.canDowngrade, "ui_alliance_setRank_tip_cantDown", () => AllianceWindows.Request<bool>(null, null, memberSta.downgrade));

    /// <summary>
    /// Here the send step only opens the question, so the menu closes before the player answers,
    /// and the request leaves on confirmation. The name is sanitized because it is inserted into
    /// the text of the dialog.
    /// </summary>
    public void OnButtonKick() => Manage(memberSta.canKick, "ui_alliance_setRank_tip_cantKick", () => UIDlgMgr.Confirm("ui_alliance_kick_ask",
        () => AllianceWindows.Request<client_error>(null, null, memberSta.kick, () => UIDlgMgr.showMessage("ui_alliance_kick_ok")),
        HyperTextUtil.Sanitize(memberSta.playerId.name)));

    /// <summary>
    /// Does not use Manage: cancelling the question leaves the menu open, and only a confirmed
    /// transfer closes it.
    /// </summary>
    public void OnButtonTransfer()
    {
        if (!IsChief) UIDlgMgr.showMessage("ui_alliance_transfer_error");
        else UIDlgMgr.Confirm("ui_alliance_transfer_tips", () =>
        {
            memberSta.Transfer(isOk => UIDlgMgr.showMessage(isOk ? "ui_alliance_transfer_ok" : "ui_alliance_transfer_error"));
            close();
        });
    }

    /// <summary>
    /// This request is owned by the menu, unlike those sent through Manage, because the menu stays
    /// open while it waits.
    /// </summary>
    public void OnClick_LookInfo() => this.Request<cs_player_show>(answer => AllianceWindows.Player.getPlayerShow(Id, answer),
        show => UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player(show)));

    /// <summary>
    /// The whisper function must be open for the player. The same role is entered among the recent
    /// contacts and then handed to the chat window.
    /// </summary>
    public void OnClick_PrivateChat()
    {
        if (!UI_PlayerInteractive.IsOpen(E_g_function.player_list_function_whisper)) return;
        var role = new SocialRole(memberSta.cs.player_id);
        Social.AddRoleToRecent(role, true);
        UIWindowMgr.open("UI_Social", new UI_Social_WhisperData(role));
    }

    public void OnClick_Friend() => UI_PlayerInteractive.ToggleFriend(this, Id);

    public void OnClick_Ingroe() => UI_PlayerInteractive.ToggleBlock(this, Id);
}
