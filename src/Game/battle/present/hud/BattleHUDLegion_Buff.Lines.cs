/*
 * Buff announcements wait in a queue and then rise one after another over the legion. The effect
 * method only queues an entry. In each frame, rise first moves the running lines and gives
 * finished ones back to the pool, then next starts at most one waiting line if the newest has left
 * enough room. moveInfos_ stays in starting order, so its last entry is the newest and lowest
 * line. initEffects must have made the pool before either of them runs.
 */
namespace Banners;

/// <summary>Floating text for new buffs, queued so that the lines do not overlap.</summary>
public sealed partial class BattleHUDLegion_Buff
{
    /// <summary>
    /// A line climbs 50 units in its one second, so it has cleared Spacing after 0.6 seconds (25 +
    /// 0.6 * 50 = 55). A burst of buffs therefore shows about one line every 0.6 seconds.
    /// </summary>
    const float Start = 25, End = 75, Spacing = 30, maxTimer_ = 1;

    public BattleHUDLegion_Buff_Effect m_Effect = null!;
    public UITextStyle m_BuffStyle = null!, m_DeBuffStyle = null!;
    public UITextStyle m_BuffStyle_cxzl = null!, m_BuffStyle_fy = null!, m_BuffStyle_tx = null!,
        m_BuffStyle_xy = null!, m_BuffStyle_yh = null!, m_BuffStyle_fb = null!;

    sealed class MoveInfo(BattleHUDLegion_Buff_Effect effect)
    {
        public BattleHUDLegion_Buff_Effect effect { get; } = effect;
        public float timer;
    }

    readonly record struct Info(Sprite? sprite, UITextStyle? style, string text);

    readonly Queue<Info> infos_ = [];
    readonly List<MoveInfo> moveInfos_ = [];
    ObjectPool<BattleHUDLegion_Buff_Effect> effects_ = null!;

    void initEffects()
    {
        m_Effect.Object.IsActive = false;
        effects_ = new(m_Effect, Object);
    }

    public UITextStyle? getStyle(string key)
    {
        var style = key switch
        {
            "cxzl" => m_BuffStyle_cxzl, "fy" => m_BuffStyle_fy, "tx" => m_BuffStyle_tx, "xy" =>
                m_BuffStyle_xy, "yh" => m_BuffStyle_yh, "fb" => m_BuffStyle_fb, _ => null,
        };
        if (style is null) BattleDebug.log("新的BUFF类型:" + key);
        return style;
    }

    /// <summary>
    /// The text is looked up when it is queued, not when it is shown. An empty key gives a line
    /// with only the picture.
    /// </summary>
    public void effect(string? textKey, UITextStyle? style, Sprite? sprite) =>
        infos_.Enqueue(new(sprite, style, string.IsNullOrEmpty(textKey) ? "" : Localization.findLocText(textKey)));

    void rise(float seconds)
    {
        for (int i = 0; i < moveInfos_.Count; i++)
        {
            var line = moveInfos_[i];
            // Tested before the timer advances, so a line is still drawn at End for one frame
            // before it goes back.
            if (line.timer >= maxTimer_)
            {
                effects_.Return(line.effect);
                // Stepping i back keeps the entry that moves into this place from being skipped.
                moveInfos_.RemoveAt(i--);
                continue;
            }
            line.effect.Object.IsActive = true;
            line.timer += seconds;
            line.effect.Object.LocalPosition = new(0, float.Lerp(Start, End, Math.Min(line.timer / maxTimer_, 1)), 0);
        }
    }

    /// <summary>A new line is hidden until it first moves.</summary>
    void next()
    {
        // The queue is only touched once there is room, so an entry that has to wait is not lost.
        if (moveInfos_.Count > 0 && moveInfos_[^1].effect.Object.LocalPosition.Y < Start + Spacing || !infos_.TryDequeue(out var info)) return;
        var line = effects_.Rent(Object);
        line.refresh(info.text, info.sprite, info.style);
        line.Object.LocalPosition = new(0, Start, 0);
        line.Object.IsActive = false;
        moveInfos_.Add(new(line));
    }
}

/// <summary>A floating buff icon with its label.</summary>
public sealed class BattleHUDLegion_Buff_Effect : UiComponent
{
    public UIText m_Text = null!;
    public Image m_Image = null!;

    public void refresh(string text, Sprite? sprite, UITextStyle? style)
    {
        m_Image.Sprite = sprite;
        m_Image.IsEnabled = sprite is not null;
        m_Text.PlainText = text;
        if (style is not null) m_Text.style = style;
        // Must come after the text and the style, because the width depends on both: two Chinese
        // characters and "+5" at font size 20 give (2 + 2 * 0.5) * 20 = 60.
        updateWidth();
    }

    /// <summary>Chinese characters are full width, all others half width.</summary>
    public void updateWidth() => m_Text.Rect.Size = new(m_Text.Value.Sum(c => c is >= '\u4e00' and <= '\u9fbb' ? 1 : 0.5f) * m_Text.FontSize, 0);
}
