namespace Banners;

/// <summary>The client's model of the logged-in player, built anew from the server's record at each login.</summary>
public partial class PlayerState(GameMgr mgr, cs_player_state record)
{
    public GameMgr owner => mgr;

    public cs_player_id playerInfo => record.player_info;

    public uint playerId => record.player_id;

    public uint createRoleTS => record.create_role_ts;
}
