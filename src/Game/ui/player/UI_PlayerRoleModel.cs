namespace Banners;

/// <summary>The character preview in profile windows, dressed from a record or, for the local player, from current state.</summary>
public static class UI_PlayerRoleModel
{
    sealed record Shown(DUModel Figure, cs_player_show? Other, TextureImage View);

    /// <summary>Null while no such window is open.</summary>
    public static DUModel? DuModel => Client.Current.Find<Shown>()?.Figure.Live();

    /// <summary>
    /// Shows another player, or the local one, in a window's view. There is only one preview scene, so the previous view goes blank: a window calls this again
    /// when it returns to the front.
    /// </summary>
    public static void Show(cs_player_show? other, TextureImage view)
    {
        if (Client.Current.Find<Shown>() is { } shown)
        {
            if (shown.View == view && shown.Other == other) return;
            Dispose(shown.View);
        }
        var stage = PlayerShowRenderTexture.inst;
        Client.Current.Set(new Shown(stage.show(other?.du_info ?? OwnRecord()), other, view));
        view.Texture = stage.rt;
        view.IsEnabled = true;
    }

    /// <summary>Reapplies the outfit.</summary>
    public static void Revert()
    {
        if (DuModel is { } figure) figure.syncInfo(Client.Current.Find<Shown>()!.Other?.du_info ?? OwnRecord());
    }

    /// <summary>Destroys the preview scene, unless another view has taken it over.</summary>
    public static void Dispose(TextureImage view)
    {
        if (!ReferenceEquals(Client.Current.Find<Shown>()?.View, view)) return;
        view.Texture = null;
        view.IsEnabled = false;
        Client.Current.Set<Shown>(null);
        PlayerShowRenderTexture.destroy();
    }

    /// <summary>Uses the town's record if there is one.</summary>
    static cs_room_du_info OwnRecord()
    {
        var player = GameMgr.inst.playerState;
        return Room.inst.Live()?.getDuInfo(player.playerId) ?? new()
        {
            du_id = player.playerId, role_id = player.playerInfo.raw.role_id, model = player.playerInfo.roleInfo?.model ?? "Man",
            attachments = player.EquipedEquips.TryGetValue(E_g_player_equipment_type.weapon, out var weapon) ? [weapon.equipStat.section_id] : [],
            sections = [GetSectionId(E_g_player_equipment_type.headwear, false), GetSectionId(E_g_player_equipment_type.fashion, false)],
            mount_id = player is { isMountHide: false, curMount: { } mount } ? mount.stat.du_mount_id : (ushort)0,
        };
    }

    /// <summary>The section that the player wears of a type, or the default; 0 if the model has none of that type.</summary>
    public static ushort GetSectionId(E_g_player_equipment_type type, bool ignoreEquiped)
    {
        var player = GameMgr.inst.playerState;
        if (!ignoreEquiped && player.EquipedEquips.TryGetValue(type, out var worn)) return worn.equipStat.section_id;
        return type switch
        {
            E_g_player_equipment_type.fashion => player.playerInfo.roleInfo?.default_body_section ?? 0,
            E_g_player_equipment_type.headwear => player.playerInfo.roleInfo?.default_head_section ?? 0,
            _ => 0,
        };
    }
}

/// <summary>Rotates the character as it is dragged.</summary>
public sealed class UI_ShowFashion : UiComponent, IDrag
{
    void IDrag.OnDrag(PointerEvent e)
    {
        if (UI_PlayerRoleModel.DuModel is { } figure) figure.Object.LocalRotation *= Angles.ToRotation(new(0, -e.Delta.X, 0));
    }
}
