using Banners.Server;
using static Banners.cs_request_type;

namespace Banners.Tools;

public sealed class AllianceWindowTests
{
    [Fact]
    public void Every_NPC_of_a_search_task_is_reachable()
    {
        using var game = Playtest.InTown();
        var room = Room.inst!;
        Assert.All(GameMgr.inst.g_alliance_task_talk_k.Values.Select(row => GameMgr.inst.g_npc_k[row.npc_id]), npc =>
        {
            var place = room.calcPos(npc.pos_x, npc.pos_z);
            Assert.InRange((game.World.Physics.NavGrid!.FindPath(room.DUSpawnPos, place)![^1] - place).Length(), 0, 0.5f);
        });
    }

    [Fact]
    public void Expulsion_closes_every_alliance_window_even_below_another_one()
    {
        using var game = Playtest.InTown();
        uint alliance = game.Model.allianceState!.guid;
        string[][] ways =
        [
            ["UI_Alliance/Members", "Rows/" + game.Model.allianceState.chief!.playerId.name], ["UI_Alliance/Log"], ["UI_Alliance/Others"],
            ["Tabs/Build", "juyitang/Picture"], ["Tabs/Weal", "alliance_salary/Go"], ["Tabs/Weal", "alliance_active/Go"],
            ["Tabs/Weal", "store_alliance/Go", "UI_Store/BtnBuy"],
            ["Tabs/Weal", "alliance_red_packet/Go", "UI_AllianceRedPacket/Send"], ["Tabs/Activity", "alliance_donate/Go"],
            ["Tabs/Activity", "alliance_wishing/Go", "Wishes/Wish"], ["Tabs/Activity", "alliance_task/Go", "Task_item/Take"],
            ["Tabs/Activity", "alliance_auction/Go", "UI_AllianceAuction/Bid"], ["Tabs/Activity", "alliance_boss/Go", "Boss1/Card"],
            ["Tabs/Activity", "alliance_boss/Go", "Boss1/Card", "UI_AllianceBossTeamList/Create"],
        ];
        game.OnServer(AllianceSample.AddSpoils);
        foreach (string[] way in ways)
        {
            game.Open(E_g_function.alliance);
            game.Tap(way);
            game.Open("UI_Rule", new UI_Rule_Ruledata("ui_functionName_alliance", "ui_alliance_rule"));
            game.OnServer(AllianceSample.Expel);
            game.Settle();
            Assert.Equal(["UI_Rule"], UIWindowMgr.inst!.OpenWindows.Select(w => w.Name));
            Assert.True(game.Sees(game.Text("ui_alliance_destroy_event_tips")));
            Assert.False(game.Model.allianceBossState.inTeam);
            game.Back();
            game.Back();
            game.OnServer(player => player.Request(alliance_join, new cs_uint32 { value = alliance }));
            game.Robot.WaitUntil(() => game.Model.allianceState is not null, "new membership");
        }
    }

    [Fact]
    public void Quick_join_applies_if_no_alliance_is_open_and_acceptance_enters_it()
    {
        using var game = Playtest.InTown(player =>
        {
            AllianceSample.Leave(player);
            foreach (var open in Membership.PeekAll(player.Server).Where(a => a.State.info.join_state is cs_to_join.can_join))
                Membership.Alliance(player.Server, open.Id).State.info.join_state = cs_to_join.need_request;
        });
        game.Open(E_g_function.alliance);
        game.Tap("<ForceGuide>JoinAllBtn");
        game.Robot.Timeout = 60;
        game.Robot.WaitUntil(() => game.TopWindow == "UI_Alliance" && !game.Sees("UI_AllianceList"), "the alliance in place of the list");
        Assert.Empty(game.FromServer(player => Membership.PeekAll(player.Server).SelectMany(a => a.State.requests).ToList()));
    }

    [Fact]
    public void Acceptance_also_closes_the_form_for_founding_an_alliance()
    {
        using var game = Playtest.InTown(AllianceSample.Leave);
        game.Open(E_g_function.alliance);
        game.Tap("UI_AllianceList/Found");
        game.OnServer(AllianceSample.Join);
        game.Settle();
        Assert.Equal(["UI_Alliance"], UIWindowMgr.inst!.OpenWindows.Select(w => w.Name));
    }

