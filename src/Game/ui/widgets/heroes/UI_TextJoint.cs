namespace Banners;

/// <summary>Splits a name into one label per character, for free layout in a template.</summary>
public sealed class UI_TextJoint : UiComponent
{
    public UIText SingleText = null!;

    public void Initialize(HeroState hero) => Initialize(hero.heroStat);

    public void Initialize(g_hero row) => Initialize(StringUtil.GetHeroFullName(row.id));

    public void Initialize(string text)
    {
        Object.DestroyChildren();
        foreach (var rune in text.EnumerateRunes()) SingleText.Copy(Object, isActive: true).PlainText = rune.ToString();
    }
}
