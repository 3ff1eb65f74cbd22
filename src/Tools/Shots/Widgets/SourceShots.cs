/*
 * Opens the source window with a different trace type for each shot, then the currency window and
 * an item's tooltip. All shots open their window directly except ItemTip, which needs a cell to
 * tap.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Item tooltips and the "where to get it" window.</summary>
static class SourceShots
{
    [Shot("UI_SourceTrace")]
    static void Hero(Playtest game) => game.Open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.hero_special, (ushort)15005));

    /// <summary>
    /// Without an id, the data names a whole kind and not one hero or item.
    /// </summary>
    [Shot("UI_SourceTrace-kind")]
    static void Experience(Playtest game) => game.Open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.player_exp));

    [Shot("UI_SourceTrace-battles")]
    static void Battles(Playtest game) =>
        game.Open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.item_type, (ushort)E_g_item_type.hero_equip_inlay));

    [Shot("UI_SourceTrace-away")]
    static void Away(Playtest game) => game.Open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.hero_equip_special, (ushort)2041));

    [Shot("UI_Currency")]
    static void Currencies(Playtest game) => game.Open("UI_Currency");

    [Shot("UITips_Item")]
    static void ItemTip(Playtest game)
    {
        // The reward box is opened only to get a living cell, whose content is then replaced.
        game.Open("UI_Reward_Box", RewardShots.Chest());
        var cell = game.Find<UI_RewardBox>().Object.GetInChildren<UIItem>()!;
        cell.InitByItem(GameMgr.inst.g_item_k.Values.First(item => item.type == (byte)E_g_item_type.hero_piece).id, 12);
        // Set before the tap, because the tap is what brings up the tooltip that reads it.
        cell.Setting.TipsShowTrace = true;
        game.Robot.Tap(cell.Object);
        game.Settle();
    }
}
