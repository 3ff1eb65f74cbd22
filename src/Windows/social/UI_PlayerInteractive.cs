namespace Banners;

/// <summary>Another player whom one has met, and what one can do with him.</summary>
public sealed class UI_PlayerInteractive : UI_HalfScreenWindow
{
    public sealed class Interactivedata(RoomDu playerShow, cs_player_id player) : OpenData
    {
        public readonly RoomDu playerShow = playerShow;
        public readonly cs_player_id player = player;
    }

    /// <summary>A player met in a list instead of in the town.</summary>
    public sealed class SocialRodata(cs_player_id player) : OpenData
    {
        public readonly cs_player_id player = player;
    }

    public UIText m_name = null!, Level = null!;
    public SceneObject btn_Friend = null!, btn_Ignore = null!;
    public UI_PlayerIconWrapper PlayerIcon = null!;
    public UI_PowerShow powershow = null!;
    public Image vipImage = null!;
    public SpriteSet SD = null!;

    uint playerId_;

    /// <summary>Asks the server who it is, and then opens the window.</summary>
    public static void Open(RoomDu person) =>
        Requests.Request<cs_player_id>(null, answer => GameMgr.inst.playerState.GetPlayerInfo(person.duId, answer), player =>
        {
            if (person != null) UIWindowMgr.open(nameof(UI_PlayerInteractive), new Interactivedata(person, player));
        });

    void OnOpen(Interactivedata data) => Show(data.player, data.playerShow.humanName);

    void OnOpen(SocialRodata data) => Show(data.player, data.player.name);

    void Show(cs_player_id player, string name)
    {
        playerId_ = player.id;
        m_name.PlainText = name;
        Level.PlainText = player.level.ToString();
        PlayerIcon.initializeOther(player);
        powershow.Initialize(player.power, UI_PowerShow.DescType.Power);
        vipImage.ShowIf(player.vip > 0, SD, player.vip.ToString());
        Caption(btn_Friend).text = IsFollowed ? "ui_social_btn_cancelbubby" : "ui_social_btn_addbubby";
        Caption(btn_Ignore).text = IsShielded ? "ui_social_cell_btnRemoveBlacklist" : "ui_chat_shield";

        static UIText Caption(SceneObject button) => button.GetBelow<UIText>(true)!;
    }

    static SocialState Social => GameMgr.inst.playerState.SocialState;
    bool IsFollowed => Social.FollowedRoles.ContainsKey(playerId_);
    bool IsShielded => Social.ShieldRoles.ContainsKey(playerId_);

    public void OnClick_Friend() =>
        Change(E_g_function.player_list_function_friend, IsFollowed ? Social.UnFollowRole : Social.FollowRole, () => IsFollowed);

    public void OnClick_Ingroe() =>
        Change(E_g_function.player_list_function_shield, IsShielded ? Social.UnShieldRole : Social.ShieldRole, () => IsShielded);

    /// <summary>People who only live in the town can't be followed, which the player is told.</summary>
    void Change(E_g_function function, Action<uint, Action> request, Func<bool> state)
    {
        if (!GameMgr.inst.playerState.FuncIsOpen(function))
        {
            FuncUtil.FunctionIsCloseTip(function, true);
            return;
        }
        bool before = state();
        this.Await(answer => request(playerId_, answer), () =>
        {
            if (state() == before) UIDlgMgr.showMessage("ui_failTips_player_id_invalid");
            close();
        });
    }

    public void OnClick_LookInfo() =>
        this.Request<cs_player_show>(answer => GameMgr.inst.playerState.getPlayerShow(playerId_, answer),
            show => UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player(show)));

    public void OnClick_PVP()
    {
        var player = GameMgr.inst.playerState;
        if (!player.FuncIsOpen(E_g_function.challenge))
        {
            UIDlgMgr.showMessage("ui_common_function_not_open");
            return;
        }
        this.Await<cs_error>(answer => player.ChallengeState.RequestChallenge(playerId_, answer), error =>
        {
            if (error > cs_error.invalid_xxx) UIDlgMgr.showMessage("ui_failTips_common_" + error);
            else if (error is cs_error.ok) UIDlgMgr.showMessage("ui_playerInteractive_asked");
        });
    }
}
