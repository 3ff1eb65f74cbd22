using Banners.Server;
using static Banners.cs_request_type;

namespace Banners.Tools;

/// <summary>The server is killed at every step of saving a red packet, a bid or a wish. Nothing may be duplicated or lost.</summary>
public sealed class AllianceCrashTests
{
    const ushort Piece = 15001;
    static readonly string[] names_ = ["lead", "mei"];

    /// <summary>The sum of what players own, what waits in their mail, and what packets and lots hold or have paid into the funds.</summary>
    static (long Diamonds, long Pieces) Total(AllianceFixture game)
    {
        var players = names_.Select(name => game[name]).ToList();
        var mail = RwdUtil.CombineCSRewards([.. players.SelectMany(p => p.mails.mails).Select(m => m.accessory)]);
        var kinds = game.Simulation.Server.Tables.g_alliance_red_packet_k;
        long inPackets = game.Alliance.State.packets.Sum(p => kinds[p.packet_id].need_res_num - p.info_list.Sum(share => share.num));
        long inBids = game.Alliance.Spoils.Where(lot => lot.Bidder != 0).Sum(lot => lot.Goods.bid_price);
        long inMail = mail.resources.Where(r => r.type == (byte)E_g_res_type.diamond_real).Sum(r => r.value);
        return (players.Sum(p => p.diamond_real) + inMail + inPackets + inBids,
            players.SelectMany(p => p.items).Concat(mail.items).Where(i => i.id == Piece).Sum(i => i.count));
    }

    /// <summary>Makes the disk fail at each step in turn, until the change is saved.</summary>
    static void CrashUntilDone(AllianceFixture game, string who, Action<Player> work, Func<bool> isDone)
    {
        var total = Total(game);
        int crashes = 0;
        for (; !isDone(); crashes++)
        {
            game.Simulation.Disk.FailsAfter = crashes;
            Assert.Throws<DiskFailure>(() => game.Try(who, work));
            game.Simulation.KillServer();
            game.Simulation.Disk.FailsAfter = -1;
            game.Simulation.StartServer();
            Assert.Equal(total, Total(game));
        }
        Assert.True(crashes > 1, "The change must have been both lost and kept.");
    }

    [Fact]
    public void Red_packets()
    {
        using var game = new AllianceFixture("mei");
        List<cs_alliance_red_packet> Packets() => game.Alliance.State.packets;
        CrashUntilDone(game, "lead", p => p.Request(alliance_red_packet_send, new cs_uint8 { value = 2 }), () => Packets().Count == 1);
        CrashUntilDone(game, "mei", p => p.Request(alliance_red_packet_get, new cs_uint32 { value = Packets()[0].guid }),
            () => Packets()[0].info_list.Count == 1);
        Assert.Equal(cs_error.alliance_red_packet_invalid, game.Send("mei", alliance_red_packet_get, new cs_uint32 { value = Packets()[0].guid }));
        game.Simulation.Time.Advance(Packets()[0].timer.dur);
        long funds = game.Alliance.State.info.funds - game.Alliance.Upkeep(game.Simulation.Server);
        CrashUntilDone(game, "mei", p => Membership.Require(p), () => Packets()[0].state is cs_alliance_red_packet_state.timeout);
        Assert.Equal(funds + 200 - Packets()[0].info_list[0].num, game.Alliance.State.info.funds);
    }

    [Fact]
    public void Wishes()
    {
        using var game = new AllianceFixture("mei");
        var grant = new cs_uint32_double { value1 = game.Id("lead").value, value2 = Piece };
        List<cs_alliance_wishing> Open() => game.Alliance.State.wishing_list;
        CrashUntilDone(game, "lead", p => p.Request(alliance_wishing, new cs_uint16 { value = Piece }), () => Open().Count == 1);
        CrashUntilDone(game, "mei", p => p.Request(alliance_wishing_donate, grant), () => Open()[0].donate_players.Count == 1);
        CrashUntilDone(game, "lead", p => p.Request(alliance_wishing_cancel), () => Open().Count == 0);
        Assert.Contains(game["lead"].mails.mails, m => m.accessory.items.Exists(i => i.id == Piece));
    }

    [Fact]
    public void Bids()
    {
        using var game = new AllianceFixture("mei");
        game.Do("lead", AllianceSample.AddSpoils);
        SpoilsLot Lot() => game.Alliance.Spoils[0];
        cs_alliance_boss_auction_buy Bid(uint raise) =>
            new() { id = Lot().Goods.id, buy_type = cs_alliance_boss_auction_buy_type.bid, price = Lot().Goods.bid_price + raise };
        foreach (string bidder in names_)
            CrashUntilDone(game, bidder, p => p.Request(alliance_boss_auction_buy, Bid(3)), () => Lot().Bidder == game.Id(bidder).value);
        Assert.NotEqual(cs_error.ok, game.Send("lead", alliance_boss_auction_buy, Bid(0)));

        var won = Lot().Goods;
        int funds = game.Alliance.State.info.funds;
        int unsold = game.Alliance.Spoils.Count - 1;
        game.Pass(TimeSpan.FromSeconds(won.timer.dur));
        Assert.True(RwdUtil.Contains(game["mei"].mails.mails[^1].accessory, (E_g_reward_type)won.reward_type, (ushort)won.reward_id));
        Assert.Equal(funds + won.bid_price, game.Alliance.State.info.funds);
        game.Do("lead", p => Assert.Equal(unsold, SpoilsAuction.WorldLots(p.Server).Count));
    }

    [Fact]
    public void Lost_files()
    {
        using var game = new AllianceFixture("mei", "wu");
        game.Ok("wu", alliance_leave);
        game.Ok("wu", alliance_create, new cs_alliance_create { name = "Dissolved" });
        game.Ok("wu", alliance_leave);

        Lose("alliances.json", isRebuilt: true);
        Assert.Equal(("Reeds", 2), (game.Alliance.State.info.name, game.Alliance.State.members.Count));
        game.Ok("wu", alliance_create, new cs_alliance_create { name = "Rushes" });
        Assert.Equal([1u, 3u], Membership.PeekAll(game.Simulation.Server).Select(a => a.Id));

        Lose("alliances/1.json", isRebuilt: false);
        game.Ok("mei", alliance_create, new cs_alliance_create { name = "Reeds" });
        Assert.Equal([3u, 4u], Membership.PeekAll(game.Simulation.Server).Select(a => a.Id));

        void Lose(string file, bool isRebuilt)
        {
            var simulation = game.Simulation;
            simulation.Disk.FlushAll();
            simulation.KillServer();
            Assert.True(simulation.Disk.Files.Remove(file) && simulation.Disk.Files.Remove(file + ".bak"));
            simulation.StartServer();
            Assert.Equal([new(file, IsLost: !isRebuilt)], simulation.Server.Store.Damaged);
        }
    }
}
