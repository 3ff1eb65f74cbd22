/*
 * Turns a combat result into a floating text on the legion's nameplate. showText picks colours,
 * wording, size and clip from the damage type and from whether the legion is the local player's,
 * then rents a text and lets it play. The text hands itself back through release, so activeCount
 * stays right only if each rented text is released once.
 */
namespace Banners;

/// <summary>Floating damage, healing and shield numbers, and the text for a miss.</summary>
public sealed class BattleHUD_Text : UiComponent
{
    public enum DamageType { None = -1, Normal = 0, Skill = 1, Heal = 2, Evade = 3, Shield = 4 }

    /// <summary>How far to the sides the texts scatter.</summary>
    const float Scatter = 30;

    public BattleImageText_Event m_UIText = null!;

    /// <summary>Text gradients, from top to bottom.</summary>
    public List<Color> m_white = [], m_yellow = [], m_red = [], m_green = [], m_blue = [];

    string evade_ = "", miss_ = "", crit_ = "";
    ObjectPool<BattleImageText_Event> texts_ = null!;

    /// <summary>Number of texts currently attached to a nameplate.</summary>
    public int activeCount { get; private set; }

    protected override void Created()
    {
        m_UIText.Object.IsActive = false;
        texts_ = new(m_UIText, Object);
        evade_ = word("evade");
        miss_ = word("miss");
        crit_ = word("crit");

        static string word(string name) => StringUtil.Wildcard(Localization.findLocText("battle_hud_text_" + name));
    }

    public void showText(DamageType type, string str, BattleLegion bl, bool isCritical)
    {
        if (type is DamageType.None || bl.plate is not { } plate) return;
        bool isLocal = bl.player.isLocal;
        // The legion is the one that is hit: a skill hit is red at 1.25 on a local legion, yellow
        // at 1.5 on another. Evade ignores str and uses a fixed word.
        var (colors, text, scale) = type switch
        {
            DamageType.Normal => (isLocal ? m_red : m_white, str, isLocal ? 1 : 1.25f),
            DamageType.Skill => (isLocal ? m_red : m_yellow, str, isLocal ? 1.25f : 1.5f),
            DamageType.Heal => (m_green, str, 1),
            DamageType.Evade => (isLocal ? m_red : m_white, isLocal ? evade_ : miss_, 1),
            DamageType.Shield => (m_blue, str, 1),
            _ => (m_white, str, 1),
        };
        string clip = BattleImageText_Event.amim1;
        // The pattern's "or" binds tighter than &&, so a critical flag is needed for all three
        // types. The scale is replaced, not multiplied: 1.5 becomes 1.2.
        if (isCritical && type is DamageType.Normal or DamageType.Skill or DamageType.Heal)
        {
            text = crit_ + str;
            clip = isLocal ? BattleImageText_Event.amim3 : BattleImageText_Event.amim2;
            scale = 1.2f;
        }
        var item = texts_.Rent(plate.m_TextNode);
        activeCount++;
        item.Object.LocalScale = new(scale);
        // Maps a random value from 0 up to 1 onto -30 to 30, so that texts in quick succession
        // overlap less.
        item.Object.LocalPosition = new((World.Client.Random.NextSingle() * 2 - 1) * Scatter, 0, 0);
        item.play(this, plate, text, colors, clip);
    }

    internal void release(BattleImageText_Event item)
    {
        activeCount--;
        texts_.Return(item);
    }
}
