/*
 * Checks training through the real windows: each test starts a town without bots, writes levels
 * and experience straight into the server's records, then trains by tapping as a player would. The
 * records must be in place before the window opens or the player levels up, because those are the
 * moments under test. LevelUp raises the player's own level, which moves the caps of hero,
 * treasure, mount and inlay. Results are read from the client's hero and treasure, from the text
 * of the windows, or from the server's state.
 */
using Banners.Server;
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>Training at the cap that the player's level sets, and at the last level of all.</summary>
public sealed class TrainingLimitTests
{
    const string Slot = "TreasureSlot1";

    static readonly PlaytestOptions alone_ = new() { HasBots = false };

    [Fact]
    public void A_bar_that_was_filled_at_the_cap_takes_the_next_card_after_a_level_up()
    {
        using var game = Playtest.InTown(options: alone_);
        var hero = game.Champion();
        var treasure = hero.magicWeaponStateL[0];
        // Filled inside the server call and compared after training, so the test holds whatever
        // caps the tables give for this player.
        byte cap = 0, treasureCap = 0;
        game.OnServer(player =>
        {
            var record = player.Hero(hero.hero_guid).GetRawData();
            // The level is written before needExp is read below, so the bar is filled by the need
            // at the cap and not at the old level.
            record.level = cap = HeroUtil.GetCanLevelUpMaxLevel(player.Hero(hero.hero_guid));
            record.exp = player.Hero(hero.hero_guid).needExp;
            var piece = player.Treasure(treasure.guid).GetRawData();
            piece.level = treasureCap = HeroUtil.GetCanLevelUpMaxHeroTreasureLevel(player.Treasure(treasure.guid));
            piece.exp = player.Treasure(treasure.guid).LevelNeed(treasureCap);
        });
        game.OnServer(LevelUp);

        // The bar is already full, so the cards picked here have to carry the hero over the old
        // cap, to cap + 1.
        game.FromDetails(Train, AutoPick, Train);
        game.Tap(Continue);
        Assert.Equal(cap + 1, hero.level);
        game.Back();
        game.Tap(Slot, "AutoPick", "UI_HeroTreasureEducate/Promote");
        game.Tap(Continue);
        Assert.Equal(treasureCap + 1, treasure.level);
    }

    [Fact]
    public void A_treasure_that_gains_no_level_is_not_announced_as_upgraded()
    {
        using var game = Playtest.InTown(options: alone_);
        ulong guid = game.Champion().magicWeaponStateL[0].guid;
        game.OnServer(player =>
        {
            player.Treasure(guid).GetRawData().level = 20;
            // Removes the experience treasures of rarity above 3, so that what AutoPick finds adds
            // some progress but no level.
            player.State.hero_magic_weapon_l.RemoveAll(t => player.Treasure(t.guid) is { type: E_g_hero_magic_weapon_type.exp, stat.rarity: > 3 });
        });
        game.FromDetails(Slot, "AutoPick", "UI_HeroTreasureEducate/Promote");
        game.Wait(3);
        // Progress above zero proves that the promotion took place. Without it, the missing
        // announcement below would prove nothing.
        Assert.True(game.Champion().magicWeaponStateL[0] is { level: 20, exp: > 0 });
        Assert.DoesNotContain("UI_StrongFeedback", game.OpenedWindows);
    }

    [Fact]
    public void Progress_beyond_the_cap_becomes_levels_when_the_player_gains_his_or_logs_in()
    {
        using var game = Playtest.InTown(options: alone_);
        ulong worn = game.Champion().equipStateL[0].guid;
        game.OnServer(player =>
        {
            player.State.player_info.level = 33;
            player.State.riding = Riding(player);
            Inlaid(player);
        });
        game.Open(E_g_function.mount);
        string level = game.Find<UI_MountAddExp>().level.Value;
        // Covers the mount window while the level changes, so the label read after going back
        // shows whether the uncovered window is up to date.
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        game.OnServer(LevelUp);
        game.Back();
        Assert.NotEqual(level, game.Find<UI_MountAddExp>().level.Value);
        Assert.Equal((7, 18), Levels());

        // The player has reached level 34 by now, so the same full bars no longer wait for
        // anything but the login.
        game.OnServer(player =>
        {
            player.State.riding = Riding(player);
            Inlaid(player);
        });
        // Writing the records converts nothing by itself, so the change to (7, 18) below comes
        // from the login.
        Assert.Equal((6, 17), Levels());
        game.Relogin();
        Assert.Equal((7, 18), Levels());

        (byte, byte) Levels() => game.FromServer(player => (player.Equip(worn).inlayLevel, player.State.riding.level));

        // Both wait for player level 34.
        void Inlaid(Player player)
        {
            var piece = player.Equip(worn).GetRawData();
            piece.inlay_level = 6;
            // Fills the bar exactly: all that level 6 needs, and nothing beyond it.
            piece.inlay_value = player.Equip(worn).InlayNeed(6);
        }

        static cs_riding Riding(Player player) => new() { level = 17, exp = player.Server.Tables.g_riding_levelup_k[17].need_exp };
    }

    [Fact]
    public void At_the_last_level_each_window_says_so_and_offers_nothing_more()
    {
        using var game = Playtest.InTown(options: alone_);
        ReachLastLevels(game);
        game.Open(E_g_function.mount);
        AssertDone("Riding", "Feed");
        game.Back();
        game.FromDetails(Train);
        AssertDone("LevelTab", AutoPick);
        game.Back();
        game.Tap(Weapon, Tab(E_g_function.hero_equip_inlay));
        AssertDone("InlayTab", UIForceGuide.getName_HeroEquipEducate_AutoInlay());
        game.Back();
        game.Tap(Slot);
        AssertDone("PromoteTab", "UI_HeroTreasureEducate/AutoPick");

        // A finished tab has to do both: show the text for a full value and hide the button that
        // would add more.
        void AssertDone(string tab, string button)
        {
            Assert.Contains(game.Text("ui_attrvalue_fulltips"), game.Read(tab), StringComparison.Ordinal);
            Assert.False(game.Sees(button));
        }
    }

    /// <summary>
    /// Gives the whole need of the current level, so a player at 33 reaches 34 whatever he had
    /// gathered before.
    /// </summary>
    static void LevelUp(Player player) => player.ReceiveExperience(player.Server.Tables.g_player_level_k[player.State.player_info.level].need_exp);
}
