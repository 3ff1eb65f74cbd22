namespace Banners;

/// <summary>The player's saved line-ups.</summary>
public sealed partial class PlayerState
{
    public Action<cs_ba> eventUpdateBattleArray = delegate { };
    public Action<HeroState>? OnChangeHero;

    /// <summary>The heroes of the battle now being started.</summary>
    public readonly List<HeroState> battleHeroInfoL = [];

    public OrderedDictionary<cs_ba_type, cs_ba?> BAS { get; } = [];
}
