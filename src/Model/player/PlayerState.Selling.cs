/*
 * Works out what items sell for, checks whether they can be sold and sends the sale. SellRewards
 * only computes the proceeds; neither it nor SellItems changes a balance or an item count here.
 */
namespace Banners;

/// <summary>Selling items.</summary>
public sealed partial class PlayerState
{
    readonly OrderedDictionary<ushort, ItemState> heroPieces_ = [];

    public enum E_CanSellItems { OK, NotEnoughItem, CanNotSell }

    /// <summary>All hero fragments, owned or not.</summary>
    public OrderedDictionary<ushort, ItemState> heroPiece
    {
        get
        {
            // Filled on first read. An empty result is not final, as the next read tries again,
            // but once filled the list does not pick up pieces added to itemStates later.
            if (heroPieces_.Count == 0)
                foreach (var (id, item) in itemStates)
                    if (item.type is E_g_item_type.hero_piece) heroPieces_.Add(id, item);
            return heroPieces_;
        }
    }

    /// <summary>The sale proceeds, one entry per item.</summary>
    public cs_rewards SellRewards(List<cs_item> items)
    {
        var rewards = new cs_rewards();
        foreach (var line in items)
        {
            var (type, value) = SellPrice(itemStates[line.id]);
            // Three of an item worth 20 give one entry of 60. Each id has to be present in
            // itemStates, since it is looked up without a check.
            RwdUtil.AddReward(rewards, (byte)E_g_reward_type.resource, (uint)type, line.count * value, 1);
        }
        return rewards;
    }

    /// <summary>
    /// The order matters: an item with HeroEquipStat takes its disintegration price even if its
    /// type is hero_piece.
    /// </summary>
    public static (E_g_res_type, uint) SellPrice(ItemState item) => item switch
    {
        { HeroEquipStat: { } equip } => ((E_g_res_type)equip.piece_disintegrate_res_type, equip.piece_disintegrate_res_value),
        { type: E_g_item_type.hero_piece } => (E_g_res_type.recruit_coin, item.item.sell_res_value),
        _ => (E_g_res_type.money, item.item.sell_res_value),
    };

    public E_CanSellItems CanSellItems(List<cs_item> items)
    {
        foreach (var line in items)
        {
            if (!isEnoughItem(line.id, line.count)) return E_CanSellItems.NotEnoughItem;
            // Also catches an unknown id with a count of 0, which isEnoughItem lets through.
            if (itemStates.GetValueOrDefault(line.id) is not { item.can_sell: not 0 }) return E_CanSellItems.CanNotSell;
        }
        return E_CanSellItems.OK;
    }

    public void SellItems(List<cs_item> items, Action<cs_rewards?> cb) =>
        mgr_.netRequestIf(CanSellItems(items) is E_CanSellItems.OK, cs_request_type.item_sell, new cs_items { items = items }, cb);
}
