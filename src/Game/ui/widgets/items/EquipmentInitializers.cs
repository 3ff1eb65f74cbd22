namespace Banners;

/// <summary>Item cell initializers for equipment and treasures, from table data or a player-owned piece.</summary>
public abstract class UIItem_Worn<TState> : UIItemInitializerBase where TState : class
{
    protected abstract TState? StateOf(ItemInitData data);

    protected abstract void ShowState(TState state);

    protected abstract ref Action UpdateEvent(TState state);

    protected override void Appear()
    {
        base.Appear();
        if (StateOf(Data!) is not { } state) return;
        ShowState(state);
        if (Setting.Listen) Follow<TState, Action>(state, UpdateEvent, () => ShowState(state));
    }
}

public sealed class UIItem_HeroEquip : UIItem_Worn<HeroEquipState>
{
    public sealed record InitData(HeroEquipState state) : ItemInitData(E_g_reward_type.hero_equip, state.id, 0);

    protected override HeroEquipState? StateOf(ItemInitData data) => (data as InitData)?.state;

    protected override bool Show(ItemInitData data)
    {
        if (!GameMgr.inst.g_hero_equip_k.TryGetValue(data.Id, out var row)) return false;
        Display.SetBaseInfo(data.Type, row.icon, row.rarity, false);
        Display.SetName(row.name, true);
        Display.SetDesc(row.desc, true);
        Display.SetType(data.Type, row.type, row.atk_type);
        return true;
    }

    protected override void ShowState(HeroEquipState state)
    {
        Display.SetEquiped(state.isOnHero);
        if (state.level != 0) Display.SetLevel("+" + state.level);
        Display.SetStage(StringUtil.ToLocal("ui_itemcell_hero_equip_inlayDesc"), state.inlayLevel);
    }

    protected override ref Action UpdateEvent(HeroEquipState state) => ref state.eventUpdate;
}

public sealed class UIItem_HeroTreasure : UIItem_Worn<HeroMagicWeaponState>
{
    public sealed record InitData(HeroMagicWeaponState state) : ItemInitData(E_g_reward_type.hero_magic_weapon, state.id, 0);

    protected override HeroMagicWeaponState? StateOf(ItemInitData data) => (data as InitData)?.state;

    protected override bool Show(ItemInitData data)
    {
        if (!GameMgr.inst.g_hero_magic_weapon_k.TryGetValue(data.Id, out var row)) return false;
        Display.SetBaseInfo(data.Type, row.icon, row.rarity, false);
        Display.SetName(row.name, true);
        Display.SetDesc(row.desc, true);
        Display.SetType(data.Type, row.type, 0);
        Display.SetCount(data.Count, data.NeedCount);
        return true;
    }

    protected override void ShowState(HeroMagicWeaponState state)
    {
        Display.SetEquiped(state.isOnHero);
        if (state.level != 0) Display.SetLevel("+" + state.level);
        Display.SetStage(StringUtil.ToLocal("ui_itemcell_hero_equip_inlayDesc"), state.stage);
    }

    protected override ref Action UpdateEvent(HeroMagicWeaponState state) => ref state.eventUpdate;
}
