/*
 * Tries trading, boxes, outfits, titles, mail and mounts on behalf of a random player. Each method
 * picks a target from the client's model, works out what the client expects and hands both to
 * Request or RequestRewards, which compare the answer with it. An expectation of null accepts
 * either answer. Where nothing suits, most methods return without sending, and the action is over
 * at once.
 */
namespace Banners.Tools;

sealed partial class PlayerAction
{
    Action[] Goods => [BuyInStore, BuyInMall, Sell, OpenBox, Compound, BuyOutfit, WearOutfit, ShowTitle, ReadMail, TakeFromMail, DeleteMail, Ride, TrainRiding];

    void BuyInStore()
    {
        // PickOne gives the default for an empty choice: null here, 0 for the numeric ids further
        // down.
        if (PickOne(Player.shopStates.Values.SelectMany(s => s.goods.Values)) is not { } good) return;
        uint count = (uint)random.Next(3);
        // The price is widened before multiplying, so the product is 64 bits wide. A count of 0
        // costs nothing and leaves the verdict to canBuy.
        bool isAllowed = good.canBuy(count) && Player.getResourceValue((E_g_res_type)good.need_res_type) >= (ulong)good.item_price * count;
        Request("buy in a store", isAllowed, cb => good.shop_buy(count, cb));
    }

    void BuyInMall()
    {
        if (PickOne(Player.mallState.mall_goods.Values) is not { } good) return;
        uint count = (uint)random.Next(3);
        Request("buy in the mall", good.canBuyMallGoods(count) is MallItem.E_CanBuyMallGoods.OK,
            cb => good.buyMallGoods(error => cb(error is cs_error.ok), count));
    }

    void Sell()
    {
        if (PickOne(Player.itemStates.Values.Where(i => i.IsHave)) is not { } item) return;
        // Draws from 1 to one more than the player holds: with 3 items, 1 to 4, where 4 tests the
        // refusal.
        List<cs_item> sold = [new() { id = item.id, count = (uint)random.Next(1, (int)item.count + 2) }];
        bool isAllowed = Player.CanSellItems(sold) is PlayerState.E_CanSellItems.OK;
        RequestRewards("sell", isAllowed, isAllowed ? Player.SellRewards(sold) : new(), cb => Player.SellItems(sold, cb));
    }

    void OpenBox()
    {
        if (PickOne(Player.itemStates.Values.Where(i => i.canOpenBox(1, 1) is ItemState.E_CanOpenBox.OK)) is not { } box) return;
        Request("open a box", null, cb => box.openBox((ok, _) => cb(ok), 1, (uint)random.Next(1, 4)));
    }

    void Compound()
    {
        if (PickOne(Player.itemStates.Values.Where(i => i.canCompoundHeroEquip is ItemState.E_CanCompoundHeroEquip.OK)) is not { } piece) return;
        // The filter above was the client's check already, so success is expected.
        Request("make equipment", true, cb => piece.compoundHeroEquip(reply => cb(reply is not null)));
    }

    void BuyOutfit()
    {
        var id = PickOne(Player.Equips.Keys);
        if (id == 0) return;
        Request("buy outfit", Player.CanBuyPlayerEquipment(id) is PlayerState.E_PlayerEquip_RequestError.None, cb => Player.BuyPlayerEquipment(id, cb));
    }

    void WearOutfit()
    {
        var id = PickOne(Player.Equips.Where(e => e.Value.State is cs_player_equip_state.possessButNotEquiped).Select(e => e.Key));
        if (id == 0) return;
        Request("wear outfit", true, cb => Player.EquipEquipment(id, cb));
    }

    void ShowTitle()
    {
        if (PickOne(Player.titleState.titles) is not { } title) return;
        Request("show a title", title.canEquip is Title.E_CanEquip.OK, title.equip);
    }

    /// <summary>
    /// Picks anew at each read, so callers bind the mail once and use it for both check and
    /// request.
    /// </summary>
    Mail? AnyMail => PickOne(Player.mails.mails.Values);

    void ReadMail()
    {
        if (AnyMail is { } mail) Request("read a mail", !mail.isRead, cb => mail.setRead(error => cb(error is cs_error.ok)));
    }

    void TakeFromMail()
    {
        if (AnyMail is { } mail) RequestRewards("take from a mail", mail.isHave, mail.accessorys, cb => mail.getAllAccessory((_, taken) => cb(taken)));
    }

    void DeleteMail()
    {
        // The reverse of the condition for taking: a mail that still holds something must not be
        // deletable.
        if (AnyMail is { } mail) Request("delete a mail", !mail.isHave, mail.delete);
    }

    void Ride()
    {
        var mount = PickOne(Player.mountStates.Values)!;
        Request("ride", mount.canRide is MountState.E_CanRide.OK, mount.ride);
    }

    void TrainRiding()
    {
        var type = PickOne(Enum.GetValues<E_g_riding_levelup_consume_type>());
        Request("train riding", null, cb => Player.ridingState.levelup(type, reply => cb(reply is not null)));
    }
}
