/*
 * Pictures the drawing of heroes, from the hub to the cards that come out. Permanent and Legends
 * open the same window with a different flag, and the later shots draw or browse from there.
 * Changes to the player's state are made on the server before the window opens.
 */
namespace Banners.Tools;

static class DrawShots
{
    [Shot("UI_Talent")]
    static void Hub(Playtest game) => game.Open(E_g_function.talent);

    [Shot("UI_DrawCard")]
    static void Permanent(Playtest game) => game.Open("UI_DrawCard", new UI_DrawCard_OpenParam(false));

    [Shot("UI_DrawCard-legends")]
    static void Legends(Playtest game)
    {
        game.Open("UI_DrawCard", new UI_DrawCard_OpenParam(true));
        game.Wait(1);
    }

    [Shot("UI_Loot-draw")]
    static void CardsFanOut(Playtest game)
    {
        Permanent(game);
        game.Robot.Tap(UIForceGuide.getName_Draw_OnceBtn());
        // Waiting for the loot window itself ties the half second below to its appearance, which
        // catches the cards on their way.
        game.Robot.WaitUntil(() => game.TopWindow == "UI_Loot", "the draw");
        game.Wait(0.5);
    }

    [Shot("UI_Loot-legend")]
    static void OrangeHero(Playtest game)
    {
        // With the counter already at the guarantee, a single draw is enough to bring the legend.
        game.OnServer(p => p.State.draw_guarante_value = CardSet.GuaranteeAt);
        Legends(game);
        game.Tap(UIForceGuide.getName_Draw_OnceBtn());
        game.Wait(3.5);
    }

    [Shot("UI_DrawCardShow")]
    static void Showcase(Playtest game)
    {
        Legends(game);
        game.Tap("Sets/diamond_real/ShowCards");
    }

    [Shot("UI_DrawCardHeroInfo")]
    static void HeroInfo(Playtest game)
    {
        Showcase(game);
        game.Tap("Hero15001");
        // The portrait waits in the load queue behind those of the list.
        game.Wait(2);
    }

    [Shot("UI_OpenBox")]
    static void LuckyBox(Playtest game)
    {
        // The box is bought by request before the window opens, so the activity already shows it.
        game.OnServer(p => p.Request(cs_request_type.buy_open_pay_box, new cs_uint8 { value = 10 }));
        game.Open("UI_Activity", new UI_Activity_ActivityData(E_g_activity_type.open_pay_box));
    }
}
