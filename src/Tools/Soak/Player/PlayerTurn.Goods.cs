/*
 * Plays shopping, clothing, mail and mount turns against the client model. Goods offers the
 * methods as plain actions; each draws a target, works out whether the step is allowed, and passes
 * that verdict with the call to Ask or AskFor. Most targets that can be missing are tested first,
 * and the turn then ends without a request. Steps that the model forbids are often passed on as
 * well, with a verdict of false.
 */
namespace Banners.Tools;

sealed partial class PlayerTurn
{
    Action[] Goods => [BuyInStore, BuyInMall, Sell, OpenBox, Compound, BuyOutfit, WearOutfit, ShowTitle, ReadMail, TakeFromMail, DeleteMail, Ride, TrainRiding];

    void BuyInStore()
    {
        if (Any(Player.shopStates.Values.SelectMany(s => s.goods.Values)) is not { } good) return;
        uint count = (uint)random.Next(3);
        // The count is 0 to 2, so buying nothing is tried too. The product is taken in ulong,
        // since a high price times 2 could wrap round in uint and look affordable.
        bool isAllowed = good.canBuy(count) && Player.getResourceValue((E_g_res_type)good.need_res_type) >= (ulong)good.item_price * count;
        Ask("buy in a store", isAllowed, cb => good.shop_buy(count, cb));
    }

    void BuyInMall()
    {
        if (Any(Player.mallState.mall_goods.Values) is not { } good) return;
        uint count = (uint)random.Next(3);
        Ask("buy in the mall", good.canBuyMallGoods(count) is MallItem.E_CanBuyMallGoods.OK, cb => good.buyMallGoods(error => cb(error is cs_error.ok), count));
    }

    void Sell()
    {
        if (Any(Player.itemStates.Values.Where(i => i.IsHave)) is not { } item) return;
        // With 5 in stock the draw is 1 to 6, so a sale of more than he has comes up now and then.
        List<cs_item> sold = [new() { id = item.id, count = (uint)random.Next(1, (int)item.count + 2) }];
        bool isAllowed = Player.CanSellItems(sold) is PlayerState.E_CanSellItems.OK;
        AskFor("sell", isAllowed, isAllowed ? Player.SellRewards(sold) : new(), cb => Player.SellItems(sold, cb));
    }

    void OpenBox()
    {
        if (Any(Player.itemStates.Values.Where(i => i.canOpenBox(1, 1) is ItemState.E_CanOpenBox.OK)) is not { } box) return;
        Ask("open a box", null, cb => box.openBox((ok, _) => cb(ok), 1, (uint)random.Next(1, 4)));
    }

    void Compound()
    {
        if (Any(Player.itemStates.Values.Where(i => i.canCompoundHeroEquip is ItemState.E_CanCompoundHeroEquip.OK)) is not { } piece) return;
        Ask("make equipment", true, cb => piece.compoundHeroEquip(reply => cb(reply is not null)));
    }

    void BuyOutfit()
    {
        // Any gives 0 for an empty set; the pattern leaves on 0 and otherwise binds id.
        if (Any(Player.Equips.Keys) is not (not 0 and var id)) return;
        Ask("buy outfit", Player.CanBuyPlayerEquipment(id) is PlayerState.E_PlayerEquip_RequestError.None, cb => Player.BuyPlayerEquipment(id, cb));
    }

    void WearOutfit()
    {
        if (Any(Player.Equips.Where(e => e.Value.State is cs_player_equip_state.possessButNotEquiped).Select(e => e.Key)) is not (not 0 and var id)) return;
        Ask("wear outfit", true, cb => Player.EquipEquipment(id, cb));
    }

    void ShowTitle()
    {
        if (Any(Player.titleState.titles) is not { } title) return;
        Ask("show a title", title.canEquip is Title.E_CanEquip.OK, title.equip);
    }

    /// <summary>
    /// Draws anew at each read, so callers bind the result once; a second read could check one mail
    /// and act on another.
    /// </summary>
    Mail? Letter => Any(Player.mails.mails.Values);

    void ReadMail()
    {
        if (Letter is { } mail) Ask("read a mail", !mail.isRead, cb => mail.setRead(error => cb(error is cs_error.ok)));
    }

    void TakeFromMail()
    {
        if (Letter is { } mail) AskFor("take from a mail", mail.isHave, mail.accessorys, cb => mail.getAllAccessory((_, taken) => cb(taken)));
    }

    void DeleteMail()
    {
        // The flag that permits TakeFromMail forbids deletion, so a mail has to be emptied first.
        if (Letter is { } mail) Ask("delete a mail", !mail.isHave, mail.delete);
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
}
