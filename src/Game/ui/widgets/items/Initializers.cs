namespace Banners;

public sealed class UIItem_Items : UIItemInitializerBase
{
    protected override bool Show(ItemInitData data)
    {
        if (!GameMgr.inst.g_item_k.TryGetValue(data.Id, out var row)) return false;
        var type = (E_g_item_type)row.type;
        Display.SetBaseInfo(data.Type, row.icon, row.rarity, type is E_g_item_type.hero_piece);
        Display.SetName(row.name, true);
        Display.SetCount(data.Count, data.NeedCount);
        Display.SetFragment(type);
        Display.SetDesc(row.desc, true);
        Display.SetType(data.Type, row.type, 0);
        if (type is E_g_item_type.mount_piece && GameMgr.inst.playerState.mountStates.Values.FirstOrDefault(m => m.stat.piece_item_id == data.Id) is { } mount)
            Display.SetHaved(mount.had);
        return true;
    }

    protected override void Appear()
    {
        base.Appear();
        if (!Setting.Listen || !GameMgr.inst.playerState.itemStates.TryGetValue(Data!.Id, out var state)) return;
        ShowCount(state);
        Follow(state, s => ref s.eventUpdate, ShowCount);
    }

    void ShowCount(ItemState item) => Display.SetCount(item.count, Data!.NeedCount);
}

public sealed class UIItem_Heros : UIItemInitializerBase
{
    public sealed record InitData(ushort HeroId, byte Level, byte Stage) : ItemInitData(E_g_reward_type.hero, HeroId, 0);

    protected override bool Show(ItemInitData data)
    {
        if (!GameMgr.inst.g_hero_k.TryGetValue(data.Id, out var row)) return false;
        Display.SetBaseInfo(data.Type, row.icon, row.init_rarity, false);
        Display.SetName(StringUtil.GetHeroFullName(data.Id), false);
        if (!data.HideCount) Display.SetCount(data.Count, data.NeedCount);
        Display.SetCardEffect(row.init_rarity);
        Display.SetDesc(row.type == (byte)E_g_hero_type.skill
            ? HeroUtil.GetHeroPassivelySkillDesc(data.Id, 1)
            : StringUtil.ToLocal(StringUtil.GetHeroTipsDesc(data.Id)), false);
        if (data is not InitData hero) return true;
        Display.SetLevel(StringUtil.ToLocal("ui_common_level") + hero.Level);
        Display.SetStage("+", hero.Stage);
        return true;
    }
}

public sealed class UIItem_Resource : UIItemInitializerBase
{
    protected override bool Show(ItemInitData data)
    {
        if (!GameMgr.inst.g_res_type_k.TryGetValue((byte)data.Id, out var row)) return false;
        Display.SetBaseInfo(data.Type, row.icon, row.rarity, false);
        Display.SetName(row.name, true);
        Display.SetCount(data.Count, 0);
        Display.SetDesc(row.desc, true);
        return true;
    }
}

public sealed class UIItem_Mount : UIItemInitializerBase
{
    protected override bool Show(ItemInitData data)
    {
        if (!GameMgr.inst.g_mount_k.TryGetValue(data.Id, out var row) || !GameMgr.inst.g_item_k.TryGetValue(row.piece_item_id, out var piece)) return false;
        Display.SetBaseInfo(data.Type, piece.icon, row.rarity, false);
        Display.SetName(row.name, true);
        Display.SetDesc(row.desc, true);
        return true;
    }
}

/// <summary>Player experience has no cell of its own, so the cell is left unchanged.</summary>
public sealed class UIItem_PlayerExp : UIItemInitializerBase
{
    public override void Initialize(ItemInitData data) { }

    protected override bool Show(ItemInitData data) => true;
}
