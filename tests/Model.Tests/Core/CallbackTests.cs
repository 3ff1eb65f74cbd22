/*
 * Runs named player operations against a freshly logged-in player and counts how often each one
 * calls back. The operations are delegates keyed by a sentence; the theory data carries only the
 * key, and the test looks the delegate up again. Player builds the one starting state that both
 * tables rely on, so its rows and login record decide whether an operation is refused locally or
 * gets as far as a request. A change to Player can therefore push an entry into the wrong table,
 * and both tests should be run after it.
 */
namespace Banners;

/// <summary>
/// Windows wait behind an overlay for the callback, so every operation calls back exactly once: when it is refused (and sends nothing), when it fails and when
/// it succeeds.
/// </summary>
public sealed class CallbackTests
{
    /// <summary>
    /// Callbacks in the model differ in their parameters, so each entry wraps its own in a lambda
    /// that drops the arguments and calls done. The tests therefore count answers but do not look
    /// at the error that comes with them.
    /// </summary>
    delegate void Operation(PlayerState ps, Action done);

    /// <summary>
    /// Each entry must be turned down from what the model already knows. The reason lies either in
    /// the argument (an empty name, the player's own id 7, the unknown id 9) or in the state that
    /// Player sets up. Lookups such as itemStates[1] need their row from Player, or the entry would
    /// break in the lookup before it reaches the refusal.
    /// </summary>
    static readonly Dictionary<string, Operation> Refused = new()
    {
        ["finish a battle step by talking"] = (ps, done) => ps.curGuideState!.talkComplete(_ => done()),
        ["create a role without a name"] = (ps, done) => ps.createRole("", 1, _ => done()),
        ["look at oneself"] = (ps, done) => ps.getPlayerShow(7, (_, _) => done()),
        ["buy outfit without money"] = (ps, done) => ps.BuyPlayerEquipment(1, _ => done()),
        ["take off what is not worn"] = (ps, done) => ps.UnEquipEquipment(1, _ => done()),
        ["save an empty line-up"] = (ps, done) => ps.SaveBA(_ => done(), new()),
        ["ask for one's own line-up"] = (ps, done) => ps.QueryPlayerBA(7, _ => done()),
        ["break down no hero"] = (ps, done) => ps.disintegrate([], _ => done(), false),
        ["break down unknown equipment"] = (ps, done) => ps.HeroEquipDisintegrate([9], _ => done()),
        ["break down unknown treasures"] = (ps, done) => ps.disintegrateWeawpons([9], _ => done()),
        ["combine a treasure without fragments"] = (ps, done) => ps.magicWeaponCompound(1, 1, (_, _) => done()),
        ["combine a hero from a non-fragment"] = (ps, done) => ps.itemStates[1].compound_hero(_ => done()),
        ["open an item that is not a chest"] = (ps, done) => ps.itemStates[1].openBox((_, _) => done(), 0, 1),
        ["combine equipment from a non-fragment"] = (ps, done) => ps.itemStates[1].compoundHeroEquip(_ => done()),
        ["combine a mount from a non-fragment"] = (ps, done) => ps.itemStates[1].mountCompound(_ => done()),
        ["use an item one lacks"] = (ps, done) => ps.itemStates[1].AddVipExp(1, _ => done()),
        ["compound nothing"] = (_, done) => ItemState.itemPiecesCompound(_ => done()),
        ["sell what one lacks"] = (ps, done) => ps.SellItems([new() { id = 1, count = 1 }], _ => done()),
        ["take from an old temporary backpack"] = (ps, done) => ps.tempState.temps[0].get(_ => done()),
        ["take all from it"] = (ps, done) => ps.tempState.getAll(_ => done()),
        ["clear it"] = (ps, done) => ps.tempState.clear(_ => done()),
        ["recruit a hero who has left"] = (ps, done) => ps.recruitState.recruitHeros[0].buyRecruitHero(_ => done()),
        ["refresh the recruit shop too often"] = (ps, done) => ps.recruitShopState.refreshGoods(_ => done()),
        ["buy a recruit good twice"] = (ps, done) => ps.recruitShopState.goods[0].buy(_ => done()),
        ["show too many titles"] = (ps, done) => ps.titleState.titles[0].equip(_ => done()),
        ["ride a mount one lacks"] = (ps, done) => ps.mountStates[1].ride(_ => done()),
        ["train riding at its maximum"] = (ps, done) => ps.ridingState.levelup(E_g_riding_levelup_consume_type.money, _ => done()),
        ["found an alliance without a name"] = (ps, done) => ps.createAlliance("", "", _ => done(), _ => done()),
        ["join an alliance before one may"] = (ps, done) => ps.joinAlliance(1, _ => done()),
        ["search alliances without a name"] = (ps, done) => ps.searchAllianceByName((_, _) => done(), ""),
        ["worship oneself"] = (ps, done) => ps.rank_worship(_ => done(), default, 7),
        ["buy a VIP box above one's level"] = (ps, done) => ps.buyVipBox((_, _) => done(), 9),
        ["sign in a 29th time"] = (ps, done) => ps.getLoginBonus(_ => done()),
        ["claim a newcomer bonus that does not exist"] = (ps, done) => ps.getCreateRoleBnousRwd((_, _) => done()),
        ["take the second pay reward before the first"] = (ps, done) => ps.PayRwdGet(cs_pay_rwd_type.second, _ => done()),
        ["take the reward of a card one lacks"] = (ps, done) => ps.payCardState.payCardDailyRwd(_ => done(), 1),
        ["claim the reward of an unknown card"] = (ps, done) => ps.payCardState.payCardDailyRwd(_ => done(), 3),
        ["open pay boxes out of season"] = (ps, done) => ps.Buy_Pay_Box(_ => done(), 1),
        ["buy nothing in a store"] = (ps, done) => ps.shopStates[1].goods[1].shop_buy(0, _ => done()),
        ["buy nothing in the mall"] = (ps, done) => ps.mallState.mall_goods[1].buyMallGoods(_ => done(), 0),
        ["buy a sold good"] = (ps, done) => ps.mysticShopState.items[0].buy(_ => done()),
        ["refresh the mystic shop too often"] = (ps, done) => ps.mysticShopState.refresh(_ => done()),
        ["read a read mail"] = (ps, done) => ps.mails.mails[1].setRead(_ => done()),
        ["read a read global mail"] = (ps, done) => ps.mails.mails[1].readGlobalMail(_ => done()),
        ["claim a mail without an attachment"] = (ps, done) => ps.mails.mails[1].getAllAccessory((_, _) => done()),
        ["claim all mail when none has an attachment"] = (ps, done) => ps.mails.mails[1].getGlobalMailAccessories((_, _) => done()),
        ["enter one's own code"] = (ps, done) => ps.inviteState.Invited(new() { code = "MINE" }, (_, _) => done()),
        ["collect no salary"] = (ps, done) => ps.GetSalaryRwd((_, _) => done(), 0),
        ["ask early for new pairings"] = (ps, done) => ps.richGetClashL(_ => done()),
        ["bet in a closed contest"] = (ps, done) => ps.getRichPlayerL(_ => done()),
        ["broadcast without paying"] = (ps, done) => ps.sendWorldMsg("hello", _ => done()),
    };

