/*
 * Covers raising a hero, the troops, the equipment and the treasures. Most methods walk from the
 * hero's details through named buttons, and Tab supplies the name of a training tab. Feedback
 * windows are reached either by playing the upgrade through the interface or by changing the
 * server's state and passing in the states before and after. ReachLastLevels and PromoteTroops
 * prepare state and have to run before the window they affect is opened.
 */
namespace Banners.Tools;

static class HeroTrainingShots
{
    /// <summary>
    /// Names of buttons that several paths share; Weapon below is the way into the equipment
    /// window.
    /// </summary>
    public const string Train = "<ForceGuide>LevelupBtn", AutoPick = "<ForceGuide>AutoSelectBtn", Continue = "<ForceGuide>OKBtn";
    public const string Weapon = "<ForceGuide>EquipmentSlot_weapon";

    /// <summary>
    /// Asks the game for the tab's object name, so the paths here follow the game's own naming.
    /// </summary>
    public static string Tab(E_g_function function) => UIForceGuide.getName_HeroEducate_Tab(function);

    [Shot("UI_HeroEducate")]
    static void Level(Playtest game) => game.FromDetails(Train, AutoPick);

    [Shot("UI_HeroEducate-break")]
    static void Break(Playtest game) => game.FromDetails(Train, Tab(E_g_function.hero_break));

    [Shot("UI_HeroEducate-destiny")]
    static void Destiny(Playtest game)
    {
        // Rolls first and then taps a socket in the first slot; the wait lets the outcome play out
        // before the picture.
        game.FromDetails(Train, Tab(E_g_function.hero_destiny), "Roll", "Slot1/Socket");
        game.Wait(4);
    }

    [Shot("UI_HeroEducate-designate")]
    static void Designate(Playtest game) => game.FromDetails(Train, Tab(E_g_function.hero_destiny), "Designate", "Options/UI_TickOption/Touch");

    [Shot("UI_StrongFeedback")]
    static void Feedback(Playtest game)
    {
        // Copied before the stage changes; a copy made later would already hold the new stage and
        // the window would show no difference.
        var before = game.Champion().Copy();
        game.OnServer(player => player.Hero(before.hero_guid).GetRawData().stage++);
        game.Open("UI_StrongFeedback", new UI_StrongFeedback.HeroBreak(before, game.Champion().Copy()));
        game.Wait(1.5);
    }

    [Shot("UI_StrongFeedback-mastery")]
    static void Mastery(Playtest game)
    {
        var before = game.Champion().Copy();
        // Raises all of the player's equipment by ten levels, not just the champion's, and leaves
        // the game's own level-up request out of it.
        game.OnServer(player => player.State.hero_equip_l.ForEach(piece => piece.level += 10));
        game.Open("UI_StrongFeedback", new UI_StrongFeedback.EquipMastery(before, game.Champion().Copy(), E_g_hero_mastery_type.equip_levelup));
        game.Wait(1.5);
    }

    /// <summary>The first supply is in place, and so the champion's power has risen.</summary>
    [Shot("UI_CorpsEducate")]
    static void Troops(Playtest game)
    {
        // Fills one supply of the four, so the troops are not promoted; the wait covers the change
        // in power.
        game.FromDetails("<ForceGuide>HeroTroops", "Educate", "Supply1/Fill");
        game.Wait(3);
    }

    [Shot("UI_StrongFeedback-troops")]
    static void TroopsUpgraded(Playtest game)
    {
        // Taps three supplies and then Promote, and so depends on the state the troops start in.
        // TroopsPromoted reuses this path from another level.
        game.FromDetails("<ForceGuide>HeroTroops", "Educate", "Supply1/Fill", "Supply2/Fill", "Supply3/Fill", "Promote");
        game.Wait(1.5);
    }

    /// <summary>Every third level is a new rank, with an advantage.</summary>
    [Shot("UI_StrongFeedback-troop-rank")]
    static void TroopsPromoted(Playtest game)
    {
        // Starting at level 3 makes the promotion below cross into a new rank. The slots are
        // emptied too, so the taps on the supplies have something to fill.
        PromoteTroops(game, 3);
        TroopsUpgraded(game);
    }

    /// <summary>Sets the promotion level of all professions, with every slot filled or none.</summary>
    public static void PromoteTroops(Playtest game, byte level, bool isSupplied = false) => game.OnServer(player =>
    {
        // Replaces both values for each profession, so earlier supplies are lost. The list gets
        // four entries, all 1 when supplied and all 0 otherwise.
        foreach (var profession in player.State.professions)
        {
            profession.promotion_level = level;
            profession.promotion_equip_l = [.. Enumerable.Repeat(isSupplied ? (byte)1 : (byte)0, 4)];
        }
    });

