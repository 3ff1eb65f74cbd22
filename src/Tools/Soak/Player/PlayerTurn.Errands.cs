/*
 * Plays a player's trading, riding, payment and social turns at random through the client model.
 * Each method draws a target, takes a verdict on the step, and hands Ask or AskFor a name, that
 * verdict and a delegate that makes the call and reports success through cb. A verdict of null
 * foretells neither success nor refusal. Several methods return without asking when nothing
 * suitable can be drawn. Balances, worn state and sale rewards are read before the call is made,
 * as they have to describe the state ahead of it.
 */
namespace Banners.Tools;

sealed partial class PlayerTurn
{
    /// <summary>What he buys, sells and looks at.</summary>
    Action[] Errands =>
    [
        Sell, OpenBox, Compound, MakeTreasure, UseVipCards, Ride, TrainRiding, DressUp,
        BuyGoods, BuyFromMysticShop, Pay, OpenPayBoxes, EnterCode, LookAtOthers, LookAtOthers,
    ];

    void Sell()
    {
        if (Any(Player.itemStates.Values.Where(i => i.IsHave)) is not { } item) return;
        // The upper bound of Next is exclusive, so with 3 in stock the count is 1 to 4, and 4 is
        // one more than he has.
        List<cs_item> sold = [new() { id = item.id, count = (uint)random.Next(1, (int)item.count + 2) }];
        bool isAllowed = Player.CanSellItems(sold) is PlayerState.E_CanSellItems.OK;
        // The rewards are worked out only for a sale that the model allows; a refused one passes
        // an empty reward object.
        AskFor("sell", isAllowed, isAllowed ? Player.SellRewards(sold) : new(), cb => Player.SellItems(sold, cb));
    }

    void Ride()
    {
        var mount = Any(Player.mountStates.Values)!;
        Ask("ride", mount.canRide is MountState.E_CanRide.OK, mount.ride);
    }

    void TrainRiding()
    {
        var type = Any(Enum.GetValues<E_g_riding_levelup_consume_type>());
        Ask("train riding", null, cb => Player.ridingState.levelup(type, reply => cb(reply is not null)));
    }

    void OpenBox()
    {
        if (Any(Player.itemStates.Values.Where(i => i.canOpenBox(1, 1) is ItemState.E_CanOpenBox.OK)) is not { } box) return;
        // The filter asked about 1 and 1 only, but the last argument here runs from 1 to 3, so the
        // verdict stays null.
        Ask("open a box", null, cb => box.openBox((ok, _) => cb(ok), 1, (uint)random.Next(1, 4)));
    }

    void Compound()
    {
        if (Any(Player.itemStates.Values.Where(i => i.canCompoundHeroEquip is ItemState.E_CanCompoundHeroEquip.OK)) is not { } piece) return;
        Ask("make equipment", true, cb => piece.compoundHeroEquip(reply => cb(reply is not null)));
    }

    void MakeTreasure()
    {
        // Any gives 0 when no key passes the filter, so 0 stands for nothing to make.
        ushort treasure = Any(GameMgr.inst.g_hero_magic_weapon_k.Keys.Where(w => Player.canCompoundMagicWeapon(w, 1) is PlayerState.E_CanCompoundMagicWeapon.OK));
        if (treasure != 0) Ask("make a treasure", true, cb => Player.magicWeaponCompound(treasure, 1, (_, got) => cb(got?.hero_magic_weapons.Count == 1)));
    }

    void UseVipCards()
    {
        if (Any(Player.itemStates.Values.Where(i => i.CanAddVipExp(1) is ItemState.E_CanAddVipExp.OK)) is { } cards) Ask("use VIP cards", true, cb => cards.AddVipExp(1, cb));
    }

    void DressUp()
    {
        if (Any(Player.Equips.Values.Where(p => p.State is not cs_player_equip_state.notPossess)) is not { } piece) return;
        bool wasWorn = piece.State is cs_player_equip_state.equiped;
        // The call works as a toggle, so success is a change of the worn state, not the reply: a
        // worn piece must end up not worn, and the reverse. This needs the same piece object to be
        // up to date when the callback runs.
        Ask("dress up", true, cb => Player.EquipEquipment(piece.equipId, _ => cb(piece.State is cs_player_equip_state.equiped != wasWorn)));
    }

