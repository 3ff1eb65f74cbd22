/*
 * Pictures the shops, the purchase dialogs and the payment window. A shot opens its shop by
 * function or by window name, after the server has set up whatever the shop depends on. Purchase
 * and PurchaseOfSeveral build on Recruit and Mall, and PayQuestion on Pay.
 */
namespace Banners.Tools;

static class StoreShots
{
    [Shot("UI_Store")]
    static void Recruit(Playtest game) => game.Open(E_g_function.store_recruit);

    [Shot("UI_Store-mystic")]
    static void Mystic(Playtest game)
    {
        // The merchant has to be there before his shop is opened.
        game.OnServer(TradeSample.BringMerchant);
        game.Open(E_g_function.store_mystic);
        // Buys an item for real and clears the popups that follow, so the picture shows the shop
        // after a sale.
        game.Tap("UI_Store/BtnBuy", UIForceGuide.getName_UI_ShopItemSale_Buy());
        game.DismissPopups();
    }

    [Shot("UI_Store-alliance")]
    static void Alliance(Playtest game) => game.Open(E_g_function.store_alliance);

    [Shot("UI_Store-campwar")]
    static void CampWar(Playtest game) => game.Open(E_g_function.store_juezhan);

    [Shot("UI_Store-tower")]
    static void Tower(Playtest game)
    {
        // The climb is set before opening, so that the shop sees a player who has progress in the
        // tower.
        game.OnServer(p => p.State.climb_num = 12);
        game.Open(E_g_function.store_equip);
        game.Tap("UI_Store/Orange");
    }

    [Shot("UI_ShopItemSale")]
    static void Purchase(Playtest game)
    {
        Recruit(game);
        game.Tap("UI_Store/BtnBuy");
    }

    [Shot("UI_ShopItemSale-count")]
    static void PurchaseOfSeveral(Playtest game)
    {
        Mall(game);
        // The first tap opens the sale dialog and the second raises the count in it, so both must
        // stay in this order.
        game.Tap("goodsID_5/Buy", "UI_ShopItemSale/More");
    }

    [Shot("UI_Mall")]
    static void Mall(Playtest game) => game.Open(E_g_function.mall);

    [Shot("UI_Mall-offers")]
    static void MallOffers(Playtest game) => game.Open("UI_Mall", new UI_Mall_MallData { firstToShow = E_g_mall_type.discount });

    [Shot("UI_MedicBox")]
    static void MedicBox(Playtest game)
    {
        game.OnServer(TradeSample.OfferMedicBox);
        game.Open(E_g_function.medicbox);
    }

    [Shot("UI_EnergyBuy")]
    static void Energy(Playtest game)
    {
        game.OnServer(p =>
        {
            // Spends energy so that there is something to refill, then removes the item that
            // belongs to this energy type, looked up in the server's own table. The window thus
            // meets a player who has none of it left.
            p.PayEnergy(E_g_energy_type.pve, 70);
            p.State.items.RemoveAll(i => i.id == p.Server.Tables.g_energy_type_k[(byte)E_g_energy_type.pve].item_id);
        });
        game.Open(E_g_function.player_energy_pve);
    }

    [Shot("UI_Pay")]
    static void Pay(Playtest game) => game.Open(E_g_function.pay);

    [Shot("UI_Pay-confirm")]
    static void PayQuestion(Playtest game)
    {
        Pay(game);
        // The monthly card is really bought, as "Yes" answers its question. The second payment is
        // left unanswered, so its question is what the picture shows.
        game.Tap("card.month/Pay", "Yes");
        game.DismissPopups();
        game.Tap("gold.300/Pay");
    }

    [Shot("UI_Pay-vip")]
    static void Vip(Playtest game) => game.Open("UI_Pay", new UI_Pay_Data { isShowPay = false });
}
