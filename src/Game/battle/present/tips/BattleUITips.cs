namespace Banners;

/// <summary>One tip; the template says which of its parts it has.</summary>
public sealed class BattleUITips : UiComponent
{
    public Image? textBg;
    public UIText? text;

    /// <summary>The box in which a skill is described.</summary>
    public SceneObject? obj1;

    public BattleUITips_Jikui? m_Local_Jikui, m_Remote_Jikui;
    public BattleUITips_HeroSkill? m_HeroSkill_Local, m_HeroSkill_Relation;

    protected override void Created()
    {
        foreach (var banner in (ReadOnlySpan<UiComponent?>)[m_Local_Jikui, m_Remote_Jikui, m_HeroSkill_Local, m_HeroSkill_Relation])
            if (banner != null) banner.Object.IsActive = false;
    }

    /// <summary>Where the game's messages are there, they tell it.</summary>
    public void initialize_ErrorText(string value)
    {
        if (UIDlgMgr.Inst is { })
        {
            UIDlgMgr.showMessage(value, false);
            return;
        }
        Object.IsActive = true;
        StopAllRoutines();
        foreach (var part in (ReadOnlySpan<Graphic>)[textBg!, text!])
        {
            part.StopTweens();
            part.Color = part.Color.WithAlpha(1);
        }
        text!.PlainText = value;
        Run(fade());

        IEnumerator<Wait> fade()
        {
            yield return Wait.Game(1.5);
            textBg!.FadeTo(0, 0.3);
            yield return Wait.For(text!.FadeTo(0, 0.3));
            Object.IsActive = false;
        }
    }

    public void initialize_text(string value) => text!.PlainText = value;

    /// <summary>Shows the box just above the anchor.</summary>
    public void setSkillDesc(bool isShow, string desc, Rect? anchor)
    {
        obj1!.IsActive = isShow;
        if (!isShow) return;
        text!.PlainText = desc;
        if (anchor is null) return;
        var (low, _, high, _) = anchor.Corners;
        var box = obj1.Rect!.Corners;
        float scale = Rect.Canvas is { } canvas ? canvas.Sharpness : 1;
        obj1.Position = new(anchor.Object.Position.X, (low.Y + high.Y) / 2 + 30 * scale + (box.TopLeft.Y - box.BottomLeft.Y) / 2, 0);
    }

    public void init_HeroSkill(bool isLocal, Sprite? sprite, string skillName, string heroName)
    {
        var banner = (isLocal ? m_HeroSkill_Local : m_HeroSkill_Relation)!;
        Object.IsActive = true;
        banner.Object.IsActive = false;
        banner.init(sprite, skillName, heroName);
        banner.Object.IsActive = true;
    }

    public void init_HeroJikui(bool isLocal, Texture? texture)
    {
        var banner = (isLocal ? m_Local_Jikui : m_Remote_Jikui)!;
        Object.IsActive = true;
        banner.Object.IsActive = false;
        banner.m_Icon1.Texture = banner.m_Icon2.Texture = texture;
        banner.Object.IsActive = true;
    }

    public void hidPlayerSkill() => Object.IsActive = false;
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
        m_HeroName.PlainText = string.Join("  ", heroName.ToCharArray());
    }

    [AtAnimationEnd]
    public void end() => Object.IsActive = false;
}

/// <summary>Shows whom the battle has lost.</summary>
public sealed class BattleUITips_Jikui : UiComponent
{
    public TextureImage m_Icon1 = null!, m_Icon2 = null!;

    [AtAnimationEnd]
    public void end() => Object.IsActive = false;
}

/// <summary>Plays the clips that an animation names.</summary>
public sealed class BattleUISound : Component
{
    public void playSound(SoundClip clip) => Object.GetOrAdd<SoundSource>().PlayOnce(clip);
}
