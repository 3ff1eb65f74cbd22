namespace Banners.Server;

/// <summary>
/// What bots do as alliance members. Tasks for a human player look at his alliance's current state and take one step, so a restart loses no plan. Bots don't
/// play the story, so they are given the items that they hand in or donate.
/// </summary>
static class BotMembers
{
    const int OpenWishes = 2, PacketsPerDay = 2, SecondsPerDay = 24 * 3600;

    /// <summary>Bots stop bidding at this fraction of the fixed price, which leaves the player a bargain.</summary>
    const float BidLimit = 0.6f;

    [BotsDaily(7, Needs = E_g_function.alliance)]
    static void SignInAndDonate(Player bot)
    {
        if (Membership.Of(bot) is null) return;
        var alliance = Membership.Require(bot);
        var ways = bot.Server.Tables.g_alliance_donate_k.Values;
        while (bot.Today.alliance_donate_times < bot.Setting(E_g_global_var.alliance_donate_times_max_daily))
        {
            var affordable = ways.Where(w => bot.Balance((E_g_res_type)w.need_res_type) >= w.need_res_num).ToList();
            if (affordable.Count == 0) break;
            // The smaller of two random numbers, so that most donations are small.
            int index = Math.Min(bot.Server.Random.Next(affordable.Count), bot.Server.Random.Next(affordable.Count));
            bot.Request(cs_request_type.alliance_donate, new cs_uint8 { value = affordable[index].id });
        }
        if (alliance.State.info.funds >= 0 && bot.TakenToday.alliance_sign_times == 0) bot.Request(cs_request_type.alliance_sign);
    }

    [BotsDaily(11, Needs = E_g_function.alliance)]
    static void DoDailyTask(Player bot)
    {
        if (Membership.Of(bot) is not null) DoTask(bot);
    }

    [BotsEvery(3, Needs = E_g_function.alliance)]
    static void HelpWithTasks(Player _, Player person)
    {
        if (Membership.Of(person) is not { State.info.funds: >= 0 } alliance) return;
        if (alliance.BotMembers(person.Server).Find(b => b.Today.alliance_task_times < 3) is { } bot) DoTask(bot);
    }

    /// <summary>Picks the task type that the round needs most.</summary>
    public static void DoTask(Player bot)
    {
        var alliance = Membership.Require(bot);
        bot.Request(cs_request_type.alliance_task_receive, new cs_uint8 { value = alliance.State.tasks.MinBy(t => t.times)!.task_id });
        if (alliance.Member(bot).task_value is not 0 and var item) bot.ReceiveItem((ushort)item, 1);
        bot.Request(cs_request_type.alliance_task_finish);
    }

    [BotsEvery(0.25, Needs = E_g_function.alliance)]
    static void ActForPerson(Player _, Player person)
    {
        if (Membership.Of(person) is not { State.info.funds: >= 0 } alliance) return;
        var bots = Membership.Require(person).BotMembers(person.Server);
        if (bots.Count == 0) return;
        GrantWish(person, alliance, bots);
        MakeWish(person, alliance, bots);
        GrabPackets(person, alliance, bots);
        SendPacket(person, alliance, bots[0]);
    }

    static void GrantWish(Player person, AllianceData alliance, List<Player> bots)
    {
        int max = person.Setting(E_g_global_var.alliance_donate_wishing_times);
        if (alliance.State.wishing_list.Find(w => w.player_id.id == person.Id) is not { donate_players.Count: 0 } wish) return;
        if (bots.Find(b => b.Today.alliance_wish_donate_times < max) is not { } donor) return;
        donor.ReceiveItem(wish.item_id, 1);
        donor.Request(cs_request_type.alliance_wishing_donate, new cs_uint32_double { value1 = person.Id, value2 = wish.item_id });
    }

    /// <summary>
    /// Wishes for a fragment that the player owns, so that he can grant it, whatever others may grant. A granted wish is withdrawn, as a client does.
    /// </summary>
    static void MakeWish(Player person, AllianceData alliance, List<Player> bots)
    {
        var wishes = alliance.State.wishing_list;
        foreach (var granted in wishes.FindAll(w => Bots.IsBot(w.player_id.id) && w.donate_players.Count > 0))
            person.Server.Player(granted.player_id.id).Request(cs_request_type.alliance_wishing_cancel);
        if (wishes.Count(w => Bots.IsBot(w.player_id.id) && person.CountOf(w.item_id) > 0) >= OpenWishes) return;

        var items = person.Server.Tables.g_item_k;
        var owned = person.State.items.FindAll(i => items.RowOrEmpty(i.id).type == (byte)E_g_item_type.hero_piece && !wishes.Exists(w => w.item_id == i.id));
        if (owned.Count == 0 || bots.Find(b => b.IsOver(b.Peek.State.wishing_time)) is not { } wisher) return;
        wisher.Request(cs_request_type.alliance_wishing, new cs_uint16 { value = owned[person.Server.Random.Next(owned.Count)].id });
    }

    /// <summary>A share is left for each human member who has none yet. He may be offline.</summary>
    static void GrabPackets(Player person, AllianceData alliance, List<Player> bots)
    {
        int max = person.Setting(E_g_global_var.alliance_mb_get_red_packet_daily_num);
        foreach (var packet in alliance.State.packets.Where(p => p.state is cs_alliance_red_packet_state.open))
        {
            int left = person.Server.Tables.g_alliance_red_packet_k[packet.packet_id].max_count - packet.info_list.Count;
            int waiting = alliance.State.members.Count(m => !Bots.IsBot(m.player_id.id) && !HasShare(m.player_id.id));
            if (left <= waiting || bots.Find(b => !HasShare(b.Id) && b.Today.alliance_red_packet_num < max) is not { } bot) continue;
            bot.Request(cs_request_type.alliance_red_packet_get, new cs_uint32 { value = packet.guid });

            bool HasShare(uint member) => packet.info_list.Exists(s => s.player_id.id == member);
        }
    }

    /// <summary>Only the smallest type, and few of them, because the player's shares are free paid diamonds.</summary>
    static void SendPacket(Player person, AllianceData alliance, Player bot)
    {
        uint last = alliance.State.packets.FindLast(p => Bots.IsBot(p.player_id.id))?.timer.ts ?? 0;
        var kind = person.Server.Tables.g_alliance_red_packet_k.Values.MinBy(k => k.need_res_num)!;
        if (person.Server.Now - last < SecondsPerDay / PacketsPerDay || bot.Balance((E_g_res_type)kind.need_res_type) < kind.need_res_num) return;
        bot.Request(cs_request_type.alliance_red_packet_send, new cs_uint8 { value = kind.id });
    }

    /// <summary>Every second lot finds no bidder among the bots, and so reaches the world auction unless the human player wants it.</summary>
    [BotsEvery(2, Needs = E_g_function.alliance)]
    static void Bid(Player _, Player person)
    {
        if (Membership.Of(person) is not { State.info.funds: >= 0 } alliance) return;
        var lot = alliance.Spoils.Find(l => l.Goods.id % 2 == 0 && AllianceBossAuctionGoods.stepUp(l.Goods.bid_price) <= l.Goods.fix_price * BidLimit);
        if (lot is null || alliance.BotMembers(person.Server).Find(b => b.Id != lot.Bidder) is not { } bot) return;
        bot.Request(cs_request_type.alliance_boss_auction_buy, new cs_alliance_boss_auction_buy
        {
            id = lot.Goods.id, buy_type = cs_alliance_boss_auction_buy_type.bid, price = AllianceBossAuctionGoods.stepUp(lot.Goods.bid_price),
        });
    }
}
