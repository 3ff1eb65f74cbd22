namespace Banners.Tools;

static class DrawShots
{
    [Shot("UI_Talent")]
    static void Hub(Playtest game) => game.Open(E_g_function.talent);

    [Shot("UI_DrawCard")]
    static void Permanent(Playtest game) => game.Open("UI_DrawCard", new UI_DrawCard_OpenParam(false));

    [Shot("UI_DrawCard-legends")]
    static void Legends(Playtest game) => game.Open("UI_DrawCard", new UI_DrawCard_OpenParam(true));

    [Shot("UI_DrawCardShow")]
    static void Showcase(Playtest game)
    {
        Legends(game);
        game.Tap("diamond_real/ShowCards");
    }
}
