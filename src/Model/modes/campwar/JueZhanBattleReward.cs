namespace Banners;

/// <summary>The score sheet of a series of camp war battles. Client and server both add it up with this.</summary>
public sealed class juezhanBattleRewards(cs_jueZhan_rwds list)
{
    public List<JueZhanBattleReward> rwds { get; } = [.. list.rwds.Select((battle, i) => new JueZhanBattleReward((byte)(i + 1), battle))];

    /// <summary>Lost battles count nothing.</summary>
    public uint GetSumScore(JuezhanPlayerState jps) =>
        (uint)rwds.Where(r => r.battleResult is not cs_jueZhan_battle_type.fail).Sum(r => (long)r.GetTotalScore(jps));

    /// <summary>The coins that the series brings.</summary>
    public uint GetFinalScore(JuezhanPlayerState jps, float lineTimes) => (uint)MathF.Round(GetSumScore(jps) * lineTimes);
}

/// <summary>One battle of a series. The later it comes, the more it is worth.</summary>
public sealed class JueZhanBattleReward(byte index, cs_jueZhan_reward sta)
{
    /// <summary>Its number in the series, from 1.</summary>
    public byte id => index;

    public bool is_doubleTime => sta.is_doubleTime;
    public cs_jueZhan_battle_type battleResult => sta.result;
    public cs_juezhan_rival_type rivalType => sta.rival_type;
    public uint rival_id => sta.rival_id;
    public string rivalName => sta.rival_name;
    public ulong replayId => sta.replay_id;
    public byte rivalCampId => sta.rival_camp;
    public string rivalCampName => GameMgr.inst.g_jueZhan_camp_k.GetValueOrDefault(rivalCampId)?.name ?? ""; // Nothing reads it.
    public uint normalScore => Scores.Normal;
    public uint addScore => Scores.Added;

    (uint Normal, uint Added) Scores => (rivalType, GameMgr.inst.g_jueZhan_score_k[id]) switch
    {
        (cs_juezhan_rival_type.npc, var row) => (row.npc_score, row.npc_add_score),
        (cs_juezhan_rival_type.player, var row) => (row.player_score, row.player_add_score),
        (cs_juezhan_rival_type.mirror, var row) => (row.mirror_score, row.mirror_add_score),
        _ => default,
    };

    public int GetProvokedMultiple(JuezhanPlayerState jps) =>
        jps.isProvoked && rivalType is cs_juezhan_rival_type.player ? TableUtil.GetGlobalVarInt(E_g_global_var.jueZhan_provoked_rwd_multiple) : 1;

    public int GetFullyMultiple(JuezhanPlayerState jps) => jps.isFully ? TableUtil.GetGlobalVarInt(E_g_global_var.jueZhan_fully_battle_multiple) : 1;

    public int GetDoubleMultiple() => is_doubleTime ? 2 : 1;

    public uint GetTotalScore(JuezhanPlayerState jps) =>
        (uint)(GetProvokedMultiple(jps) * GetFullyMultiple(jps) * GetDoubleMultiple()) * (normalScore + addScore);
}
