/*
 * Lists a hero's talents and colours them by how near they are. OnOpen makes one cell per entry of
 * HeroGenius, and the cell compares the talent's stage with the hero's. Nothing is followed, so
 * the list shows the hero as he was on opening.
 */
namespace Banners;

/// <summary>The talents that a hero has and will get by breaking through.</summary>
public sealed class UI_HeroGeniusDetails : UI_HalfScreenWindow
{
    public sealed class Data(HeroState hero) : OpenData
    {
        public readonly HeroState HeroState = hero;
    }

    public UI_HeroGeniusCell GeniusDetailsCell = null!;
    public SceneObject Container = null!;

    void OnOpen(Data data) => Container.ShowCells(GeniusDetailsCell, data.HeroState.HeroGenius, (cell, genius) => cell.Initialize(data.HeroState, genius));
}

/// <summary>One talent: unlocked, unlocked by the next stage, or locked.</summary>
public sealed class UI_HeroGeniusCell : UiComponent
{
    public SpriteSet DB = null!;
    public Image Icon = null!, Backdrop = null!;
    public UIText GeniusName = null!, UnlockTips = null!;
    public List<UI_BattleAttrCell> Attrs = [];

    public void Initialize(HeroState heroState, HeroState.Genius genius)
    {
        var row = genius.GeniusStat;
        byte stage = genius.HeroGenius.stage;
        // For a hero at stage 3, a talent of stage 4 is next and one of stage 5 is not.
        bool isNext = stage == heroState.stage + 1;
        Icon.Show(DB, row.icon);
        // The next talent keeps its colours although it isn't owned yet.
        Backdrop.IsGrey = Icon.IsGrey = !genius.IsHave && !isNext;
        GeniusName.TranslateText = row.name;
        UnlockTips.Write(genius.IsHave ? null : isNext ? StringUtil.ToLocal("ui_herogenius_unlockTips", stage) : StringUtil.ToLocal("ui_com_notOpen"));
        UnlockTips.SetStyle(isNext ? "hero-bad" : "hero-faint");
        // Fills the cells before the loop below styles them.
        genius.ShowBonuses(Attrs, heroState.atkType);
        foreach (var attr in Attrs) attr.SetStyle(genius.IsHave ? "hero-good" : isNext ? "hero-plain" : "hero-faint");
    }
}
