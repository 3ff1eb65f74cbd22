/*
 * Shows the collectable heroes of one faction at a time, grouped by rarity, with the bonuses for
 * collecting them. Choose stores the faction and InitHeros rebuilds both the tabs and the groups
 * from the tables, so counts, highlight and grey cards agree. Whether a hero counts as collected
 * is decided in one place, IsCollected, from the player's gather records and not from the heroes
 * he holds now.
 */
namespace Banners;

/// <summary>All heroes that can be collected, by faction and rarity, with those not yet collected greyed out.</summary>
public sealed class UI_HeroManual : UiComponent
{
    public UI_HeroManual_Faction ToggleCell = null!;
    public UI_HeroManual_Group GroupCell = null!;
    public SceneObject TogglesGrid = null!, GroupGrid = null!;
    public ScrollView List = null!;

    g_faction _chosen = null!;

    /// <summary>
    /// The query runs again on each use, once per tab and once for the groups. It leaves out NPCs
    /// and special hero types.
    /// </summary>
    public static IEnumerable<g_hero> Collectable => GameMgr.inst.g_hero_k.Values.Where(h => h is { isNPC: 0, type: (byte)E_g_hero_type.normal });

    public static bool IsCollected(g_hero hero) => HeroUi.Player.HeroGatherRecords.Contains(hero.id);

    void OnOpen() => Choose(GameMgr.inst.g_faction_k.Values.First());

    /// <summary>The player may come back with a hero whom he went to draw.</summary>
    void OnForeground() => InitHeros();

    void Choose(g_faction faction)
    {
        _chosen = faction;
        InitHeros();
        // The motion is stopped before the list jumps to the top; otherwise leftover scrolling
        // could carry it away again. OnForeground skips both steps and so keeps the scroll
        // position.
        List.StopMotion();
        List.Content!.AnchoredPosition = default;
    }

    void InitHeros()
    {
        TogglesGrid.ShowCells(ToggleCell, GameMgr.inst.g_faction_k.Values,
            (cell, faction) => cell.Initialize(faction, faction == _chosen, () => Choose(faction)));
        // The highest rarity comes first, and a rarity without heroes in this faction gets no
        // group.
        var groups = Collectable.Where(h => h.faction == _chosen.id).GroupBy(h => h.init_rarity).OrderByDescending(g => g.Key);
        GroupGrid.ShowCells(GroupCell, groups, (cell, heroes) => cell.Initialize(_chosen, heroes.Key, [.. heroes]));
    }
}

/// <summary>A faction's tab, with how many of its heroes are collected.</summary>
public sealed class UI_HeroManual_Faction : UiComponent
{
    public SpriteSet DB = null!;
    public Image Faction = null!;
    public UIText FactionName = null!;
    public UI_TrainingBar Count = null!;
    public SceneObject Chosen = null!;

    Action? tapped_;

    public void Initialize(g_faction faction, bool isChosen, Action tapped)
    {
        var heroes = UI_HeroManual.Collectable.Where(h => h.faction == faction.id).ToList();
        // The callback is replaced on each rebuild, so a reused tab calls the faction that it
        // shows now.
        tapped_ = tapped;
        Object.Name = faction.faction_string;
        Faction.Show(DB, faction.icon);
        FactionName.TranslateText = faction.local_text;
        Count.Show(heroes.Count(UI_HeroManual.IsCollected), heroes.Count);
        Chosen.IsActive = isChosen;
    }

    public void OnClick() => tapped_?.Invoke();
}

/// <summary>The heroes of one faction and rarity, and the bonuses for collecting them.</summary>
public sealed class UI_HeroManual_Group : UiComponent
{
    public UIText GroupName = null!, BuffCell = null!;
    public UI_HeroManual_HeroCell HeroCell = null!;
    public SceneObject HeroGrid = null!, BuffGrid = null!;

    public void Initialize(g_faction faction, byte rarity, List<g_hero> heroes)
    {
        string factionName = StringUtil.ToLocal(faction.local_text), colour = StringUtil.ToLocal("ui_colour_" + ColorUtil.GetColorName(rarity));
        int collected = heroes.Count(UI_HeroManual.IsCollected);
        // With 3 of 8 heroes collected, the title ends in 3/8.
        GroupName.WriteInRarity($"{StringUtil.ToLocal("ui_heromanual_groupName", factionName, colour)}   {collected}/{heroes.Count}", rarity);
        HeroGrid.ShowCells(HeroCell, heroes, static (cell, hero) => cell.Initialize(hero));
        // Rows with buff_id 0 carry no bonus and are left out. For the rest the buff must exist in
        // the global buff table, because the indexer below throws on a missing id.
        var bonuses = GameMgr.inst.g_hero_manual_k.Values.Where(m => m.faction == faction.id && m.rarity == rarity && m.buff_id != 0);
        // The grid is hidden when ShowCells made no line.
        BuffGrid.IsActive = BuffGrid.ShowCells(BuffCell, bonuses, (line, bonus) =>
        {
            // Reaching the number is enough: with 3 collected, a bonus for 3 is shown as good and
            // one for 4 as faint.
            line.SetStyle(collected < bonus.num ? "hero-faint" : "hero-good");
            line.format("ui_heromanual_buffTitle", bonus.num, factionName, colour, StringUtil.ToLocal(GameMgr.inst.g_battle_global_buff_k[bonus.buff_id].desc));
        }).Count > 0;
    }
}

/// <summary>
/// One hero of the manual. The card needs a hero state, so one is built from the table row, whether
/// or not the player has the hero.
/// </summary>
public sealed class UI_HeroManual_HeroCell : UiComponent
{
    public UI_HeroSmallCard HeroCard = null!;

    public void Initialize(g_hero row)
    {
        HeroCard.Initialize(new(row, HeroUi.Player), static hero => UIWindowMgr.open("UI_DrawCardHeroInfo", new UI_DrawCardHeroInfo_OpenParam(hero, true)));
        HeroCard.HeroIcon.IsGrey = HeroCard.RarityBackdrop.IsGrey = !UI_HeroManual.IsCollected(row);
        HeroCard.ShowShadow(!UI_HeroManual.IsCollected(row));
    }
}
