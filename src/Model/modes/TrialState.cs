namespace Banners;

/// <summary>One type of daily trial: its levels, the difficulties passed, and when it can be fought.</summary>
public sealed class TrialState
{
    readonly PlayerState ps_;

    public Action event_updatePassedIndex = delegate { };

    public TrialState(PlayerState ps, g_trial_type row)
    {
        ps_ = ps;
        trialTypeInfo = row;
        var levels = GameMgr.inst.g_trial_k.Values.Where(level => level.type == row.id).OrderBy(level => level.diff);
        trials = [.. levels.Select(level => new TrialData(ps, level, this))];
    }

    public g_trial_type trialTypeInfo { get; }
    public List<TrialData> trials { get; }
    public List<byte> passedIndexL { get; } = [];

    public byte maxTimes => trialTypeInfo.daily_times;

    /// <summary>Attempts used today.</summary>
    public byte times => (E_g_trial_type)trialTypeInfo.id switch
    {
        E_g_trial_type.hero => ps_.trialHeroTimes,
        E_g_trial_type.money => ps_.trialMoneyTimes,
        E_g_trial_type.exp => ps_.trialExpTimes,
        _ => 0,
    };

    public byte remainTimes => (byte)Math.Max(maxTimes - times, 0);
    public bool isEnoughTimes => times < maxTimes;
    public bool isOpenDay => GetOpenTimeList().Contains(Today);

    /// <summary>The first weekday after today on which it is open.</summary>
    public int NextOpenDay => GetOpenTimeList().MinBy(day => (day - Today + 6) % 7);

    int Today => ps_.curDateTime.DayOfWeek is var day and not DayOfWeek.Sunday ? (int)day : 7;

    public byte recordIndex => (byte)passedIndexL.Count;
    public byte needPlayerLevel => trials.FirstOrDefault()?.needLevel ?? 0;
    public bool isEnoughLevel => ps_.playerInfo.level >= needPlayerLevel;

    /// <summary>The difficulty to show first: the next one, unless something other than today's attempts blocks it.</summary>
    public byte showIndex => trials.Find(t => t.trialInfo.diff == recordIndex + 1)?.isLock is TrialData.E_CanStart.OK or TrialData.E_CanStart.notEnoughTimes
        ? (byte)(recordIndex + 1)
        : recordIndex;

    /// <summary>The open weekdays, Monday 1 to Sunday 7.</summary>
    public List<int> GetOpenTimeList()
    {
        var row = trialTypeInfo;
        sbyte[] flags = [row.monday, row.tuesday, row.wednesday, row.thursday, row.friday, row.saturday, row.sunday];
        return [.. Enumerable.Range(1, flags.Length).Where(day => flags[day - 1] == 1)];
    }

    public void newPassedTrial(byte diff)
    {
        passedIndexL.Add(diff);
        event_updatePassedIndex();
    }
}
