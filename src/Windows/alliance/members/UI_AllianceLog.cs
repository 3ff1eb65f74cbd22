/*
 * Lists the alliance's log entries and redraws the whole table whenever one is added.
 */
namespace Banners;

/// <summary>What has happened in the alliance, the latest on top.</summary>
public sealed class UI_AllianceLog : UI_HalfScreenWindow
{
    const int MinRows = 9;

    public UI_AllianceLog_Cell m_Cell = null!;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        var rows = CellList.Striped(m_Cell, MinRows);
        Follow(alliance, a => ref a.eventLogAdd, _ => Redraw());
        Redraw();

        // New entries stand at the end of logs, so the tail is taken first and then reversed: with
        // a maximum of 3, entries 1 to 5 show as 5, 4, 3.
        void Redraw() => rows.Show(alliance.logs.TakeLast(TableUtil.GetGlobalVarInt(E_g_global_var.alliance_log_max_count)).Reverse(), (row, entry) =>
        {
            row.m_TimeText.PlainText = entry.time.tsTimeStr2;
            row.m_DescText.PlainText = entry.content;
        });
    }
}

/// <summary>
/// Has no logic of its own; the window's Redraw writes both texts.
/// </summary>
public sealed class UI_AllianceLog_Cell : UiComponent
{
    public UIText m_TimeText = null!, m_DescText = null!;
}
