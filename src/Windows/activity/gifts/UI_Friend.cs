/*
 * Shows two panels, one with the player's own code and the rewards for inviting, the other for
 * entering someone else's code. Everything drawn comes from the shared InviteState: requests go
 * through it, and ShowInvited and ShowInviter then read it again. The rows are UI_Friend_AwardCell
 * objects, which a TierList creates, sorts and redraws, each claiming its own reward.
 */
namespace Banners;

/// <summary>Invitations: the player's own code with its rewards, and the input for another player's code.</summary>
public sealed class UI_Friend : UI_HalfScreenWindow
{
    public SceneObject InviteRewardsRect = null!, InvitationCodeRect = null!, Entry = null!, Reddot = null!;
    public UIText InviteNumber = null!, InviteCode = null!, inviter = null!, isOrGetDesc = null!;
    public RewardGrid Grid_Item = null!;
    public TierList Grid_AwardCell = null!;
    public InputField input = null!;
    public Toggle SB1 = null!;

    static PlayerState ps => GameMgr.inst.playerState;
    static InviteState State => ps.inviteState;

    void OnOpen()
    {
        this.ShowRedDot(Reddot, HintMgr.Instance!.GetHintSystem<PlayerFriendInvites>()!);
        InviteCode.PlainText = State.inviteCode;
        Grid_Item.Show(State.rewards);
        ShowInvited();
        ShowInviter();
    }

    void ShowInvited()
    {
        InviteNumber.PlainText = StringUtil.ToLocal("ui_friendinvite_count", State.invitedNum);
        Grid_AwardCell.Show(State.invites, (UI_Friend_AwardCell cell, InviteRewards reward) => cell.Init(reward));
    }

    void ShowInviter()
    {
        inviter.PlainText = State.invitedCode;
        // An empty invitedCode means no inviter is recorded, so the entry field shows only in that
        // case, and the description follows the same test.
        Entry.IsActive = State.invitedCode == "";
        isOrGetDesc.TranslateText = Entry.IsActive ? "ui_friendinvite_inputcodedesc" : "ui_friendinvite_isgetdesc";
    }

    public void OnRewardsTab(bool isOn)
    {
        // While the feature is closed, the selection goes to SB1 and the method ends before the
        // panels are switched, so nothing is marked as seen or requested.
        if (isOn && !ps.FuncIsOpen(E_g_function.friendinvite_small))
        {
            SB1.IsOn = true;
            FuncUtil.FunctionIsCloseTip(E_g_function.friendinvite_small, true);
            return;
        }
        InviteRewardsRect.IsActive = isOn;
        InvitationCodeRect.IsActive = !isOn;
        if (!isOn) return;
        PlayerFriendInvites.MarkSeen();
        // OnOpen drew the list from the state held at that moment; ShowInvited draws it again once
        // the request has succeeded.
        this.Request(State.GetInfo, ShowInvited);
    }

    public void CopyCode()
    {
        ForSDK.copyTextToClipboard(State.inviteCode);
        UIDlgMgr.showMessage("ui_friendinvite_copied");
    }

    public void EnterCode()
    {
        // Normalised once, so that the local check and the request get the same string: " ab12 "
        // becomes "AB12".
        string code = input.Value.Trim().ToUpperInvariant();
        // Codes that the local state can already rule out are refused here with their own message
        // and cause no request. Null stands for no refusal.
        string? refusal = State.CanInvited(code) switch
        {
            InviteState.E_CanInvited.OK => null,
            InviteState.E_CanInvited.WasMine => "ui_frindeinvite_notinputmycode",
            InviteState.E_CanInvited.AlreadyInvited => "ui_frindeinvite_errercodeone",
            InviteState.E_CanInvited.WasEmpty => "ui_friendinvite_plaseinputcode",
            _ => "ui_frindeinvite_errercode",
        };
        if (refusal is not null) UIDlgMgr.showMessage(refusal);
        else this.Await<cs_error, cs_rewards?>(answer => State.Invited(new() { code = code }, answer), OnReply);
    }

    void OnReply(cs_error error, cs_rewards? rewards)
    {
        // Runs on failure too, since the entry field depends on State.invitedCode and not on this
        // reply.
        ShowInviter();
        if (rewards is not null) UI_Loot.Show(rewards);
        else
            UIDlgMgr.showMessage(error switch
            {
                cs_error.invite_not => "ui_frindeinvite_errerinvite",
                cs_error.invite_invited => "ui_frindeinvite_errercodeone",
                _ => "ui_frindeinvite_errercode",
            });
    }
}

public sealed class UI_Friend_AwardCell : TierRow
{
    const string SomeLeft = "#226601";

    InviteRewards reward_ = null!;

    /// <summary>
    /// Enough is passed as isGot, so it means a claimed goal and sorts last; Can makes the row
    /// claimable, and other values leave it open.
    /// </summary>
    public override TierState State =>
        StateOf(reward_.getStatus is InviteRewards.GetStatus.Can, reward_.getStatus is InviteRewards.GetStatus.Enough);
    /// <summary>
    /// Counts down what is left: with maxTimes 5 and curTimes 2 the row shows 3.
    /// </summary>
    protected override uint? Current => (uint)(reward_.maxTimes - reward_.curTimes);
    protected override string GetKey => "ui_friendinvite_get";
    protected override string GotKey => "ui_friendinvite_achieve";
    protected override string GoKey => "ui_friendinvite_notget";

    public void Init(InviteRewards reward)
    {
        // Must be set before Show, which redraws at once and reads State and Current through this
        // field.
        reward_ = reward;
        string key = reward.type is E_g_invite_rewards_type.count ? "ui_friendinvite_desc1" : "ui_friendinvite_desc";
        Show(StringUtil.ToLocal(key, reward.needValue), RwdUtil.RwdId2CSRwds(reward.rewardsId));
    }

    /// <summary>
    /// Init passes no need to Show, so need is 0 here and only the number left is written.
    /// </summary>
    protected override string ProgressText(uint current, uint need) => StringUtil.ToLocal("ui_friendinvite_getnumber", SomeLeft, current);

    public override void GetReward() => this.Request<cs_rewards>(reward_.GetRewards, rewards => UI_Loot.Show(rewards));

    public override void Go() => UIDlgMgr.showMessage("ui_friendinvite_noEonughvalue");
}
