/*
 * Covers crafting, the mystic shop, payments, gift codes, and dealings with other players and
 * alliances. Unlike a plain purchase, several of these actions chain calls: a list is fetched
 * first, and its contents decide what follows. Such a chain counts as a single request, so each
 * path through it has to end in one call of cb; without that the action stays busy, and a second
 * call is reported as a failure.
 */
namespace Banners.Tools;

sealed partial class PlayerAction
{
    Action[] OtherActions => [MakeTreasure, MakeMount, UseVipCards, BuyFromMysticShop, Pay, OpenPayBoxes, EnterCode,
        LookAtOthers, LookAtOthers, SeeAlliances, SeeAlliances, FollowContest];

    void MakeTreasure()
    {
        ushort treasure = PickOne(
            GameMgr.inst.g_hero_magic_weapon_k.Keys.Where(w => Player.canCompoundMagicWeapon(w, 1) is PlayerState.E_CanCompoundMagicWeapon.OK));
        // Success means exactly one treasure in the reward; a missing reward compares as false.
        if (treasure != 0) Request("make a treasure", true, cb => Player.magicWeaponCompound(treasure, 1, (_, got) => cb(got?.hero_magic_weapons.Count == 1)));
    }

    void MakeMount()
    {
        if (PickOne(Player.itemStates.Values.Where(i => i.canMountCompound is ItemState.E_CanMountCompound.OK)) is { } pieces)
            Request("make a mount", true, cb => pieces.mountCompound(got => cb(got is { })));
    }

    void UseVipCards()
    {
        if (PickOne(Player.itemStates.Values.Where(i => i.CanAddVipExp(1) is ItemState.E_CanAddVipExp.OK)) is { } cards)
            Request("use VIP cards", true, cb => cards.AddVipExp(1, cb));
    }

    void BuyFromMysticShop()
    {
        var shop = Player.mysticShopState;
        // Once the timer has run out, the shop is left alone.
        if (shop.timer.isTimeout) return;
        // Buys three times in four if there is something on offer, else refreshes. When the
        // refresh is too dear, nothing is sent at all.
        if (PickOne(shop.items) is { } good && random.Next(4) > 0) Request("buy from the mystic shop", good.canBuy is MysticShopItem.E_CanBuy.OK, good.buy);
        else if (shop.canRefresh is not ShopRefreshError.NotEnoughResource)
            Request("refresh the mystic shop", shop.canRefresh is ShopRefreshError.OK, shop.refresh);
    }

    void Pay()
    {
        var type = PickOne(Enum.GetValues<cs_pay_type>());
        // The type argument is spelled out because the branches may be different key collections,
        // which only share being sequences of bytes.
        byte id = PickOne<byte>(type is cs_pay_type.card ? GameMgr.inst.g_pay_card_k.Keys : GameMgr.inst.g_pay_diamond_real_k.Keys);
        // Only the perpetual card is expected to be refused when bought again.
        bool isOwned = type is cs_pay_type.card && id == PayCardState.PerpetualCard && Player.payCardState.isBuyPerpetualCard;
        Request("pay", !isOwned,
            cb => Player.payRequest((_, order) => Player.payCheck((_, got) => cb(got?.resources.Count > 0), order?.ul ?? 0, ""), id, type));
    }

    void OpenPayBoxes()
    {
        byte count = PickOne(GameMgr.inst.g_open_pay_box_k.Keys);
        // Opening counts as done only if the reward is neither missing nor empty.
        Request("open pay boxes", Player.FuncIsOpen(E_g_function.activity_bonus) && Player.can_open_pay_box(count) is PlayerState.can_open_pay_box_.ok,
            cb => Player.Buy_Pay_Box(got => cb(got is { } && !RwdUtil.IsEmpty(got)), count));
    }

    /// <summary>
    /// The number is drawn at random and may repeat, so a code that was already used is a proper
    /// answer too.
    /// </summary>
    void EnterCode() => Request("enter a gift code", true, cb =>
        Player.exchangeCDK(RandomEvents.GiftCode + random.Next(RandomEvents.Codes), (error, _) => cb(error is cs_error.ok or cs_error.exchange_already_used)));

