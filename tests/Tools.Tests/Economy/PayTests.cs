/*
 * Follows payments from the price button to the credited gold, including a broken link, the VIP
 * badge, the data sent along with an order and the purchase of stamina. The tests answer the
 * payment question by tapping Yes or No and compare balances from before and after. They depend on
 * a fresh game, because the first confirmed purchase of an offer brings a bonus that later ones
 * don't.
 */
namespace Banners.Tools;

public sealed class PayTests
{
    [Fact]
    public void A_cancelled_payment_credits_nothing_and_only_the_first_confirmed_one_has_the_bonus()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.pay);
        long Pay(string answer)
        {
            long before = game.Model.diamondReal;
            game.Tap("gold.300/Pay", answer);
            game.DismissPopups();
            return game.Model.diamondReal - before;
        }

        // The tuple is evaluated from left to right, so the cancelled payment comes first and must
        // not use up the bonus. The confirmed one then brings 300 gold and 300 more.
        Assert.Equal((0, 600), (Pay("No"), Pay("Yes")));
        // The second confirmed payment brings at least the 300 bought but less than double.
        Assert.InRange(Pay("Yes"), 300, 599);
    }

    /// <param name="isClosed">The player ends the program instead of connecting again.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_payment_is_credited_once_when_the_link_breaks_before_the_server_has_confirmed_it(bool isClosed)
    {
        // The link breaks either at once after the confirmation or after the server has granted
        // pay_check. A new game per round keeps the first-purchase bonus available, on which the
        // 600 rests.
        foreach (bool isReceived in (bool[])[false, true])
        {
            using var game = Playtest.InTown(options: new() { HasBots = false });
            long before = game.Model.diamondReal;
            game.Open(E_g_function.pay);
            game.Tap("gold.300/Pay");
            game.Robot.Tap("Yes");
            if (isReceived) game.Robot.WaitUntil(() => game.GrantedRequests.Contains(cs_request_type.pay_check), "the server's confirmation");
            game.Simulation.Network.DisconnectAll();
            game.Wait(0.2);
            if (isClosed) game.Relogin();
            else game.Tap("MessageBox_Important/OK");
            // If the server had not granted the check before the break, the loot window must show
            // the purchase too; otherwise the right balance is enough.
            game.Robot.WaitUntil(() => game.Model.diamondReal == before + 600 && (isReceived || game.TopWindow is "UI_Loot"), "the purchase");
            // Leaves time for a second credit to arrive, which the next line would then catch.
            game.Wait(2);
            Assert.Equal(before + 600, game.Model.diamondReal);
        }
    }

    [Fact]
    public void The_purchase_that_raises_the_VIP_level_changes_the_badge_in_the_town_at_once()
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.vip_exp = 0;
            player.State.player_info.vip = 0;
        });
        // Found before the payment and kept, so this very badge has to change without the town
        // being opened again.
        var corner = game.Find<UI_PlayerInfo>();
        game.Open(E_g_function.pay);
        game.Tap("gold.300/Pay", "Yes");
        Assert.InRange(game.Model.playerInfo.vip, 1, 15);
        Assert.Same(corner.VipSD.Find($"{game.Model.playerInfo.vip}"), corner.VipTitle.Sprite);
    }

    [Fact]
    public void The_payment_payload_has_its_keys_in_the_agreed_order()
    {
        using var game = Playtest.InTown();
        var me = game.Model.playerInfo;
        var offer = new PayOffer(cs_pay_type.diamond, 5, "", "", "", "gold.60", "¥", 650);

        // The order number is 2^32 + 41, so it also shows that the number isn't cut to 32 bits.
        // Key order counts because whole strings are compared.
        Assert.Equal(
            $$"""{"server_id":{{me.ServerID}},"player_id":{{me.id}},"order_id":4294967337,"price":650,"cs_pay_type":1,"index":5,"productId":"gold.60"}""",
            offer.ExtendInfo(me, 4294967337));
        Assert.Equal("¥6.50", offer.PriceText);
    }

    [Fact]
    public void Several_purchases_of_stamina_cost_the_sum_of_their_rising_prices()
    {
        using var game = Playtest.InTown(p =>
        {
            ushort rations = p.Server.Tables.g_energy_type_k[(byte)E_g_energy_type.pve].item_id;
            p.PayItem(rations, p.CountOf(rations));
        });
        var energies = game.Model.energyMgrState;
        var one = energies.get_current_times(E_g_energy_type.pve, 1);
        var three = energies.get_current_times(E_g_energy_type.pve, 3);
        // Makes sure that prices rise at all: with 10, 20 and 30 the sum is 60 and not 3 * 10.
        // Otherwise the later check couldn't tell a sum from a multiple.
        Assert.True(three.sum > 3 * one.sum);
        long Balance() => game.FromServer(p => (long)p.Balance((E_g_res_type)one.res_type));
        long before = Balance();

        game.Open(E_g_function.player_energy_pve);
        // The window starts at one purchase, and two taps on More raise it to three.
        game.Tap("UI_EnergyBuy/More", "UI_EnergyBuy/More", "UI_EnergyBuy/Buy");

        Assert.Equal(before - three.sum, Balance());
    }
}
