/*
 * Plays single acts through the client's model of a player. An act picks something at random,
 * usually from what the model's own checks allow, sends the request and judges the answer in a
 * callback. It ends by handing its verdict to done: at once with null when nothing suits,
 * otherwise when the answer comes. Prices, balances and states that an answer may change are read
 * before the request goes out. The choices come from the Random passed in, so an added or removed
 * draw shifts those that follow it.
 */
using static Banners.PlayerState;

namespace Banners.Tools;

/// <summary>
/// What a player does who looks first: he only asks for what his windows offer him, so nothing may be refused, and he
/// gets what they have shown. Each method makes one act and reports what was wrong, or null.
/// </summary>
static class SensiblePlay
{
    /// <summary>
    /// The return of an act doesn't mean that it is over: only the call of done does, with null or
    /// a complaint. Each path through an act must therefore lead to done, or whoever waits for it
    /// waits in vain.
    /// </summary>
    public delegate void Act(PlayerState player, Random random, Action<string?> done);

    /// <summary>
    /// An act takes part only if it is listed here.
    /// </summary>
    public static readonly Act[] Acts = [Sell, OpenBoxes, UseVipCards, MakeTreasure, LineUp, LookAtOthers, Pay, EnterCode, OpenPayBoxes, DressUp, BuyGoods, BuyFromMysticShop];

    /// <summary>
    /// The complaint is put together even when all is fine, so the texts that callers pass must
    /// bear a missing answer; hence the got?. in them.
    /// </summary>
    static string? Unless(bool isFine, string complaint) => isFine ? null : complaint;

    /// <summary>
    /// The list is made once, so that the count and the chosen element belong to the same
    /// evaluation of a lazy query. An empty source gives null for classes and 0 for numbers, which
    /// callers test for, and uses up no random number.
    /// </summary>
    static T? Pick<T>(this Random random, IEnumerable<T> from) => from.ToList() is { Count: > 0 } all ? all[random.Next(all.Count)] : default;

    static ItemState? PickItem(PlayerState player, Random random, Func<ItemState, bool> isWanted) => random.Pick(player.itemStates.Values.Where(i => i.IsHave && isWanted(i)));

    /// <summary>
    /// Gives 1 to 20, or 1 to most if that is less: 300 gives 1 to 20, and 3 gives Next(1, 4), thus
    /// 1 to 3. The minimum is taken before the cast, so a huge count can't turn negative. Zero
    /// would still give 1, so callers pass counts of things that the player has.
    /// </summary>
    static uint UpTo(this Random random, uint most) => (uint)random.Next(1, (int)Math.Min(most, 20) + 1);

    static void Sell(PlayerState player, Random random, Action<string?> done)
    {
        if (PickItem(player, random, i => i.item.can_sell != 0) is not { } item)
        {
            done(null);
            return;
        }
        List<cs_item> sold = [new() { id = item.id, count = random.UpTo(item.count) }];
        // The quote is taken before the sale, for the same item and count, and the answer is held
        // against it.
        var offered = player.SellRewards(sold);
        player.SellItems(sold, got => done(Unless(got is { } && Differences.Same(new cs_rewards { resources = got.resources }, offered), "The price was not the one shown.")));
    }

    static void OpenBoxes(PlayerState player, Random random, Action<string?> done)
    {
        if (PickItem(player, random, i => i.itemboxStat is { }) is not { } box)
        {
            done(null);
            return;
        }
        uint count = random.UpTo(box.count);
        // Each opened box must have its own entry in the rewards. A missing answer has a null
        // count, which equals no number and so becomes a complaint.
        box.openBox((_, got) => done(Unless(got?.rewards_l.Count == count, $"{count} boxes {box.id} held {got?.rewards_l.Count}.")), 1, count);
    }

    static void UseVipCards(PlayerState player, Random random, Action<string?> done)
    {
        if (PickItem(player, random, i => i.CanAddVipExp(1) is ItemState.E_CanAddVipExp.OK) is { } cards)
            cards.AddVipExp(random.UpTo(cards.count), ok => done(Unless(ok, "The cards were refused.")));
        else done(null);
    }

    static void MakeTreasure(PlayerState player, Random random, Action<string?> done)
    {
        // Pick gives 0 when no treasure can be made, and the next line takes that as nothing to
        // do.
        ushort treasure = random.Pick(GameMgr.inst.g_hero_magic_weapon_k.Keys.Where(w => player.canCompoundMagicWeapon(w, 1) is E_CanCompoundMagicWeapon.OK));
        if (treasure == 0) done(null);
        else player.magicWeaponCompound(treasure, 1, (_, got) => done(Unless(got?.hero_magic_weapons.Count == 1, "There was no treasure.")));
    }

    static void LineUp(PlayerState player, Random random, Action<string?> done)
    {
        // Fifteen places, where 0 means an empty one.
        cs_ba lineUp = new() { type = random.Pick(Enum.GetValues<cs_ba_type>()), heros = [.. new ulong[15]] };
        var fighters = player.heroStates.L.Select(h => h.Key).ToArray();
        random.Shuffle(fighters);
        // One to seven heroes are tried, each in a random place, and a step that makes the line-up
        // invalid is taken back. A place may be drawn twice; the later hero then replaces the
        // earlier, so fewer may stand than were tried.
        foreach (ulong guid in fighters.Take(random.Next(1, 8)))
        {
            int place = random.Next(lineUp.heros.Count);
            ulong before = lineUp.heros[place];
            lineUp.heros[place] = guid;
            if (!player.ValidBA(lineUp)) lineUp.heros[place] = before;
        }
        // Asked once more, because the empty line-up was never checked and remains if all steps
        // were taken back.
        if (player.ValidBA(lineUp)) player.SaveBA(error => done(Unless(error is cs_error.ok, $"The line-up was refused: {error}.")), lineUp);
        else done(null);
    }

