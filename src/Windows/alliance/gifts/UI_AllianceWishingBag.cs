namespace Banners;

/// <summary>The pane of the wish window in which the player picks a fragment: those that he collects already, and those of his better heroes.</summary>
public sealed class UI_AllianceWishingBag : UiComponent
{
    const byte MinRarity = 3;

    public UI_AllianceWishing_Patch_Cell m_Cell = null!;
    public SceneObject m_Empty = null!;

    CellList<UI_AllianceWishing_Patch_Cell>? cells_;
    E_g_item_type select_ = E_g_item_type.hero_piece;
    Action<ushort> wish_ = delegate { };

    public void Open(Action<ushort> wish)
    {
        wish_ = wish;
        Object.IsActive = true;
        Refresh();
    }

    public void Refresh() => OnSelect(select_, Object.IsActive);

    public void OnButtonSelectHero(bool isOn) => OnSelect(E_g_item_type.hero_piece, isOn);
    public void OnButtonSelectEquip(bool isOn) => OnSelect(E_g_item_type.hero_equip_piece, isOn);
    public void OnButtonSelectWeapon(bool isOn) => OnSelect(E_g_item_type.hero_magic_weapon_piece, isOn);

    void OnSelect(E_g_item_type category, bool isOn)
    {
        if (!isOn) return;
        var player = AllianceWindows.Player;
        var owned = player.itemStates.Values.Where(item => item.count > 0);
        var ofHeroes = player.heroStates.Values.Where(h => h.heroStat.type == (byte)E_g_hero_type.normal && h.rarity >= MinRarity)
            .Select(h => player.itemStates.GetValueOrDefault(h.hero_id)).OfType<ItemState>();
        select_ = category;
        cells_ ??= new(m_Cell);
        cells_.Show(owned.Union(ofHeroes).Where(item => item.type == category), (cell, piece) => cell.Init(piece, wish_));
        m_Empty.IsActive = !cells_.Cells.Any();
    }
}

public sealed class UI_AllianceWishing_Patch_Cell : UiComponent, IPointerClick
{
    public UIItem m_UI_Item = null!;
    public UIText m_ItemName = null!, m_ItemCount = null!;

    Action? wish_;

    public void Init(ItemState piece, Action<ushort> wish)
    {
        wish_ = () => wish(piece.id);
        Object.Name = "Piece" + piece.id;
        m_UI_Item.InitByItem(piece.id);
        // Touches go to the whole cell, not to the item's tips.
        m_UI_Item.IsEnabled = false;
        m_ItemName.TranslateText = piece.item.name;
        m_ItemCount.PlainText = piece.compoundNeedCnt > 0 ? $"{piece.count}/{piece.compoundNeedCnt}" : $"{piece.count}";
    }

    public void OnPointerClick(PointerEvent e) => wish_?.Invoke();
}
