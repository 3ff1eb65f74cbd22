/*
 * Fills the hero tab of the advice window with a row of cards for the line-up and, for the
 * highlighted hero, a bar for each kind of training that is open. Init and a tap on a card both
 * end in ChangeHero, which reads the line-up afresh, settles the highlight and redraws the whole
 * tab. The cards keep no selection themselves; they hand their hero back through the callback they
 * were given.
 */
namespace Banners;

/// <summary>How far each kind of training has come for one hero of the line-up, the unfinished ones first.</summary>
public sealed class UI_Strong_Hero : UiComponent
{
    static readonly E_g_function[] ways_ =
    [
        E_g_function.hero_promote, E_g_function.hero_break, E_g_function.hero_equip_intensify, E_g_function.hero_equip_inlay,
        E_g_function.hero_treasure_promote, E_g_function.hero_treasure_break,
    ];

    public UI_Strong_HeroCard HeroCard = null!;
    public UI_Strong_Way StrongHeroWay = null!;
    public SceneObject HerosGroup = null!, StrongWayGroup = null!;
    public UIText HeroName = null!, Locked = null!;
    public UI_PowerShow CurPowerPanel = null!;

    /// <summary>
    /// Outlives a call of Init, so the player comes back to the same hero from the windows that the
    /// bars open.
    /// </summary>
    HeroState? highlightHero_;

    public void Init() => ChangeHero(highlightHero_);

    void ChangeHero(HeroState? wanted)
    {
        var heroes = HeroUi.Player.OnLegionHeros.OrderByDescending(h => h.power).ThenBy(h => h.hero_id).ToList();
        // A hero who has left the line-up, or null on the first call, gives way to the strongest
        // one; an empty line-up leaves null.
        var hero = highlightHero_ = heroes.Find(h => h == wanted) ?? heroes.FirstOrDefault();
        // Places beyond the last hero yield null, which a card draws as empty. With 4 heroes and a
        // maximum of 6 there would be 4 cards and 2 empty places.
        HerosGroup.ShowCells(HeroCard, Enumerable.Range(0, Math.Max(heroes.Count, UI_Lineup.MAXLINEUPHERO)).Select(heroes.ElementAtOrDefault),
            (card, shown) => card.Init(shown, shown == hero, ChangeHero));
        HeroName.Write(hero?.name);
        CurPowerPanel.Object.IsActive = hero is not null;
        if (hero is null) return;
        CurPowerPanel.Initialize(hero, UI_PowerShow.DescType.Power);
        Locked.Write(ways_.Any(HeroUi.Player.FuncIsOpen) ? null : FuncUtil.GetFunctionUnlockTips(ways_[0]));
        // A maximum of 0 means that there is nothing to train, as when the hero has no treasures
        // to sum. Such a bar would otherwise count as complete, since 0 >= 0.
        var ways = ways_.Where(HeroUi.Player.FuncIsOpen).Select(way => (Function: way, Values: GetValues(hero, way))).Where(way => way.Values.Max != 0);
        // False sorts before true and the sort is stable, so within each group the order of ways_
        // remains.
        StrongWayGroup.ShowCells(StrongHeroWay, ways.OrderBy(way => way.Values.Current >= way.Values.Max),
            (cell, way) => cell.Init(way.Function, way.Values.Current, way.Values.Max, () => Train(hero, way.Function), "ui_strong_way_" + way.Function));
    }

    /// <summary>
    /// Equipment and treasures are summed over the pieces: levels 3 and 5 with caps of 10 each show
    /// as 8 of 20. The last arm serves hero_treasure_break, so a way added to ways_ needs its own
    /// arm.
    /// </summary>
    static (int Current, int Max) GetValues(HeroState hero, E_g_function way) => way switch
    {
        E_g_function.hero_promote => (hero.level, HeroUi.Player.heroMaxLevel(HeroUi.Player.playerInfo.level)),
        E_g_function.hero_break => (hero.stage, Math.Max(hero.curStageMax(), hero.stage)),
        E_g_function.hero_equip_intensify => (hero.equipStateL.Sum(e => e.level), hero.equipStateL.Sum(e => e.curMaxLevel())),
        E_g_function.hero_equip_inlay => (hero.equipStateL.Sum(e => e.inlayLevel), hero.equipStateL.Sum(e => e.curMaxInlayLevel())),
        E_g_function.hero_treasure_promote => (hero.magicWeaponStateL.Sum(t => t.level), hero.magicWeaponStateL.Sum(t => t.CurMaxMagicWeaponLevel())),
        _ => (hero.magicWeaponStateL.Sum(t => t.stage), hero.magicWeaponStateL.Sum(t => t.CurMaxMagicWeaponStageLevel())),
    };

    static void Train(HeroState hero, E_g_function way)
    {
        if (way is E_g_function.hero_promote or E_g_function.hero_break) UIWindowMgr.open("UI_HeroEducate", new UI_HeroEducate_Data(hero, way));
        else UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(hero, UI_HeroDetails_Data.HeroDetailsTab.Stat, true));
    }
}

/// <summary>A hero of the line-up to choose, or an empty place.</summary>
public sealed class UI_Strong_HeroCard : UiComponent
{
    public UIItem HeroIcon = null!;
    public SceneObject Shade = null!, Highlight = null!;

    Action? tapped_;

    public void Init(HeroState? hero, bool isHighlight, Action<HeroState> tapped)
    {
        tapped_ = hero is null ? null : () => tapped(hero);
        HeroIcon.Object.IsActive = hero is not null;
        Shade.IsActive = hero is not null && !isHighlight;
        Highlight.IsActive = hero is not null && isHighlight;
        if (hero is not null) HeroIcon.InitByHero(hero.hero_id);
    }

    public void OnClick() => tapped_?.Invoke();
}
