/*
 * Keeps a row for each contact on the tabs he belongs to, and shows the whispers of the chosen
 * one. Each OnOpen leads to Initialize, which fills the tabs from the social model through List
 * and follows the model's events, so that rows come and go while the window is open. A click on a
 * row calls WhisperRole, which sets _curRole, opens the conversation and repaints the selection.
 * The toggles, the Tab values and Lists share one order, and ShowTab relies on it.
 */
using static Banners.UI_Social_TabData;

namespace Banners;

/// <summary>Recent partners, friends and the blacklist, with the chosen contact's whispers beside them; and the mailbox.</summary>
public sealed class UI_Social : UI_FullScreenWindow
{
    /// <summary>Recent contacts are listed under the relation none.</summary>
    [Template]
    public sealed class RelationTab
    {
        public cs_relation Relation;
        public SceneObject TabContainer = null!, Empty = null!;

        /// <summary>
        /// Keyed by player id, so that one contact has at most one row per tab.
        /// </summary>
        internal readonly Dictionary<uint, UI_Social_Role> Rows = [];
    }

    public UI_Social_Role RoleCell = null!;
    public List<RelationTab> Tabs = [];
    public UI_Whisper Whisper = null!;
    public Toggle ToggleRecent = null!, ToggleFollows = null!, ToggleShields = null!, ToggleMail = null!;

    /// <summary>The three lists, in the order of their tabs.</summary>
    public List<SceneObject> Lists = [];
    public SceneObject ContactsPne = null!, MailPne = null!, NoContact = null!;
    public UI_HintButton MailHint = null!;

    SocialRole? _curRole;

    static SocialState Social => GameMgr.inst.playerState.SocialState;

    void OnOpen() => Initialize(Tab.recent, null);

    void OnOpen(UI_Social_TabData data) => Initialize(data.TabType, null);

    void OnOpen(UI_Social_WhisperData data) => Initialize(Tab.recent, data.Role);

    void OnForeground() => Whisper.Resume();

    void Initialize(Tab tab, SocialRole? partner)
    {
        List(cs_relation.followed, Social.FollowedRoles, s => ref s.OnFollowed, s => ref s.OnUnFollowed);
        List(cs_relation.shielded, Social.ShieldRoles, s => ref s.OnShielded, s => ref s.OnUnShielded);
        // Runs before the recent list is filled: every row is moved to the last place as it is
        // made, so the recent contacts end up after these senders.
        ShowForgottenSenders();
        List(cs_relation.none, Social.RecentRoles, s => ref s.OnRecentRoleAdd, s => ref s.OnRecentRoleRemove);
        foreach (uint id in Tabs.SelectMany(tab => tab.Rows.Keys).Distinct()) Social.RefreshInfo(id);
        MailHint.Initialize(E_g_function.mail);
        Toggle[] toggles = [ToggleRecent, ToggleFollows, ToggleShields, ToggleMail];
        // The index of the toggle that is on is used directly as the Tab value, so this array must
        // keep the order of the enum.
        foreach (var toggle in toggles) toggle.Change.Add(_ => ShowTab((Tab)Array.FindIndex(toggles, t => t.IsOn)));
        toggles[(int)tab].IsOn = true;
        WhisperRole(partner);
    }

    void List(cs_relation relation, CollectionLAK<uint, SocialRole> roles,
        EventField<SocialState, Action<SocialRole>> added, EventField<SocialState, Action<SocialRole>> removed)
    {
        var tab = Tabs.Find(t => t.Relation == relation)!;
        // Works on a copy, because CreateRoleCell may remove a broken contact from the model
        // during the loop.
        foreach (var role in roles.Values.ToList()) CreateRoleCell(role, tab);
        Follow(Social, added, role => CreateRoleCell(role, tab));
        Follow(Social, removed, role => RemoveRoleCell(role, tab));
    }

    /// <summary>Newer contacts may have taken an unread sender's place among the few recent ones.</summary>
    void ShowForgottenSenders()
    {
        var recent = Tabs.Find(t => t.Relation is cs_relation.none)!;
        // Without a current SocialHint there are no unread senders to add.
        foreach (var hint in SocialHint.Current?.WhisperSys.RoleHints.Values.ToList() ?? [])
            if (!Social.RecentRoles.ContainsKey(hint.Role.PlayerId)) CreateRoleCell(hint.Role, recent);
    }

    void ShowTab(Tab tab)
    {
        SetTitle(tab is Tab.mails ? E_g_function.mail : E_g_function.friend);
        MailPne.IsActive = tab is Tab.mails;
        ContactsPne.IsActive = tab is not Tab.mails;
        // The mail tab comes after the three lists, so its index matches none and all of them are
        // hidden.
        for (int i = 0; i < Lists.Count; i++) Lists[i].IsActive = i == (int)tab;
    }

    void CreateRoleCell(SocialRole role, RelationTab tab)
    {
        // A contact whose role id isn't in the table gets no row and is removed from the recent
        // ones.
        if (!GameMgr.inst.g_role_info_k.ContainsKey(role.PlayerRoleId))
        {
            Log.Error($"SocialRole数据有误，清除该缓存 pid={role.PlayerId} , roleId={role.PlayerRoleId} , vip={role.PlayerVip} , level={role.PlayerLevel} ");
            Social.RemoveRoleFromRecent(role, true, true);
            return;
        }
        // The model drops its oldest recent contact without an event, so he may still have a row when he comes back.
        if (!tab.Rows.TryGetValue(role.PlayerId, out var row)) row = tab.Rows[role.PlayerId] = RoleCell.Copy(tab.TabContainer, isActive: true);
        // Moves a new or returning row to the end: with 5 children its index becomes 4.
        row.Object.SiblingIndex = tab.TabContainer.Children.Count - 1;
        row.Mgr = this;
        row.Initialize(role);
        tab.Empty.IsActive = false;
        RefreshRows();
    }

    void RemoveRoleCell(SocialRole role, RelationTab tab)
    {
        if (!tab.Rows.Remove(role.PlayerId, out var row)) return;
        row.Object.Destroy();
        tab.Empty.IsActive = tab.Rows.Count == 0;
        // The conversation stays open while the chosen contact has a row on any tab. A friend who
        // is unfollowed but still listed as recent stays chosen; once his last row is gone, null
        // closes the conversation.
        WhisperRole(_curRole is { } chosen && Tabs.Exists(t => t.Rows.ContainsKey(chosen.PlayerId)) ? chosen : null);
    }

    public void WhisperRole(SocialRole? role)
    {
        _curRole = role;
        // Activated before Initialize, because UI_Whisper marks messages as read only while it is
        // active.
        Whisper.Object.IsActive = role is not null;
        NoContact.IsActive = role is null;
        if (role is not null) Whisper.Initialize(role);
        RefreshRows();
    }

    /// <summary>A contact may have a row on several tabs.</summary>
    void RefreshRows()
    {
        // Compares by Equals, so that the rows of one contact on different tabs are marked
        // together.
        foreach (var row in Tabs.SelectMany(tab => tab.Rows.Values)) row.Refresh(isChosen: row.Data!.Equals(_curRole));
    }
}
