/*
 * Sells openings of the chest in two sizes and keeps a list of winners. Created sets up prices and
 * possible rewards once, while the winners are fetched whenever the panel is enabled and after
 * each reveal; single wins also arrive by event. Buying goes through apply to Hold, which keeps
 * the rewards back behind the effect until Reveal shows them.
 */
namespace Banners;

/// <summary>The activity panel of the lucky chest: open it once or ten times, see what it may hold and what others have found.</summary>
public sealed class UI_OpenBox : UiComponent
{
    const byte Once = 1, TenTimes = 10;

    public UIItem Item = null!;
    public SceneObject Items = null!, Gratis = null!, One = null!, Box = null!, Luck = null!, NoLuck = null!;
    public UIText time = null!, WinnerLine = null!;
    public UI_ComRes Load1 = null!, Load2 = null!;
    public ScrollView LuckList = null!;

    /// <summary>Shows the opened chest and takes all touches; the next tap reveals what was in it.</summary>
    public SceneObject effect = null!;

    /// <summary>
    /// Null while there is nothing to reveal. Hold sets it together with the effect and the chest,
    /// so the three agree.
    /// </summary>
    cs_rewards? unrevealed_;

    static PlayerState Player => GameMgr.inst.playerState;

    /// <summary>
    /// The number of openings is the key of the price table, so it needs rows for 1 and 10.
    /// </summary>
    static g_open_pay_box Price(byte times) => GameMgr.inst.g_open_pay_box_k[times];

    protected override void Created()
    {
        Follow(Player, p => ref p.update_open_pay_box_msg_event, updateLucklist);
        Load1.InitByRes((E_g_res_type)Price(Once).resources_type, Price(Once).sum);
        Load2.InitByRes((E_g_res_type)Price(TenTimes).resources_type, Price(TenTimes).sum);
        foreach (var reward in RwdUtil.ToListingRwd(RwdUtil.RwdId2CSRwds(Player.get_show_reward_id(1, 1)), true, true))
            Item.Copy(Items, isActive: true).InitByReward(reward);
    }

    protected override void Enabled() => ShowWinners();

    void ShowWinners() => Player.Request_Open_Pay_Box_Msg(list =>
    {
        // The answer can arrive after the panel has been destroyed, and the list can be null. In
        // both cases the lines already shown are left alone.
        if (list is null || IsDestroyed) return;
        // The answer brings a whole list, so the old lines go first; otherwise each fetch would
        // show the same winners again.
        Luck.DestroyChildren();
        list.msgL.ForEach(updateLucklist);
    });

    void updateLucklist(cs_open_pay_box_msg win)
    {
        // A reward type of 0 means a win without a named prize, and the line then ends after the
        // player's text.
        string prize = win.reward_type == 0 ? "" : StringUtil.ToLocal("ui_openboxcongrats1")
            + StringUtil.ToColor(StringUtil.ToLocal(RwdUtil.GetName(win.reward_type, win.itemId)), RwdUtil.GetRarity(win.reward_type, win.itemId));
        WinnerLine.Copy(Luck, isActive: true).PlainText = $"{StringUtil.ToLocal("ui_openboxcongrats", win.playerName)} {prize}";
        NoLuck.IsActive = false;
        // The new line is laid out at once, before the list's position is set, and not later in
        // the frame.
        Luck.Rect!.LayoutNow();
        LuckList.PositionY = 0;
    }

    protected override void Update()
    {
        if (Player.Open_pay_box_is_openEndTimer is { } end) time.PlainText = end.remainDayStr;
        // Asked each frame, so the free opening and the priced button change places without an
        // event. One of the two is on at any time.
        Gratis.IsActive = Player.isFreePayBox(Once);
        One.IsActive = !Gratis.IsActive;
    }

    public void OnClick1() => apply(Once);

    public void OnClick10() => apply(TenTimes);

    void apply(byte times)
    {
        switch (Player.can_open_pay_box(times))
        {
            case PlayerState.can_open_pay_box_.NotEnoughResource:
                UITools.NotEnoughTipsRes(Price(times).resources_type);
                break;
            case PlayerState.can_open_pay_box_.NotActivityOpen:
                UIDlgMgr.showMessage("ui_openboxopen");
                break;
            // Each answer without a case of its own counts as permission to open.
            default:
                this.Request<cs_rewards>(done => Player.Buy_Pay_Box(done, times), Hold);
                break;
        }
    }

    void Hold(cs_rewards? rewards)
    {
        // The effect and the closed chest exclude each other. Null rewards bring the chest back,
        // whether from a request without rewards or from Reveal.
        unrevealed_ = rewards;
        effect.IsActive = rewards is not null;
        Box.IsActive = rewards is null;
    }

    public void Reveal()
    {
        // The rewards are shown before Hold(null) forgets them. A tap with nothing held just
        // resets the view and fetches the winners.
        if (unrevealed_ is { } rewards) UI_Loot.Show(rewards);
        Hold(null);
        ShowWinners();
    }
}
