namespace Banners;

/// <summary>The bracket of the Overlord contest from the quarter-finals on. A tap on a contestant offers a bet or the replay, and his line-up.</summary>
public sealed class UI_Overlord : UI_FullScreenWindow
{
    const byte Final = 4;
    const double RetrySeconds = 10;
    const string Green = "<color=#65CC35FF>{0}</color>", Red = "<color=#E93330FF>{0}</color>";

    public List<UI_OverInfo> P8list = [], P4list = [];
    public UI_OverInfo m_Final = null!;
    public UI_OverInfo_Side m_Winner = null!;
    public Button m_FirstCircle = null!;
    public UIText m_Round = null!, m_Time = null!, m_Status = null!, m_Tokens = null!;
    public UI_OverEvent m_Menu = null!;

    static PlayerState Player => GameMgr.inst.playerState;
    static OrderedDictionary<byte, RichManPKCircle> OverlordList => Player.richManPKCircleDict;

    /// <summary>The round that is running; the final once all are closed.</summary>
    static RichManPKCircle Current => OverlordList.Values.FirstOrDefault(circle => !circle.isClose) ?? OverlordList[Final];

    void OnOpen() => toogle();

    protected override void Enabled() => Run(KeepPairingsCurrent());

    /// <summary>An answer that does not renew the reset timer, or none at all, is followed by a pause.</summary>
    IEnumerator<Wait> KeepPairingsCurrent()
    {
        while (true)
        {
            yield return Wait.For(IsFetchDue);
            bool isAnswered = false;
            this.Await<bool>(Player.richGetClashL, _ => isAnswered = true);
            yield return Wait.For(() => isAnswered);
            toogle();
            if (IsFetchDue()) yield return Wait.Real(RetrySeconds);
        }

        static bool IsFetchDue() => Player.richCanGetClash is PlayerState.E_RichCanGetClash.OK;
    }

    /// <summary>Redraws the status and the bracket.</summary>
    public void toogle()
    {
        var current = Current;
        m_FirstCircle.IsInteractable = OverlordList[1].isStart;
        m_Round.TranslateText = current.stat.name;
        m_Time.PlainText = current.closeTime + ":00";
        var (color, status) = current.isClose ? (Red, "ui_Overlord_isOver")
            : Player.isEnoughBetTimes ? (Green, "ui_Overlord_isOvre") : (Red, "ui_Overlord_AlreadyVote");
        m_Status.format(color, false, Localization.findLocText(status));
        var token = Player.itemStates[OverlordList[Final].stat.bet_item_id];
        m_Tokens.PlainText = $"{Localization.findLocText(GameMgr.inst.g_item_k[token.id].name)} × {token.count}";

        Fill(P8list, 2);
        Fill(P4list, 3);
        Fill([m_Final], Final);
        var decided = OverlordList[Final].richPlayerClashL.Find(clash => clash.winPlayerId != 0);
        m_Winner.Show(decided?.winner, side => m_Menu.Open(side, decided!, decided!.winner));
    }

    void Fill(List<UI_OverInfo> cells, byte circle)
    {
        foreach (var (i, cell) in cells.Index()) cell.init(OverlordList[circle].richPlayerClashL.ElementAtOrDefault(i), m_Menu);
    }

    public void Toggle_16to8() => UIWindowMgr.open("UI_OverlordPreset");
}
