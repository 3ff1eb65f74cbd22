/*
 * Pictures the backpack's pages and the windows close to it, including the mail. The page shots
 * start from Items and switch by tapping.
 */
namespace Banners.Tools;

static class BackpackShots
{
    [Shot("UI_BackPack")]
    static void Items(Playtest game) => game.Open(E_g_function.back_pack);

    [Shot("UI_BackPack-pieces")]
    static void Pieces(Playtest game)
    {
        Items(game);
        game.Tap("Pages/piece");
    }

    [Shot("UI_BackPack-equipment")]
    static void Equipment(Playtest game)
    {
        Items(game);
        game.Tap("Pages/equip");
    }

    [Shot("UI_BackBoxObtp")]
    static void OpenBoxes(Playtest game) => game.Open("UI_BackBoxObtp", new UI_Obtp_Obtpdata(804, "ui_back_box_obtp"));

    [Shot("UI_Backpack_Temporary")]
    static void Temporary(Playtest game)
    {
        game.OnServer(p => TradeSample.Overflow(p, 9));
        // The overflow brings up a message on the client, which has to be closed before the
        // temporary backpack is opened.
        game.Tap("OK");
        game.Open(E_g_function.open_temp_backpack);
    }

    [Shot("UI_Social-mail")]
    static void Mail(Playtest game) => game.Open(E_g_function.mail);
}
