/*
 * Lists the players who have applied to the alliance and sends the answers. Rows are not removed
 * by the buttons: accepting or declining only sends a request, and the table is redrawn when the
 * alliance reports a new or deleted application. AnswerAll covers both buttons for the whole list.
 */
namespace Banners;

/// <summary>The pending applications, to be accepted or declined one by one or all at once.</summary>
public sealed class UI_AllianceRequestList : UI_HalfScreenWindow
{
    const int MinRows = 4;

    public UI_AllianceRequestList_One m_Row = null!;
    public SceneObject m_Empty = null!;

    AllianceState as_ = null!;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        as_ = alliance;
        var rows = CellList.Striped(m_Row, MinRows);
        Follow(alliance, a => ref a.eventRequestNew, _ => Redraw());
        Follow(alliance, a => ref a.eventRequestDelete, _ => Redraw());
        Redraw();

        void Redraw()
        {
            rows.Show(alliance.requests, (row, request) => row.Init(request));
            // The table pads itself with blank rows, so an empty list needs this separate sign.
            m_Empty.IsActive = alliance.requests.Count == 0;
        }
    }

    public void OnButtonOkAll() => AnswerAll(true);
    public void OnButtonNoAll() => AnswerAll(false);

    void AnswerAll(bool accepts)
    {
        // With no applications nothing is sent. The typed parameter tells the compiler which
        // overload of Request is meant.
        if (as_.requests.Count > 0) this.Request((Action<bool> answer) => as_.RequestAll(answer, accepts));
    }
}

public sealed class UI_AllianceRequestList_One : MovingRow
{
    const string Gone = "ui_failTips_alliance_req_invalid";

    public UI_PlayerIconWrapper m_PlayerIcon = null!;
    public UIText m_PlayerName = null!, m_PlayerLevel = null!, m_PlayerPower = null!;

    AllianceRequest sta_ = null!;

    /// <summary>
    /// A redraw can give this cell another application, so the guid passed to SetItem and sta_ must
    /// change together.
    /// </summary>
    public void Init(AllianceRequest request)
    {
        var player = request.playerId;
        sta_ = request;
        SetItem(request.guid);
        m_PlayerIcon.ShowPlayer(player.raw);
        m_PlayerName.PlainText = player.name;
        m_PlayerLevel.Number = player.level;
        m_PlayerPower.Number = player.power;
    }

    /// <summary>
    /// sta_ is read when Act runs the callback, not when the button is pressed.
    /// </summary>
    public void OnButtonYes() => Act(Gone, () => this.Request(sta_.accept));
    public void OnButtonNo() => Act(Gone, () => this.Request(sta_.decline, failureLog: "拒绝一个玩家添加公会 失败"));
}
