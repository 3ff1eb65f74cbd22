/*
 * Shows another player's details and offers the actions on him. The static Open methods first
 * request his record and open the window only with the answer; OnOpen then passes record, name and
 * known role to Show. Show sets _role, from which the button handlers take the player's id.
 * Following and blocking share Toggle, which is static so that other windows can use it through
 * ToggleFriend and ToggleBlock.
 */
namespace Banners;

/// <summary>The popup on another player: look, whisper, follow, block, duel.</summary>
public sealed class UI_PlayerInteractive : UI_HalfScreenWindow
{
    /// <summary>
    /// Carries the figure from the town along with the record, because the popup takes the shown
    /// name from the figure.
    /// </summary>
    public sealed class Interactivedata(RoomDu playerShow, cs_player_id player) : OpenData
    {
        public readonly RoomDu playerShow = playerShow;
        public readonly cs_player_id player = player;
    }

    /// <summary>A player met in a list instead of in the town.</summary>
    public class SocialRodata(cs_player_id player, SocialRole? role = null, bool showRemoveRecent = false) : OpenData
    {
        public readonly cs_player_id player = player;
        /// <summary>
        /// The role the caller already has, or null. Show uses it only if the player is not among
        /// the related roles.
        /// </summary>
        public readonly SocialRole? SocialRole = role;
        public readonly bool ShowRemoveRecent = showRemoveRecent;
    }

    /// <summary>A player met in the camp war's message feed. He is no recent contact there.</summary>
    public sealed class SocialJueZhanPlayerdata(cs_player_id player) : SocialRodata(player);

    public UIText m_name = null!, Level = null!, VIPCount = null!;
    public SceneObject btn_Friend = null!, btn_Ignore = null!, Btn_RemoveRecent = null!;
    public UI_PlayerIconWrapper PlayerIcon = null!;
    public UI_PowerShow powershow = null!;
    public Image vipImage = null!;
    public SpriteSet SD = null!;

    /// <summary>Label styles of the follow and block buttons: while the relation is set, and while it is not.</summary>
    public UITextStyle havefriend = null!, friend = null!;

    /// <summary>
    /// Set at the start of Show. PlayerId, and with it IsFollowed, IsShielded and the buttons,
    /// depends on it.
    /// </summary>
    SocialRole _role = null!;

    uint PlayerId => _role.PlayerId;

    /// <summary>Fetches the player's details from the server, then opens the window.</summary>
    public static void Open(RoomDu person) =>
        Requests.Request<cs_player_id>(null, answer => GameMgr.inst.playerState.GetPlayerInfo(person.duId, answer), player =>
        {
            // Tested when the answer arrives, because the figure may be gone by then; in that case
            // no window opens.
            if (person != null) UIWindowMgr.open(nameof(UI_PlayerInteractive), new Interactivedata(person, player));
        });

    /// <inheritdoc cref="Open(RoomDu)"/>
    public static void Open(Component owner, SocialRole role, bool showRemoveRecent) =>
        owner.Request<cs_player_id>(answer => GameMgr.inst.playerState.GetPlayerInfo(role.PlayerId, answer),
            player => UIWindowMgr.open(nameof(UI_PlayerInteractive), new SocialRodata(player, role, showRemoveRecent)));

    /// <summary>
    /// A figure brings no social role, so Show looks one up or builds it from the record.
    /// </summary>
    void OnOpen(Interactivedata data) => Show(data.player, data.playerShow.humanName, null);

    void OnOpen(SocialRodata data)
    {
        Show(data.player, data.player.name, data.SocialRole);
        Btn_RemoveRecent.IsActive = data.ShowRemoveRecent;
    }

    void Show(cs_player_id player, string name, SocialRole? role)
    {
        // The role from the social state comes first, then the caller's, and last a new one made
        // from the record. This has to precede the captions, since IsFollowed and IsShielded look
        // up _role's id.
        _role = Social.RelationRoles.GetValueOrDefault(player.id) ?? role ?? new(player);
        m_name.PlainText = HyperTextUtil.Sanitize(name);
        Level.PlainText = player.level.ToString();
        PlayerIcon.initializeOther(player);
        powershow.Initialize(player.power, UI_PowerShow.DescType.Power);
        VIPCount.Number = player.vip;
        vipImage.ShowIf(player.vip > 0, SD, player.vip.ToString());
        // The caption names what a press will do, so a followed player gets the text for
        // unfollowing.
        Caption(btn_Friend).text = IsFollowed ? "ui_social_btn_cancelbubby" : "ui_social_btn_addbubby";
        Caption(btn_Friend).style = IsFollowed ? havefriend : friend;
        Caption(btn_Ignore).text = IsShielded ? "ui_social_cell_btnRemoveBlacklist" : "ui_chat_shield";
        Caption(btn_Ignore).style = IsShielded ? havefriend : friend;

        static UIText Caption(SceneObject button) => button.GetInChildren<UIText>(true)!;
    }

