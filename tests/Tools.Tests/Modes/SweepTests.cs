/*
 * Sweeps a story battle that the sample player has already won, through the buttons of its window.
 * Each test first pays energy on the server until an exact amount is left, then opens the window
 * and compares what it shows and does with the energy of the client's model.
 */
namespace Banners.Tools;

public sealed class SweepTests
{
    const string Sweep = "UI_Story_Battle_Info/SweepOne";

    [Fact]
    public void A_sweep_costs_the_battles_energy_and_is_refused_by_the_server_once_that_is_gone()
    {
        using var game = Playtest.InTown();
        var battle = game.Model.storyBattleStates[GameMgr.combineIndex(1, 3)];
        // Pays everything except the cost of one battle, so a single sweep brings the energy to
        // exactly 0.
        game.OnServer(player => player.PayEnergy(E_g_energy_type.pve, player.Energy(E_g_energy_type.pve) - battle.battle.need_energy));
        game.Open("UI_Story_Battle_Info", new UI_Story_Battle_Info_OpenParam(battle));
        uint money = game.FromServer(player => player.State.money);

        game.Tap(Sweep);

        Assert.Equal("UI_Loot", game.TopWindow);
        Assert.Equal(0, game.Model.energyMgrState.pveEnergy.energy);
        Assert.True(game.FromServer(player => player.State.money) > money);

        // A client that skips its own check gets nothing.
        cs_error? answer = null;
        // Sends the request directly, past the window and its check of the energy, so the refusal
        // must come from the server.
        GameMgr.inst.netRequest<cs_rewards_sweep>(cs_request_type.story_battle_sweep, new cs_story_battle_index { stage_id = 1, index = 3 },
            (error, _) => answer = error);
        game.Settle();
        Assert.Equal(cs_error.invalid_xxx, answer);
    }

    [Fact]
    public void The_sweep_button_follows_returning_stamina_and_does_what_it_says()
    {
        using var game = Playtest.InTown();
        var stamina = game.Model.energyMgrState.pveEnergy;
        var battle = game.Model.storyBattleStates[GameMgr.combineIndex(1, 3)];
        int cost = battle.battle.need_energy;
        // Leaves one point less than two sweeps cost: at a cost of 6 that is 11, enough for one
        // sweep only.
        game.OnServer(player => player.PayEnergy(E_g_energy_type.pve, (uint)(player.Energy(E_g_energy_type.pve) - 2 * cost + 1)));
        game.Open("UI_Story_Battle_Info", new UI_Story_Battle_Info_OpenParam(battle));
        var shown = game.Find<UI_Story_Battle_Info>().m_SweepMoreCost;
        Assert.Equal($"{cost}", shown.Value);

        // The speed is in points per second, so this time restores 1.1 points. That completes the
        // missing one, and the button must now offer two sweeps.
        game.Sleep(TimeSpan.FromSeconds(1.1 / stamina.energyIncSpd));
        game.Wait(0.1);
        Assert.Equal($"{2 * cost}", shown.Value);
        game.Tap("UI_Story_Battle_Info/SweepMore");
        Assert.Equal(0, stamina.energy);
    }
}
