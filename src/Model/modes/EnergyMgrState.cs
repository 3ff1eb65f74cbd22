/*
 * Holds the three energies and decides whether each can be refilled by purchase or by item. Both
 * ways use CanUseEnergyCnt for the room left under the cap; purchases also check the daily VIP
 * limit and a price that depends on how many were bought today. BuyEnergy and useEnergy run these
 * checks again and send a request only if they pass. Neither changes an energy: new values come in
 * through the Update methods.
 */
namespace Banners;

/// <summary>The player's three energies, and their refills: limited daily purchases, and items.</summary>
public sealed class EnergyMgrState(PlayerState ps, cs_time_value pve, cs_time_value pvp, cs_time_value jueZhan)
{
    /// <summary>The total cost of several purchases.</summary>
    public readonly record struct energy_times(byte res_type, uint sum);

    public enum E_CanBuyEnergy { OK, notEnoughRes, notEnoughCnt, energyOverflow }
    public enum E_CanUseEnergy { OK, TypeNotEnergy, NotEnoughItem, AlreadyEnergyMax, ServerOK, ServerError }

    public OrderedDictionary<E_g_energy_type, EnergyState> Energys { get; } = new()
    {
        [E_g_energy_type.pve] = new(ps, pve), [E_g_energy_type.pvp] = new(ps, pvp), [E_g_energy_type.jueZhan] = new(ps, jueZhan),
    };

    public EnergyState pveEnergy => Energys[E_g_energy_type.pve];
    public EnergyState pvpEnergy => Energys[E_g_energy_type.pvp];
    public EnergyState juezhanEnergy => Energys[E_g_energy_type.jueZhan];

    public void UpdatePve(cs_time_value s) => pveEnergy.update(s);
    public void UpdatePvp(cs_time_value s) => pvpEnergy.update(s);
    public void UpdateJuezhan(cs_time_value s) => juezhanEnergy.update(s);

    static g_energy_type Row(E_g_energy_type type) => GameMgr.inst.g_energy_type_k[(byte)type];

    public int curEnergy(E_g_energy_type type) => type is E_g_energy_type.pve or E_g_energy_type.pvp ? Energys[type].energy : 0;
    public int energyAddMax(E_g_energy_type type) => Row(type).max_real_num;
    public int affordEnergy(E_g_energy_type type) => Row(type).value;

    /// <summary>How many purchases or items fit under the energy cap.</summary>
    public uint CanUseEnergyCnt(E_g_energy_type type) =>
        Energys.TryGetValue(type, out var energy) && Row(type) is { value: > 0 } row && row.max_real_num > energy.energy
            ? (uint)((row.max_real_num - energy.energy) / row.value) : 0;

    int BoughtToday(E_g_energy_type type) => type switch
    {
        E_g_energy_type.pve => ps.pveEnergyBuyTimes,
        E_g_energy_type.pvp => ps.pvpEnergyBuyTimes,
        E_g_energy_type.jueZhan => ps.jueZhanBuyTimes,
        _ => 0,
    };

    /// <summary>
    /// Worked out on each call from the player's present VIP level, so a new level changes the
    /// allowance at once.
    /// </summary>
    public int LeftToday(E_g_energy_type type)
    {
        var vip = GameMgr.inst.g_vip_k.RowOrEmpty(ps.playerInfo.vip);
        int allowed = type switch
        {
            E_g_energy_type.pve => vip.buy_pve_energy_times,
            E_g_energy_type.pvp => vip.buy_pvp_energy_times,
            E_g_energy_type.jueZhan => vip.buy_jueZhan_times,
            _ => 0,
        };
        return allowed - BoughtToday(type);
    }

    /// <summary>Negative if today's purchases exceed the current limit.</summary>
    public int canBuyEnergyCount(E_g_energy_type type) => (int)Math.Min(LeftToday(type), CanUseEnergyCnt(type));