    static SocialState Social => GameMgr.inst.playerState.SocialState;
    /// <summary>
    /// Looked up at each use, so the result follows the social state and not the moment the window
    /// opened.
    /// </summary>
    bool IsFollowed => Social.FollowedRoles.ContainsKey(PlayerId);
    bool IsShielded => Social.ShieldRoles.ContainsKey(PlayerId);

    public void OnClick_Friend() => ToggleFriend(this, PlayerId);

    public void OnClick_Ingroe() => ToggleBlock(this, PlayerId);

    /// <summary>Follows or unfollows a player, says so or why not, and closes the window.</summary>
    public static void ToggleFriend(UI_HalfScreenWindow window, uint player) =>
        Toggle(window, player, E_g_function.player_list_function_friend, Social.FollowedRoles, Social.FollowRole, Social.UnFollowRole,
            ("ui_playerInteractive_followed", "ui_playerInteractive_unfollowed"));

    /// <inheritdoc cref="ToggleFriend"/>
    public static void ToggleBlock(UI_HalfScreenWindow window, uint player) =>
        Toggle(window, player, E_g_function.player_list_function_shield, Social.ShieldRoles, Social.ShieldRole, Social.UnShieldRole,
            ("ui_playerInteractive_blocked", "ui_playerInteractive_unblocked"));

    /// <summary>NPCs cannot be followed; a message says so.</summary>
    static void Toggle(UI_HalfScreenWindow window, uint player, E_g_function function, CollectionLAK<uint, SocialRole> related,
        Action<uint, Action> add, Action<uint, Action> remove, (string Added, string Removed) messages)
    {
        // A locked function ends here, with its tip shown and the window still open.
        if (!IsOpen(function)) return;
        // Serves twice: it picks add or remove now, and in the answer it tells whether the
        // relation has changed. For a player not yet followed it is false, add runs, and the
        // "followed" message appears once the collection contains him.
        bool before = related.ContainsKey(player);
        window.Await(answer => (before ? remove : add)(player, answer), () =>
        {
            // A failure is reported before the collection is compared. An ok reply that left the
            // relation unchanged shows no message here. The window closes in all three cases.
            if (GameMgr.inst.replyError is not cs_error.ok) Requests.ShowFailure();
            else if (related.ContainsKey(player) != before) UIDlgMgr.showMessage(before ? messages.Removed : messages.Added);
            window.close();
        });
    }

    /// <summary>Shows why a locked function can't be used.</summary>
    public static bool IsOpen(E_g_function function)
    {
        // An open function passes silently. Otherwise the tip is shown as a side effect, so
        // callers only need to return.
        if (GameMgr.inst.playerState.FuncIsOpen(function)) return true;
        FuncUtil.FunctionIsCloseTip(function, true);
        return false;
    }

    public void OnClick_PrivateChat()
    {
        if (!IsOpen(E_g_function.player_list_function_whisper)) return;
        // Turns down a whisper to oneself before anything is added to the recent contacts.
        if (PlayerId == GameMgr.inst.playerState.playerId)
        {
            UIDlgMgr.showMessage("ui_failTips_player_id_invalid");
            return;
        }
        // Done before the chat window opens, so the contact is already entered when that window
        // receives the same role.
        Social.AddRoleToRecent(_role, true);
        UIWindowMgr.open(nameof(UI_Social), new UI_Social_WhisperData(_role));
    }

    public void OnClick_RemoveRecent()
    {
        Social.RemoveRoleFromRecent(_role, true, true);
        // Closes at once, without waiting for an answer.
        close();
    }

    /// <summary>
    /// Requests the full profile by id and opens the role window with it. This popup is not closed
    /// here.
    /// </summary>
    public void OnClick_LookInfo() =>
        this.Request<cs_player_show>(answer => GameMgr.inst.playerState.getPlayerShow(PlayerId, answer),
            show => UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player(show)));

    public void OnClick_PVP()
    {
        var player = GameMgr.inst.playerState;
        // Does not go through IsOpen, because the tip is called with false here where IsOpen
        // passes true.
        if (!player.FuncIsOpen(E_g_function.challenge))
        {
            FuncUtil.FunctionIsCloseTip(E_g_function.challenge, false);
            return;
        }
        this.Await<cs_error>(answer => player.ChallengeState.RequestChallenge(PlayerId, answer), error =>
        {
            // Only codes above invalid_xxx become a message, with the code's name as the end of
            // the text key. Of the remaining codes only ok is answered, with the note that the
            // duel was asked for; others show nothing here.
            if (error > cs_error.invalid_xxx) UIDlgMgr.showMessage("ui_failTips_common_" + error);
            else if (error is cs_error.ok) UIDlgMgr.showMessage("ui_playerInteractive_asked");
        });
    }
}
