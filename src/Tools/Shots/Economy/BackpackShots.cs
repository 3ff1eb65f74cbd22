namespace Banners.Tools;

static class BackpackShots
{
    [Shot("UI_BackBoxObtp")]
    static void OpenBoxes(Playtest game) => game.Open("UI_BackBoxObtp", new UI_Obtp_Obtpdata(804, "ui_back_box_obtp"));

    [Shot("UI_Backpack_Temporary")]
    static void Temporary(Playtest game)
    {
        game.OnServer(p => TradeSample.Overflow(p, 9));
        game.Open(E_g_function.open_temp_backpack);
    }

    [Shot("UI_Social-mail")]
    static void Mail(Playtest game) => game.Open(E_g_function.mail);
}
