/*
 * Draws one contact row and keeps it current. UI_Social copies the row, sets Mgr, calls Initialize
 * with the contact and then Refresh, which it repeats for all rows whenever the selection or the
 * rows change. Details and relation are redrawn by events that Refresh follows, while the unread
 * count is read from the hints in Update.
 */
namespace Banners;

/// <summary>One contact in the social window.</summary>
public sealed class UI_Social_Role : SeRSListItem<SocialRole>
{
    public UI_PlayerIconWrapper PlayerIcon = null!;
    public UIText PlayerName = null!, PlayerLevel = null!, UnreadCount = null!, VIPText = null!;
    public Image RelationTag = null!, VIPTitle = null!;
    public SpriteSet DBRelationTag = null!, SD = null!;
    public SceneObject SelectedBackground = null!, Unread = null!;

    public UI_Social? Mgr { get; set; }

    static SocialState Social => GameMgr.inst.playerState.SocialState;

    public override void Initialize(SocialRole role)
    {
        base.Initialize(role);
        Object.Name = "Contact" + role.PlayerId;
        ShowDetails();
    }

    void ShowDetails()
    {
        var role = Data!;
        PlayerIcon.initializeOther(role.PlayerInfo);
        PlayerName.PlainText = HyperTextUtil.Sanitize(role.PlayerName);
        PlayerLevel.format("ui_social_level", role.PlayerLevel);
        VIPText.PlainText = StringUtil.ToLocal("ui_vip_level", role.PlayerVip);
        VIPTitle.ShowIf(role.PlayerVip > 0, SD, role.PlayerVip.ToString());
    }

    public void Refresh(bool isChosen)
    {
        if (isChosen) Select();
        else DeSelect();
        SelectedBackground.IsActive = isChosen;
        // Refresh runs many times on the same row; without this the handlers would pile up. It
        // also lets the row find a relation object that was added since the last call.
        UnfollowAll();
        Follow(Data, r => ref r.EventUpdate, ShowDetails);
        // A recent contact created from a message is a separate object, without relations.
        Follow(Social.RelationRoles.GetValueOrDefault(Data!.PlayerId), r => ref r.EventUpdate, ShowRelation);
        ShowRelation();
    }

    /// <summary>
    /// The relation's enum name is the key of the sprite.
    /// </summary>
    void ShowRelation() => RelationTag.Show(DBRelationTag, Social.RelationTo(Data!.PlayerId).ToString());

    protected override void Update()
    {
        // No hint system, or no hint for this contact, counts as 0 and hides the badge.
        int count = SocialHint.Current?.WhisperSys.RoleHints.GetValueOrDefault(Data!.PlayerId)?.HintNum ?? 0;
        Unread.IsActive = count > 0;
        // Capped for the small badge: 120 unread messages show as 99.
        UnreadCount.Number = Math.Min(count, 99);
    }

    public void OnClick() => Mgr.Live()?.WhisperRole(Data);

    /// <summary>
    /// The last argument offers removal from the recent contacts, which makes sense only for a
    /// contact who is among them.
    /// </summary>
    public void OnClickDetails() => UI_PlayerInteractive.Open(this, Data!, Social.RecentRoles.ContainsKey(Data!.PlayerId));
}
