namespace Banners;

/// <summary>Announces an achievement for a few seconds without blocking input. Several at once are stacked.</summary>
public sealed class UITips_NewAchievement : UiComponent
{
    const float ShowTime = 5, FadeTime = 3, Gap = 4;

    public SpriteSet m_DB = null!;
    public UIText m_TitleText = null!, m_DescText = null!, m_AchievementText = null!;
    public Image m_Icon = null!;

    int row_;

    void OnOpen(UITips_NewAchievement_OD data)
    {
        var group = Object.GetOrAdd<OpacityGroup>();
        group.BlocksTouches = false;
        group.FadeTo(0, FadeTime).Delay(ShowTime).RealTime().OnDone(Object.Destroy);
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

    void TakeFreeRow()
    {
        var taken = Object.Parent!.GetAllInChildren<UITips_NewAchievement>().Where(tip => tip != this).Select(tip => tip.row_).ToHashSet();
        while (taken.Contains(row_)) row_++;
        Rect.AnchoredPosition -= new Vector2(0, row_ * (Rect.Height + Gap));
    }
}
