using Banners.Server;
using static Banners.cs_request_type;

namespace Banners.Tools;

public sealed class AllianceServerTests
{
    static cs_uint8 Byte(int value) => new() { value = (byte)value };

    /// <summary>Each request is then granted to the president, which shows that only the right was missing.</summary>
    [Fact]
    public void Only_an_officer_manages()
    {
        using var game = new AllianceFixture("member", "former", "target");
        game.Ok("lead", alliance_upgrade, game.Id("former"));
        game.Ok("former", alliance_leave);
        game.Ok("lead", alliance_can_join, new cs_alliance_join_change { join_state = cs_to_join.need_request });
        game.Do("lead", player => Membership.Require(player).AddFunds(5000));
        game.Add("stranger");
        foreach (string applicant in (string[])["a", "b", "c"])
        {
            game.Add(applicant);
            game.Ok(applicant, alliance_join, new cs_uint32 { value = game.Alliance.Id });
        }
        var applications = game.Alliance.State.requests.ConvertAll(r => new cs_uint32 { value = r.guid });
        (cs_request_type, IRecord)[] managing =
        [
            (alliance_accept, applications[0]), (alliance_decline, applications[1]), (alliance_request_all, new cs_bool { b = true }),
            (alliance_upgrade, game.Id("target")), (alliance_downgrade, game.Id("target")), (alliance_kick, game.Id("target")),
            (alliance_chg_desc, new cs_string_512 { s = "Hello" }), (alliance_can_join, new cs_alliance_join_change()), (alliance_chg_flag_icon, Byte(2)),
            (alliance_building_upgrade, Byte(1)), (alliance_transfer, game.Id("a")),
        ];

        foreach (var (request, order) in managing)
        {
            Assert.Contains(game.Send("member", request, order), (cs_error[])[cs_error.alliance_rank_low, cs_error.alliance_not_chief]);
            Assert.Equal(cs_error.alliance_not_in, game.Send("former", request, order));
            Assert.Equal(cs_error.alliance_not_in, game.Send("stranger", request, order));
            game.Ok("lead", request, order);
        }
        Assert.Equal(["lead", "member", "a", "c"], game.Alliance.State.members.Select(m => m.player_id.name));
        Assert.Equal(cs_error.alliance_rank_low, game.Send("lead", alliance_kick, game.Id("member")));
    }

    [Fact]
    public void A_deputy_expels_only_plain_members_and_takes_over_only_from_a_long_absent_president()
    {
        using var game = new AllianceFixture("deputy", "peer", "member");
        game.Ok("lead", alliance_upgrade, game.Id("deputy"));
        game.Ok("lead", alliance_upgrade, game.Id("peer"));
        Assert.Equal(cs_error.alliance_rank_low, game.Send("deputy", alliance_kick, game.Id("peer")));
        Assert.Equal(cs_error.alliance_rank_low, game.Send("deputy", alliance_kick, game.Id("lead")));

        game.Pass(TimeSpan.FromDays(7));
        Assert.Equal(cs_error.alliance_leader_offline_not_enough, game.Send("deputy", alliance_replace_leader));
        game.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(cs_error.alliance_rank_not_enough, game.Send("member", alliance_replace_leader));
        game.Ok("deputy", alliance_replace_leader);
        game.Ok("deputy", alliance_kick, game.Id("lead"));
    }

    [Fact]
    public void Upkeep_leads_into_arrears_which_only_donations_end()
    {
        using var game = new AllianceFixture();
        for (int day = 0; day < 4; day++) game.Pass(TimeSpan.FromDays(1));
        Assert.True(game.Alliance.State.info.funds < 0);
        (cs_request_type, IRecord?)[] suspended =
        [
            (alliance_sign, null), (alliance_red_packet_send, Byte(1)), (alliance_wishing, new cs_uint16 { value = 15001 }), (alliance_task_receive, Byte(1)),
            (alliance_boss_team_create, Byte(1)), (alliance_boss_auction_goods, new cs_alliance_boss_auction_goods_get()),
        ];
        foreach (var (request, order) in suspended) Assert.NotEqual(cs_error.ok, game.Send("lead", request, order));
        game.Ok("lead", alliance_donate, Byte(3));
        foreach (var (request, order) in suspended) game.Ok("lead", request, order);
    }

