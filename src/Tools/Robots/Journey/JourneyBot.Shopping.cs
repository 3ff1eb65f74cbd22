using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>Stores, the backpack and mail.</summary>
sealed partial class JourneyBot
{
    static string Confirm => UIForceGuide.getName_UI_ShopItemSale_Buy();

    /// <summary>Buys the first good of the open store that can be bought.</summary>
    void BuySomething()
    {
        if (game.World.Scenes.FindAll<UI_Store_Item>().Find(item => item.good?.CanBuy(1) is ShopItemCanBuy.Ok) is not { } cell) return;
        Tap(cell.m_BtnBuy.Object);
        if (game.Sees(Confirm)) Tap(Confirm);
    }

    void BuyAfter(Action openStore)
    {
        openStore();
        BuySomething();
    }

    /// <summary>Walks to the NPC who offers the feature, and opens it.</summary>
    void VisitTownsman(params ReadOnlySpan<E_g_function> buttons)
    {
        Open(buttons);
        Robot.Find(UIForceGuide.getName_NpcStore_Btn());
        Tap(UIForceGuide.getName_NpcStore_Btn());
    }

    void VisitMerchant()
    {
        if (!Player.mysticShopState.timer.isTimeout) BuyAfter(() => VisitTownsman(store_mystic));
    }

    void BuyRations() => Tap(Button(mall), "goodsID_3/Buy", Confirm);

    void ReadMail()
    {
        VisitTownsman(social, mail);
        Tap("Mails/" + game.Text("mail_welcome_title"), "Body/Take");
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
        if (game.TopWindow is "UI_BackBoxObtp") Tap("UI_BackBoxObtp/Confirm");
    }

    void Recycle()
    {
        Open(card_pack);
        Robot.Tap(Robot.Screen.Place(Robot.Find("UI_Generals/Explode")).Center);
        Tap("UI_GeneralRecycle/EquipTab", "AutoPick", "UI_GeneralRecycle/Recycle");
        if (game.TopWindow is "UI_GeneralRecycleRewardsPreviewer") Tap("UI_GeneralRecycleRewardsPreviewer/OK");
    }

    void CompoundHero()
    {
        if (Player.itemStates.Values.FirstOrDefault(item => item.can_compound is ItemState.E_CanCompoundHero.OK) is not { } pieces) return;
        Tap(Button(card_pack), UIForceGuide.getName_CardBag_TogglePiece(), UIForceGuide.getName_CardBag_PieceCell(pieces.id),
            UIForceGuide.getName_PieceCompound_Get());
    }
}
