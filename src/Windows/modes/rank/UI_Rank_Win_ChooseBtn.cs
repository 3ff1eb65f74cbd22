/*
 * Shows a small menu for one player at the position of the tapped row. InitForChoose must run
 * before the buttons are used, since it stores the id that both of them and IsFriend work with.
 */
namespace Banners;

/// <summary>The popup on a row of the duel's rank list: look at the player, or follow him.</summary>
public sealed class UI_Rank_Win_ChooseBtn : UiComponent
{
    public SceneObject m_Body = null!;
    public UIText m_FriendCaption = null!;

    uint playerId;

    static PlayerState Player => GameMgr.inst.playerState;
    bool IsFriend => Player.SocialState.FollowedRoles.ContainsKey(playerId);

    public void InitForChoose(uint player_id, Vector3 position)
    {
        // Stored first, because the caption below depends on IsFriend, which looks up this id.
        playerId = player_id;
        Object.IsActive = true;
        m_Body.Position = position;
        m_FriendCaption.TranslateText = IsFriend ? "ui_social_btn_cancelbubby" : "ui_social_btn_addbubby";
    }

    public void Hide() => Object.IsActive = false;

    public void Btn_LookInfo()
    {
        Hide();
        this.Request<cs_player_show>(answer => Player.getPlayerShow(playerId, answer),
            show => UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player(show)));
    }

    public void Btn_Friend()
    {
        if (!Player.FuncIsOpen(E_g_function.player_list_function_friend))
        {
            FuncUtil.FunctionIsCloseTip(E_g_function.player_list_function_friend, true);
            return;
        }
        // IsFriend is read again at the tap, so the action follows the current list of followed
        // roles. The popup hides only once the answer has come.
        Action<uint, Action> change = IsFriend ? Player.SocialState.UnFollowRole : Player.SocialState.FollowRole;
        this.Await(answer => change(playerId, answer), Hide);
    }
}
