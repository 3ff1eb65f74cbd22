namespace Banners;

/// <summary>Gives a digit or sign image of the formation screen its layout when it is created.</summary>
public abstract class Battle_EmBattle_ImageInfo : UiComponent
{
    /// <summary>The rectangle to lay out; the component's own if not set.</summary>
    public Rect? tr;

    public Image? img;
    public Vector3 scale = Vector3.One;
    public Vector2 size = new(33.6f), insetMin = new(0.5f), insetMax = new(0.5f), pivot = new(0.5f);

    protected override void Created()
    {
        var rect = tr ?? Rect;
        rect.AnchorMin = insetMin;
        rect.AnchorMax = insetMax;
        rect.Pivot = pivot;
        rect.Object.LocalScale = scale;
        rect.Size = size;
    }
}

public sealed class Battle_EmBattle_PowerImageInfo : Battle_EmBattle_ImageInfo;

public sealed class Battle_EmBattle_RelationImageInfo : Battle_EmBattle_ImageInfo;

/// <summary>Tells how far an image advances a row of digits: digits are half as wide as their square image. Nothing uses it.</summary>
public sealed class Battle_EmBattle_Image_Type : Component
{
    public enum Type { PowerNumberImage, PowerMyriadImage, RelationAddImage, RelationNumberImage, RelationPercentImage }

    public Type type;
    public Battle_EmBattle_PowerImageInfo? m_PowerImageInfo;
    public Battle_EmBattle_RelationImageInfo? m_RelationImageInfo;

    public float offsetX => type switch
    {
        Type.PowerNumberImage => m_PowerImageInfo!.size.X / 2,
        Type.PowerMyriadImage => m_PowerImageInfo!.size.X,
        Type.RelationAddImage => m_RelationImageInfo!.size.X,
        Type.RelationNumberImage or Type.RelationPercentImage => m_RelationImageInfo!.size.X / 2,
        _ => 0,
    };
}
