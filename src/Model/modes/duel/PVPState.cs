namespace Banners;

/// <summary>The player's standing in duels: his post, his prestige and the boxes that he has won.</summary>
public sealed class PVPState(cs_pvp_info s, PlayerState ps)
{
    public Action<cs_pvp_match_result> matchResultEvent = delegate { };
    public Action PVPStateUpdateEvent = delegate { };
    public Action PrestigeUpdateEvent = delegate { };
    public Action<PVPBox> GetPVPBoxEvent = delegate { };

    public ushort Post => s.post;
    public uint Prestige => s.prestige;
    public uint WinTimes => s.win_times;
    public uint TotalWinTimes => s.total_times;
    public uint SuccessiveWinTimes => s.successive_times;
    public List<PVPBox> PVPBoxes { get; } = s.boxes.ConvertAll(b => new PVPBox(b, ps));

    /// <summary>The last match that came about.</summary>
    public cs_pvp_match_result? battleInfo { get; private set; }
    public bool IsOffPlayer { get; private set; }

    public void PVPMatchResult(cs_pvp_match_result r)
    {
        if (r.type is cs_pvp_match_result_type.ok) (battleInfo, IsOffPlayer) = (r, r.battle_info.bf_info.isPlayerOff);
        matchResultEvent(r);
    }

    /// <summary>New boxes are told apart.</summary>
    public void UpdateState(cs_pvp_info record)
    {
        s = record;
        PVPStateUpdateEvent();
    }

    public void UpdatePrestige(cs_uint32 prestige)
    {
        s.prestige = prestige.value;
        PrestigeUpdateEvent();
    }

    public void AddBox(cs_pvp_box box)
    {
        PVPBoxes.Add(new(box, ps));
        GetPVPBoxEvent(PVPBoxes[^1]);
    }
}

/// <summary>A box that opens some time after the player has begun to unlock it.</summary>
public sealed class PVPBox(cs_pvp_box s, PlayerState ps)
{
    public byte Position => s.position;
    public ServerTimer Timer { get; } = new(ps, s.timer);
    public bool NoLock => s.unlock_ts == 0;
    public bool IsUnlock => !NoLock && !Timer.isTimeout;
    public bool UnlockFinished => !NoLock && Timer.isTimeout;
}
