namespace Banners.Tools;

static class PlayerShots
{
    [Shot("UI_mount")]
    static void Mount(Playtest game)
    {
        game.Open(E_g_function.mount);
        game.Tap("UI_mount/Ride");
        game.Wait(4);
    }

    [Shot("UI_mount-missing")]
    static void MissingMount(Playtest game) => Leaf(game, 4);

    [Shot("UI_mount-elephant")]
    static void Elephant(Playtest game) => Leaf(game, 5);

    static void Leaf(Playtest game, int times)
    {
        game.Open(E_g_function.mount);
        for (int i = 0; i < times; i++) game.Tap("UI_mount/Next");
    }

    [Shot("UI_Hat")]
    static void Titles(Playtest game)
    {
        game.Open(E_g_function.title);
        game.Tap("UI_Hat/Title" + game.Model.titleState.titles[1].id);
    }

    [Shot("UI_SystemSettings")]
    static void Settings(Playtest game) => game.Open(E_g_function.system_set);

    [Shot("UI_TakePhotoOrPick")]
    static void Portrait(Playtest game) => game.Open("UI_TakePhotoOrPick");

    [Shot("UI_PicturePicker")]
    static void Gallery(Playtest game)
    {
        SocialSample.FillGallery(game);
        Portrait(game);
        game.Tap("UI_TakePhotoOrPick/Pick");
        game.Wait(1);
    }
}
