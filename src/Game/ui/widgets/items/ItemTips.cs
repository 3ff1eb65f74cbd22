namespace Banners;

/// <summary>Opens an item's tooltip, or a detail window for items that have one.</summary>
static class ItemTips
{
    public static Action? For(UIItemDisplay cell, E_g_reward_type type, ushort id)
    {
        var game = GameMgr.inst;
        switch (type)
        {
            case E_g_reward_type.hero when game.g_hero_k.TryGetValue(id, out var hero) && hero.type == (byte)E_g_hero_type.normal:
                return () => UIWindowMgr.open("UI_DrawCardHeroInfo", new UI_DrawCardHeroInfo_OpenParam(new(hero), cell.Setting.TipsShowTrace));
            case E_g_reward_type.hero_equip when game.g_hero_equip_k.TryGetValue(id, out var equip):
                return () => UIWindowMgr.open("UI_HeroEquipmentDetails", new UI_HeroEquipmentDetails_EquipData(new(equip), cell.Setting.TipsShowTrace));
            case E_g_reward_type.hero_magic_weapon when game.g_hero_magic_weapon_k.TryGetValue(id, out var treasure)
                && treasure.type != (byte)E_g_hero_magic_weapon_type.exp:
                return () => UIWindowMgr.open("UI_HeroEquipmentDetails", new UI_HeroEquipmentDetails_TreasureData(new(treasure), cell.Setting.TipsShowTrace));
            case >= E_g_reward_type.item and <= E_g_reward_type.mount:
                return () => UIWindowMgr.showTips("UITips_Item", cell.Object.Position,
                    new UITips_Item_Data(type, id, cell.Setting.TipsShowTrace, cell.Setting.ShowNeedVip));
            default: return null;
        }
    }

    public static E_g_trace_type TraceOf(E_g_reward_type type) => type switch
    {
        E_g_reward_type.hero => E_g_trace_type.hero_special,
        E_g_reward_type.resource => E_g_trace_type.resource,
        E_g_reward_type.hero_equip => E_g_trace_type.hero_equip_special,
        E_g_reward_type.hero_magic_weapon => E_g_trace_type.hero_treasure,
        _ => E_g_trace_type.item,
    };
}