    [Fact]
    public void Task_round_chests_open_once_a_day_including_the_last_round()
    {
        using var game = new AllianceFixture("b", "c");
        var rounds = game.Simulation.Server.Tables.g_alliance_task_round_k.Values;
        var workers = new Queue<string>(Enumerable.Range(0, 30).Select(i => ((string[])["lead", "b", "c"])[i % 3]));
        foreach (var round in rounds)
        {
            for (int i = 0; i < 3 * round.need_times; i++)
            {
                Assert.NotEqual(cs_error.ok, game.Send("b", alliance_task_get_box, Byte(round.id)));
                game.Do(workers.Dequeue(), BotMembers.DoTask);
            }
            game.Ok("b", alliance_task_get_box, Byte(round.id));
            Assert.NotEqual(cs_error.ok, game.Send("b", alliance_task_get_box, Byte(round.id)));
        }
        game.Ok("b", alliance_get_salary_rwd, Byte((int)E_g_alliance_salary_type.task));

        // Leaving and rejoining must not reset the day's rewards.
        game.Ok("b", alliance_leave);
        game.Ok("b", alliance_join, new cs_uint32 { value = game.Alliance.Id });
        Assert.NotEqual(cs_error.ok, game.Send("b", alliance_task_get_box, Byte(1)));
        Assert.NotEqual(cs_error.ok, game.Send("b", alliance_get_salary_rwd, Byte((int)E_g_alliance_salary_type.task)));

        game.Pass(TimeSpan.FromDays(1));
        Assert.NotEqual(cs_error.ok, game.Send("b", alliance_task_get_box, Byte(1)));
        for (int i = 0; i < 3 * rounds.First().need_times; i++) game.Do("b", BotMembers.DoTask);
        game.Ok("b", alliance_task_get_box, Byte(1));
        game.Ok("b", alliance_get_salary_rwd, Byte((int)E_g_alliance_salary_type.task));
    }

    /// <summary>Work can be done once a day, whichever alliance it is for.</summary>
    [Fact]
    public void Who_changes_his_alliance_keeps_the_points_of_the_day()
    {
        using var game = new AllianceFixture("mei");
        uint Points() => Membership.PeekAll(game.Simulation.Server).Single(a => a.Has(game.Id("mei").value)).Member(game.Id("mei").value).cur_active;
        game.Ok("mei", alliance_sign);
        game.Do("mei", BotMembers.DoTask);
        uint earned = Points();
        Assert.Equal(15u, earned);
        game.Ok("mei", alliance_leave);
        game.Ok("mei", alliance_create, new cs_alliance_create { name = "Rushes" });
        Assert.Equal(earned, Points());

        game.Pass(TimeSpan.FromDays(1));
        game.Ok("mei", alliance_leave);
        game.Ok("mei", alliance_join, new cs_uint32 { value = 1 });
        Assert.Equal(0u, Points());
    }

    [Fact]
    public void A_boss_team_waits_for_a_ready_member_who_has_left_the_town()
    {
        using var game = new AllianceFixture("mei");
        game.Ok("lead", alliance_boss_team_create, Byte(1));
        game.Ok("mei", alliance_boss_team_join, new cs_uint32 { value = game.Alliance.Teams[0].team_id });
        game.Ok("mei", alliance_boss_team_ready, Byte(1));
        game.Ok("mei", logout_room);
        Assert.Equal(cs_error.alliance_boss_team_no_ready, game.Send("lead", alliance_boss_team_start));
        game.Ok("mei", alliance_boss_team_ready, Byte(1));
        game.Ok("lead", alliance_boss_team_start);
    }

