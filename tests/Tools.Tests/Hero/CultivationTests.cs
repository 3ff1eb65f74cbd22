/*
 * Checks the cultivation of hero equipment on the server, where points are rounded and rolled, and
 * in the window, where a series of rolls is kept or dropped by the chosen rule. Both tests work on
 * a piece the player already has and hand out the consumed item first.
 */
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

public sealed class CultivationTests
{
    [Fact]
    public void Rolls_are_whole_points_and_older_halves_are_rounded_up()
    {
        cs_hero_equip_cultivate_result halves = new() { critical = 1.5f, evade = 3, unsave_critical = 0.5f, unsave_evade = -0.5f };
        using var game = Playtest.InTown(player => player.State.hero_equip_l[0].cultivate = halves, new() { HasBots = false });
        game.OnServer(player =>
        {
            var piece = player.State.hero_equip_l[0];
            // Halves go up, not away from zero: 1.5 becomes 2, 0.5 becomes 1 and -0.5 becomes 0,
            // which is why unsave_evade is not listed.
            Assert.Equivalent(new cs_hero_equip_cultivate_result { critical = 2, evade = 3, unsave_critical = 1 }, piece.cultivate);

            player.ReceiveItem(HeroEquipState.CultivateConsumeItemId, 1000);
            var rolls = player.Request<cs_hero_equip_cultivate_result>(cs_request_type.hero_equip_cultivate, new cs_hero_equip_cultivate
            {
                guid = piece.guid, count = (byte)E_g_hero_equip_cultivate_times.fifty, type = (byte)E_g_hero_equip_cultivate_consume_type.all_item,
            }).multiResults;
            // The distinct values must be exactly these, so a fraction fails and so does a value
            // that never turns up.
            Assert.Equal([-1, 0, 1, 2], rolls.SelectMany(r => (float[])[r.critical, r.critical_resist, r.evade, r.evade_resist]).Distinct().Order());
        });
    }

    [Fact]
    public void Rolls_are_kept_for_the_power_once_the_only_chosen_property_is_at_its_ceiling()
    {
        using var game = Playtest.InTown(player => player.ReceiveItem(HeroEquipState.CultivateConsumeItemId, 1000), new() { HasBots = false });
        game.FromDetails(Weapon, Tab(E_g_function.hero_equip_cultivate), "Options/Count", game.Text("ui_hero_cultivate_time_fifty"));
        game.Tap("SaveOption/Mode", "Box/Custom/Touch", "Box/Around");
        var weapon = game.Champion().equipStates[E_g_hero_equip_type.weapon]!;

        // It gets there in the middle of the rolls, or was there before, which takes the tick away.
        float ceiling = weapon.GetCultivateMaxAttr(E_g_battle_prop.critical);
        foreach (float missing in (float[])[2, 0])
        {
            // Replacing the whole record also drops the unsaved points of the pass before.
            game.OnServer(player => player.Equip(weapon.guid).GetRawData().cultivate = new() { critical = ceiling - missing });
            game.Tap("CultivateTab/Cultivate", "Rolls/Skip", "Rolls/Done");
            Assert.InRange(weapon.MultiResults.Count(roll => roll.isSave), 5, 50);
            // The gain stops exactly at the ceiling, at 2 and then at 0, although at least 5 rolls
            // are still kept.
            Assert.Equal(missing, weapon.propertyCultivateUnsave[E_g_battle_prop.critical]);
        }
    }
}
