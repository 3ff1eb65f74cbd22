/*
 * Rebuilds the row on each Initialize: one copy of ItemCell per entry, in the order equipment,
 * items, resources, heroes.
 */
namespace Banners;

/// <summary>A row of cells for what a reward consists of.</summary>
public sealed class UI_RwdItems : UiComponent
{
    public UIItem ItemCell = null!;
    public SceneObject Grid = null!;

    public void Initialize(cs_rewards rewards)
    {
        // New cells are appended, so the earlier reward's cells must go first.
        Grid.DestroyChildren();
        foreach (var _ in rewards.equipments) NewCell();
        foreach (var item in rewards.items) NewCell().InitByItem(item);
        foreach (var resource in rewards.resources) NewCell().InitByRes(resource);
        foreach (var hero in rewards.heros) NewCell().InitByHero(hero.id);
    }

    UIItem NewCell() => ItemCell.Copy(Grid, isActive: true);
}
