/*
 * Prepares an alliance's daily life on the server and then opens the screen that shows it. Bots
 * from AllianceSample act as the other members: they send packets, make wishes and do tasks
 * through the same kind of requests as the player. Changes made with OnServer come before the
 * screen is opened, so that it shows them from the start. Deeper shots call the method of the
 * screen beneath them and go on with taps, as Pieces does after Wishes.
 */
using Banners.Server;
using static Banners.cs_request_type;

namespace Banners.Tools;

/// <summary>What a member does in his alliance.</summary>
static class AllianceActivityShots
{
    [Shot("UI_AllianceDonate")]
    static void Donate(Playtest game) => game.Open(E_g_function.alliance_donate);

    /// <summary>Packets of all kinds; the player has a share of the first, and the second is used up.</summary>
    static void SendPackets(Player player)
    {
        var bots = AllianceSample.BotMembers(player);
        // The kinds run 2, 3, 1, 1 and then repeat. For index 1 it is 1 + 2 % 4 % 3 = 3; for index
        // 3 it is 1 + 4 % 4 % 3 = 1.
        foreach (var (index, bot) in bots.Index()) bot.Request(alliance_red_packet_send, new cs_uint8 { value = (byte)(1 + (index + 1) % 4 % 3) });
        // The alliance may hold older packets, so the last ones are taken, as many as there are
        // bots. They stand in the order of sending: packets[0] is the first bot's. The lines below
        // need at least three.
        var packets = Membership.Require(player).State.packets.TakeLast(bots.Count).ToList();
        // Four bots and the player ask for a share of this packet; Packet later finds it by the
        // player's share.
        foreach (var taker in bots.Take(4).Append(player)) taker.Request(alliance_red_packet_get, new cs_uint32 { value = packets[0].guid });
        // Five bots ask for this one and the player does not, so he has no share in it.
        foreach (var taker in bots.Take(5)) taker.Request(alliance_red_packet_get, new cs_uint32 { value = packets[2].guid });
    }

    [Shot("UI_Alliance_Salary")]
    static void Salary(Playtest game)
    {
        game.OnServer(SendPackets);
        game.Open(E_g_function.alliance_salary);
    }

    [Shot("UI_AllianceActive")]
    static void Activeness(Playtest game)
    {
        game.OnServer(player =>
        {
            // Three donations and then the player's share of a packet give him activity of more
            // than one sort before the screen opens.
            for (int i = 0; i < 3; i++) player.Request(alliance_donate, new cs_uint8 { value = 1 });
            SendPackets(player);
        });
        game.Open(E_g_function.alliance_active);
    }

    [Shot("UI_AllianceActive-box")]
    static void ActivenessBox(Playtest game)
    {
        Activeness(game);
        game.Tap("UI_AllianceActive/Box1");
    }

    [Shot("UI_AllianceRedPacket")]
    static void Packets(Playtest game)
    {
        game.OnServer(SendPackets);
        game.Open(E_g_function.alliance_red_packet);
    }

    [Shot("UI_AllianceRedPacket_Info")]
    static void Packet(Playtest game)
    {
        Packets(game);
        // The path contains the packet's guid, which is known only at run time. First throws if
        // the player has no share, so this relies on SendPackets having run in Packets.
        game.Tap("Packets/" + game.Model.allianceState!.redPackets.First(p => p.myShare is not null).guid);
    }

    [Shot("UI_AllianceRedPacket_handsel")]
    static void SendPacket(Playtest game) => game.Open(E_g_function.alliance_send_packet);

    [Shot("UI_AllianceWishing")]
    static void Wishes(Playtest game)
    {
        game.OnServer(player =>
        {
            // Hero pieces are taken from the end of the item table.
            var pieces = player.Server.Tables.g_item_k.Values.Where(item => item.type == (byte)E_g_item_type.hero_piece).Reverse();
            // Bots whose wishing time is not over are passed over. Zip gives each remaining bot a
            // different piece, and Take ends it at three wishes, or fewer if bots or pieces run
            // out.
            foreach (var (bot, piece) in AllianceSample.BotMembers(player).Where(b => b.IsOver(b.State.wishing_time)).Zip(pieces).Take(3))
                bot.Request(alliance_wishing, new cs_uint16 { value = piece.id });
        });
        game.Open(E_g_function.alliance_wishing);
    }

    [Shot("UI_AllianceWishing-pieces")]
    static void Pieces(Playtest game)
    {
        Wishes(game);
        game.Tap("Wishes/Wish");
    }

    [Shot("UI_AllianceWishing-treasures")]
    static void TreasurePieces(Playtest game)
    {
        Pieces(game);
        game.Tap("Categories/Treasures");
    }

    [Shot("UI_AllianceTask_HandUp")]
    static void HandIn(Playtest game)
    {
        game.Open(E_g_function.alliance_task);
        game.Tap("Task_item/Take");
    }

    [Shot("UI_AllianceTask")]
    static void Tasks(Playtest game)
    {
        game.OnServer(player =>
        {
            // The bots do their tasks before the screen opens, so that it has progress to show.
            foreach (var bot in AllianceSample.BotMembers(player)) BotMembers.DoTask(bot);
        });
        HandIn(game);
        // HandIn leaves its own window on top; going back uncovers the task screen.
        game.Back();
    }

    [Shot("UI_AllianceTask_QA")]
    static void Quiz(Playtest game) => game.Open("UI_AllianceTask_QA");

    [Shot("UI_AllianceAuction")]
    static void Auction(Playtest game)
    {
        game.OnServer(AllianceSample.AddSpoils);
        game.Open(E_g_function.alliance_auction);
    }

    /// <summary>The player has bought the first lot and bid for the second; the fourth has run out.</summary>
    [Shot("UI_AllianceAuction-closed")]
    static void ClosedLots(Playtest game)
    {
        game.OnServer(player =>
        {
            AllianceSample.AddSpoils(player);
            // The timer of the fourth lot is shortened before the client opens the auction, and
            // the skip of 20 seconds at the end of the method runs it out.
            Membership.Require(player).Spoils[3].Goods.timer = player.TimerFor(20);
        });
        game.Open(E_g_function.alliance_auction);
        var lots = game.Model.allianceBossAuctionState.goodsL;
        // The paths are built from the lots' ids before the first tap, so buying or bidding cannot
        // shift which lot is meant. The bid needs its confirmation before the tap on the other
        // lot.
        game.Tap($"Lot{lots[1].id}/Bid", "UI_AllianceAuction_Bid/Confirm", $"Lot{lots[0].id}/BuyNow");
        game.DismissPopups();
        game.Skip(TimeSpan.FromSeconds(20));
    }

    [Shot("UI_AllianceAuction_Bid")]
    static void Bid(Playtest game)
    {
        Auction(game);
        game.Tap("UI_AllianceAuction/Bid");
    }

    [Shot("UI_AllianceAuction_Bid-hero")]
    static void BidForHero(Playtest game)
    {
        game.OnServer(player =>
        {
            AllianceSample.AddSpoils(player);
            // Every lot becomes the same hero, one that the player owns, so it doesn't matter
            // which lot's Bid button the tap finds.
            foreach (var lot in Membership.Require(player).Spoils)
            {
                lot.Goods.reward_type = (byte)E_g_reward_type.hero;
                lot.Goods.reward_id = player.State.heros[0].id;
            }
        });
        game.Open(E_g_function.alliance_auction);
        game.Tap("UI_AllianceAuction/Bid");
    }
}