    void BuyGoods()
    {
        var good = Any(Player.shopStates.Values.SelectMany(s => s.goods.Values))!;
        var price = (E_g_res_type)good.need_res_type;
        // With a balance of 100 and a price of 30, left is 70, which the balance must equal after
        // the purchase.
        uint left = Player.getResourceValue(price) - good.item_price;
        // Goods that pay out a resource may alter the very balance that is compared, so for them
        // ok alone decides.
        bool isChange = good.reward_type == (byte)E_g_reward_type.resource;
        Ask("buy goods", good.canBuy(1), cb => good.shop_buy(1, ok => cb(ok && (isChange || Player.getResourceValue(price) == left))));
    }

    void BuyFromMysticShop()
    {
        var shop = Player.mysticShopState;
        if (shop.timer.isTimeout) return;
        // Three draws in four buy if there is an item; the rest, and an empty shop, try a refresh.
        // A refresh that lacks resources is not asked for, while one with another error is passed
        // on with a verdict of false.
        if (Any(shop.items) is { } good && random.Next(4) > 0) Ask("buy from the mystic shop", good.canBuy is MysticShopItem.E_CanBuy.OK, good.buy);
        else if (shop.canRefresh is not ShopRefreshError.NotEnoughResource) Ask("refresh the mystic shop", shop.canRefresh is ShopRefreshError.OK, shop.refresh);
    }

    void Pay()
    {
        var type = Any(Enum.GetValues<cs_pay_type>());
        byte id = Any<byte>(type is cs_pay_type.card ? GameMgr.inst.g_pay_card_k.Keys : GameMgr.inst.g_pay_diamond_real_k.Keys);
        // The order of the calls matters: payCheck needs a value from the reply to payRequest, and
        // gets 0 if no order came. A missing second reply compares null with 0, which is false and
        // so a failure.
        Ask("pay", true, cb => Player.payRequest((_, order) => Player.payCheck((_, got) => cb(got?.resources.Count > 0), order?.ul ?? 0, ""), id, type));
    }

    void OpenPayBoxes()
    {
        byte count = Any(GameMgr.inst.g_open_pay_box_k.Keys);
        Ask("open pay boxes", Player.can_open_pay_box(count) is PlayerState.can_open_pay_box_.ok, cb => Player.Buy_Pay_Box(got => cb(got is { } && !RwdUtil.IsEmpty(got)), count));
    }

    /// <summary>
    /// The codes come from a limited range and repeat, so one that was already used counts as
    /// success.
    /// </summary>
    void EnterCode() => Ask("enter a gift code", true, cb =>
        Player.exchangeCDK(Fortune.GiftCode + random.Next(Fortune.Codes), (error, _) => cb(error is cs_error.ok or cs_error.exchange_already_used)));

    /// <summary>The list of levels tells whom there is to look at.</summary>
    void LookAtOthers() => Ask("look at others", true, cb => Player.show_rank_req((_, list) =>
    {
        // A missing list is treated as an empty one, and both give 0, as does a list that names
        // only himself.
        uint other = Any(list?.ranks.Select(r => r.player_id.id).Where(id => id != Player.playerId) ?? []);
        // With nobody to look at, the arrival of the list is enough. An allowed invitation goes
        // first. Otherwise the four branches are equally likely: 1/4, then 3/4 × 1/3, then 3/4 ×
        // 2/3 × 1/2, and the last 1/4 for worship. Worship already given, or used up for now,
        // passes without a request.
        if (other == 0) cb(list is { });
        else if (CodeOf(other) is var code && Player.inviteState.CanInvited(code.code) is InviteState.E_CanInvited.OK) Player.inviteState.Invited(code, (error, _) => cb(error is cs_error.ok));
        else if (random.Next(4) == 0) Player.QueryPlayerBA(other, heroes => cb(heroes?.heros.Count > 0));
        else if (random.Next(3) == 0) Player.GetPlayerInfo(other, (_, info) => cb(info?.id == other));
        else if (random.Next(2) == 0) Player.getPlayerShow(other, (_, show) => cb(show?.player_id.id == other));
        else if (Player.look_worship_player(other) || Player.rankWorshipTimes >= TableUtil.GetGlobalVarInt(E_g_global_var.rank_worship_count)) cb(true);
        else Player.rank_worship(ok => cb(ok && Player.look_worship_player(other)), E_g_ranks_type.level, other);
    }, E_g_ranks_type.level, 1));

    /// <summary>Codes end with the player's number.</summary>
    cs_invite_code CodeOf(uint other) => new() { code = Player.inviteState.inviteCode.Replace($"{Player.playerId}", $"{other}") };
}
