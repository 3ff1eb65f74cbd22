namespace Banners;

/// <summary>How a hero's card or information panel differs from the usual one.</summary>
[Flags]
public enum HeroCardOptions
{
    None = 0,

    /// <summary>The experience that he gives, in place of his power.</summary>
    ShowExp = 1,

    /// <summary>Marks a hero who is in a line-up. Small cards do unless <see cref="HideOnLegion"/> is set.</summary>
    ShowOnLegion = 2,

    HideCost = 4,

    /// <summary>The power that a contest has recorded for him.</summary>
    RichManPKPower = 8,

    HideOnLegion = 16,
}
