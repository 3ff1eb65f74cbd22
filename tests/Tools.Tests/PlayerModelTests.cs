/*
 * Checks that the limits computed from one player's model come from that player alone. Two players
 * with the same kind of hero and treasure but different levels and items are set up on one server.
 * Limits is taken for the first before and after the second one's model is made, so a value that
 * leaked through shared state would show.
 */
using Banners.Server;

namespace Banners.Tools;

public sealed class PlayerModelTests
{
    /// <summary>The rules read the level, the energy and the bags of the player whose hero, treasure or shop it is.</summary>
    [Fact]
    public void The_model_of_one_player_does_not_change_what_another_ones_says()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(player =>
        {
            var novice = NewPlayer.Make(player.Server, new() { userid = "novice" });
            foreach (var owner in (Player[])[player, novice])
            {
                // Without older treasures, the one received next is the first in the model, which
                // is the one that Limits reads.
                owner.State.hero_magic_weapon_l.Clear();
                owner.ReceiveTreasure(player.Server.Tables.g_hero_magic_weapon_k.Keys.First());
                owner.State.heros[0].level = 1;
            }
            novice.State.player_info.level = 5;
            // Only this player gets the item that a refresh of the shop needs, so CanRefresh must
            // differ between the two.
            player.ReceiveItem((ushort)player.Setting(E_g_global_var.shop_refresh_need_item_id), 1);

            var model = player.Model();
            var before = Limits(model);
            var other = novice.Model();
            Assert.Equal(before, Limits(model));
            Assert.True(before.HeroLevel > Limits(other).HeroLevel);
            Assert.True(before.TreasureLevel > Limits(other).TreasureLevel);
            Assert.NotEqual(before.CanRefresh, Limits(other).CanRefresh);
        });
    }

    /// <summary>
    /// Returns a tuple, which compares by value, so one assertion covers all three limits.
    /// </summary>
    static (byte HeroLevel, byte TreasureLevel, bool CanRefresh) Limits(PlayerState model) => (
        HeroUtil.GetCanLevelUpMaxLevel(model.heroStates.Values.First()),
        HeroUtil.GetCanLevelUpMaxHeroTreasureLevel(model.heroMagicWeaponStates.Values.First()),
        model.mysticShopState.needItem.meet);
}