    /// <summary>
    /// Each entry must pass the local checks and send exactly one request, because the test takes
    /// the only one there is. Several are the counterpart of a refusal: player 8 where 7 is
    /// oneself, the code YOURS where MINE is one's own, the name Lin where the empty one is
    /// refused.
    /// </summary>
    static readonly Dictionary<string, Operation> Allowed = new()
    {
        ["create a role"] = (ps, done) => ps.createRole("Lin", 1, _ => done()),
        ["look at another player"] = (ps, done) => ps.getPlayerShow(8, (_, _) => done()),
        ["enter the town"] = (ps, done) => ps.loginRoom(done),
        ["ask who is in town"] = (ps, done) => ps.getRoomPlayers(_ => done()),
        ["refresh recruits"] = (ps, done) => ps.recruitState.refreshRecruitHeros(_ => done()),
        ["hide the mount"] = (ps, done) => ps.mountHide(_ => done()),
        ["list alliances"] = (ps, done) => ps.queryAllianceList((_, _) => done()),
        ["see a rank list"] = (ps, done) => ps.show_rank_req((_, _) => done(), default, 0),
        ["see the alliances' ranks"] = (ps, done) => ps.rank_alliance(_ => done()),
        ["ask about a player"] = (ps, done) => ps.GetPlayerInfo(8, (_, _) => done()),
        ["fetch a replay"] = (ps, done) => ps.handle_replay((_, _) => done(), 1),
        ["ask for limited boxes"] = (ps, done) => ps.requestLimitTimeBoxState(_ => done()),
        ["enter a gift code"] = (ps, done) => ps.exchangeCDK("X", (_, _) => done()),
        ["open an order"] = (ps, done) => ps.payRequest((_, _) => done(), 1, cs_pay_type.diamond),
        ["report a payment"] = (ps, done) => ps.payCheck((_, _) => done(), 1, ""),
        ["list box wins"] = (ps, done) => ps.Request_Open_Pay_Box_Msg(_ => done()),
        ["delete a mail"] = (ps, done) => ps.mails.mails[1].delete(_ => done()),
        ["ask for invitations"] = (ps, done) => ps.inviteState.GetInfo(_ => done()),
        ["enter a code"] = (ps, done) => ps.inviteState.Invited(new() { code = "YOURS" }, (_, _) => done()),
        ["change the portrait"] = (ps, done) => ps.PlayerIconChange([1], _ => done()),
    };

    /// <summary>
    /// Only strings go through the theory data, since xunit can serialize them and list each case
    /// under its own name, which it could not do with delegates.
    /// </summary>
    public static TheoryData<string> RefusedNames => [.. Refused.Keys];
    public static TheoryData<string> AllowedNames => [.. Allowed.Keys];