    /// <summary>The list of levels tells whom there is to look at.</summary>
    static void LookAtOthers(PlayerState player, Random random, Action<string?> done) => player.show_rank_req((_, list) =>
    {
        // The player himself is left out. A missing list and a list without others both give 0;
        // the next line tells them apart, and only the missing list is a complaint.
        uint other = random.Pick(list?.ranks.Select(r => r.player_id.id).Where(id => id != player.playerId) ?? []);
        // An invitation goes first whenever it is possible. Otherwise half of the turns look at
        // the line-up, and a sixth each at the info, at the show and at worship: 1/2, then 1/2 ×
        // 1/3, then 1/3 × 1/2, then the rest.
        if (other == 0) done(Unless(list is { }, "There was no rank list."));
        else if (CodeOf(player, other) is var code && player.inviteState.CanInvited(code.code) is InviteState.E_CanInvited.OK)
            player.inviteState.Invited(code, (error, _) => done(Unless(error is cs_error.ok, $"The invitation was refused: {error}.")));
        else if (random.Next(2) == 0) player.QueryPlayerBA(other, heroes => done(Unless(heroes?.heros.Count > 0, "He has no heroes.")));
        else if (random.Next(3) == 0) player.GetPlayerInfo(other, (_, info) => done(Unless(info?.id == other, "That is another player.")));
        else if (random.Next(2) == 0) player.getPlayerShow(other, (_, show) => done(Unless(show?.player_id.id == other, "That is another player.")));
        else if (player.look_worship_player(other) || player.rankWorshipTimes >= TableUtil.GetGlobalVarInt(E_g_global_var.rank_worship_count)) done(null);
        else player.rank_worship(ok => done(Unless(ok && player.look_worship_player(other), "He could not be worshipped.")), E_g_ranks_type.level, other);
    }, E_g_ranks_type.level, 1);

    /// <summary>Codes end with the player's number.</summary>
    static cs_invite_code CodeOf(PlayerState player, uint other) => new() { code = player.inviteState.inviteCode.Replace($"{player.playerId}", $"{other}") };

    static void Pay(PlayerState player, Random random, Action<string?> done)
    {
        var type = random.Pick(Enum.GetValues<cs_pay_type>());
        // The kind of payment decides which table the id must come from.
        byte id = random.Pick<byte>(type is cs_pay_type.card ? GameMgr.inst.g_pay_card_k.Keys : GameMgr.inst.g_pay_diamond_real_k.Keys);
        // Paying takes two requests, and the second needs the number of the order from the first.
        // Without an order the check is still sent, with 0, so that done is called by its answer.
        player.payRequest((_, order) => player.payCheck((_, got) => done(Unless(got?.resources.Count > 0, $"{type} {id} was paid in vain.")), order?.ul ?? 0, ""), id, type);
    }

    static void EnterCode(PlayerState player, Random random, Action<string?> done)
    {
        string code = Fortune.GiftCode + random.Next(Fortune.Codes);
        // Codes are drawn from a limited range and may come up again, so one that is already used
        // is no complaint.
        player.exchangeCDK(code, (error, _) => done(Unless(error is cs_error.ok or cs_error.exchange_already_used, $"{code} was refused: {error}.")));
    }

    static void OpenPayBoxes(PlayerState player, Random random, Action<string?> done)
    {
        byte count = random.Pick(GameMgr.inst.g_open_pay_box_k.Keys);
        if (player.can_open_pay_box(count) is not can_open_pay_box_.ok) done(null);
        else player.Buy_Pay_Box(got => done(Unless(got is { } && !RwdUtil.IsEmpty(got), "The boxes were empty.")), count);
    }

    static void DressUp(PlayerState player, Random random, Action<string?> done)
    {
        if (random.Pick(player.Equips.Values.Where(p => p.State is not cs_player_equip_state.notPossess)) is not { } piece)
        {
            done(null);
            return;
        }
        // Must be read before the request, since the callback looks at the same piece again and
        // expects the opposite. The comparison there reads as (State is equiped) != wasWorn.
        bool wasWorn = piece.State is cs_player_equip_state.equiped;
        player.EquipEquipment(piece.equipId, _ => done(Unless(piece.State is cs_player_equip_state.equiped != wasWorn, $"{piece.equipId} was not turned over.")));
    }

    static void BuyGoods(PlayerState player, Random random, Action<string?> done)
    {
        var good = random.Pick(player.shopStates.Values.SelectMany(s => s.goods.Values))!;
        // Balance and price are kept from before the purchase: with 500 and a price of 100, 400
        // must be left. Goods that pay out a resource are exempt from this, as they may raise the
        // very balance that was charged.
        uint before = player.getResourceValue((E_g_res_type)good.need_res_type), price = good.item_price;
        if (!good.canBuy(1)) done(null);
        else good.shop_buy(1, ok => done(Unless(ok && (good.reward_type == (byte)E_g_reward_type.resource || player.getResourceValue((E_g_res_type)good.need_res_type) == before - price), "The price was not the one shown.")));
    }

    static void BuyFromMysticShop(PlayerState player, Random random, Action<string?> done)
    {
        var shop = player.mysticShopState;
        if (shop.timer.isTimeout) done(null);
        else if (random.Pick(shop.items.Where(i => i.canBuy is MysticShopItem.E_CanBuy.OK)) is { } good)
            good.buy(_ => done(Unless(player.mysticShopState.items.Find(i => i.guid == good.guid)?.status is cs_mystic_shop_item_status.sold, "The good was not sold.")));
        else if (shop.canRefresh is ShopRefreshError.OK) shop.refresh(ok => done(Unless(ok, "There were no new goods.")));
        else done(null);
    }
}
