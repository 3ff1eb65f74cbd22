/*
 * The base for item grids and the cell that draws one entry. The list wraps each item state in an
 * ItemSeRSData and fills the rest of the grid with empty cells, which can be neither counted nor
 * clicked. The cell draws whichever kind of state it gets, passes clicks on the icon to its own
 * Events, and shows selection by a highlight and a shadow.
 */
namespace Banners;

/// <summary>A grid of items, equipment, treasures or mounts from which the player picks.</summary>
public abstract class UI_ItemSeRSList : UI_SeRSList<ItemSeRSData, IComItemInfo>
{
    protected override bool FillEmpty => true;
    protected override SeMode SeMode => SeMode.MultipleSelect;

    protected override bool IsCountValid(ItemSeRSData data) => data.Type is not ItemSeRSType.Empty;

    protected override bool CanClick(ItemSeRSData data) => data.Type is not ItemSeRSType.Empty;

    protected override ItemSeRSData CreateItemData(IComItemInfo state) => new(state);
}

/// <summary>The usual cell of such a grid.</summary>
public class UI_ItemCell : SeRSListItem<ItemSeRSData>
{
    public UIItem ItemCell = null!;
    public SceneObject HighlightImg = null!, Shadow = null!;

    public override void Initialize(ItemSeRSData data)
    {
        base.Initialize(data);
        ItemCell.Object.IsActive = data.Type is not ItemSeRSType.Empty;
        HighlightImg.IsActive = Shadow.IsActive = false;
        ItemCell.Setting.ShowTips = false;
        ItemCell.Setting.ShowEquipedText = data.ShowEquiped;
        // States without a guide name fall back to "Item", so a reused cell doesn't keep the name
        // of its former piece.
        ItemCell.Object.Name = data.State switch
        {
            HeroEquipState piece => UIForceGuide.getName_ItemSelect_Cell(piece.id),
            HeroMagicWeaponState treasure => UIForceGuide.getName_ItemSelect_Cell(treasure.id),
            _ => "Item",
        };
        switch (data.State)
        {
            case ItemState item: ItemCell.InitByItem(item); break;
            case HeroEquipState equip: ItemCell.InitByHeroEquip(equip); break;
            case HeroMagicWeaponState treasure: ItemCell.InitByHeroTreasure(treasure); break;
            case HeroState hero: ItemCell.InitByHero(hero.hero_id); break;
            case MountState mount: ItemCell.InitByMount(mount); break;
        }
        // Initialize can run again on the same cell. Without clearing, each run would add a
        // handler and one click would be passed on several times.
        ItemCell.Events.ClearEvent();
        ItemCell.Events.AddEvent(PointerKind.Click, () => Events.Excute(PointerKind.Click));
    }

    public override void Select()
    {
        base.Select();
        HighlightImg.IsActive = true;
        SetShadow(false);
    }

    public override void DeSelect()
    {
        base.DeSelect();
        HighlightImg.IsActive = false;
        // The shadow returns only if the data asks for it; without data it stays off.
        SetShadow(Data is { SetShadow: true });
    }

    public void SetShadow(bool isShown) => Shadow.IsActive = isShown;
}
