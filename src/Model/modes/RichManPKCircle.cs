namespace Banners;

/// <summary>One round of the Overlord contest: its hours and its pairings.</summary>
public sealed class RichManPKCircle(PlayerState ps, g_rich_man_pk_circle row, List<cs_rich_man_pk_clash> clashL)
{
    public g_rich_man_pk_circle stat => row;
    public byte circleId => row.id; // Nothing reads it.

    [field: Transient("the server sends new pairings only on request")]
    public List<RichManPKPlayerClash> richPlayerClashL { get; } =
        [.. clashL.Where(c => c.circle == row.id).OrderBy(c => c.pos).Select(c => new RichManPKPlayerClash(ps, c))];

    public byte startTime => ps.curDayOfWeek == row.week1 ? row.start1_hour : row.start2_hour; // Nothing reads it.
    public byte closeTime => ps.curDayOfWeek == row.week1 ? row.close1_hour : row.close2_hour;
    public bool isStart => HasReached(row.start1_hour, row.start2_hour);
    public bool isClose => HasReached(row.close1_hour, row.close2_hour);

    /// <summary>Whether the hour has come, on this round's day in the current half of the week.</summary>
    bool HasReached(byte firstHour, byte secondHour)
    {
        var (day, hour) = ps.richOpen is PlayerState.RichOpen.First ? (row.week1, firstHour) : (row.week2, secondHour);
        return ps.curDayOfWeek == day ? ps.curHour >= hour : ps.curDayOfWeek > day;
    }

    public void updateBetCnt(List<cs_rich_man_pk_bet_count> counts)
    {
        foreach (var clash in richPlayerClashL) counts.ForEach(clash.updateBetCnt);
    }
}

/// <summary>Two contestants who meet in a round.</summary>
public sealed class RichManPKPlayerClash(PlayerState ps, cs_rich_man_pk_clash clashInfo)
{
    public RichManPKPlayer richPlayer1 { get; } = new(ps, clashInfo.rich_player_1, clashInfo.circle);
    public RichManPKPlayer richPlayer2 { get; } = new(ps, clashInfo.rich_player_2, clashInfo.circle);
    public byte circle => clashInfo.circle;

    /// <summary>0 until the clash has been fought.</summary>
    public uint winPlayerId => clashInfo.win;

    public ulong replayId => clashInfo.replay_id;
    public RichManPKPlayer winner => winPlayerId == richPlayer2.playerId ? richPlayer2 : richPlayer1;

    public void updateBetCnt(cs_rich_man_pk_bet_count count)
    {
        if (count.player_id == richPlayer1.playerId) richPlayer1.updateBetCount(count.bet_cnt);
        else if (count.player_id == richPlayer2.playerId) richPlayer2.updateBetCount(count.bet_cnt);
    }
}
