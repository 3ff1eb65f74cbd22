namespace Banners.Server;

/// <summary>Raising an energy: by a few purchases a day, or by items.</summary>
static class Energies
{
    [HandlesRequest(cs_request_type.buy_energy)]
    static cs_rewards Buy(Player player, cs_buy_energy order)
    {
        var type = RequireType(order);
        var energies = player.Model().energyMgrState;
        Refusal.Unless(energies.canBuyEnergy(type, order.count) is EnergyMgrState.E_CanBuyEnergy.OK or EnergyMgrState.E_CanBuyEnergy.notEnoughRes);
        var price = energies.get_current_times(type, order.count);
        player.PayWithFallback((E_g_res_type)price.res_type, price.sum);
        if (type is E_g_energy_type.pve) player.Track(TrackedAction.StaminaRefill, order.count);
        _ = type switch
        {
            E_g_energy_type.pve => player.Today.pve_energy_buy_times += (byte)order.count,
            E_g_energy_type.pvp => player.Today.pvp_energy_buy_times += (byte)order.count,
            _ => player.Today.jueZhan_buy_times += (byte)order.count,
        };
        return player.Grant(new() { energy = [new() { type = order.type, value = (uint)energies.affordEnergy(type) * order.count }] });
    }

    [HandlesRequest(cs_request_type.item_use_energy)]
    static void Use(Player player, cs_buy_energy order)
    {
        var type = RequireType(order);
        var energies = player.Model().energyMgrState;
        Refusal.Unless(energies.canUseEnergy(type, order.count) is EnergyMgrState.E_CanUseEnergy.OK);
        player.PayItem(player.Server.Tables.g_energy_type_k[order.type].item_id, order.count);
        if (type is E_g_energy_type.pve) player.Track(TrackedAction.StaminaRefill, order.count);
        player.ReceiveEnergy(type, (uint)energies.affordEnergy(type) * order.count);
    }

    static E_g_energy_type RequireType(cs_buy_energy order)
    {
        Refusal.Unless(order.count > 0 && Enum.IsDefined((E_g_energy_type)order.type));
        return (E_g_energy_type)order.type;
    }
}
