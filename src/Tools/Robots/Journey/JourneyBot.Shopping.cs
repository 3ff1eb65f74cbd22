/*
 * Runs errands in the stores, the mail, the backpack and the auction house. Most methods check the
 * player's state or the screen first and return without a tap if there is nothing to gain, so they
 * can be called on the off chance. BuyAfter joins any way of opening a store with BuySomething,
 * which works on whatever store is on the screen. The item and stone states are read again after
 * taps, as they reflect the purchases.
 */
using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>Stores, the backpack and mail.</summary>
sealed partial class JourneyBot
{
    /// <summary>Gold ingots that are kept for founding an alliance and for the auctions.</summary>
    const int GoldReserve = 1000;

    static string Confirm => UIForceGuide.getName_UI_ShopItemSale_Buy();

    /// <summary>Buys the first good of the open store that can be bought.</summary>
    void BuySomething()
    {
        // An item without a good yields null here and is passed over like one that can't be
        // bought.
        if (game.World.Scenes.FindAll<UI_Store_Item>().Find(item => item.good?.CanBuy(1) is ShopItemCanBuy.Ok) is not { } cell) return;
        Tap(cell.m_BtnBuy.Object);
        // Not every good asks for a confirmation.
        if (game.Sees(Confirm)) Tap(Confirm);
    }

    /// <summary>
    /// The action must end with the store on the screen, since BuySomething looks for its cells
    /// there.
    /// </summary>
    void BuyAfter(Action openStore)
    {
        openStore();
        BuySomething();
    }

    /// <summary>Walks to the NPC who offers the feature, and opens it.</summary>
    void VisitTownsman(params ReadOnlySpan<E_g_function> buttons)
    {
        Open(buttons);
        // HandleNext leaves a talk open as long as it shows this button; other talks it taps away.
        Robot.Find(UIForceGuide.getName_NpcStore_Btn());
        Tap(UIForceGuide.getName_NpcStore_Btn());
    }

    void VisitMerchant()
    {
        // Visits only while the shop's timer is still running.
        if (!Player.mysticShopState.timer.isTimeout) BuyAfter(() => VisitTownsman(store_mystic));
    }

    void BuyRations() => Tap(Button(mall), "goodsID_3/Buy", Confirm);

    /// <summary>Training takes more coins than battles bring, and gold ingots are left over.</summary>
    void BuyCoins()
    {
        // Also returns when the whole line-up is at its level cap, since coins for training would
        // be of no use then.
        if (Player.diamondReal < GoldReserve || Player.OnLegionHeros.TrueForAll(IsAtLevelCap)) return;
        Open(mall);
        // The reserve is compared once, before the ten purchases.
        for (int purchase = 0; purchase < 10; purchase++) Tap("goodsID_6/Buy", Confirm);
    }

    void BuyRefiningStones(int needed)
    {
        const int Price = 60;
        var stones = Player.itemStates[HeroEquipState.CultivateConsumeItemId];
        // The needed number is a total, not an addition: with 5 stones and 8 needed, buying goes
        // on until there are 8.
        if (stones.count >= needed) return;
        Tap(Button(mall), "Tabs/diamond");
        while (stones.count < needed && Player.diamond >= Price) Tap("goodsID_12/Buy", Confirm);
        // Only reached after a visit to the store; with enough stones the screen stays as it was.
        GoHome();
    }

    void ReadMail()
    {
        // The letter is found by its title in the current language.
        Open(social, mail);
        Tap("Mails/" + game.Text("mail_welcome_title"), "Body/Take");
    }

    void TakeAllMail()
    {
        if (!Player.mails.mails.Values.Any(letter => letter.isHave)) return;
        Open(social, mail);
        Tap("TakeAll");
    }

    void RedeemGiftCode()
    {
        Open(player_info, exchange);
        Robot.Type("UI_Exchange/Code", Server.GiftCodes.Welcome);
        Tap("Redeem");
    }

