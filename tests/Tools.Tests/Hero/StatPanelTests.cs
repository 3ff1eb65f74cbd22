/*
 * Checks the figures of the attribute panel in its different modes against the hero's and the
 * troops' own values. `Value` and `Gain` read maximum health from a panel as it is displayed, and
 * the tests compare a promised sum with what the model holds after the change. xUnit builds a new
 * instance, and with it a new game, for each test.
 */
using static Banners.UI_BattleAttr;
using static Banners.UI_StrongFeedback;

namespace Banners.Tools;

public sealed class StatPanelTests : IDisposable
{
    readonly Playtest game_ = Playtest.InTown(options: new() { HasBots = false });

    public void Dispose() => game_.Dispose();

    UI_BattleAttr NewPanel() => game_.World.Templates.New("HeroAttrList").Get<UI_BattleAttr>()!;

    static int Value(UI_BattleAttr panel) => int.Parse(panel[E_g_battle_prop.hp_max].ValueText!.Value);

    /// <summary>
    /// A gain that is missing or hidden counts as 0, so a leftover text in a hidden label has no
    /// effect.
    /// </summary>
    static int Gain(UI_BattleAttr panel) => panel[E_g_battle_prop.hp_max].ImbueValue is { Object.IsActive: true } gain ? int.Parse(gain.Value) : 0;

    [Fact]
    public void The_equipment_mode_splits_the_total_into_the_hero_and_his_equipment()
    {
        var panel = NewPanel();
        panel.InitByHeroEquip(game_.Champion());
        Assert.True(Gain(panel) > 0);
        // Both parts are shown as whole numbers, so their sum may miss the exact total: 100.4 and
        // 50.4 shown as 100 and 50 are 0.8 short. The tolerance covers this.
        Assert.Equal(game_.Champion().heroHPMax, Value(panel) + Gain(panel), 1.5);
    }

    [Fact]
    public void The_corps_mode_previews_what_the_promotion_then_gives_and_nothing_at_the_last_level()
    {
        var panel = NewPanel();
        var profession = game_.Model.professionStates[(E_g_profession)game_.Champion().heroStat.prof]!;
        HeroTrainingShots.PromoteTroops(game_, 1, isSupplied: true);
        panel.Initialize(profession, BattleAttrType.NextCorpsEducate);
        // Taken at level 1, before the promotion; the plain value at level 2 must then match it.
        int promised = Value(panel) + Gain(panel);
        Assert.True(Gain(panel) > 0);

        HeroTrainingShots.PromoteTroops(game_, 2);
        panel.Initialize(profession, BattleAttrType.CurCorpsEducate);
        Assert.Equal(promised, Value(panel), 1.5);

        // At the highest level in the table no next level exists, so the preview has no gain to
        // show.
        HeroTrainingShots.PromoteTroops(game_, GameMgr.inst.g_profession_promotion_k.Values.Max(row => row.level));
        panel.Initialize(profession, BattleAttrType.NextCorpsEducate);
        Assert.Equal(0, Gain(panel));
    }

    [Fact]
    public void Filling_a_slot_adds_the_gain_that_was_promised()
    {
        HeroTrainingShots.PromoteTroops(game_, 4);
        var profession = game_.Model.professionStates[(E_g_profession)game_.Champion().heroStat.prof]!;
        for (byte slot = 1; slot <= 4; slot++)
        {
            // The gain is asked for before the slot is filled. Slots count from 1 and the list
            // from 0, hence the subtraction below.
            var (prop, gain) = profession.GainOfSlot(slot);
            float before = profession.propertyDict[prop];
            game_.OnServer(player => player.State.professions.Find(p => p.profession == (byte)profession.profession)!.promotion_equip_l[slot - 1] = 1);
            Assert.True(gain > 0);
            Assert.Equal(gain, profession.propertyDict[prop] - before);
        }
    }

    [Fact]
    public void Only_a_listening_panel_follows_the_hero()
    {
        // The two panels differ only in `listen`, so a higher value in the first can come only
        // from following the promotion.
        var listening = NewPanel();
        var still = NewPanel();
        listening.Initialize(game_.Champion(), BattleAttrType.TroopsUpgrade, listen: true);
        still.Initialize(game_.Champion(), BattleAttrType.TroopsUpgrade, listen: false);
        HeroTrainingShots.PromoteTroops(game_, 5);
        Assert.True(Value(listening) > Value(still));
    }

    /// <summary>
    /// Levels 1 to 3 form stage 0 and 4 to 6 stage 1, each counted from 1 to 3, so 4 becomes "1/1".
    /// Level 0 stands apart as "0/0".
    /// </summary>
    [Fact]
    public void Troop_levels_are_counted_within_stages_of_three() =>
        Assert.Equal(["0/0", "0/1", "0/3", "1/1", "1/3"], new byte[] { 0, 1, 3, 4, 6 }.Select(n => $"{Troops.GetStage(n)}/{Troops.convertLevel(n)}"));
}
