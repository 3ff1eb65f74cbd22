namespace Banners;

/// <summary>Another player whom one has met, and what one can do with him.</summary>
public sealed class UI_PlayerInteractive : UI_HalfScreenWindow
{
    public sealed class Interactivedata(RoomDu playerShow, cs_player_id player) : OpenData
    {
        public readonly RoomDu playerShow = playerShow;
        public readonly cs_player_id player = player;
    }

    public UIText m_name = null!, Level = null!;
    public UI_PlayerIconWrapper PlayerIcon = null!;
    public UI_PowerShow powershow = null!;
    public Image vipImage = null!;
    public SpriteSet SD = null!;

    uint playerId_;

    /// <summary>Asks the server who it is, and then opens the window.</summary>
    public static void Open(RoomDu person)
    {
        UIDlgMgr.showWaiting(true, 1);
        GameMgr.inst.playerState.GetPlayerInfo(person.duId, (error, player) =>
        {
            UIDlgMgr.hideWaiting();
            if (error is cs_error.ok && person != null) UIWindowMgr.open(nameof(UI_PlayerInteractive), new Interactivedata(person, player!));
        });
    }

    void OnOpen(Interactivedata data)
    {
        var player = data.player;
        playerId_ = player.id;
        m_name.PlainText = data.playerShow.humanName;
        Level.PlainText = player.level.ToString();
        PlayerIcon.initializeOther(player);
        powershow.Initialize(player.power, UI_PowerShow.DescType.Power);
        vipImage.Object.IsActive = player.vip > 0;
        if (player.vip > 0) vipImage.Show(SD, player.vip.ToString());
    }

    public void OnClick_LookInfo()
    {
        UIDlgMgr.showWaiting(true, 1);
        GameMgr.inst.playerState.getPlayerShow(playerId_, (isOk, show) =>
        {
            UIDlgMgr.hideWaiting();
            if (isOk) UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player(show));
        });
    }

    public void OnClick_PVP()
    {
        var player = GameMgr.inst.playerState;
        if (!player.FuncIsOpen(E_g_function.challenge))
        {
            UIDlgMgr.showMessage("ui_common_function_not_open");
            return;
        }
        UIDlgMgr.showWaiting(true, 1);
        player.ChallengeState.RequestChallenge(playerId_, error =>
        {
            UIDlgMgr.hideWaiting();
            if (error > cs_error.invalid_xxx) UIDlgMgr.showMessage("ui_failTips_common_" + error);
            else if (error is cs_error.ok) UIDlgMgr.showMessage("ui_playerInteractive_asked");
        });
    }
}
