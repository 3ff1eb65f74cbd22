/*
 * Requests the rank list once on opening, copies a row for each entry and writes the player's own
 * place below. That place comes from the fetched list if he is in it, and otherwise from the score
 * that the model holds.
 */
namespace Banners;

/// <summary>The ranks of the latest round, with the player's own below them.</summary>
public sealed class UI_WorldBoss_BigRank : UI_HalfScreenWindow
{
    public UI_WorldBOss_BigRank_Player m_Row = null!;
    public ScrollView m_List = null!;
    public SceneObject m_Empty = null!;
    public UIText m_OwnRank = null!, m_OwnScore = null!;

    void OnOpen()
    {
        var model = GameMgr.inst.playerState.worldBosses;
        this.Request<cs_worldBoss_rank_list>(model.RankList, ranks =>
        {
            m_Empty.IsActive = ranks.list.Count == 0;
            foreach (var entry in ranks.list) m_Row.Copy(m_List.Content!.Object, isActive: true).Init(entry);

            // The list is newer than the window's state.
            var mine = ranks.list.Find(entry => entry.player_id.id == GameMgr.inst.playerState.playerId) is { } listed ? new(listed) : model.mineScore;
            // A missing score and rank 0 both count as unranked. The score line is written in
            // either case, with 0 points if there is no score at all.
            m_OwnRank.PlainText = mine is { rank: not 0 }
                ? $"{StringUtil.ToLocal("ui_worldBoss_SmallRank_ownRank")} {mine.rank}"
                : StringUtil.ToLocal("ui_worldBoss_SmallRank_ownNoRank");
            m_OwnScore.format("ui_worldBoss_points", true, mine?.score ?? 0);
        });
    }
}

public sealed class UI_WorldBOss_BigRank_Player : UiComponent
{
    public RankedPlayer m_Player = null!;
    public UI_ComVip m_Vip = null!;
    public UIText m_Level = null!, m_Score = null!;

    public void Init(cs_worldBoss_player_score sta)
    {
        // Rank and score come from the server's entry as they are, and the rows keep the order of
        // the list.
        m_Player.Show((int)sta.rank, sta.player_id);
        m_Vip.Init(sta.player_id.vip);
        m_Level.format("ui_worldBoss_level", true, sta.player_id.level);
        m_Score.format("ui_worldBoss_points", true, sta.score);
    }
}