    /// <summary>He never starts his own battle, so the team's stars are the bots' alone and he gets no reward.</summary>
    [Fact]
    public void A_bot_captain_waits_for_the_person_and_the_team_finishes_without_him()
    {
        using var game = Playtest.InTown(options: new() { Timeout = 90 });
        var boss = game.Model.allianceBossState;
        game.Robot.WaitUntil(() => game.FromServer(player => Membership.Require(player).Teams.Count > 0), "a team of bots");
        game.Open(E_g_function.alliance_boss);
        game.Tap($"Boss{game.FromServer(player => Membership.Require(player).Teams[0].boss_type)}/Card", "UI_AllianceBossTeamList/Join", "Prepare/Start");
        game.Tap("UI_AllianceBossTeam/<ForceGuide>CloseBtn", "Yes");
        game.Wait(30);
        Assert.Equal(cs_alliance_boss_team_status.wait, boss.team!.status);

        game.Open(E_g_function.alliance_boss);
        game.Tap("Prepare/Start");
        game.Robot.WaitUntil(() => boss.team.members.Count(AllianceBossTeam.inBattle) == 1 && boss.team.members.Count > 1, "the bots' results");
        int letters = game.Model.mails.mails.Count;
        game.Skip(TimeSpan.FromMinutes(2));
        game.Robot.WaitUntil(() => boss.team.status is cs_alliance_boss_team_status.final, "the result");
        Assert.Equal(cs_alliance_boss_team_member_battle_status.timeout, boss.team.members.Single(m => m.player_id == game.Model.playerId).battle_status);
        Assert.True(boss.team.isWin);
        Assert.Equal((letters, 0u), (game.Model.mails.mails.Count, boss.currentTimesDaily));
    }

    [Fact]
    public void Chat_links_open_the_team_and_the_red_packets()
    {
        using var game = Playtest.InTown();
        game.Tap("OpenChat", "Channels/union");
        game.OnServer(player =>
        {
            var captain = AllianceSample.BotMembers(player).First(bot => bot.State.alliance_boss_team.team_id == 0);
            captain.Request(alliance_boss_team_create, new cs_uint8 { value = 1 });
            captain.Request(alliance_boss_team_convene);
        });
        SocialRoute.TapLink(game, "UnionMessages");
        Assert.Equal("UI_AllianceBossTeam", game.TopWindow);

        game.Tap("Prepare/Chat");
        game.OnServer(player => AllianceSample.BotMembers(player)[0].Request(alliance_red_packet_send, new cs_uint8 { value = 1 }));
        SocialRoute.TapLink(game, "UnionMessages");
        Assert.Equal("UI_AllianceRedPacket", game.TopWindow);
    }

