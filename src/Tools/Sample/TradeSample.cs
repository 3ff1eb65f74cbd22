/*
 * Prepares mail, shop offers, a full hero list and auction listings for the sample player. Only
 * Mail runs as part of his setup; the others are called when a situation is wanted, as TradeRoute
 * does with OfferMedicBox. They change the player's state directly or send requests in his name.
 */
using Banners.Server;

namespace Banners.Tools;

static class TradeSample
{
    /// <summary>Beside the welcome mail, one whose attachment is taken.</summary>
    [SampleSetup]
    static void Mail(Player player)
    {
        Mailbox.Send(player, E_g_mail_type.init, "mail_contest_lost_title", "mail_contest_lost_content", null, new cs_mail_value { value = "Zilong" });
        // The mail just sent is the last in the list. It is dated back by 26 hours, 93,600
        // seconds.
        player.State.mails.mails[^1].ts -= 26 * 3600;
    }

    /// <summary>Fills the hero list and gives some more, which go to the temporary backpack.</summary>
    public static void Overflow(Player player, uint heroes)
    {
        // Experience cards fill the list, so the heroes granted afterwards find no room.
        ushort trainer = player.Server.Tables.g_hero_k.Values.First(h => h.type == (byte)E_g_hero_type.exp).id;
        while (player.State.heros.Count < player.Setting(E_g_global_var.max_card_num)) player.ReceiveHero(trainer);
        foreach (var hero in player.Server.Tables.g_hero_k.Values.Where(h => h.isNPC == 0).Take((int)heroes))
            player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.hero, hero.id, 1));
    }

    /// <summary>
    /// One attempt needn't bring him, so it is repeated until the shop's timer is running.
    /// </summary>
    public static void BringMerchant(Player player)
    {
        while (player.IsOver(player.State.mystic_shop_items.timer)) MysticShop.TrySpawn(player);
    }

    public static void OfferMedicBox(Player player)
    {
        var row = player.Server.Tables.g_limit_time_box_k[(byte)E_g_limit_time_box.medicbox];
        player.State.limit_time_box_list.Add(new() { box_id = row.id, timer = player.TimerFor(row.continue_ts) });
    }

    public static void OfferTowerSupplies(Player player) => player.State.climb_recommend_equip = new()
    {
        is_valid = true, number = 1, price = 200, discount_price = 140, res_type = (byte)E_g_res_type.diamond_real, timer = player.TimerFor(7200),
        reward = RwdUtil.RwdId2CSRwds(player.Server.Tables.TowerSupplies[1].equip_rarity_rewards),
    };

    /// <summary>Lists one of the player's spare heroes at a fraction of his recommended price.</summary>
    public static cs_auction_sell ListHero(Player player, double share, cs_hero? hero = null)
    {
        // Takes the last hero who is normal and may be deleted, and throws if there is none.
        hero ??= player.State.heros.Last(h => player.Hero(h.guid) is { isNormal: true, CanDelete: true });
        // The cast drops the fraction: 250 at a share of 0.33 is 82.5 and becomes 82.
        uint price = (uint)(AuctionMarket.RecommendedPrice(player.Server, hero) * share);
        player.Request(cs_request_type.auction_sell_submit, new cs_auction_submit { sell_hero = hero.guid, sell_cnt = 1, single_price = price });
        return player.State.auction_sell_list[^1];
    }
}