    /// <summary>
    /// Each purchase of the day has its own price row, keyed by type and purchase number, so the
    /// sum starts after those already made. With 2 bought today and a count of 3, it adds the rows
    /// 3, 4 and 5.
    /// </summary>
    public energy_times get_current_times(E_g_energy_type type, uint count)
    {
        byte resource = (byte)0;
        uint sum = 0u;
        int bought = BoughtToday(type);
        for (uint i = 1; i <= count; i++)
        {
            if (!GameMgr.inst.g_energy_cost_number_k.TryGetValue(GameMgr.combineIndex((uint)type, (uint)bought + i), out var price)) break;
            resource = price.res_type;
            sum = sum + price.sum;
        }
        return new(resource, sum);
    }

    /// <summary>
    /// The first failing test gives the reason, so notEnoughRes implies that the cap and the daily
    /// limit are already met. BuyEnergy relies on this order.
    /// </summary>
    public E_CanBuyEnergy canBuyEnergy(E_g_energy_type type, uint count)
    {
        // With a cap of 100, an energy of 70 and 20 per refill, (100 - 70) / 20 gives 1, so a
        // count of 2 overflows.
        if (CanUseEnergyCnt(type) < count) return E_CanBuyEnergy.energyOverflow;
        // An int and a uint are compared as long, so a negative LeftToday stays below the count
        // and does not wrap to a large number.
        if (LeftToday(type) < count) return E_CanBuyEnergy.notEnoughCnt;
        return CanPay(type, count, false) ? E_CanBuyEnergy.OK : E_CanBuyEnergy.notEnoughRes;
    }

    bool CanPay(E_g_energy_type type, uint count, bool useDiamondReal)
    {
        var price = get_current_times(type, count);
        return ps.isEnoughResource((E_g_res_type)price.res_type, price.sum, useDiamondReal);
    }

    /// <summary>Falls back to paid diamonds only when diamonds are short.</summary>
    public void BuyEnergy(E_g_energy_type type, uint count, Action<cs_rewards?> cb)
    {
        // The switch binds tighter than &&, so it is skipped when count is 0. Only notEnoughRes
        // gets a second try with paid diamonds, as no other refusal can be cured by paying.
        bool isAllowed = count > 0 && canBuyEnergy(type, count) switch
        {
            E_CanBuyEnergy.OK => true,
            E_CanBuyEnergy.notEnoughRes => CanPay(type, count, true),
            _ => false,
        };
        GameMgr.inst.netRequestIf(isAllowed, cs_request_type.buy_energy, Order(type, count), cb);
    }

    /// <summary>
    /// An item that the player has run out of still has an ItemState, with a count of 0, so it
    /// gives NotEnoughItem and not TypeNotEnergy.
    /// </summary>
    public E_CanUseEnergy canUseEnergy(E_g_energy_type type, uint count)
    {
        var item = ps.itemStates.GetValueOrDefault(Row(type).item_id);
        if (item is null || item.type is not (E_g_item_type.player_energy_pve or E_g_item_type.player_energy_pvp or E_g_item_type.juezhan_flag))
            return E_CanUseEnergy.TypeNotEnergy;
        if (item.count < count) return E_CanUseEnergy.NotEnoughItem;
        return CanUseEnergyCnt(type) < count ? E_CanUseEnergy.AlreadyEnergyMax : E_CanUseEnergy.OK;
    }

    /// <summary>
    /// A count of 0 would pass canUseEnergy, since nothing is less than 0 there, so it is refused
    /// here.
    /// </summary>
    public void useEnergy(Action<bool> cb, E_g_energy_type type, uint count) =>
        GameMgr.inst.netRequestIf(count > 0 && canUseEnergy(type, count) is E_CanUseEnergy.OK, cs_request_type.item_use_energy, Order(type, count), cb);

    /// <summary>Opens the purchase window for a player who lacks PvP energy, unless it is at its cap.</summary>
    public void offerPvpEnergy()
    {
        // The cap is the table's max_real_num, as in CanUseEnergyCnt, and not pvpEnergy.energyMax.
        // A cap of 0 has to be ruled out first, or an energy of 0 would be reported as full.
        int max = energyAddMax(E_g_energy_type.pvp);
        if (max != 0 && pvpEnergy.energy >= max) GameMgr.inst.ui.showMessage("ui_energy_aleadyfull_pvp");
        else GameMgr.inst.ui.open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.pvp));
    }

    static cs_buy_energy Order(E_g_energy_type type, uint count) => new() { type = (byte)type, count = count };
}
