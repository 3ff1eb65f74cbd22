namespace Banners;

/// <summary>What the other heroes of the line-up add to this one: his power, the bonus, and the names of the relations.</summary>
public sealed partial class Battle_Embattle_Hero
{
    const float FateScale = 1.75f;

    public UI_PowerShow m_Power = null!;
    public UIText m_Relation = null!, m_Fate_Text = null!;
    public SceneObject m_Effect1 = null!, m_Effect2 = null!, m_FateParent = null!;

    /// <summary>On the part of the card that only the player's own heroes show.</summary>
    public Animator m_Animator = null!;

    readonly List<UIText> fates_ = [];

    /// <param name="percent">The share of the power that relations add, 0.1 for a tenth.</param>
    public void Init(uint power, float percent)
    {
        m_Power.Initialize(power, UI_PowerShow.DescType.None);
        int whole = (int)(percent * 100);
        m_Relation.PlainText = whole >= 1 ? $"+{whole}%" : "";
        m_Effect1.IsActive = m_Effect2.IsActive = percent > 0;
    }

    /// <param name="names">Text keys.</param>
    public void showOneFate(List<string> names)
    {
        hideFate();
        if (names.Count == 0) return;
        while (fates_.Count < names.Count) fates_.Add(m_Fate_Text.Copy(m_FateParent));
        foreach (var (label, name) in fates_.Zip(names))
        {
            label.TranslateText = name;
            label.Object.LocalScale = new(FateScale);
            label.Object.IsActive = true;
        }
        m_Animator.Play("Show");
    }

    public void hideFate()
    {
        foreach (var label in fates_) label.Object.IsActive = false;
    }
}

/// <summary>Passes the end of a card's animation on to the card.</summary>
public sealed class Battle_Embattle_AnimatorEvent : Component
{
    public void hideFate() => Object.GetInParents<Battle_Embattle_Hero>()!.hideFate();
}
