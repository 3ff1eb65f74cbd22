/*
 * Shows a small menu on a tapped contestant of the Overlord tournament, with the line-up and
 * either a replay or a bet. Open must come first, because it stores the pairing and the contestant
 * that the button handlers use. Whether the pairing has a winner decides between replay and bet.
 * The static helpers take the component that owns the request, so they also work without an open
 * menu.
 */
namespace Banners;

/// <summary>The two buttons that appear on a tapped contestant, over a mask that closes them.</summary>
public sealed class UI_OverEvent : UiComponent
{
    public SceneObject m_Buttons = null!, m_Act = null!;
    public UIText m_Caption = null!;

    RichManPKPlayerClash clash_ = null!;
    RichManPKPlayer contestant_ = null!;

    /// <summary>
    /// A winner id of 0 means that the pairing is still undecided.
    /// </summary>
    bool IsOver => clash_.winPlayerId != 0;

    public void Open(UI_OverInfo_Side side, RichManPKPlayerClash clash, RichManPKPlayer contestant)
    {
        clash_ = clash;
        contestant_ = contestant;
        Object.IsActive = true;
        // Moves the buttons to the tapped side, since one menu serves all contestants.
        m_Buttons.Position = side.Object.Position;
        // Hidden only for a decided pairing without a replay; an undecided one can be bet on.
        m_Act.IsActive = !IsOver || clash.replayId != 0;
        m_Caption.TranslateText = IsOver ? "ui_Overlord_canvideo" : "ui_Overlord_ya";
    }

    public void OnPointerClick() => Object.IsActive = false;

    /// <summary>The replay of a pairing that has been fought, else a bet on it.</summary>
    public void voideOrya()
    {
        Object.IsActive = false;
        var can = contestant_.canBet;
        // A decided pairing goes to the replay whatever canBet says. A lack of the item has its
        // own message; every other refusal shares one.
        if (IsOver) WatchReplay(this, clash_);
        else if (can is RichManPKPlayer.E_CanBet.OK) pitchOn(contestant_);
        else UIDlgMgr.showMessage(can is RichManPKPlayer.E_CanBet.NotEnoughItem ? "ui_Overlord_NotEnoughItem" : "ui_Overlord_Error1");
    }

    void pitchOn(RichManPKPlayer contestant)
    {
        string token = Localization.findLocText(GameMgr.inst.g_item_k[contestant.betNeedItemId].name);
        // The count, the item's name and the contestant's name fill the question's text. The bet
        // is sent only on consent, and ShowBets runs once it succeeds.
        UIDlgMgr.Confirm("ui_climb_guess_isOrfou_hero", () => this.Request((Action<bool> answer) => contestant.bet(answer), ShowBets),
            contestant.betNeedItemCnt, token, contestant.playerInfo.name);
    }

    /// <summary>
    /// Fetches the player list before it calls the window's toogle, and ignores the answer's value.
    /// The menu must sit below a UI_Overlord.
    /// </summary>
    void ShowBets() => this.Await<bool>(GameMgr.inst.playerState.getRichPlayerL, _ => Object.GetInParents<UI_Overlord>()!.toogle());

    public void OnButtonLineUp()
    {
        Object.IsActive = false;
        ShowLineUp(this, contestant_, isPrepare: false);
    }

    public static void WatchReplay(Component owner, RichManPKPlayerClash clash) =>
        owner.WatchReplay(clash.replayId, "ui_Overlord_video");

    /// <summary>
    /// The window opens only after getBA succeeds, because it needs the contestant's ba.
    /// </summary>
    public static void ShowLineUp(Component owner, RichManPKPlayer contestant, bool isPrepare) =>
        owner.Request((Action<bool> answer) => contestant.getBA(answer),
            () => UIWindowMgr.open("UI_Lineup", new UI_Lineup_Data(contestant.playerInfo.name, contestant.betCnt, contestant.ba!, isPrepare)));
}
