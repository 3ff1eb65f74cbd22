using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>Topping up through the local server's test store, and spending it.</summary>
sealed partial class JourneyBot
{
    const string LargestPack = "gold.6480/Pay";

    void TopUpFor(E_g_function reward)
    {
        Tap(Button(reward), "UI_FirstPay/Get", LargestPack);
        GoHome();
        Tap(Button(reward), "UI_FirstPay/Get");
    }

    void BuyMonthCard()
    {
        Tap("UIS_Town(Copy)/diamond_real/Add", "card.month/Pay");
        GoHome();
        Open(get_month_card);
    }

    /// <summary>Draws until heroes go to the temporary backpack, makes room for one and takes it out.</summary>
    void OverflowHeroList()
    {
        Open(talent, draw_diamondReal);
        for (int draws = 0; draws < 40 && Player.tempState.temps.Count == 0; draws++)
        {
            Tap("Sets/diamond_real/DrawTen");
            if (game.Sees(Confirm)) Tap("UI_ShopItemSale/Most", Confirm);
        }
        if (Player.tempState.temps.Count == 0) return;
        GoHome();
        Recycle("Hero", "UI_GeneralRecycle/Heroes/Backdrop");
        GoHome();
        Tap(Button(open_temp_backpack), "Entries/Take");
    }
}
