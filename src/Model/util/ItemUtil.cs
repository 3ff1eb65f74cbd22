namespace Banners;

/// <summary>Fragments and what they combine into.</summary>
public static class ItemUtil
{
    public static bool IsItemPiece(E_g_item_type type) =>
        type is E_g_item_type.hero_piece or E_g_item_type.hero_equip_piece or E_g_item_type.hero_magic_weapon_piece;

    public static bool IsItemPiece(ushort itemId) => GameMgr.inst.playerState.itemStates.GetValueOrDefault(itemId) is { } item && IsItemPiece(item.type);

    /// <summary>Shows the hero, equipment or treasure that the fragment combines into.</summary>
    public static void ShowPieceDetails(ushort id)
    {
        var mgr = GameMgr.inst;
        var item = mgr.playerState.itemStates[id];
        if (item.type is E_g_item_type.hero_piece)
            mgr.ui.open("UI_HeroDetails",
                new UI_HeroDetails_Data(new HeroState(mgr.g_hero_k[item.compoundHeroId], mgr.playerState), UI_HeroDetails_Data.HeroDetailsTab.Stat, false));
        else if (item.HeroEquipStat is { } equip)
            mgr.ui.open("UI_HeroEquipmentDetails", new UI_HeroEquipmentDetails_EquipData(new HeroEquipState(equip), true));
        else if (item.type is E_g_item_type.hero_magic_weapon_piece
            && mgr.g_hero_magic_weapon_piece_k.Values.FirstOrDefault(p => p.piece_item_id == id) is { } piece
            && mgr.g_hero_magic_weapon_k.TryGetValue(piece.weapon_id, out var weapon))
            mgr.ui.open("UI_HeroEquipmentDetails", new UI_HeroEquipmentDetails_TreasureData(new HeroMagicWeaponState(weapon), true));
    }
}
