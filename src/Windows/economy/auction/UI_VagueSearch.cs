/*
 * Lists the heroes and passive skills whose names contain the typed text, and hands the chosen id
 * back through the callbacks of the caller. The list is filled on opening and again at each
 * search. A row closes the window and then reports its pick, so the caller can start its own
 * search with this window out of the way.
 */
namespace Banners;

/// <summary>Finds a hero or a passive skill by a part of its name.</summary>
public sealed class UI_VagueSearch : UI_HalfScreenWindow
{
    public InputField SearchKey = null!;
    public SceneObject Container = null!;
    public UI_VagueSearch_ResultCell ResultCell = null!;

    UI_VagueSearch_Data _data = null!;

    void OnOpen(UI_VagueSearch_Data data)
    {
        _data = data;
        OnButtonSearch();
    }

    public void OnButtonSearch()
    {
        Container.DestroyChildren();
        var game = GameMgr.inst;
        var heroes = game.g_hero_k.Values.Where(h => h.isNPC == 0).ToList();
        // Only skills that a listed hero has are offered. Zero means no skill, and one shared by
        // several heroes appears once.
        var skills = heroes.Select(h => h.passively_skill).Where(id => id != 0).Distinct().Select(id => game.g_hero_skill_k[id]);
        foreach (var hero in heroes.Where(h => Matches(StringUtil.GetHeroFullName(h.id))))
            AddRow(() => _data.SearchHeroCallback?.Invoke(hero.id)).Initialize(hero);
        foreach (var skill in skills.Where(s => Matches(StringUtil.ToLocal(s.name))))
            AddRow(() => _data.SearchSkillCallback?.Invoke(skill.id)).Initialize(skill);
        if (Container.Children.Count == 0) UIDlgMgr.showMessage("ui_failTips_notexistconfimherosorskills");
    }

    /// <summary>
    /// Both sides are reduced in the same way, so "lu" becomes "LU" and finds "Lü Bu" as "LU BU".
    /// An empty key is contained in every name and lists them all.
    /// </summary>
    bool Matches(string name) => Typeable(name).Contains(Typeable(SearchKey.Value.Trim()), StringComparison.Ordinal);

    /// <summary>Few keyboards have the ü of Lü Bu.</summary>
    static string Typeable(string name) => name.ToUpperInvariant().Replace('Ü', 'U');

    /// <summary>
    /// Returns the row still blank; the caller must initialize it with the hero or skill that its
    /// action reports.
    /// </summary>
    UI_VagueSearch_ResultCell AddRow(Action picked)
    {
        var row = ResultCell.Copy(Container, isActive: true);
        row.Events.AddEvent(PointerKind.Click, () =>
        {
            close();
            picked();
        });
        return row;
    }
}

public sealed class UI_VagueSearch_ResultCell : UiComponent
{
    public UIText ResultName = null!, Kind = null!;
    public SceneObject bg1 = null!, bg2 = null!;

    /// <summary>
    /// AddRow registers its action on the same component that OnPointerClick raises, whichever of
    /// them asks for it first.
    /// </summary>
    public UICellEvent Events => Object.GetOrAdd<UICellEvent>();

    public void Initialize(g_hero hero) => Show(StringUtil.GetHeroFullName(hero.id), "ui_auction_search_hero");

    public void Initialize(g_hero_skill skill) => Show(StringUtil.ToLocal(skill.name), "ui_auction_search_skill");

    void Show(string name, string kindKey)
    {
        ResultName.PlainText = name;
        Kind.TranslateText = kindKey;
        // Rows alternate by position, index 0 taking bg1, so a row must already be in its
        // container when it is filled.
        bg1.IsActive = Object.SiblingIndex % 2 == 0;
        bg2.IsActive = !bg1.IsActive;
    }

    public void OnPointerClick() => Events.Excute(PointerKind.Click);
}