    void SeeAlliances() => Request("look at the alliances", true, cb => Player.queryAllianceList((_, found) =>
    {
        // Keeps alliances with a free seat that accept this player's level. A missing list counts
        // as empty, so PickOne gives null.
        var alliance = PickOne(found?.briefs.Where(a =>
            a.memberNum < a.memberMax && a.joinState is not cs_to_join.cannot_join && a.need_player_level <= Player.playerInfo.level) ?? []);
        // Three ways on: a player who cannot join only needs the list to have arrived; one with a
        // suitable alliance joins it, where a pending application is fine; otherwise he founds his
        // own, where lack of resources is fine.
        if (!Player.can_join_alliance) cb(found is { });
        else if (alliance is { })
            Player.joinAlliance(alliance.guid, result => cb(result is PlayerState.CanJoinAlliance.serverOK or PlayerState.CanJoinAlliance.allianceAlreadyReq));
        else Player.createAlliance($"Band {Player.playerId}", "", refused => cb(refused is PlayerState.CanCreateAlliance.notEnoughResource),
            error => cb(error is cs_error.ok));
    }));

    void FollowContest() => Request("follow the contest", Player.canGetRichPlayerL is PlayerState.E_CanGetRichPlayerL.OK, cb =>
    {
        // The clash list is fetched first when allowed, and its result is ignored: the answer to
        // getRichPlayerL decides in both cases.
        if (Player.richCanGetClash is PlayerState.E_RichCanGetClash.OK) Player.richGetClashL(_ => Player.getRichPlayerL(cb));
        else Player.getRichPlayerL(cb);
    });

    /// <summary>The level ranking supplies the players to look at.</summary>
    void LookAtOthers() => Request("look at others", true, cb => Player.show_rank_req((_, list) =>
    {
        // Leaves out the player himself; 0 means that nobody else is ranked. If no invitation is
        // possible, the draws below give befriending 4 chances in 16 and line-up, info, show and
        // worship 3 each. Worship that is already done or used up for now reports success without
        // sending.
        uint other = PickOne(list?.ranks.Select(r => r.player_id.id).Where(id => id != Player.playerId) ?? []);
        if (other == 0) cb(list is { });
        else if (random.Next(4) == 0) Befriend(other, cb);
        else if (Player.FuncIsOpen(E_g_function.friendinvite) && CodeOf(other) is var code
            && Player.inviteState.CanInvited(code.code) is InviteState.E_CanInvited.OK)
            Player.inviteState.Invited(code, (error, _) => cb(error is cs_error.ok));
        else if (random.Next(4) == 0) Player.QueryPlayerBA(other, heroes => cb(heroes is { }));
        else if (random.Next(3) == 0) Player.GetPlayerInfo(other, (_, info) => cb(info?.id == other));
        else if (random.Next(2) == 0) Player.getPlayerShow(other, (_, show) => cb(show?.player_id.id == other));
        else if (Player.look_worship_player(other) || Player.rankWorshipTimes >= TableUtil.GetGlobalVarInt(E_g_global_var.rank_worship_count)) cb(true);
        else Player.rank_worship(ok => cb(ok && Player.look_worship_player(other)), E_g_ranks_type.level, other);
    }, E_g_ranks_type.level, 1));

    /// <summary>
    /// The present relation picks the step: follow a stranger, sometimes unfollow, unshield if
    /// whispering is barred, else whisper. Except for the whisper, success is read from the model
    /// after the answer, so the model must have been updated by then.
    /// </summary>
    void Befriend(uint other, Action<bool> cb)
    {
        var social = Player.SocialState;
        if (!social.FollowedRoles.TryGetValue(other, out var friend)) social.FollowRole(other, () => cb(social.FollowedRoles.ContainsKey(other)));
        else if (random.Next(3) == 0) social.UnFollowRole(other, () => cb(!social.FollowedRoles.ContainsKey(other)));
        else if (social.CanSendWhisper(other) is not SocialState.SendWhisperError.OK)
            social.UnShieldRole(other, () => cb(!social.ShieldRoles.ContainsKey(other)));
        else social.SendWhisper(friend, "hello", cs_chat_link_type.none, null, (error, _) => cb(error is cs_error.ok or cs_error.target_player_shieldedyou));
    }

    /// <summary>Codes end with the player's number.</summary>
    cs_invite_code CodeOf(uint other) => new() { code = Player.inviteState.inviteCode.Replace($"{Player.playerId}", $"{other}") };
}
