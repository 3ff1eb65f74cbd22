/*
 * Keeps the player's own standing in the ranking of a timed activity and requests the ranking's
 * pages. Opening and closing are read from the shared ActivityState slot, while rank and amount
 * are held here and replaced as a pair through SetStanding. That happens either in UpdateRank,
 * which then raises RankUpdateEvent, or in the answer to a page request, which reports through its
 * callback alone. The reward rows come from a static table and don't depend on the standing.
 */
namespace Banners;

/// <summary>The ranking by the amount paid while the activity runs. Its rewards come by mail.</summary>
public sealed class ActivityExchange(cs_activity_exchange s, PlayerState ps)
{
    readonly ActivityState activityState = ps.ActivitySlot(E_g_activity_type.exchange);

    public Action RankUpdateEvent = delegate { };

    /// <summary>0 while the player is not ranked.</summary>
    [Transient("a page of the ranking brings a newer one")]
    public int Rank { get; private set; } = s.self_rank;

    [Transient("a page of the ranking brings a newer one")]
    public uint Currency { get; private set; } = s.self_currency;

    public static g_activity_exchange Stat => GameMgr.inst.g_activity_exchange_k.RowOrEmpty((ushort)E_g_activity_type.exchange);
    public static uint MinExchange => Stat.min_exchange;
    public static uint RankCount => Stat.rank_number;
    /// <summary>
    /// Each read builds a new list of new wrappers, so read it once before a loop and don't compare
    /// entries by reference.
    /// </summary>
    public static List<ExchangeActivityReward> Rewards => [.. GameMgr.inst.g_exchange_activity_reward_k.Values.Select(row => new ExchangeActivityReward(row))];

    public string Desc => activityState.Desc;
    public bool IsEnd => activityState.IsEnd;
    public bool IsTimeLimit => true;
    public bool IsOpen => activityState.IsStart;
    public ServerTimer? StartTimer => activityState.StartTimer;
    public ServerTimer? EndTimer => activityState.EndTimer;

    public void UpdateRank(cs_activity_exchange_player player)
    {
        // Stored before the event, so that a handler reading Rank and Currency finds the new pair.
        SetStanding(player);
        RankUpdateEvent();
    }

    void SetStanding(cs_activity_exchange_player player)
    {
        Rank = player.rank;
        Currency = player.exchange_number;
    }

    /// <summary>Pages count from 1, and an empty one ends the list. A failure answers with null.</summary>
    public void GetExchangeRanks(Action<cs_exchange_rank_list?> cb, byte page) =>
        GameMgr.inst.netRequestIf<cs_exchange_rank_info>(IsOpen, cs_request_type.exchange_activity_rank, new cs_uint8 { value = page }, info =>
        {
            // Stored before the callback runs, so the callback can already read the new standing.
            // A null answer keeps the last one.
            if (info is not null) SetStanding(info.myInfo);
            cb(info?.playerL);
        });
}

public sealed class ExchangeActivityReward(g_exchange_activity_reward row)
{
    public uint Id => row.id;
    // Nothing reads the next two.
    public ushort MinRank => row.min_rank;
    public ushort MaxRank => row.max_rank;
    public cs_rewards Rewards => RwdUtil.RwdId2CSRwds(row.reward_id);
}
