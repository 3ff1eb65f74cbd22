/*
 * Keeps the player's own pieces by id, and in EquipedEquips the worn piece of each kind. That
 * second index is derived from the states of the pieces, so it has to be rebuilt after they
 * change. Buying and wearing only send requests; updatePlayerEquip applies the resulting states
 * when the server reports them.
 */
namespace Banners;

/// <summary>What the player himself wears in the town: at most one piece of each kind.</summary>
public sealed partial class PlayerState
{
    public enum E_PlayerEquip_RequestError { None, NotEnoughRes, AlreadyHave }

    public Action? eventPlayerEquipmentChange;
    public Action eventSevenDayPlayerEquipUpdate = delegate { };

    public OrderedDictionary<ushort, PlayerEquipState> Equips { get; } = [];
    public Dictionary<E_g_player_equipment_type, PlayerEquipState> EquipedEquips { get; } = [];

    public void updateEquipdState(ushort id)
    {
        // Id 0 and unknown ids are ignored. EquipedEquips is not touched here, so
        // updateEquipedEquips has to run afterwards.
        if (id != 0 && Equips.TryGetValue(id, out var piece)) piece.UpdateState(cs_player_equip_state.equiped);
    }

    public void updateEquipedEquips()
    {
        EquipedEquips.Clear();
        foreach (var piece in Equips.Values)
            if (piece.State is cs_player_equip_state.equiped) EquipedEquips[piece.EquipType] = piece;
    }

    public void updatePlayerEquip(cs_player_equip s)
    {
        if (!Equips.TryGetValue(s.equip_id, out var piece)) return;
        // Read before UpdateState overwrites the old state. A purchase changes nothing that is
        // worn, so it skips the rebuild and the change event below.
        bool isBought = piece.State is cs_player_equip_state.notPossess && s.state is cs_player_equip_state.possessButNotEquiped;
        // The message names one piece only, so the piece it displaces is taken off here. This
        // relies on EquipedEquips still showing the outfit from before the message.
        if (s.state is cs_player_equip_state.equiped && EquipedEquips.TryGetValue(piece.EquipType, out var worn) && worn != piece)
            worn.UpdateState(cs_player_equip_state.possessButNotEquiped);
        piece.UpdateState(s.state);
        if (!isBought)
        {
            updateEquipedEquips();
            eventPlayerEquipmentChange?.Invoke();
        }
        eventSevenDayPlayerEquipUpdate();
    }

    /// <summary>Whether there are pieces of this kind at all. Nothing calls it.</summary>
    public bool isHaveEquipType(E_g_player_equipment_type type) => Equips.Values.Any(p => p.EquipType == type);

    public E_PlayerEquip_RequestError CanBuyPlayerEquipment(ushort equipmentId)
    {
        if (!Equips.TryGetValue(equipmentId, out var piece)) return E_PlayerEquip_RequestError.AlreadyHave;
        // The balance is checked before ownership, so a piece that is already owned but too
        // expensive right now reports NotEnoughRes.
        if (!isEnoughResource((E_g_res_type)piece.equipStat.cost_res_type, piece.equipStat.cost_res_num)) return E_PlayerEquip_RequestError.NotEnoughRes;
        return piece.State is cs_player_equip_state.notPossess ? E_PlayerEquip_RequestError.None : E_PlayerEquip_RequestError.AlreadyHave;
    }

    public void BuyPlayerEquipment(ushort equipmentId, Action<bool> callback) =>
        mgr_.netRequestIf(CanBuyPlayerEquipment(equipmentId) is E_PlayerEquip_RequestError.None,
            cs_request_type.buy_playerEquipment, new cs_uint16 { value = equipmentId }, callback);

    /// <summary>Toggles the piece: a worn one is unequipped.</summary>
    public void EquipEquipment(ushort equipId, Action<bool> cb) =>
        mgr_.netRequest(cs_request_type.player_equip, new cs_uint16 { value = equipId }, cb);

    public void UnEquipEquipment(ushort equipId, Action<bool> cb)
    {
        // The request is a toggle, so sending it for a piece that is not worn would put that piece
        // on.
        if (Equips.GetValueOrDefault(equipId) is { State: cs_player_equip_state.equiped }) EquipEquipment(equipId, cb);
        else cb(false);
    }
}
