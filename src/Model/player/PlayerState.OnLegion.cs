/*
 * Steps through a cached list of the offensive heroes by offset from a given hero. The list is
 * built on first read and then kept, so a change of line-up or power shows only after
 * RefreshOnLegionHeros has run again.
 */
namespace Banners;

/// <summary>The offensive line-up's heroes, strongest first, for paging in the hero windows.</summary>
public sealed partial class PlayerState
{
    List<HeroState>? _onLegionHeros;

    public Action<HeroState>? OnChangeHero;

    public List<HeroState> OnLegionHeros => _onLegionHeros ?? RefreshOnLegionHeros();

    public List<HeroState> RefreshOnLegionHeros() =>
        _onLegionHeros = [.. HerosOf(BAOffensive).OrderByDescending(h => h.power).ThenBy(h => h.hero_id)];

    public int HeroIdIndex(ulong guid) => OnLegionHeros.FindIndex(h => h.hero_guid == guid);

    public bool HaveThisIndex(ulong guid, int offset) => HeroIdIndex(guid) + offset is var i && i >= 0 && i < OnLegionHeros.Count;

    public void ChangeCurHero(ulong guid, int offset)
    {
        // Paging does not wrap: with three heroes, index 2 and offset 1 give 3, which is logged
        // and raises no event.
        if (HaveThisIndex(guid, offset)) OnChangeHero?.Invoke(OnLegionHeros[HeroIdIndex(guid) + offset]);
        else Log.Error("nextIndex out of range !!!");
    }
}
