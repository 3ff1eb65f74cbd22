/*
 * Fills a list with one copied cell per row of the rank table. Each cell reads its texts, icon and
 * rewards from its row and marks itself if it is the player's current rank.
 */
namespace Banners;

/// <summary>All military ranks of the real-time duel, with the score that each needs, its title and its daily reward.</summary>
public sealed class UI_MilitaryRanks : UI_HalfScreenWindow
{
    public SceneObject Group = null!;
    public UI_MilitaryRankCell RankCell = null!;

    void OnOpen()
    {
        foreach (var row in GameMgr.inst.g_pvp_level_k.Values) RankCell.Copy(Group, isActive: true).Init(row);
    }
}

public sealed class UI_MilitaryRankCell : UiComponent
{
    public UIText Rank = null!, Count = null!;
    public Image Icon = null!;
    public SpriteSet SD = null!;
    public UIItem Item = null!;
    public SceneObject Group = null!, m_OwnMark = null!;

    /// <summary>
    /// Titles are keyed by id and index combined into one number. The result is null when the table
    /// has no such title. The duel lobby uses the same lookup, so both windows show the same icon
    /// for a rank.
    /// </summary>
    public static string? TitleIcon(g_pvp_level row) =>
        GameMgr.inst.g_title_k.GetValueOrDefault(GameMgr.combineIndex(row.reward_title_id, row.reward_title_index))?.icon;

    public void Init(g_pvp_level row)
    {
        Rank.TranslateText = row.level_name;
        Count.format("ui_rank_score", true, row.need_score);
        Icon.Show(SD, TitleIcon(row));
        Group.ShowRewards(Item, row.daily_rewards_id);
        // Compared once, when the cell is created.
        m_OwnMark.IsActive = row.level == GameMgr.inst.playerState.pvpStateNew.level;
    }
}
