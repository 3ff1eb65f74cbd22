/*
 * Checks that the server grants, limits or refuses what a logged-in client asks for, using small
 * tables whose numbers the assertions rely on. The constructor brings the player "lin" into the
 * game inside a Simulation. Ask then issues an operation in the client and runs the simulation
 * until its answer is due, while OnServer changes the player directly on the server to set up a
 * case. Results are mostly read from the client's own state, so the updates sent to it are checked
 * as well.
 */
namespace Banners.Server;

/// <summary>Purchases, rewards and payments, requested by real clients.</summary>
public sealed class PlayerRequestTests : IDisposable
{
    const byte Resource = (byte)E_g_reward_type.resource, Equip = (byte)E_g_reward_type.hero_equip;
    const byte Money = (byte)E_g_res_type.money, Diamond = (byte)E_g_res_type.diamond;

    /// <summary>
    /// Written once and shared by the tests of this class. Changing a price, limit or reward here
    /// changes the expected numbers below.
    /// </summary>
    static readonly string tables_ = SampleTables.Write(
        new g_vip_table { records = [new() { level = 0 }, new() { level = 1, exp = 50 }, new() { level = 2, exp = 500 }] },
        new g_item_table { records = [new() { id = 1, type = (byte)E_g_item_type.itembox }] },
        new g_itembox_table { records = [new() { item_id = 1, type = (byte)E_g_itembox_type.groupedRandom_item, value0 = 9 }] },
        new g_function_table { records = [new() { id = (byte)E_g_function.worldMap }, new() { id = (byte)E_g_function.friendinvite }] },
        new g_function_unlock_table { records = [new() { id = (byte)E_g_function.friendinvite }] },
        new g_hero_equip_table { records = [new() { id = 1 }] },
        new g_mall_table
        {
            records =
            [
                new() { id = 1, reward_type = Equip, template_id = 1, num = 1, need_res_type = Money,
                    need_res_value = 100, discount = 0.5f, max_times_daily = 3, can_buy = 1 },
            ],
        },
        new g_pay_diamond_real_table
        {
            records =
            [
                new() { id = 1, diamond_real = 60, vip_exp = 60, extra_res_type = Diamond, extra_res_value = 600, rwd_res_type = Diamond, rwd_res_value = 6 },
            ],
        },
        new g_global_var_table
        {
            records =
            [
                new() { id = (ushort)E_g_global_var.playername_char_limit, val_int = 8 },
                new() { id = (ushort)E_g_global_var.max_hero_equip_cnt, val_int = 2 },
                new() { id = (ushort)E_g_global_var.max_card_num, val_int = 50 },
            ],
        });

    readonly Simulation simulation_ = new(1, tables_);
    readonly SimulatedPlayer lin_;

    public PlayerRequestTests()
    {
        lin_ = simulation_.Join("lin");
        lin_.LogIn();
        Assert.True(simulation_.Run(() => lin_.Location != ""));
    }

    public void Dispose() => simulation_.Dispose();

    /// <summary>
    /// Read afresh at each use, because a new login replaces the player state and a stored
    /// reference would show old values.
    /// </summary>
    PlayerState State => lin_.Game.playerState;

    /// <summary>Runs the operation in the client and waits for its callback.</summary>
    T Ask<T>(Action<Action<T>> operation)
    {
        List<T> answers = [];
        lin_.Do(() => operation(answers.Add));
        simulation_.Run(1);
        // Fails both when no answer came within the simulated second and when the callback ran
        // more than once.
        return Assert.Single(answers);
    }

    void OnServer(Action<Player> work)
    {
        // Server code needs the server's own client context to be current on this thread.
        using var _ = simulation_.Server.Client.Enter();
        Assert.Equal(cs_error.ok, simulation_.Server.Do(() => work(simulation_.Server.Player(State.playerId))));
        // Gives the resulting updates a second to reach the client before the test looks at its
        // state.
        simulation_.Run(1);
    }

    cs_error Buy(uint count) => Ask<cs_error>(done => State.mallState.mall_goods[1].buyMallGoods(done, count));

    [Fact]
    public void The_first_purchase_brings_another_bonus_and_an_order_counts_once()
    {
        uint before = State.diamond;
        ulong first = Order();
        Assert.Equal(cs_error.ok, Check(first));
        // The first purchase adds the extra 600 diamonds. Its 60 experience passes the 50 needed
        // for VIP level 1 but not the 500 for level 2.
        Assert.Equal((60u, before + 600, 1), (State.diamondReal, State.diamond, State.playerInfo.vip));
        Assert.True(State.PayRwdCanGetFirst);
        Assert.Equal(cs_error.order_invalid, Check(first));
        Assert.Equal(cs_error.ok, Check(Order()));
        // The second order adds the regular 6 and not another 600, giving 606; the repeated check
        // of the first order has added nothing.
        Assert.Equal((120u, before + 606), (State.diamondReal, State.diamond));

        ulong Order() => Ask<ulong>(done => State.payRequest((_, order) => done(order!.ul), 1, cs_pay_type.diamond));
        cs_error Check(ulong order) => Ask<cs_error>(done => State.payCheck((error, _) => done(error), order, ""));
    }

