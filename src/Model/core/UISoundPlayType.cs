namespace Banners;

public enum UISoundPlayType
{
    /// <summary>Short sounds that overlap.</summary>
    OneShotSound,

    /// <summary>One at a time: a new one replaces the old.</summary>
    UniqueSound,
    Music,
}
