namespace Banners;

/// <summary>One piece of the player's own outfit, owned or not.</summary>
public sealed class PlayerEquipState(ushort equipId, cs_player_equip_state state)
{
    const byte Everybody = 2;

    public Action? OnStateUpdate;

    /// <summary>A listed piece is owned; the worn pieces are sent separately.</summary>
    public PlayerEquipState(cs_player_equip equip) : this(equip.equip_id, cs_player_equip_state.possessButNotEquiped) { }

    public ushort equipId { get; } = equipId;
    public cs_player_equip_state State { get; private set; } = state;
    public g_player_equipment equipStat => field ??= GameMgr.inst.g_player_equipment_k[equipId];
    public E_g_player_equipment_type EquipType => (E_g_player_equipment_type)equipStat.type;

    /// <summary>A piece suits one gender or everybody.</summary>
    public static bool Suits(g_player_equipment piece, byte gender) => piece.sex == gender || piece.sex == Everybody;

    public void UpdateState(cs_player_equip_state state)
    {
        State = state;
        OnStateUpdate?.Invoke();
    }
}
