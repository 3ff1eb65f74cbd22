namespace Banners;

/// <summary>The player's recent attacks, oldest first.</summary>
public sealed class UI_WorldBoss_Report : UI_HalfScreenWindow
{
    public UIText m_Line = null!;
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
            m_Line.Copy(m_List.Content!.Object, isActive: true).format("ui_worldBoss_Report_Info", true, $"{time.Hour}:{time.Minute:D2}", boss, report.S.score);
        }
    }
}
