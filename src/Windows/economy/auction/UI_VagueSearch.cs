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
        foreach (var hero in heroes)
            AddIfMatching(StringUtil.GetHeroFullName(hero.id), "ui_auction_search_hero", () => _data.SearchHeroCallback?.Invoke(hero.id));
        foreach (uint skill in heroes.Select(h => h.passively_skill).Where(id => id != 0).Distinct())
            AddIfMatching(StringUtil.ToLocal(game.g_hero_skill_k[skill].name), "ui_auction_search_skill", () => _data.SearchSkillCallback?.Invoke(skill));
        if (Container.Children.Count == 0) UIDlgMgr.showMessage("ui_failTips_notexistconfimherosorskills");
    }

    void AddIfMatching(string name, string kind, Action picked)
    {
        if (!name.Contains(SearchKey.Value, StringComparison.OrdinalIgnoreCase)) return;
        var row = ResultCell.Copy(Container, isActive: true);
        row.Initialize(name, kind);
        row.Events.AddEvent(PointerKind.Click, () =>
        {
            close();
            picked();
        });
    }
}

public sealed class UI_VagueSearch_ResultCell : UiComponent
{
    public UIText ResultName = null!, Kind = null!;
    public SceneObject bg1 = null!, bg2 = null!;

    public UICellEvent Events => Object.GetOrAdd<UICellEvent>();

    public void Initialize(string name, string kindKey)
    {
        ResultName.PlainText = name;
        Kind.TranslateText = kindKey;
        bg1.IsActive = Object.SiblingIndex % 2 == 0;
        bg2.IsActive = !bg1.IsActive;
    }

    public void OnPointerClick() => Events.Excute(PointerKind.Click);
}
