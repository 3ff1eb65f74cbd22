namespace Banners;

/// <summary>One tip; the template says which of its parts it has.</summary>
public sealed class BattleUITips : UiComponent
{
    public UIText? text;

    /// <summary>The box in which a skill is described.</summary>
    public SceneObject? obj1;

    public BattleUITips_HeroSkill? m_HeroSkill_Local, m_HeroSkill_Relation;

    /// <summary>Shows the box just above the anchor.</summary>
    public void setSkillDesc(bool isShow, string desc, Rect? anchor)
    {
        obj1!.IsActive = isShow;
        if (!isShow) return;
        text!.PlainText = desc;
        if (anchor is null) return;
        var (low, _, high, _) = anchor.Corners;
        var box = obj1.Rect!.Corners;
        float scale = Rect.Canvas is { } canvas ? canvas.PixelsPerUnit : 1;
        obj1.Position = new(anchor.Object.Position.X, (low.Y + high.Y) / 2 + 30 * scale + (box.TopLeft.Y - box.BottomLeft.Y) / 2, 0);
    }

    /// <summary>A second skill of the same side restarts the banner.</summary>
    public void init_HeroSkill(bool isLocal, Sprite? sprite, string skillName, string heroName)
    {
        var banner = (isLocal ? m_HeroSkill_Local : m_HeroSkill_Relation)!;
        banner.Object.IsActive = false;
        banner.init(sprite, skillName, heroName);
        banner.Object.IsActive = true;
    }
}

/// <summary>Announces a hero's skill.</summary>
public sealed class BattleUITips_HeroSkill : UiComponent
{
    public Image m_Icon1 = null!, m_Icon2 = null!;
    public UIText m_SkillText = null!, m_HeroName = null!;

    public void init(Sprite? sprite, string skillName, string heroName)
    {
        m_Icon1.Sprite = m_Icon2.Sprite = sprite ?? BattleUITools.inst!.m_SpriteNullHero;
        m_SkillText.PlainText = skillName;
        bool isChinese = heroName.All(c => c is >= '\u4e00' and <= '\u9fff');
        m_HeroName.PlainText = isChinese ? string.Join("  ", heroName.ToCharArray()) : heroName;
    }

    [AtAnimationEnd]
    public void end() => Object.IsActive = false;
}