    [Shot("UI_StrongFeedback-equipment")]
    static void AllIntensified(Playtest game)
    {
        var hero = game.Champion();
        // Each piece is copied, not just the list, because hero.equipStateL is read again after
        // the request as the state to compare with.
        var before = hero.equipStateL.ConvertAll(piece => piece.Copy());
        // Sends the request a player's tap would send, so the server works out the new levels
        // itself.
        game.OnServer(player => player.Request(cs_request_type.hero_equip_ghost_levelup, new cs_hero_equip_ghost_levelup { hero_guid = hero.hero_guid }));
        game.Open("UI_StrongFeedback", new UI_StrongFeedback.EquipQuickIntensify(before, hero.equipStateL));
        game.Wait(1.5);
    }

    [Shot("UI_HeroEquipEducate")]
    static void Intensify(Playtest game) => game.FromDetails(Weapon);

    [Shot("UI_HeroEquipEducate-inlay")]
    static void Inlay(Playtest game) => game.FromDetails(Weapon, Tab(E_g_function.hero_equip_inlay));

    [Shot("UI_StrongFeedback-inlay")]
    static void Inlaid(Playtest game)
    {
        Inlay(game);
        // Needs the inlay tab that Inlay has just opened; the button's name comes from the game.
        game.Tap(UIForceGuide.getName_HeroEquipEducate_AutoInlay());
        game.Wait(1.5);
    }

    [Shot("UI_HeroEquipEducate-cultivate")]
    static void Cultivate(Playtest game)
    {
        // Picks the way to pay before cultivating, then waits for the result to appear.
        game.FromDetails(Weapon, Tab(E_g_function.hero_equip_cultivate), "item_and_money", "CultivateTab/Cultivate");
        game.Wait(1);
    }

    [Shot("UI_HeroEquipEducate-rolls")]
    static void Rolls(Playtest game)
    {
        // The option for ten rolls is found by its caption, so it is looked up through game.Text
        // and works in both languages.
        game.FromDetails(Weapon, Tab(E_g_function.hero_equip_cultivate), "Options/Count", game.Text("ui_hero_cultivate_time_ten"), "CultivateTab/Cultivate");
        game.Wait(1.5);
    }

    [Shot("UI_HeroTreasureEducate")]
    static void Promote(Playtest game) => game.FromDetails("TreasureSlot1", "AutoPick");

    [Shot("UI_HeroTreasureEducate-break")]
    static void BreakTreasure(Playtest game) => game.FromDetails("TreasureSlot1", Tab(E_g_function.hero_treasure_break));

    /// <summary>The champion, what he wears and the player's riding skill can rise no further.</summary>
    public static void ReachLastLevels(Playtest game)
    {
        // Fetched first because the server's code looks up its own hero by this id instead of
        // using the client's champion.
        ulong guid = game.Champion().hero_guid;
        game.OnServer(player =>
        {
            var hero = player.Hero(guid);
            // Writes the raw data directly, which skips costs and checks. Limits come from the
            // game's tables: one for heroes, one per equipment piece, one per treasure id and the
            // highest key for riding.
            hero.GetRawData().level = HeroUtil.GetMaxHeroLevel();
            foreach (var piece in hero.equipStateL) piece.GetRawData().inlay_level = piece.curMaxInlayLevel();
            foreach (var treasure in hero.magicWeaponStateL) treasure.GetRawData().level = HeroUtil.GetMaxHeroTreasureLevel(treasure.id);
            player.State.riding.level = player.Server.Tables.g_riding_levelup_k.Keys.Max();
        });
    }

    [Shot("UI_HeroEducate-last-level")]
    static void LastLevel(Playtest game)
    {
        // The levels go up before the window opens, so that it is built with nothing left to
        // raise.
        ReachLastLevels(game);
        game.FromDetails(Train);
    }

    [Shot("UI_HeroEquipEducate-last-inlay")]
    static void LastInlay(Playtest game)
    {
        ReachLastLevels(game);
        game.FromDetails(Weapon, Tab(E_g_function.hero_equip_inlay));
    }

    [Shot("UI_HeroTreasureEducate-last-level")]
    static void LastTreasureLevel(Playtest game)
    {
        ReachLastLevels(game);
        game.FromDetails("TreasureSlot1");
    }

    [Shot("UI_mount-last-level")]
    static void LastRidingLevel(Playtest game)
    {
        // Riding belongs to the player and not to a hero, hence a window opened by function and
        // not through the hero's details.
        ReachLastLevels(game);
        game.Open(E_g_function.mount);
    }
}
