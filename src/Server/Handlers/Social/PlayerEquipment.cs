namespace Banners.Server;

/// <summary>What the player himself wears in the town.</summary>
static class PlayerEquipment
{
    [HandlesRequest(cs_request_type.buy_playerEquipment)]
    static void Buy(Player player, cs_uint16 id)
    {
        var model = player.Model();
        Refusal.Unless(model.Equips.ContainsKey(id.value) && model.CanBuyPlayerEquipment(id.value) is PlayerState.E_PlayerEquip_RequestError.None);
        var piece = model.Equips[id.value].equipStat;
        player.Pay((E_g_res_type)piece.cost_res_type, piece.cost_res_num);
        player.State.equips.Add(new() { equip_id = id.value, state = cs_player_equip_state.possessButNotEquiped });
    }

    /// <summary>A piece that is worn already is taken off.</summary>
    [HandlesRequest(cs_request_type.player_equip, MayRefuse = "sent without a client-side check")]
    static void Wear(Player player, cs_uint16 id)
    {
        var owned = player.State.equips;
        var piece = owned.Find(e => e.equip_id == id.value);
        Refusal.If(piece is null);
        ref ushort place = ref PlaceOf(player.State.equips_onBody, player.Server.Tables.g_player_equipment_k[id.value]);
        ushort before = place;
        place = before == id.value ? (ushort)0 : id.value;
        if (owned.Find(e => e.equip_id == before) is { } worn) worn.state = cs_player_equip_state.possessButNotEquiped;
        if (place != 0) piece.state = cs_player_equip_state.equiped;
    }

    static ref ushort PlaceOf(cs_player_equips body, g_player_equipment piece)
    {
        switch ((E_g_player_equipment_type)piece.type)
        {
            case E_g_player_equipment_type.headwear: return ref body.equip_headwear;
            case E_g_player_equipment_type.weapon: return ref body.equip_weapon;
            case E_g_player_equipment_type.fashion: return ref body.equip_fashion;
            case E_g_player_equipment_type.mount: return ref body.equip_mount;
            default: throw new Refusal(cs_error.invalid_xxx);
        }
    }
}
