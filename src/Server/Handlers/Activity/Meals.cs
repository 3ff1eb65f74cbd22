namespace Banners.Server;

/// <summary>Free stamina at fixed times of the day.</summary>
static class Meals
{
    /// <summary>The timers count from midnight. No push carries them: the client repeats them daily until its next login.</summary>
    [On(PlayerEvent.Login)]
    static void Schedule(Player player)
    {
        var server = player.Server;
        uint midnight = Calendar.TimeStamp(server, server.Today);
        player.State.energy_activites = [.. server.Tables.g_energy_activite_k.Values.Select(row =>
            new cs_energy_activite { id = row.id, start_timer = Until(row.start_time), end_timer = Until(row.end_time) })];

        cs_timer Until(string time) => new() { ts = midnight, dur = Calendar.TimeStamp(server, server.Today + PlayerState.TimeOfDay(time)) - midnight };
    }

    /// <summary>A meal may also grant diamonds, by the chance in its row.</summary>
    [HandlesRequest(cs_request_type.get_energy_activite, Needs = E_g_function.activity_bonus)]
    static cs_rewards Eat(Player player, cs_uint8 id)
    {
        Schedule(player);
        var meal = player.Model().EnergyActivite.Activites.Find(m => m.Id == id.value);
        Refusal.Unless(meal is { Started: true }, cs_error.activity_not_start);
        Refusal.If(meal.IsAlreadyGet, cs_error.energy_activite_already_get);
        player.TakenToday.energy_state |= (byte)(1 << id.value - 1);
        var row = player.Server.Tables.g_energy_activite_k[id.value];
        cs_rewards rewards = new() { energy = [new() { type = (byte)E_g_energy_type.pve, value = row.energy }] };
        if (player.Server.Random.NextDouble() < row.chance) rewards.resources.Add(new() { type = (byte)E_g_res_type.diamond, value = row.diamond_num });
        return player.Grant(rewards);
    }
}
