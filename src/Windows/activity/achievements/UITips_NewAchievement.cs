/*
 * Fills a tip from the achievement named in the opening data, then fades it by its own clock until
 * it destroys itself. Tips under the same parent avoid each other by reading one another's row.
 */
namespace Banners;

/// <summary>
/// Announces an achievement for a few seconds without blocking input. Several at once are stacked, and wait while the town announces something, which they
/// would cover.
/// </summary>
public sealed class UITips_NewAchievement : UiComponent
{
    const float ShowTime = 5, FadeTime = 3, Gap = 4;

    public SpriteSet m_DB = null!;
    public UIText m_TitleText = null!, m_DescText = null!, m_AchievementText = null!;
    public Image m_Icon = null!;

    OpacityGroup group_ = null!;
    float shown_;
    int row_;

    void OnOpen(UITips_NewAchievement_OD data)
    {
        group_ = Object.GetOrAdd<OpacityGroup>();
        group_.BlocksTouches = false;
        TakeFreeRow();
        if (GameMgr.inst.playerState.achievementState.get(data.CSAchievement) is not { stat: var row } achievement)
        {
            Log.Message($"g_achievement_type not find type:{data.CSAchievement.type}    cs_achievement.index:{data.CSAchievement.index}");
            return;
        }
        m_TitleText.TranslateText = row.name;
        m_DescText.format(row.desc, true, row.need_value);
        m_Icon.Show(m_DB, achievement.Kind.icon);
        m_AchievementText.PlainText = achievement.Title is { } title
            ? StringUtil.ToLocal("UITips_NewAchievement_Achievement", StringUtil.ToLocal(title.name))
            : "";
    }

    protected override void Update()
    {
        // While waiting, the tip is transparent and its time stands still, so it still gets its
        // full showing afterwards.
        bool isWaiting = UIWindowMgr.inst is { IsSceneEventWindowShown: true };
        if (!isWaiting) shown_ += World.Clock.RealDelta;
        // Opaque up to 5 s, half faded at 6.5 s and gone at 8 s, when the tip is destroyed.
        group_.Alpha = isWaiting ? 0 : Math.Clamp(1 - (shown_ - ShowTime) / FadeTime, 0, 1);
        if (shown_ >= ShowTime + FadeTime) Object.Destroy();
    }

    void TakeFreeRow()
    {
        // The tip leaves itself out, or its own initial row 0 would count as taken. With rows 0
        // and 2 in use it takes row 1, and it doesn't move up when others go.
        var taken = Object.Parent!.GetAllInChildren<UITips_NewAchievement>().Where(tip => tip != this).Select(tip => tip.row_).ToHashSet();
        while (taken.Contains(row_)) row_++;
        Rect.AnchoredPosition -= new Vector2(0, row_ * (Rect.Height + Gap));
    }
}
