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
    }

    [Shot("UI_OpenBox")]
    static void LuckyBox(Playtest game) => game.Open("UI_Activity", new UI_Activity_ActivityData(E_g_activity_type.open_pay_box));
}