    void OpenSupplyChest()
    {
        const ushort chest = 804;
        if (Player.itemStates[chest].count == 0) return;
        Tap(Button(back_pack), $"Item{chest}", "Actions/Open");
        // Some chests ask for a choice before they open; the preselected state is confirmed.
        if (game.TopWindow is "UI_BackBoxObtp") Tap("UI_BackBoxObtp/Confirm");
    }

    void SellItem()
    {
        const ushort jade = 411;
        if (Player.itemStates[jade].count > 0) Tap(Button(back_pack), $"Item{jade}", "Actions/Sell", "UI_ItemSale/Sell");
    }

    void CompoundEquipment()
    {
        // Takes the first stack that is complete, one per call.
        if (Player.itemStates.Values.FirstOrDefault(item => item.canCompoundHeroEquip is ItemState.E_CanCompoundHeroEquip.OK) is { } shards)
            Tap(Button(back_pack), "Pages/piece", $"Item{shards.id}", "Actions/Compound");
    }

    void WearSword()
    {
        const ushort sword = 21;
        // None means that no obstacle was found, so the outfit can be bought.
        if (Player.CanBuyPlayerEquipment(sword) is PlayerState.E_PlayerEquip_RequestError.None)
            Tap(Button(player_info), "UI_PlayerRole/OutfitButton", $"Outfit{sword}/Action");
    }

    void BuyMedicBox()
    {
        if (game.Sees(Button(medicbox))) Tap(Button(medicbox), "UI_MedicBox/Buy");
    }

    /// <summary>Lists a hero at the recommended price, which a bot pays within minutes, and collects the proceeds.</summary>
    void SellAtAuction()
    {
        Tap(Button(all_store), Button(auction), "SellTab");
        // One listing at a time, carried over several calls: with none, a hero is listed; while it
        // is on sale, nothing happens; in any other state, the tap on the slot settles it.
        var listings = Player.AuctionState.MineSellStates;
        if (listings.Count == 0)
        {
            Tap("Slots/Empty");
            // The selection is empty when no hero can be sold.
            if (game.Sees("UI_HeroSelect/Heroes/Backdrop")) Tap("UI_HeroSelect/Heroes/Backdrop", "AddListing");
        }
        else if (listings.GetAt(0).Value.Status is not cs_auction_sell_goods_status.sell) Tap("Slots/Price");
    }

    void BuyAtAuction()
    {
        Open(all_store, auction);
        // Only the first listing of the page is considered.
        if (Player.AuctionState.CurPageSells.GetAt(0).Value.CanBuy() is AuctionSellState.E_CanBuy.none) Tap("Listings/Price", "UI_BuyDetails/Buy");
    }

    /// <param name="pick">Selects what is recycled; it may be missing from an empty page.</param>
    void Recycle(string page, string pick)
    {
        // The page's name becomes part of the tab's: "Hero" leads to "UI_GeneralRecycle/HeroTab".
        Open(card_pack);
        Robot.Tap(Robot.Screen.Place(Robot.Find("UI_Generals/Explode")).Center);
        Tap($"UI_GeneralRecycle/{page}Tab");
        if (game.Sees(pick)) Tap(pick, "UI_GeneralRecycle/Recycle");
        // The preview doesn't always appear, so it is confirmed only if it is there.
        if (game.TopWindow is "UI_GeneralRecycleRewardsPreviewer") Tap("UI_GeneralRecycleRewardsPreviewer/OK");
    }

    void CompoundHero()
    {
        if (Player.itemStates.Values.FirstOrDefault(item => item.can_compound is ItemState.E_CanCompoundHero.OK) is not { } pieces) return;
        Tap(Button(card_pack), UIForceGuide.getName_CardBag_TogglePiece(), UIForceGuide.getName_CardBag_PieceCell(pieces.id),
            UIForceGuide.getName_PieceCompound_Get());
    }
}
