namespace Banners;

/// <summary>The player's recent attacks, oldest first.</summary>
public sealed class UI_WorldBoss_Report : UI_HalfScreenWindow
{
    public UI_WorldBoss_ReportItem m_Line = null!;
    public ScrollView m_List = null!;
    public SceneObject m_Empty = null!;

    void OnOpen()
    {
        var player = GameMgr.inst.playerState;
        var reports = player.worldBosses.Reports.FindAll(report => !report.Timer.isTimeout);
        m_Empty.IsActive = reports.Count == 0;
        foreach (var report in reports)
        {
            var time = player.tsToDateTime(report.Timer.startTS);
            string boss = StringUtil.ToLocal("hero_name_" + GameMgr.inst.g_world_boss_k[report.S.boss_id].hero_id);
            string line = StringUtil.ToLocal("ui_worldBoss_Report_Info", $"{time.Hour}:{time.Minute:D2}", boss, report.S.score);
            m_Line.Copy(m_List.Content!.Object, isActive: true).SetReportText(line);
        }
    }
}

/// <summary>One report. Its first markup span, the boss's name, is underlined.</summary>
public sealed class UI_WorldBoss_ReportItem : UiComponent
{
    public UIText m_Text = null!;
    public Image m_Underline = null!;

    public void SetReportText(string content)
    {
        m_Text.PlainText = content;
        SetBottomLine(UIText.wildcard(content));
    }

    void SetBottomLine(string line)
    {
        string[] parts = line.Split("</")[0].Split('<', '>');
        m_Underline.Rect.AnchoredPosition = m_Underline.Rect.AnchoredPosition with { X = parts[0].Sum(m_Text.AdvanceOf) };
        m_Underline.Rect.Width = parts.Length > 2 ? parts[2].Sum(m_Text.AdvanceOf) : 0;
    }
}