    [Fact]
    public void Overflowing_rewards_are_held_back_and_daily_counts_reset_at_midnight()
    {
        uint before = State.playerMoney;
        Assert.Equal(cs_error.ok, Buy(3));
        // Three at 100 with a discount of 0.5 cost 150. The limit is two pieces of equipment, so
        // the third waits in temps.
        Assert.Equal((before - 150, 2, 1), (State.playerMoney, State.heroEquipStates.Count, State.tempState.temps.Count));
        Assert.False(Ask<bool>(State.tempState.temps[0].get));
        // Makes room on the server; while the list was full, the waiting reward could not be
        // taken.
        OnServer(p => p.State.hero_equip_l.Clear());
        Assert.True(Ask<bool>(State.tempState.temps[0].get));
        Assert.Equal((1, 0), (State.heroEquipStates.Count, State.tempState.temps.Count));

        // The three bought before have used up max_times_daily. Money isn't the obstacle, as the
        // same purchase succeeds after midnight.
        Assert.NotEqual(cs_error.ok, Buy(1));
        // Sixteen hours carry the simulated time past midnight.
        simulation_.Time.Advance(16 * 3600);
        lin_.Do(lin_.relogin);
        Assert.True(simulation_.Run(() => lin_.Location != ""));
        Assert.Equal(cs_error.ok, Buy(1));
    }

    [Fact]
    public void A_request_that_fails_halfway_changes_nothing()
    {
        OnServer(p => p.ReceiveItem(1, 5));
        // This chest's draw is empty, which the server only notices after the price is paid.
        Assert.False(Ask<bool>(done => State.itemStates[1].openBox((ok, _) => done(ok), 0, 2)));
        // A price that was paid and not returned would leave 3 of the 5 chests. Both the client's
        // and the server's counts are checked, since either could be wrong alone.
        Assert.Equal(5u, State.itemStates[1].count);
        OnServer(p => Assert.Equal(5u, p.CountOf(1)));
    }

    [Fact]
    public void Only_another_players_invite_code_is_accepted()
    {
        var mei = simulation_.Join("mei");
        mei.LogIn();
        Assert.True(simulation_.Run(() => mei.Location != ""));
        // The extra zero spells the player's own id differently, but it is still the same number
        // and must be refused.
        Assert.Equal(cs_error.invite_code_error, Enter($"HB0{State.playerId}"));
        Assert.Equal(cs_error.ok, Enter($"HB{mei.Game.playerState.playerId}"));

        cs_error Enter(string code) => Ask<cs_error>(done => State.inviteState.Invited(new() { code = code }, (error, _) => done(error)));
    }

    /// <summary>A login carries the stored messages, and the client refuses frames larger than its buffer.</summary>
    [Fact]
    public void Large_messages_block_no_login()
    {
        OnServer(p => p.State.player_info.name = "Lin");
        // Refused for the player's level, as the messages sent after the level is raised go
        // through.
        Assert.NotEqual(cs_error.ok, Say(0));
        OnServer(p => p.State.player_info.level = SocialState.GroupChatLevel);
        // Smaller than the client's receive buffer of 262144 bytes, yet still refused as a single
        // message.
        Assert.NotEqual(cs_error.ok, Say(200_000));
        // Together these carry 360,000 bytes, more than one frame to the client can hold, so a
        // login answer with all of them would end the link.
        for (int i = 0; i < 40; i++) Assert.Equal(cs_error.ok, Say(9_000));
        lin_.Do(lin_.relogin);
        // State can be null while the client logs in again.
        Assert.True(simulation_.Run(() => State?.SocialState.CacheManager.GetGroupCacheMsgs().Count > 0));

        cs_error Say(int size) => Ask<cs_error>(done => lin_.Game.netRequest(cs_request_type.send_groupchat,
            new cs_chat_msg { content = "hi", param = (uint)cs_groupchat_channel.world, link_obj = new byte[size] }, done));
    }

    [Fact]
    public void Experience_raises_levels_up_to_the_last()
    {
        OnServer(p => p.ReceiveExperience(250));
        // Of the 250 points, 200 were spent on reaching level 3 and 50 remain.
        Assert.Equal((3, 50u), (State.playerInfo.level, State.player_exp));
        // Added to the remaining 50, this would wrap round to 49 in a uint; the player must reach
        // the last level, 60, instead.
        OnServer(p => p.ReceiveExperience(uint.MaxValue));
        Assert.Equal(60, State.playerInfo.level);
    }
}
