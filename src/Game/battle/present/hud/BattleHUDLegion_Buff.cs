/*
 * Shows which buffs a legion has. The change methods set one of the fixed slots, addIcon and
 * removeIcon handle the row of named buffs, and both ways queue floating text through effect.
 * Update then drives everything that moves: the floating lines and, at a fixed interval, a pulse
 * of the arrow on each occupied slot. Icon, arrow and running pulse of a slot share one index, the
 * number of its Tpye. Created has to run first, because it sizes the pulse array and makes the
 * pool of lines.
 */
namespace Banners;

/// <summary>A legion's buff icons: five slots with pulsing arrows, and a row for buffs named by scripts. Each new buff also queues a floating text.</summary>
public sealed partial class BattleHUDLegion_Buff : UiComponent
{
    /// <summary>
    /// The values are list indexes and their names are parts of sprite names: a benefic _2 looks up
    /// "_2_a" for its icon and "_2_e_a" for its floating picture. Renaming or reordering them
    /// breaks those lookups.
    /// </summary>
    public enum Tpye { _1, _2, _3, _4, _5 }

    const float PulseInterval = 6.5f;

    /// <summary>A part of the formation screen that shows nothing by itself.</summary>
    public bool isNotNeedAwake;

    /// <summary>
    /// The first two lists run parallel and need an image for each Tpye. In new_buffs an inactive
    /// image is a free place, and the object's name holds the key of its buff.
    /// </summary>
    public List<Image> m_BuffImages = [], m_effectImages = [], new_buffs = [];
    public SpriteSet m_BuffDB = null!;
    public Color m_NoneColor, m_PossessColor = Color.White;

    Tween?[] m_effectSequences_ = [];
    float timer_;

    protected override void Created()
    {
        // No pool exists after this return, which is why Update has to test the same flag.
        if (isNotNeedAwake) return;
        m_effectSequences_ = new Tween?[m_BuffImages.Count];
        foreach (var image in m_BuffImages.Concat(m_effectImages).Concat(new_buffs)) image.Object.IsActive = false;
        initEffects();
    }

    /// <summary>
    /// States that are not listed share slot _1 with wu.
    /// </summary>
    public static Tpye TpyeMap(BattleLegion.BattleStateID id) => id switch
    {
        BattleLegion.BattleStateID.zhi => Tpye._2,
        BattleLegion.BattleStateID.de => Tpye._3,
        BattleLegion.BattleStateID.wu => Tpye._1,
        BattleLegion.BattleStateID.tong => Tpye._5,
        BattleLegion.BattleStateID.yun => Tpye._4,
        _ => Tpye._1,
    };

    public void change(bool isAdd, BattleLegion.BattleStateID id, bool isBenefic, string? textKey) => change(isAdd, TpyeMap(id), isBenefic, textKey);

    /// <param name="textKey">Empty if the new state is not announced.</param>
    public void change(bool isAdd, Tpye slot, bool isBenefic, string? textKey)
    {
        sprite(slot, isBenefic, isAdd);
        if (!isAdd || string.IsNullOrEmpty(textKey)) return;
        effect(textKey, isBenefic ? m_BuffStyle : m_DeBuffStyle, m_BuffDB.Find(slot + (isBenefic ? "_e_a" : "_e_d")));
    }

    /// <summary>
    /// A slot holds one state, so adding a second one overwrites the first. The arrow only gets its
    /// picture here and appears with the next pulse.
    /// </summary>
    public void sprite(Tpye slot, bool isBenefic, bool isAdd)
    {
        var icon = m_BuffImages[(int)slot];
        var arrow = m_effectImages[(int)slot];
        icon.Sprite = m_BuffDB.Find(slot + (isBenefic ? "_a" : "_d"));
        icon.Color = isAdd ? m_PossessColor : m_NoneColor;
        icon.Object.IsActive = isAdd;
        if (isAdd)
        {
            arrow.Sprite = m_BuffDB.Find(isBenefic ? "up" : "down");
            return;
        }
        // Were the old pulse left running, its OnDone could hide the arrow of a state that is
        // added again in the meantime.
        m_effectSequences_[(int)slot]?.Stop();
        m_effectSequences_[(int)slot] = null;
        arrow.Object.IsActive = false;
    }

    /// <summary>Adds a named buff icon in the first free slot. Every call shows the floating text, even if the icon is already there.</summary>
    public void addIcon(string key)
    {
        var picture = m_BuffDB.Find(key);
        effect(key, getStyle(key), picture);
        // A removed icon keeps its name, so the name alone does not prove that the buff is
        // showing.
        if (new_buffs.Exists(b => b.Object.IsActive && b.Name == key)) return;
        if (picture is null) BattleDebug.log("没有找到buff图标:" + key);
        else if (new_buffs.Find(b => !b.Object.IsActive) is { } free)
        {
            free.Sprite = picture;
            free.Object.Name = key;
            free.Object.IsActive = true;
        }
    }

    public void removeIcon(string key)
    {
        foreach (var place in new_buffs)
            if (place.Name == key) place.Object.IsActive = false;
    }

    protected override void Update()
    {
        if (isNotNeedAwake) return;
        // Moving before next gives the spacing test current heights, and a new line gets its first
        // time step in the following frame.
        rise(World.Clock.Delta);
        timer_ -= World.Clock.Delta;
        // timer_ starts at 0, so the first round of pulses comes with the first Update.
        if (timer_ <= 0)
        {
            showEffectAnim();
            timer_ = PulseInterval;
        }
        next();
    }

    void showEffectAnim()
    {
        for (int i = 0; i < m_BuffImages.Count; i++)
        {
            var arrow = m_effectImages[i];
            // Skips empty slots and arrows that are still in a pulse.
            if (!m_BuffImages[i].Object.IsActive || arrow.Object.IsActive) continue;
            arrow.Object.IsActive = true;
            arrow.Color = arrow.Color.WithAlpha(0);
            // Fades in until 0.25, holds until 0.75 and is gone at 1 second, well within
            // PulseInterval.
            m_effectSequences_[i] = World.Tweens.Sequence(arrow)
                .Insert(0, arrow.FadeTo(1, 0.25)).Insert(0.75, arrow.FadeTo(0, 0.25)).OnDone(() => arrow.Object.IsActive = false);
        }
    }
}
