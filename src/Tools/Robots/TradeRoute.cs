/*
 * Plays a scripted player through the game's economy by tapping its interface, and throws a
 * RobotException when a step doesn't change the player's state as expected. Play stores the
 * playtest in game_, which all stops share, and has Arrange prepare the player on the server
 * before the first tap. A stop typically opens a window with Open, acts and compares through
 * Expect, and ends in GoHome so that the next one finds the main screen. The order of the stops
 * matters, since some live on what earlier ones used up, bought or left behind.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Through the backpack, the draws, the stores, payment, mail and the auction house. Each stop checks what it has changed.</summary>
sealed class TradeRoute : IRoute
{
    const string Close = "<ForceGuide>CloseBtn", Confirm = "<ForceGuide>ShopItemSale_Buy", Town = "UIS_Town(Copy)";
    /// <summary>
    /// BasicSample hands out at least 20 of each item in the item table, which is why the backpack
    /// steps find these.
    /// </summary>
    const ushort Rations = 101, SupplyChest = 804, Jade = 412, OrangeShard = 2056, VipCard = 711;

    Playtest game_ = null!;

    public string Name => "trade";

    public void Play(Playtest playtest)
    {
        game_ = playtest;
        game_.OnServer(Arrange);
        UseBackpack();
        Draw();
        ShopAtRecruiter();
        MeetMerchant();
        ShopInMall();
        OpenLuckyBox();
        BuyEnergy();
        Pay();
        ReadMail();
        Trade();
        TakeAllMail();
        Overflow();
    }

    /// <summary>The sample player is too rich to be offered stamina or draw coins, and is past the step that brings the medic box.</summary>
    static void Arrange(Player player)
    {
        // Leaves one ration: of the 65 that BasicSample gives (20 + 101 % 7 * 15), 64 go.
        // UseBackpack eats the last one, and BuyEnergy needs him to have none.
        player.PayItem(Rations, player.CountOf(Rations) - 1);
        // Leaves DrawMoreCnt - 1 coins, one short of a ten-draw, so that the first tap on DrawTen
        // in Draw leads to a purchase.
        player.Pay(E_g_res_type.diamondReal_draw_coin, player.Balance(E_g_res_type.diamondReal_draw_coin) - CardSet.DrawMoreCnt + 1);
        TradeSample.OfferMedicBox(player);
    }

    /// <summary>Taps, takes the rewards that this shows, and fails unless the amount has changed in that direction.</summary>
    void Expect(string what, Func<PlayerState, long> amount, int sign, params ReadOnlySpan<string> taps)
    {
        long before = amount(game_.Model);
        game_.Tap(taps);
        game_.Checkpoint(what, 2.2);
        game_.DismissPopups();
        // Only the sign of the difference counts: 18 heroes before and 28 after pass as +1, just
        // as 19 would. A sign of 0 demands an unchanged amount, as for the cancelled payment.
        if (Math.Sign(amount(game_.Model) - before) != sign) throw new Engine.RobotException($"{what}: from {before} to {amount(game_.Model)}.");
    }

    static Func<PlayerState, long> Count(ushort item) => p => p.itemStates[item].count;

    static long Heroes(PlayerState p) => p.heroStates.Count;

    void Open(params ReadOnlySpan<E_g_function> buttons)
    {
        foreach (var button in buttons) game_.Tap(UIForceGuide.getName_MainButton_Button(button));
    }

    /// <summary>After some hours a bot asks for a duel, which is declined.</summary>
    void SkipSeconds(double seconds)
    {
        game_.Skip(TimeSpan.FromSeconds(seconds));
        // The dialog is looked for only once, so it needs this time to appear.
        game_.Wait(20);
        if (game_.Sees("No")) game_.Tap("No");
    }

    /// <summary>
    /// Closes windows from the top down until none is left, then the popups. The main buttons and
    /// the paths under Town are tapped from there.
    /// </summary>
    void GoHome()
    {
        while (game_.TopWindow is not null) game_.Back();
        game_.DismissPopups();
    }

    void UseBackpack()
    {
        Open(E_g_function.back_pack);
        game_.Checkpoint("backpack");
        Expect("rations used", p => p.energyMgrState.pveEnergy.energy, +1, $"Item{Rations}", "Actions/Use", "UI_EnergyBuy/Use");
        Expect("chest opened", Count(SupplyChest), -1, $"Item{SupplyChest}", "Actions/Open", "UI_BackBoxObtp/Confirm");
        Expect("jade sold", p => p.playerMoney, +1, $"Item{Jade}", "Actions/Sell", "UI_ItemSale/Sell");
        Expect("VIP card used", p => p.vip_exp, +1, $"Item{VipCard}", "Actions/Use", "UI_BackBoxObtp/Confirm");
        Expect("equipment compounded", p => p.heroEquipStates.Count, +1, "Pages/piece", $"Item{OrangeShard}", "Actions/Compound");
        // No item is named here, so this acts on the shard still selected from the step before.
        game_.Tap("Actions/Source");
        game_.Checkpoint("where to get it");
        GoHome();
    }

    void Draw()
    {
        Open(E_g_function.talent, E_g_function.draw_diamond);
        Expect("free draw", p => p.cardSetState.cardSetDict[E_g_card_set.permanent].FreeTimes, -1, UIForceGuide.getName_Draw_OnceBtn());
        game_.Tap("UI_DrawCard/" + Close);
        Open(E_g_function.draw_diamondReal);
        // The same button is tapped in two steps. With one coin missing it asks to buy, which
        // costs diamondReal; the next tap finds enough coins and draws.
        Expect("missing draw coin bought", p => p.diamondReal, -1, "Sets/diamond_real/DrawTen", Confirm);
        Expect("ten draws", Heroes, +1, "Sets/diamond_real/DrawTen");
        Expect("draw box", p => p.recruitCoin, +1, "Sets/diamond_real/DrawBox", UIForceGuide.getName_GuideBoxBtnBtn());
        game_.Tap("Sets/diamond_real/ShowCards", "Hero15001");
        game_.Checkpoint("a hero of the set");
        // Closes the windows in the reverse of the order in which they were opened, the hero's
        // details first.
        game_.Tap("UI_DrawCardHeroInfo/" + Close, "UI_DrawCardShow/" + Close, "UI_DrawCard/" + Close);
    }

    void ShopAtRecruiter()
    {
        Open(E_g_function.store_recruit);
        Expect("hero recruited", Heroes, +1, UIForceGuide.getName_RecruitHero(), Confirm);
        // Counts the bought goods, which a refresh replaces. It needs the purchase above: with
        // nothing bought the count couldn't fall.
        Expect("recruit store refreshed", p => p.recruitShopState.goods.Count(g => g.isBought), -1, "UI_Store/Refresh");
        SkipSeconds(game_.Model.recruitShopState.timer.remain);
        // The new goods don't arrive at the moment the clock is moved, so this waits until the
        // model no longer reports the period as over.
        game_.Robot.WaitUntil(() => !game_.Model.recruitShopState.isTimeout, "new goods at the end of the period");
        GoHome();
    }

    void ShopInMall()
    {
        Open(E_g_function.mall);
        Expect("bought in the mall", p => p.diamondReal, -1, "goodsID_5/Buy", "UI_ShopItemSale/More", Confirm);
        GoHome();
        // The button is on the main screen, hence GoHome before it. The box is there because
        // Arrange has offered it.
        Expect("medic box bought", p => p.diamondReal, -1, UIForceGuide.getName_MainButton_Button(E_g_function.medicbox), "UI_MedicBox/Buy");
    }

    void OpenLuckyBox()
    {
        Open(E_g_function.activity_bonus);
        game_.Tap($"Tab_{E_g_activity_type.open_pay_box}");
        Expect("lucky box opened", p => p.open_pay_box_time, +1, "OpenOnce", "Reveal");
        GoHome();
    }

    void MeetMerchant()
    {
        game_.Tap("<ForceGuide>worldMap", "<ForceGuide>StoryStageName1");
        // The number of sweeps that bring the merchant isn't fixed, so this goes on until his
        // notice shows. The battles take turns: 1, 2, 3, then 1 again.
        for (int battle = 0; !game_.Sees("UI_NPCNotice"); battle++)
        {
            // The previous round leaves the battle's window open, and the next battle is chosen on
            // the map behind it.
            if (game_.TopWindow == "UI_Story_Battle_Info") game_.Back();
            game_.Tap($"<ForceGuide>StoryStageIndex{battle % 3 + 1}", "UI_Story_Battle_Info/SweepMore");
            // Waits for the sweep's window, so that Back closes that one and not the battle's
            // window below it.
            game_.Robot.Find("UI_Sweep");
            game_.Back();
            game_.DismissPopups();
        }
        game_.Checkpoint("the merchant has come");
        game_.Tap("UI_NPCNotice/Go");
        game_.Tap(UIForceGuide.getName_NpcStore_Btn());
        Expect("mystic good bought", Sold, +1, "UI_Store/BtnBuy", Confirm);
        // A refresh shows as fewer sold goods, so it can be checked only after the purchase above.
        Expect("mystic store refreshed", Sold, -1, "UI_Store/Refresh");
        GoHome();

        static long Sold(PlayerState p) => p.mysticShopState.items.Count(i => i.status is cs_mystic_shop_item_status.sold);
    }

    /// <summary>
    /// Must come after UseBackpack, which eats the last ration, and before ReadMail, whose
    /// attachment brings new ones. Counts purchases, not the energy itself.
    /// </summary>
    void BuyEnergy() => Expect("stamina bought", p => p.pveEnergyBuyTimes, +1, Town + "/pve/Add", "UI_EnergyBuy/Buy");

    void Pay()
    {
        game_.Tap(Town + "/diamond_real/Add");
        // Declining must leave the balance as it was. The offer is then opened again, and "Yes"
        // alone completes it in the step named "paid".
        Expect("payment cancelled", p => p.diamondReal, 0, "gold.300/Pay", "No");
        game_.Tap("gold.300/Pay");
        game_.Checkpoint("payment asked");
        Expect("paid", p => p.diamondReal, +1, "Yes");
        Expect("month card bought", p => p.payCardState.CurrentDays, +1, "card.month/Pay", "Yes");
        GoHome();
        // Works only once the month card has been bought, and its button is on the main screen.
        Expect("month card's daily reward", p => p.diamond, +1, UIForceGuide.getName_MainButton_Button(E_g_function.get_month_card));
        game_.Tap(Town + "/Vip");
        Expect("VIP box", p => p.vip_boxes.Count, +1, "UI_Pay/BuyBox");
        GoHome();
    }

    void ReadMail()
    {
        OpenMail();
        Expect("attachment taken", Count(Rations), +1, "Mails/" + game_.Text("mail_welcome_title"), "Body/Take");
        // Deletes the welcome mail, which is still open from the step above and is kept among the
        // global mails.
        Expect("global mail deleted", p => p.mails.globalMails.Count, -1, "Body/Delete", "Yes");
        // TradeSample.Mail has put this one among the personal mails. The title goes through Text
        // because the path contains it in the language of the game.
        Expect("personal mail deleted", p => p.mails.mails.Count, -1, "Mails/" + game_.Text("mail_contest_lost_title"), "Body/Delete", "Yes");
        GoHome();
    }

    void OpenMail() => Open(E_g_function.social, E_g_function.mail);

    /// <summary>The arena's daily prize has come by now.</summary>
    void TakeAllMail()
    {
        OpenMail();
        // Counts mails that still hold something. ReadMail has dealt with the sample's own mails,
        // so a newer one must have come, or the count couldn't fall.
        Expect("all attachments taken", p => p.mails.mails.Values.Count(m => m.isHave), -1, "TakeAll");
        GoHome();
    }

    void Trade()
    {
        Open(E_g_function.all_store, E_g_function.auction);
        game_.Tap("NextPage", "NextPage");
        game_.Checkpoint("third page");
        // Takes the name from a listing on the page now shown, so the search below has something
        // to find whatever the market offers.
        string wanted = game_.Text(game_.Model.AuctionState.CurPageSells.GetAt(0).Value.SellHero.heroStat.name1);
        game_.Tap("UI_Auction/Search");
        game_.Robot.Type("UI_VagueSearch/Name", wanted);
        game_.Tap("UI_VagueSearch/Find", "Results/" + wanted);
        Expect("hero bought", Heroes, +1, "Listings/Price", "UI_BuyDetails/Buy");
        game_.Tap("UI_BuyDetails/" + Close, "SellTab");

        // A listed hero leaves the hero list at once. "Most" asks the highest price, which keeps
        // the listing unsold long enough to be withdrawn here and to expire in the next round.
        Expect("dear listing", Heroes, -1, "Slots/Empty", "UI_HeroSelect/Heroes/Backdrop", "UI_SaleDetails/Most", "AddListing");
        Expect("withdrawn", Heroes, +1, "Slots/Price", "Yes");
        game_.Tap("Slots/Empty", "UI_HeroSelect/Heroes/Backdrop", "UI_SaleDetails/Most", "AddListing");
        // Reads the remaining time from the listing just made, and skips exactly that much.
        SkipSeconds(game_.Model.AuctionState.MineSellStates.GetAt(0).Value.RemainTime);
        Expect("expired listing taken back", Heroes, +1, "Slots/Price", "Yes");
        // Without "Most" the suggested price stands, and the listing is expected to sell within
        // the five minutes skipped next.
        Expect("fair listing", Heroes, -1, "Slots/Empty", "UI_HeroSelect/Heroes/Backdrop", "AddListing");
        game_.Skip(TimeSpan.FromMinutes(5));
        game_.Checkpoint("sold");
        Expect("proceeds collected", p => p.diamondReal, +1, "Slots/Price", "Yes");
        GoHome();
    }

    /// <summary>Draws until the heroes overflow, makes room by listing two, takes two out again and discards the rest.</summary>
    void Overflow()
    {
        Open(E_g_function.talent, E_g_function.draw_diamond);
        // Three are needed because three later steps must each lower the count. With exactly three
        // and two places freed: "Take" leaves 2, "TakeAll" fits one more and leaves 1, and "Clear"
        // removes that. Ten draws at a time may give more, which only leaves more to discard.
        while (game_.Model.tempState.temps.Count < 3)
        {
            game_.Tap("permanent/DrawTen");
            if (game_.Sees("OK")) game_.Tap("OK");
            game_.DismissPopups();
        }
        GoHome();
        Open(E_g_function.all_store, E_g_function.auction);
        game_.Tap("SellTab");
        // Each listing frees one place in the hero list, which the temporary backpack then fills.
        for (int i = 0; i < 2; i++) game_.Tap("Slots/Empty", "UI_HeroSelect/Heroes/Backdrop", "AddListing");
        GoHome();
        Open(E_g_function.open_temp_backpack);
        game_.Checkpoint("temporary backpack");
        Expect("taken out", p => p.tempState.temps.Count, -1, "Entries/Take");
        Expect("all that fits taken out", p => p.tempState.temps.Count, -1, "UI_Backpack_Temporary/TakeAll");

        // The hero list is full again, and a message box says so.
        game_.Tap("OK");
        Open(E_g_function.back_pack);
        game_.Tap("Pages/piece", "CompoundAll");
        game_.Checkpoint("all shards compounded", 2.2);
        game_.DismissPopups();
        if (game_.Sees("OK")) game_.Tap("OK");
        GoHome();
        Open(E_g_function.open_temp_backpack);
        Expect("discarded", p => p.tempState.temps.Count, -1, "UI_Backpack_Temporary/Clear", "Yes");
    }
}
