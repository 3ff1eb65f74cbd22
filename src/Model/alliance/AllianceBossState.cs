namespace Banners;

/// <summary>The team with which the player goes against an alliance boss.</summary>
public sealed class AllianceBossState(PlayerState ps, cs_alliance_boss_team team)
{
    readonly PlayerState ps_ = ps;
    cs_alliance_boss_team? team_ = team.team_id == 0 ? null : team;

    public Action eventUpdateTeam = delegate { };
    public Action eventUpdateRemoteInfo = delegate { };
    public Action eventUpdateTeamLeave = delegate { };

    public bool inTeam => team_ is not null;
    public cs_battle_player_info? remoteInfo { get; private set; }

    public void updateTeam(cs_alliance_boss_team team)
    {
        team_ = team;
        eventUpdateTeam();
    }

    public void updateRemoteInfo(cs_battle_player_info info)
    {
        remoteInfo = info;
        eventUpdateRemoteInfo();
    }

    public void updateTeamLeave()
    {
        team_ = null;
        eventUpdateTeamLeave();
    }
}
