namespace Banners;

/// <summary>A team against an alliance boss. Each member fights the same defender; their stars add up.</summary>
public sealed class AllianceBossTeam(PlayerState ps, cs_alliance_boss_team s)
{
    public const int MaxMembers = 5, StarsPerMember = 3;

    public uint teamId => s.team_id;

    /// <summary>The captain first.</summary>
    public List<cs_alliance_boss_team_member> members => s.members;

    /// <summary>0 for a team without members.</summary>
    public uint captainPlayerId => members.FirstOrDefault()?.player_id ?? 0;
    public cs_alliance_boss_team_status status => s.status;
    public cs_rewards teamRewards => s.rewards;

    /// <summary>The current phase.</summary>
    public ServerTimer timer { get; private set; } = new(ps, s.timer);

    /// <summary>During the battle: whoever hasn't begun his own by then is out.</summary>
    public ServerTimer departure => new(ps, timer.startTS, (uint)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_boss_start_timeout_second));

    public g_alliance_boss_type? typeStat => GameMgr.inst.g_alliance_boss_type_k.GetValueOrDefault(s.boss_type);
    public ushort bossId => typeStat?.boss_hero_id ?? 0;
    public uint power => (uint)Math.Min(members.Sum(m => (long)m.player.power), uint.MaxValue);
    public uint star => (uint)members.Sum(m => m.star);
    public bool isFinish => !members.Exists(inBattle);
    public bool isWin => star >= typeStat?.win_need_star;

    public bool Exist(uint playerId) => members.Exists(m => m.player_id == playerId);

    /// <summary>Still fighting, or not yet started.</summary>
    public static bool inBattle(cs_alliance_boss_team_member member) =>
        member is { battle_status: cs_alliance_boss_team_member_battle_status.normal, star: 0 };

    public void update(cs_alliance_boss_team record)
    {
        s = record;
        timer = new(ps, record.timer);
    }
}
