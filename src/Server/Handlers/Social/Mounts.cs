namespace Banners.Server;

/// <summary>Mounts and the riding skill.</summary>
static class Mounts
{
    [On(PlayerEvent.Created)]
    static void Begin(Player player) => player.State.riding.level = 1;

    [HandlesRequest(cs_request_type.mount_ride)]
    static void Ride(Player player, cs_mount mount)
    {
        Refusal.Unless(player.Model().mountStates.GetValueOrDefault(mount.id)?.canRide is MountState.E_CanRide.OK);
        foreach (var owned in player.State.mounts) owned.is_ride = owned.id == mount.id ? (byte)1 : (byte)0;
    }

    [HandlesRequest(cs_request_type.mount_hide)]
    static void Hide(Player player) => player.State.mount_hide = !player.State.mount_hide;

    [HandlesRequest(cs_request_type.riding_levelup, MayRefuse = "the server checks the price again")]
    static cs_riding_levelup_resp Train(Player player, cs_riding_levelup order)
    {
        var type = (E_g_riding_levelup_consume_type)order.consume_type;
        var riding = player.State.riding;
        Refusal.Unless(player.Server.Tables.g_riding_levelup_consume_type_k.TryGetValue(order.consume_type, out var consumed));
        Refusal.Unless(player.Model().ridingState.canLevelup(type, true) is RidingState.E_CanLevelup.OK);
        uint gain = Pay(player, type, consumed);
        bool isCritical = player.Server.Random.NextDouble() < consumed.critical_prob;
        riding.exp += isCritical ? gain * RidingState.CriticalFactor : gain;
        ApplyLevels(player);
        return new() { is_critical = isCritical ? (byte)1 : (byte)0 };
    }

    /// <summary>Experience beyond the limit of the player's level waits until that rises.</summary>
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.LevelUp)]
    static void ApplyLevels(Player player)
    {
        var riding = player.State.riding;
        var levels = player.Server.Tables.g_riding_levelup_k;
        while (levels.TryGetValue(riding.level, out var row) && levels.ContainsKey((byte)(riding.level + 1))
            && riding.exp >= row.need_exp && player.State.player_info.level >= row.need_player_level)
        {
            riding.exp -= row.need_exp;
            riding.level++;
        }
    }

    /// <summary>Takes the price, and returns the experience it brings.</summary>
    static uint Pay(Player player, E_g_riding_levelup_consume_type type, g_riding_levelup_consume_type consumed)
    {
        switch (type)
        {
            case E_g_riding_levelup_consume_type.item: return FeedAll(player);
            case E_g_riding_levelup_consume_type.money:
                player.Pay(E_g_res_type.money, consumed.need_value);
                player.Today.riding_levelup_times++;
                break;
            case E_g_riding_levelup_consume_type.diamond: player.PayWithFallback(E_g_res_type.diamond, consumed.need_value); break;
            case E_g_riding_levelup_consume_type.diamond_real: player.Pay(E_g_res_type.diamond_real, consumed.need_value); break;
        }
        return consumed.afford_exp;
    }

    static uint FeedAll(Player player)
    {
        uint experience = 0;
        foreach (var feed in player.Server.Tables.g_riding_levelup_consume_item_k.Values)
        {
            uint count = player.CountOf(feed.item_id);
            if (count > 0) player.PayItem(feed.item_id, count);
            experience += count * feed.afford_exp;
        }
        return experience;
    }
}
