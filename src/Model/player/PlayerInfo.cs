/*
 * Gives read access to the server's record of a player; the properties read through to raw, so
 * they change as soon as Replace swaps it. The role's table row is looked up on first use and then
 * kept.
 */
namespace Banners;

/// <summary>A player's public profile.</summary>
public class PlayerInfo(cs_player_id id)
{
    g_role_info? roleInfo_;

    public cs_player_id raw { get; private set; } = id;

    public uint id => raw.id;
    public ushort ServerID => raw.server_id;
    public string name => raw.name;
    public byte level => raw.level;
    public byte vip => raw.vip;
    public uint power => raw.power;
    public uint worship => raw.worship;
    public byte icon_index => raw.icon_index;

    public g_role_info roleInfo => roleInfo_ ??= GameMgr.inst.g_role_info_k[raw.role_id];
    public byte gender => roleInfo.gender;
    public string icon => roleInfo.player_icon;

    protected void Replace(cs_player_id id)
    {
        raw = id;
        // The new record may name another role, and a kept row would go on giving the old gender
        // and icon.
        roleInfo_ = null;
    }
}