    [Fact]
    public void A_boss_team_is_dissolved_when_its_captain_has_been_offline_for_a_minute()
    {
        using var game = new AllianceFixture("mei");
        game.Ok("lead", alliance_boss_team_create, Byte(1));
        game.Ok("mei", alliance_boss_team_join, new cs_uint32 { value = game.Alliance.Teams[0].team_id });
        game.Do("lead", player => PlayerEvents.Run(PlayerEvent.Logout, player));
        game.Simulation.Run(50);
        Assert.NotEqual(0u, game["mei"].alliance_boss_team.team_id);
        game.Simulation.Run(20);
        Assert.Equal(0u, game["mei"].alliance_boss_team.team_id);
        game.Ok("mei", alliance_boss_team_create, Byte(1));
    }

    [Fact]
    public void The_shop_is_renewed_for_free_only_at_the_end_of_its_period()
    {
        using var game = new AllianceFixture();
        uint Refresh()
        {
            uint before = game["lead"].items.Find(i => i.id == 701)!.count;
            ulong goods = game["lead"].alliance_data.shops.shops[0].guid;
            game.Ok("lead", alliance_shop_refresh);
            Assert.NotEqual(goods, game["lead"].alliance_data.shops.shops[0].guid);
            return before - game["lead"].items.Find(i => i.id == 701)!.count;
        }

        Assert.Equal(1u, Refresh());
        game.Pass(TimeSpan.FromSeconds(game["lead"].alliance_data.shops.timer.dur - 2));
        Assert.Equal(0u, Refresh());
        Assert.Equal(1u, Refresh());
    }

    [Fact]
    public void A_player_whose_file_is_lost_leaves_his_alliance_to_a_successor_and_his_lot_to_other_bidders()
    {
        using var game = new AllianceFixture("mei", "tao");
        game.Do("lead", AllianceSample.AddSpoils);
        SpoilsLot Lot() => game.Alliance.Spoils[0];
        cs_alliance_boss_auction_buy Bid() =>
            new() { id = Lot().Goods.id, buy_type = cs_alliance_boss_auction_buy_type.bid, price = Lot().Goods.bid_price + 1 };
        game.Ok("lead", cs_request_type.alliance_boss_auction_buy, Bid());
        game.Ok("lead", invite_invited, game["mei"].invite_code);
        // The last commit could still be recovered from the journal.
        game.Add("stranger");
        uint lost = game.Id("lead").value;
        game.Simulation.KillServer();
        var files = game.Simulation.Disk.Files;
        foreach (string file in files.Keys.Where(name => name.StartsWith($"players/{lost}.")).ToList()) files.Remove(file);
        game.Simulation.StartServer();

        Assert.Equal([game.Id("mei").value, game.Id("tao").value], game.Alliance.State.members.Select(m => m.player_id.id));
        Assert.Single(game.Alliance.State.members, m => m.rank == (byte)E_g_alliance_rank.president);
        Assert.Equal(0u, Lot().Bidder);
        game.Ok("mei", cs_request_type.alliance_boss_auction_buy, Bid());
        game.Ok("mei", invite_get_info);
        game.Ok("tao", cs_request_type.alliance_leave);
    }

    [Fact]
    public void Only_the_bid_that_wins_counts_as_spent()
    {
        using var game = new AllianceFixture("mei");
        game.Do("lead", AllianceSample.AddSpoils);
        var lot = game.Alliance.Spoils[0].Goods;
        uint bid = lot.bid_price, before = Spent("lead");
        foreach (string bidder in (string[])["mei", "lead"])
            game.Ok(bidder, alliance_boss_auction_buy, new cs_alliance_boss_auction_buy
            {
                id = lot.id, buy_type = cs_alliance_boss_auction_buy_type.bid, price = ++bid,
            });
        Assert.Equal(before, Spent("lead"));

        game.Pass(TimeSpan.FromSeconds(lot.timer.dur + 60));
        Assert.Equal(before + bid, Spent("lead"));
        Assert.Equal(0u, Spent("mei"));

        uint Spent(string name) => game[name].activity_consume.acc_consume;
    }
}
