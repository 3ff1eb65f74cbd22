using System.Text;

namespace Banners.Server;

/// <summary>Character creation, and a player's appearance to others.</summary>
static class Roles
{
    /// <summary>Until this is called, the player has no name and every login starts with the intro battle.</summary>
    [HandlesRequest(cs_request_type.create_role, MayRefuse = "the name may be taken")]
    static void Create(Player player, cs_create_role role)
    {
        Refusal.If(player.State.player_info.name != "");
        Refusal.If(role.name.Length == 0 || role.name.Contains(' ') || role.name.Length > player.Setting(E_g_global_var.playername_char_limit, 8),
            cs_error.player_name_invalid);
        Refusal.Unless(IsValidName(role.name), cs_error.name_illegal);
        Refusal.Unless(player.Server.Tables.g_role_info_k.ContainsKey(role.role_id));
        Refusal.If(player.Server.Bots.HasName(role.name), cs_error.player_name_duplicate);
        Refusal.Unless(player.Server.Accounts.ByName.TryAdd(role.name, player.Id), cs_error.player_name_duplicate);
        player.State.player_info.name = role.name;
        player.State.player_info.role_id = role.role_id;
    }

    /// <summary>A name must not contain rich text markup, or invisible characters that would let it pass for another.</summary>
    public static bool IsValidName(string name) =>
        name.EnumerateRunes().All(r => r.Value is not ('<' or '>' or '[' or ']') && (r.Value == ' ' || IsVisible(r)));

    static bool IsVisible(Rune rune) =>
        (Rune.IsLetter(rune) || Rune.IsNumber(rune) || Rune.IsPunctuation(rune) || Rune.IsSymbol(rune))
        // The Hangul fillers and the empty Braille cell are blank, yet count as letters and a symbol.
        && rune.Value is not (0x115F or 0x1160 or 0x3164 or 0xFFA0 or 0x2800 or 0xFFFC or 0xFFFD);

    [HandlesRequest(cs_request_type.player_show, MayRefuse = "the player may not exist")]
    static cs_player_show Show(Player player, cs_uint32 target)
    {
        var other = player.Server.Player(target.value);
        var worn = other.State.equips_onBody;
        return new()
        {
            player_id = other.State.player_info,
            du_info = TownRecord(other),
            exp = other.State.player_exp,
            equip_headwear = worn.equip_headwear,
            equip_weapon = worn.equip_weapon,
            equip_fashion = worn.equip_fashion,
            equip_mount = worn.equip_mount,
        };
    }

    /// <summary>Spacing between spawn positions, so that characters do not overlap.</summary>
    const float Apart = 0.9f;

    /// <summary>The player's town character record, positioned near the spawn point.</summary>
    public static cs_room_du_info TownRecord(Player player)
    {
        var state = player.State;
        var tables = player.Server.Tables;
        var info = state.player_info;
        var role = tables.g_role_info_k.GetValueOrDefault(info.role_id) ?? new();
        var city = tables.g_city_k.GetValueOrDefault(state.city_id) ?? new();
        return new()
        {
            du_id = info.id,
            role_id = info.role_id,
            pos_x = city.spawn_pos_x + (info.id % 5 - 2f) * Apart,
            pos_z = city.spawn_pos_z - info.id / 5 % 3 * Apart,
            name = info.name,
            level = info.level,
            model = role.model,
            sections =
            [
                Section(state.equips_onBody.equip_headwear, role.create_head_section), Section(state.equips_onBody.equip_fashion, role.create_body_section),
            ],
            attachments = tables.g_player_equipment_k.TryGetValue(state.equips_onBody.equip_weapon, out var weapon) ? [weapon.section_id] : [],
            mount_id = Mount(),
            vip = info.vip,
            guide_stage_id = state.guide.current_index.guide_stage,
            titles = state.titles.FindAll(t => t.status is cs_title_status.player_on),
        };

        ushort Section(ushort equip, ushort fallback) => tables.g_player_equipment_k.TryGetValue(equip, out var row) ? row.section_id : fallback;

        ushort Mount() => !state.mount_hide && state.mounts.Find(m => m.is_ride != 0) is { } ridden
            && tables.g_mount_k.TryGetValue(ridden.id, out var row) ? row.du_mount_id : (ushort)0;
    }
}
