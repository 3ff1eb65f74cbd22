/*
 * Pictures the collection of heroes, the manual, recycling and the advice on getting stronger.
 * Shots that show a deeper state call the one before it and tap on, so a change to RecycleHeroes
 * or Features also changes the shot built on it.
 */
namespace Banners.Tools;

static class HeroCollectionShots
{
    [Shot("UI_Generals")]
    static void Heroes(Playtest game) => game.Open(E_g_function.card_pack);

    /// <summary>
    /// Opens straight on the pieces tab through the window's data, so Piece needs only one tap
    /// more.
    /// </summary>
    [Shot("UI_Generals-pieces")]
    static void Pieces(Playtest game) => game.Open("UI_Generals", new UI_Generals_Data(Generals_Tab.HeroPieces));

    [Shot("UI_PrestigeRecovery")]
    static void Piece(Playtest game)
    {
        Pieces(game);
        game.Tap("Piece/Touch");
    }

    [Shot("UI_HeroManual")]
    static void Manual(Playtest game)
    {
        game.Open(E_g_function.hero_manual);
        game.Tap("Factions/shu");
    }

    [Shot("UI_GeneralRecycle")]
    static void Recycle(Playtest game)
    {
        game.Open(E_g_function.recycle);
        game.Tap("AutoPick");
    }

    [Shot("UI_GeneralRecycle-heroes")]
    static void RecycleHeroes(Playtest game)
    {
        game.Open(E_g_function.recycle);
        // The tab comes first, since the automatic pick applies to the tab that is open.
        game.Tap("HeroTab", "AutoPick");
    }

    [Shot("UI_GeneralRecycleRewardsPreviewer")]
    static void Returns(Playtest game)
    {
        RecycleHeroes(game);
        // The preview needs something to return, which the automatic pick in RecycleHeroes
        // provides. The window's name in the path tells this button from others called Recycle.
        game.Tap("UI_GeneralRecycle/Recycle");
    }

    [Shot("UI_Strong")]
    static void Advice(Playtest game) => game.Open("UI_Strong", new UI_Strong_OpenParam(true));

    [Shot("UI_Strong-features")]
    static void Features(Playtest game) => game.Open(E_g_function.stronger);

    [Shot("UI_Strong-player")]
    static void Player(Playtest game)
    {
        Features(game);
        game.Tap("PlayerTab");
    }
}