    [Fact]
    public void A_refused_hand_in_keeps_its_dialog_and_a_used_up_packet_still_shows_the_share()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_task);
        game.Tap("Task_item/Take");
        game.OnServer(player => Membership.Require(player).AddFunds(-1_000_000));
        game.Tap("HandIn");
        Assert.Equal("UI_AllianceTask_HandUp", game.TopWindow);

        uint packet = game.FromServer(player =>
        {
            Membership.Require(player).AddFunds(1_000_000);
            player.Request(alliance_red_packet_send, new cs_uint8 { value = 1 });
            var sent = new cs_uint32 { value = Membership.Require(player).State.packets[^1].guid };
            foreach (var taker in AllianceSample.BotMembers(player).Take(4).Append(player)) taker.Request(alliance_red_packet_get, sent);
            return sent.value;
        });
        game.Wait(0.2);
        game.Open(E_g_function.alliance_red_packet);
        game.Tap($"Packets/{packet}");
        var shares = game.Model.allianceState!.findRedPacket(packet)!;
        Assert.Equal((cs_alliance_red_packet_state.close, 50), (shares.state, shares.infoList.Values.Sum(share => (int)share.getNum)));
        Assert.Equal($"{shares.myShare!.getNum}", game.Read("MyShare"));
    }

    [Fact]
    public void The_details_of_a_red_packet_follow_those_who_still_grab_from_it()
    {
        using var game = Playtest.InTown();
        game.OnServer(player => player.Request(alliance_red_packet_send, new cs_uint8 { value = 1 }));
        game.Open(E_g_function.alliance_red_packet);
        var packet = game.Model.allianceState!.redPackets[^1];
        game.Tap($"Packets/{packet.guid}");
        var taker = game.FromServer(player => AllianceSample.BotMembers(player).Find(bot => !packet.infoList.Values.Any(s => s.palyerId.id == bot.Id))!);
        game.OnServer(_ => taker.Request(alliance_red_packet_get, new cs_uint32 { value = packet.guid }));
        game.Robot.Find("UI_AllianceRedPacket_Info/" + taker.Peek.State.player_info.name);
    }

    [Fact]
    public void A_wish_is_off_the_list_when_it_has_been_granted_and_blocks_no_other_when_it_has_run_out()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_wishing);
        uint wisher = 0;
        game.OnServer(player =>
        {
            var bots = AllianceSample.BotMembers(player);
            wisher = bots[0].Id;
            foreach (var other in Membership.Require(player).State.wishing_list.ToList())
                player.Server.Player(other.player_id.id).Request(alliance_wishing_cancel);
            bots[0].State.wishing_time = new();
            bots[0].Request(alliance_wishing, new cs_uint16 { value = 15001 });
        });
        string name = game.FromServer(player => player.Server.Player(wisher).Peek.State.player_info.name);
        game.Robot.Find("Wishes/" + name);
        game.OnServer(player =>
        {
            var donor = AllianceSample.BotMembers(player).First(bot => bot.Id != wisher);
            donor.ReceiveItem(15001, 1);
            donor.Request(alliance_wishing_donate, new cs_uint32_double { value1 = wisher, value2 = 15001 });
        });
        game.Robot.WaitUntil(() => !game.Sees("Wishes/" + name), "the list without the wish");

        game.Tap("Wishes/Wish", "Bag/Piece15001", "Wishes/Act", "No");
        Assert.NotNull(game.Model.allianceState!.myWishing);
        game.Sleep(TimeSpan.FromSeconds(game.Model.wishingTimer.remain));
        Assert.True(game.Model.allianceState.isWishingReady);
    }

    /// <summary>At first, one of the two is online alone.</summary>
    [Fact]
    public void Bots_leave_every_person_a_share_of_each_red_packet_and_wish_for_what_he_has()
    {
        using var game = Playtest.InTown(player => OwnPieces(player, 15001, 15003));
        game.Wait(60);
        var friend = game.Join("Friend", player => OwnPieces(player, 15002));
        uint packet = game.FromServer(player =>
        {
            AllianceSample.BotMembers(player)[0].Request(alliance_red_packet_send, new cs_uint8 { value = 1 });
            return Membership.Require(player).State.packets[^1].guid;
        });
        game.Wait(90);
        foreach (var client in (Playtest[])[game, friend])
        {
            Assert.Contains(client.Model.allianceState!.wishingList, wish => client.Model.allianceState.CanDonateWishing(wish.guid));
            client.OnServer(player => player.Request(alliance_red_packet_get, new cs_uint32 { value = packet }));
            Assert.NotNull(client.Model.allianceState.findRedPacket(packet)!.myShare);
        }

        static void OwnPieces(Player player, params ushort[] pieces)
        {
            player.State.items.RemoveAll(i => player.Server.Tables.g_item_k[i.id].type == (byte)E_g_item_type.hero_piece);
            foreach (ushort piece in pieces) player.ReceiveItem(piece, 5);
        }
    }

    [Theory]
    [InlineData("UI_AllianceWishing", "Act", "ui_alliance_wishing_over", alliance_wishing_donate)]
    [InlineData("UI_AllianceRequestList", "Accept", "ui_failTips_alliance_req_invalid", alliance_accept)]
    [InlineData("UI_AllianceRequestList", "Decline", "ui_failTips_alliance_req_invalid", alliance_decline)]
    [InlineData("UI_AllianceBossTeam", "Kick", "E_CanTeamKick_NotExist", alliance_boss_team_kick)]
    public void A_click_meant_for_a_row_that_has_just_gone_does_not_act_on_the_next(string window, string button, string message, cs_request_type request)
    {
        using var game = Playtest.InTown(player =>
        {
            foreach (var piece in player.Server.Tables.g_item_k.Values.Where(i => i.type == (byte)E_g_item_type.hero_piece)) player.ReceiveItem(piece.id, 1);
        });
        Shot.Named(window).OfType<PlayedShot>().Single().Show(game);
        game.Wait(2);
        var place = game.Robot.Screen.Place(game.Robot.Screen.Visible().First(o => o.Name == button)).Center;
        int Granted() => game.GrantedRequests.Count(r => r == request);

        game.OnServer(RemoveFirst);
        int before = Granted();
        game.Robot.Tap(place);
        game.Robot.Find(game.Text(message));
        Assert.Equal(before, Granted());
        game.Wait(1);
        game.Robot.Tap(place);
        game.Settle();
        Assert.Equal(before + 1, Granted());

        void RemoveFirst(Player player)
        {
            var alliance = Membership.Require(player);
            if (request is alliance_wishing_donate) player.Server.Player(alliance.State.wishing_list[0].player_id.id).Request(alliance_wishing_cancel);
            else if (request is alliance_boss_team_kick)
                player.Server.Player(player.State.alliance_boss_team.members[1].player_id).Request(alliance_boss_team_escape);
            else
                player.Server.Player(alliance.State.members.First(m => m.rank == (byte)E_g_alliance_rank.vice_president).player_id.id)
                    .Request(alliance_decline, new cs_uint32 { value = alliance.State.requests[0].guid });
        }
    }

    /// <summary>The others move up by what he does himself.</summary>
    [Fact]
    public void Applications_can_be_answered_one_after_another_down_the_list()
    {
        using var game = Playtest.InTown();
        Shot.Named("UI_AllianceRequestList").OfType<PlayedShot>().Single().Show(game);
        game.Wait(2);
        var buttons = game.Robot.Screen.Visible().Where(o => o.Name == "Accept");
        foreach (var place in buttons.Select(o => game.Robot.Screen.Place(o).Center).OrderByDescending(p => p.Y).Take(2).ToList())
        {
            game.Robot.Tap(place);
            game.Wait(0.5);
        }
        Assert.Single(game.Model.allianceState!.requests);
    }

    [Fact]
    public void Who_cancels_his_own_wish_can_grant_the_next_one_at_once()
    {
        using var game = Playtest.InTown(player => player.ReceiveItem(15001, 1));
        game.OnServer(player => AllianceSample.BotMembers(player)[0].Request(alliance_wishing, new cs_uint16 { value = 15001 }));
        game.Open(E_g_function.alliance_wishing);
        game.Tap("Wishes/Wish", "Bag/Piece15001");
        game.Wait(1);
        var place = game.Robot.Screen.Visible().Where(o => o.Name == "Act").Select(o => game.Robot.Screen.Place(o).Center).MaxBy(p => p.Y);
        game.Robot.Tap(place);
        game.Robot.Tap("Yes");
        game.Robot.WaitUntil(() => game.Model.allianceState!.myWishing is null, "the end of his wish");
        game.Robot.Tap(place);
        game.Settle();
        Assert.Contains(alliance_wishing_donate, game.GrantedRequests);
    }

    [Fact]
    public void A_task_pays_what_the_window_shows_with_raised_barracks_too()
    {
        using var game = Playtest.InTown();
        game.OnServer(player => Membership.Require(player).State.buildings.Find(b => b.building_id == (byte)E_g_alliance_building_type.junying)!.level = 3);
        game.Open(E_g_function.alliance_task);
        var cell = game.Robot.Find("Task_item").Get<UI_AllianceTask_TaskItem>()!;
        int shown = int.Parse(cell.m_CoinAwdresValue.text), times = int.Parse(cell.m_AwdTimesTxt.text.TrimStart('×'));
        game.Tap("Task_item/Take");
        uint before = game.Model.allianceCoin;
        game.Tap("HandIn");
        Assert.Equal((22, 22 * times), (shown, (int)(game.Model.allianceCoin - before)));
    }

    [Fact]
    public void Giving_up_a_search_also_ends_the_walk_to_its_person()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_task);
        game.Tap("Task_search_person/Take");
        var room = Room.inst!;
        Assert.True(room.autoPathing.IsActive);
        game.Open(E_g_function.alliance_task);
        game.Tap("Task_search_person/GiveUp");
        Assert.False(room.autoPathing.IsActive);
        var place = room.player!.Object.Position;
        game.Wait(2);
        Assert.Equal(place, room.player.Object.Position);
    }

    [Fact]
    public void Bids_step_by_a_tenth_and_stay_between_the_current_bid_and_the_fixed_price()
    {
        using var game = Playtest.InTown(AllianceSample.Leave);
        game.SkipTo(hour: 20);
        game.OnServer(player =>
        {
            SpoilsAuction.WorldLots(player.Server).Clear();
            SpoilsAuction.WorldLots(player.Server).Add(new()
            {
                Goods = new()
                {
                    id = 1, reward_type = 1, reward_id = 301, reward_num = 1, bid_price = 5, fix_price = 200, can_bid = true, timer = player.TimerFor(600),
                },
            });
        });
        game.DismissPopups();
        game.Open(E_g_function.worldAuction);
        game.Tap("UI_AllianceAuction/Bid");
        string Amount() => game.Read("UI_AllianceAuction_Bid/Paper/UI_ComRes").Trim();
        void Type(string text)
        {
            game.Robot.Type("TypedBid", text);
            game.Tap("UI_AllianceAuction_Bid/Paper/UI_ComRes");
        }

        Assert.Equal("6", Amount());
        foreach (var (typed, shown) in ((string, string)[])[("2", "6"), ("999999999", "200"), ("100", "100")])
        {
            Type(typed);
            Assert.Equal(shown, Amount());
        }
        game.Tap("UI_AllianceAuction_Bid/More");
        Assert.Equal("110", Amount());
        uint before = game.Model.diamondReal;
        game.Tap("UI_AllianceAuction_Bid/Confirm");
        Assert.Equal(before - 110, game.Model.diamondReal);
        Assert.True(game.Sees(game.Text("UI_AllianceAuction_BidButton_ok")));
    }

    [Fact]
    public void The_highest_bidder_pays_only_the_rest_of_the_fixed_price()
    {
        using var game = Playtest.InTown();
        game.OnServer(AllianceSample.AddSpoils);
        game.Open(E_g_function.alliance_auction);
        var (gold, mails) = (game.Model.diamondReal, game.Model.mails.mails.Count);
        var lot = game.Model.allianceBossAuctionState.goodsL[0];
        game.Tap($"Lot{lot.id}/Bid", "UI_AllianceAuction_Bid/Confirm");
        // He can pay the rest, but not the whole price.
        game.OnServer(player => player.Pay(E_g_res_type.diamond_real, gold - lot.fixPrice));
        gold = lot.fixPrice;
        game.Tap($"Lot{lot.id}/BuyNow");
        Assert.Equal((gold - lot.fixPrice, mails), (game.Model.diamondReal, game.Model.mails.mails.Count));
    }

    [Fact]
    public void A_bid_that_another_member_has_reached_says_so()
    {
        using var game = Playtest.InTown();
        game.OnServer(AllianceSample.AddSpoils);
        game.Open(E_g_function.alliance_auction);
        game.Tap("UI_AllianceAuction/Bid");
        game.OnServer(Outbid);
        uint before = game.Model.diamondReal;
        game.Tap("UI_AllianceAuction_Bid/Confirm");
        Assert.True(game.Sees(game.Text("ui_alliance_auction_outbid")));
        Assert.Equal(before, game.Model.diamondReal);
    }

    static void Outbid(Player player)
    {
        foreach (var lot in Membership.Require(player).Spoils.ToList())
            AllianceSample.BotMembers(player)[0].Request(alliance_boss_auction_buy, new cs_alliance_boss_auction_buy
            {
                id = lot.Goods.id, buy_type = cs_alliance_boss_auction_buy_type.bid, price = AllianceBossAuctionGoods.stepUp(lot.Goods.bid_price),
            });
    }

    [Fact]
    public void Who_has_been_outbid_sees_the_whole_price_before_he_pays_it()
    {
        using var game = Playtest.InTown();
        game.OnServer(AllianceSample.AddSpoils);
        game.Open(E_g_function.alliance_auction);
        var lot = game.Model.allianceBossAuctionState.goodsL[0];
        game.Tap($"Lot{lot.id}/Bid", "UI_AllianceAuction_Bid/Confirm");
        game.OnServer(Outbid);
        uint before = game.Model.diamondReal;
        game.DoubleTap(game.Robot.Find($"Lot{lot.id}/BuyNow"));
        Assert.Equal(before, game.Model.diamondReal);
        game.Tap($"Lot{lot.id}/BuyNow");
        Assert.Equal(before - lot.fixPrice, game.Model.diamondReal);
    }

    [Fact]
    public void Refreshing_the_world_auction_after_its_hours_says_when_it_opens()
    {
        using var game = Playtest.InTown(AllianceSample.Leave);
        game.SkipTo(hour: 13.99);
        game.DismissPopups();
        game.Open(E_g_function.worldAuction);
        game.SkipTo(hour: 14.01);
        game.DismissPopups();
        game.Tap("UI_AllianceAuction/Refresh");
        Assert.True(game.Sees(game.Text("ui_alliance_auction_closed")));
    }
}
