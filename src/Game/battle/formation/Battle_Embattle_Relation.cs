namespace Banners;

/// <summary>A hero's relation bonus in sprite digits, as an alternative to the text on his card. It hides itself without a bonus.</summary>
public sealed class Battle_Embattle_Relation : UiComponent
{
    public SpriteSet DBRelationNumber = null!;
    public Image NumberImg = null!;
    public SceneObject NumberGrid = null!, percent = null!;

    readonly List<Image> imgs_ = [];

    public bool isExistRelation { get; private set; }

    /// <summary>Call after <see cref="HeroState.updateEmbattlePower"/>. A bonus below 1 % is shown as 1.</summary>
    public void InitializeRelation(HeroState hs)
    {
        float bonus = hs.EmbattlePowerRelationPercent * 100;
        isExistRelation = bonus != 0;
        Object.IsActive = isExistRelation;
        if (isExistRelation) InitRelation(Math.Max((int)bonus, 1).ToString());
        else Clear();
    }

    public void InitRelation(string str)
    {
        percent.SiblingIndex = 0;
        imgs_.ShowDigits(str, NumberImg, NumberGrid, DBRelationNumber);
    }

    public void Clear() => imgs_.ForEach(digit => digit.Object.IsActive = false);
}
