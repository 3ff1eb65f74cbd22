namespace Banners;

/// <summary>One of the world bosses. All players wear down his score together.</summary>
public sealed class WorldBoss(cs_worldBoss s)
{
    public byte id => s.id;
    public uint surplus_score => s.surplus_score;
    public uint max_score => s.max_score;
    public bool isLock => s.is_lock;
    public bool isSweep => s.is_sweep;

    /// <summary>Who has killed him; the id is 0 while he lives.</summary>
    public PlayerInfo playerId { get; } = new(s.player_id);

    public g_world_boss gWorldBoss => GameMgr.inst.g_world_boss_k[id];
    public ushort battle_id => gWorldBoss.battle_id;
    public g_battle battleInfo => GameMgr.inst.g_battle_k[battle_id];
}

/// <summary>A row of the world boss's score lists.</summary>
public sealed class PlayerScore(cs_worldBoss_player_score s)
{
    public PlayerInfo playerId { get; } = new(s.player_id);
    public uint score => s.score;

    /// <summary>0 for a player who is not ranked.</summary>
    public uint rank => s.rank;
}
