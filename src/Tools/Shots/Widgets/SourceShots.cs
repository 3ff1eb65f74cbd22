using Banners.Engine;

namespace Banners.Tools;

/// <summary>The "where to get it" window for a hero.</summary>
sealed class SourceShot : GameShot
{
    public override string Name => "UI_SourceTrace";

    public override void Open() => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.hero_special, (ushort)15005));
}

sealed class KindSourceShot : GameShot
{
    public override string Name => "UI_SourceTrace-kind";

    public override void Open() => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.player_exp));
}

sealed class ItemTipsShot : GameShot
{
    public override string Name => "UITips_Item";
    public override bool IsWindow => false;

    public override void Open()
    {
        var cell = World.Current.Templates.New("ItemCell", UIWindowMgr.inst!.Scenes).Get<UIItem>()!;
        cell.InitByItem(GameMgr.inst.g_item_k.Values.First(i => i.type == (byte)E_g_item_type.hero_piece).id, 12);
        cell.Setting.TipsShowTrace = true;
        cell.Object.Send<IPointerClick>(new(), static (h, e) => h.OnPointerClick(e));
    }
}

sealed class MerchantShot : GameShot
{
    public override string Name => "UI_NPCNotice";

    public override void Edit(cs_player_state player) => player.mystic_shop_items.timer = new() { ts = player.server_ts, dur = 3000 };

    public override void Open() => UIWindowMgr.open("UI_NPCNotice", new UI_NPCNotice_OpenParam(GameMgr.inst.g_npc_k.Keys.First()));
}

/// <summary>Battles that drop the item, and sources that are still locked.</summary>
sealed class BattleSourceShot : StoryShot
{
    public override string Name => "UI_SourceTrace-battles";

    public override void Open() =>
        UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.item_type, (ushort)E_g_item_type.hero_equip_inlay));
}

sealed class GroupShot : GameShot
{
    public override string Name => "UI_GroupMemberButtons";

    public override void Open() => FuncUtil.OpenWindowByFunctionType(E_g_function.all_store);
}

/// <summary>A feature without a group of buttons opens what belongs to it.</summary>
sealed class ChildrenShot : GameShot
{
    public override string Name => "UI_GroupMemberButtons-social";

    public override void Open() => FuncUtil.OpenWindowByFunctionType(E_g_function.social);
}
