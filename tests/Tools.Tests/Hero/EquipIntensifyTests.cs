using Banners.Server;

namespace Banners.Tools;

public sealed class EquipIntensifyTests
{
    [Fact]
    public void A_doubled_step_gives_two_levels_for_one_price_and_never_passes_the_limit()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        ulong guid = game.Champion().equipStateL[0].guid;
        game.OnServer(player =>
        {
            var piece = player.Equip(guid);
            piece.GetRawData().level = 0;
            while (piece.canLevelup(1) is HeroEquipState.E_CanLevelUp.OK or HeroEquipState.E_CanLevelUp.NotEnoughMoney) piece.GetRawData().level++;
            byte limit = piece.level;
            var order = new cs_hero_equip_levelup { guid = guid, count = 1 };

            var gains = Enumerable.Range(0, 200).Select(_ => StepFrom(0)).ToHashSet();
            Assert.Equal([1, 2], gains.Order());
            for (int i = 0; i < 100; i++) Assert.Equal(1, StepFrom((byte)(limit - 1)));

            int StepFrom(byte level)
            {
                player.Equip(guid).GetRawData().level = level;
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