    /// <summary>
    /// Nothing steps the game between the call and the count, so a refusal has to answer before the
    /// operation returns. A second answer fails the test just as a missing one does.
    /// </summary>
    [Theory, MemberData(nameof(RefusedNames))]
    public void A_refusal_sends_nothing_and_answers_once(string name)
    {
        using var game = new TestGame();
        int answers = 0;
        Refused[name](Player(game), () => answers++);
        Assert.Equal(1, answers);
        // The list also covers the login inside Player, so that must not leave a request behind
        // either.
        Assert.Empty(game.Requests);
    }

    /// <summary>
    /// Covers the path on which the request goes out and the server reports an error.
    /// </summary>
    [Theory, MemberData(nameof(AllowedNames))]
    public void A_failure_of_the_server_is_answered_once(string name)
    {
        using var game = new TestGame();
        int answers = 0;
        Allowed[name](Player(game), () => answers++);
        // Still zero here: an operation that answers on sending, and not on the server's reply,
        // would be caught.
        Assert.Equal(0, answers);
        // Single fails on no request as well as on two. The error comes with a null result, so an
        // operation must call back without reading the result.
        Assert.Single(game.Requests).Answer(cs_error.invalid_xxx, null);
        Assert.Equal(1, answers);
    }

    /// <summary>
    /// Table rows go in before Login, because the states are built from them at login. The lambda
    /// then fills in the server's record. The caller owns the game and disposes it.
    /// </summary>
    static PlayerState Player(TestGame game)
    {
        // Together with current_index below, these two rows make curGuideState non-null, which the
        // talking entry relies on. The step is of type battle, so talking cannot complete it.
        game.g_guide_stage_k.Add(1, new g_guide_stage { stage = 1 });
        game.g_guide_k.Add(GameMgr.combineIndex(1, 1), new g_guide { stage = 1, index = 1, type = (byte)E_g_guide_type.battle });
        // The row alone yields a state with a count of 0, because the login record holds no such
        // item. Selling or using it is refused for that reason.
        game.g_item_k.Add(1, new g_item { id = 1 });
        game.g_player_equipment_k.Add(1, new g_player_equipment { id = 1, cost_res_type = 1, cost_res_num = 5 });
        // No mount in the login record matches this row, so the state exists but the player does
        // not have the mount.
        game.g_mount_k.Add(1, new g_mount { id = 1 });
        // Key 0 is the only level present, so there is no further row to train towards.
        game.g_riding_levelup_k.Add(0, new g_riding_levelup());
        // Shop rows are keyed by shop and good together; this one becomes shopStates[1].goods[1].
        game.g_shop_k.Add(GameMgr.combineIndex(1, 1), new g_shop { id = 1, goods_id = 1 });
        game.g_mall_k.Add(1, new g_mall { id = 1, can_buy = 1 });
        game.g_title_k.Add(GameMgr.combineIndex(1, 0), new g_title { id = 1 });
        // The cast gives the collection expression a type, which foreach with var could not infer
        // by itself.
        foreach (var id in (E_g_function[])[E_g_function.alliance, E_g_function.overlord, E_g_function.salary])
            game.g_function_k.Add((byte)id, new g_function { id = (byte)id });
        // Lin, with three characters, fits into the limit of 6.
        game.Set(E_g_global_var.playername_char_limit, 6);
        game.Set(E_g_global_var.title_on_player_cnt_update_need_vip, 5);
        // A world message costs 5 diamonds here, which makes the broadcast refusable for lack of
        // payment.
        game.Set(E_g_global_var.send_world_msg_need_res_tyep, (int)E_g_res_type.diamond);
        game.Set(E_g_global_var.send_world_msg_need_res_value, 5);
        return game.Login(s =>
        {
            s.guide.current_index = new() { guide_stage = 1, index = 1 };
            s.temp.items = [new() { guid = 1, type = 1, id = 1 }];
            s.recruit_heros.recruit_heros = [new() { type = 1 }];
            s.recruit_shop_goods.items = [new() { state = 1 }];
            s.titles = [new() { id = 1, status = cs_title_status.player_off }];
            s.mystic_shop_items.items = [new() { status = cs_mystic_shop_item_status.sold }];
            // One mail, already read and without an attachment, serves four refusals, and the
            // deletion in Allowed as well.
            s.mails.mails = [new() { guid = 1, read = true }];
            // The player's own code: entering MINE is refused, while YOURS is sent to the server.
            s.invite_code.code = "MINE";
            // The timer starts now and runs for 60 seconds. The tests never advance the clock, so
            // it is still running when new pairings are asked for.
            s.rich_reset_timer = new() { ts = TestGame.Now, dur = 60 };
            // With 28 sign-ins on record, the next would be the 29th, which is refused.
            s.login_bonus.count = 28;
        });
    }
}
