/*
 * Checks equipment enhancement and refinement by comparing what a played game shows with what its
 * server holds. One test works through the window: it reads the price on a button, taps it and
 * looks at money and levels. The others send requests straight to the server from inside
 * `OnServer`, after writing the levels, money and items they need. Each test starts its own game,
 * so what it spends or overwrites does not reach the next.
 */
namespace Banners.Tools;

public sealed class EquipIntensifyTests
{
    [Theory]
    [InlineData("Worn/EnhanceAll")]
    [InlineData(HeroTrainingShots.Weapon, "<ForceGuide>getName_HeroEquipmentLevelup_LevelupBtn")]
    public void The_button_that_enhances_as_far_as_possible_shows_its_price(params string[] taps)
    {
        // The payment below takes all but this sum, so the balance is exactly 60,000. A price of
        // at least half of it shows that the button counts as many levels as the money allows, not
        // just one.
        const uint Funds = 60_000;
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(player => player.Pay(E_g_res_type.money, player.Balance(E_g_res_type.money) - Funds));
        // The last entry is the button under test and those before it lead there; with
        // "Worn/EnhanceAll" alone, nothing is left to tap first.
        game.FromDetails(taps[..^1]);
        int levels = Levels();
        uint price = uint.Parse(game.Robot.Find(taps[^1]).GetInChildren<UI_ComRes>()!.m_count.Value, System.Globalization.CultureInfo.InvariantCulture);
        Assert.InRange(price, Funds / 2, Funds);

        game.Tap(taps[^1]);
        game.Settle();
        Assert.Equal(Funds - price, game.Model.playerMoney);
        Assert.True(Levels() > levels);

        // Sums over the worn pieces because one tap may raise more than one of them.
        int Levels() => game.Champion().equipStateL.Sum(piece => piece.level);
    }

    [Fact]
    public void Only_the_piece_refined_last_keeps_its_rolls_and_only_until_they_are_saved()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(player =>
        {
            player.ReceiveItem(HeroEquipState.CultivateConsumeItemId, 10_000);
            player.Receive(E_g_res_type.money, 100_000_000);
            // The list is fixed here so that the loop and the checks look at the same three
            // pieces.
            var pieces = player.State.hero_equip_l.Take(3).ToList();
            foreach (var piece in pieces)
            {
                piece.cultivate = new();
                player.Request(cs_request_type.hero_equip_cultivate, new cs_hero_equip_cultivate
                {
                    guid = piece.guid,
                    count = (byte)E_g_hero_equip_cultivate_times.fifty,
                    type = (byte)E_g_hero_equip_cultivate_consume_type.item_and_money,
                    isPowerup_save = true,
                });
            }
            // Each piece was refined fifty times in turn, yet only the third still has its 50
            // results: refining the next piece drops the unsaved ones of the piece before.
            Assert.Equal([0, 0, 50], pieces.Select(piece => piece.cultivate.multiResults.Count));
            player.Request(cs_request_type.hero_equip_cultivate_save, new cs_ulong { ul = pieces[2].guid });
            Assert.Empty(pieces[2].cultivate.multiResults);
        });
    }

    [Fact]
    public void A_doubled_step_gives_two_levels_for_one_price_and_never_passes_the_limit()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        ulong guid = game.Champion().equipStateL[0].guid;
        game.OnServer(player =>
        {
            var piece = player.Equip(guid);
            // Climbs from 0 by writing the level directly until one more is refused for a reason
            // other than money. The level reached is the limit.
            piece.GetRawData().level = 0;
            while (piece.canLevelup(1) is HeroEquipState.E_CanLevelUp.OK or HeroEquipState.E_CanLevelUp.NotEnoughMoney) piece.GetRawData().level++;
            byte limit = piece.level;
            var order = new cs_hero_equip_levelup { guid = guid, count = 1 };

            // Doubling is random, so 200 steps from level 0 are collected into a set, which must
            // hold both gains and no third.
            var gains = Enumerable.Range(0, 200).Select(_ => StepFrom(0)).ToHashSet();
            Assert.Equal([1, 2], gains.Order());
            // One below the limit there is room for one level only, so a double would show as a
            // gain of 2.
            for (int i = 0; i < 100; i++) Assert.Equal(1, StepFrom((byte)(limit - 1)));

            // Puts the piece at a level, grants the price of one step and orders it. The balance
            // must return to what it was before the grant, so a gain of 2 costs no more than a
            // gain of 1.
            int StepFrom(byte level)
            {
                player.Equip(guid).GetRawData().level = level;
                // Read after the level is written, so that it is the price at that level.
                uint price = player.Equip(guid).heroEquipLevelupConditionStat!.need_money;
                var money = player.Balance(E_g_res_type.money);
                player.Receive(E_g_res_type.money, price);
                var reply = player.Request<cs_hero_equip_levelup_resp>(cs_request_type.hero_equip_levelup, order);
                int gain = player.Equip(guid).level - level;
                Assert.Equal(money, player.Balance(E_g_res_type.money));
                Assert.Equal(gain == 2 ? [1] : new List<byte>(), reply.doub_l);
                return gain;
            }
        });
    }
}
