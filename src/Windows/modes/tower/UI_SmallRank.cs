/*
 * Requests page 1 of the ranking given by data.showType. When the answer comes, the window copies
 * the row template m_Row into the scroll list once for each entry, and the copy fills itself in
 * through Init.
 */
namespace Banners;

/// <summary>The first page of a rank list. Only the tower's rows tell more than rank and name.</summary>
public sealed class UI_SmallRank : UI_HalfScreenWindow
{
    public UI_SmallRank_Player m_Row = null!;
    public ScrollView m_List = null!;
    public SceneObject m_Empty = null!;

    void OnOpen(UI_SmallRank_smallrank data) =>
        this.Request<cs_rank_list>((Action<bool, cs_rank_list?> answer) => GameMgr.inst.playerState.show_rank_req(answer, data.showType, 1), list =>
        {
            m_Empty.IsActive = list.ranks.Count == 0;
            // Sorted here, so the rows stand by ascending rank whatever order the answer has.
            foreach (var entry in list.ranks.OrderBy(r => r.rank)) m_Row.Copy(m_List.Content!.Object, isActive: true).Init(entry, data.showType);
        }, "获取排行列表失败        类型: " + data.showType);
}

public sealed class UI_SmallRank_Player : UiComponent
{
    public RankedPlayer m_Player = null!;
    public SceneObject m_TowerInfo = null!;
    public UIText m_Floor = null!, m_Guardian = null!;

    public void Init(cs_rank entry, E_g_ranks_type type)
    {
        m_Player.Show(entry.rank, entry.player_id);
        // Floor and guardian are written for every type of ranking; only this switch depends on
        // the type.
        m_TowerInfo.IsActive = type is E_g_ranks_type.climb;
        m_Floor.format("ui_smallRank_climb_count", true, entry.climb_num);
        m_Guardian.PlainText = UI_Climb_SmallRankPlayer.GuardianOf(entry);
    }
}
