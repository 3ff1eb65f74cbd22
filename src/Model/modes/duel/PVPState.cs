namespace Banners;

/// <summary>The older duel mode: the player's post, prestige and reward chests. It only follows pushes; see <see cref="PVPStateNew"/>.</summary>
public sealed class PVPState(cs_pvp_info s, PlayerState ps)
{
    public Action<cs_pvp_match_result> matchResultEvent = delegate { };
    public Action PVPStateUpdateEvent = delegate { };
    public Action PrestigeUpdateEvent = delegate { };
    public Action<PVPBox> GetPVPBoxEvent = delegate { };

    public g_pvp_post? info => GameMgr.inst.g_pvp_post_k.GetValueOrDefault(Post);
    public g_pvp_post? NextPost => GameMgr.inst.g_pvp_post_k.GetValueOrDefault((ushort)(Post + 1)); // Nothing reads it.
    public string Name => info?.name ?? "";
    public string Desc => info?.desc ?? "";
    public string Icon => info?.icon ?? "";
    // Nothing reads the next three.
    public int MatchDuration => TableUtil.GetGlobalVarInt(E_g_global_var.pvp_match_duration);
    public bool CanGetReward => ps.PVPRewardDaily == 0;
    public bool CanUnlockBox => !PVPBoxes.Exists(box => box.IsUnlock);

    public ushort Post => s.post;
    public uint Prestige => s.prestige;
    // Nothing reads the next three.
    public uint WinTimes => s.win_times;
    public uint TotalWinTimes => s.total_times;
    public uint SuccessiveWinTimes => s.successive_times;
    public List<PVPBox> PVPBoxes { get; } = s.boxes.ConvertAll(b => new PVPBox(b, ps));

    /// <summary>The latest matchmaking result.</summary>
    public cs_pvp_match_result? battleInfo { get; private set; }
    public bool IsOffPlayer => battleInfo?.battle_info.bf_info.isPlayerOff ?? false; // Nothing reads it.

    public static int SealScale() => TableUtil.GetGlobalVarInt(E_g_global_var.pvp_seal_scale); // Nothing calls it.

    /// <summary>Always refuses: the protocol has no request for it.</summary>
    public void StartMatch(Action<bool> cb) => cb(false);

    /// <inheritdoc cref="StartMatch"/>
    public void CancelMatch(Action<bool> cb) => cb(false);

    /// <inheritdoc cref="StartMatch"/>
    public void ReceiveDailyReward(Action<bool, cs_rewards?> cb) => cb(false, null);

    public void PVPMatchResult(cs_pvp_match_result r)
    {
        if (r.type is cs_pvp_match_result_type.ok) battleInfo = r;
        matchResultEvent(r);
    }

    /// <summary>The chests are kept: new ones come by <see cref="AddBox"/>.</summary>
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
