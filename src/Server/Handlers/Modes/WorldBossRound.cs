namespace Banners.Server;

/// <summary>
/// The latest round of the world boss, as the server saves it. A round begins on the full hour and lasts until its time is up or
/// the last boss has fallen.
/// </summary>
sealed class WorldBossRound
{
    public uint Start;

    /// <summary>When the time is up, or when the last boss fell.</summary>
    public uint End;

    /// <summary>The rewards for the ranks have been sent.</summary>
    public bool IsSettled;

    /// <summary>The time of the last attack by a bot.</summary>
    public uint BotsAt;

    public List<cs_worldBoss> Bosses = [];

    /// <summary>By player.</summary>
    public Dictionary<uint, uint> Scores = [];

    public List<uint> Lucky = [];

    public bool IsOpen(uint now) => Start <= now && now < End;

    /// <summary>The boss who can be attacked: they are fought one after another.</summary>
    public cs_worldBoss? Current() => Bosses.Find(boss => boss.surplus_score > 0);

    /// <summary>The players, best first.</summary>
    public List<uint> Ranking() => [.. Scores.OrderByDescending(s => s.Value).ThenBy(s => s.Key).Select(s => s.Key)];

    /// <summary>Counts an attack. Against a boss who has fallen meanwhile it still counts for the ranks. True when it kills him.</summary>
    public bool Hit(cs_player_id attacker, byte bossId, uint score, uint time)
    {
        Scores[attacker.id] = Scores.GetValueOrDefault(attacker.id) + score;
        if (Current() is not { } boss || boss.id != bossId) return false;
        boss.surplus_score -= Math.Min(score, boss.surplus_score);
        if (boss.surplus_score > 0) return false;
        boss.player_id = StateChanges.Copy(attacker);
        if (Current() is { } next) next.is_lock = false;
        else End = time;
        return true;
    }
}
