/*
 * Fetches a ranking when the panel is filled and passes lines and own rank to the base class.
 * UI_PowerRank chooses table, list and texts by its Type and reads the result from
 * ActivityPowerState after the reply, while UI_AllianceRank works from the reply itself.
 */
namespace Banners;

/// <summary>Serves the ranking by power and the one by level.</summary>
public sealed class UI_PowerRank : RankingPanel
{
    bool IsByPower => Type is E_g_activity_type.power_rank;

    protected override IEnumerable<(ushort First, ushort Last, uint RewardId)> Bands => IsByPower
        ? GameMgr.inst.g_power_activity_reward_k.Values.Select(band => (band.min_rank, band.max_rank, band.reward_id))
        : GameMgr.inst.g_level_activity_reward_k.Values.Select(band => (band.min_rank, band.max_rank, band.reward_id));

    protected override void Fill() => this.Await(answer => ps.ActivityPowerState.GetRank(Type, answer, 1), Redraw);

    void Redraw()
    {
        var model = ps.ActivityPowerState;
        // The level ranking has no score, so that text stays empty.
        ShowLines((IsByPower ? model.PowerList : model.LevelList).Select(r =>
            new RankingLine(r.rank, r.player_id.name, r.level, IsByPower ? r.power : null, r.player_id.id)));
        // Null when the player is not ranked: the rank then becomes 0, and the power comes from
        // the player's own data.
        var own = IsByPower ? model.Current_player_power_rank : model.Current_player_level_rank;
        ShowOwn(own?.rank ?? 0, IsByPower
            ? StringUtil.ToLocal("ui_power_Power", own?.power ?? ps.playerInfo.power)
            : StringUtil.ToLocal("ui_activity_level", ps.playerInfo.level));
    }
}

public sealed class UI_AllianceRank : RankingPanel
{
    protected override IEnumerable<(ushort First, ushort Last, uint RewardId)> Bands =>
        GameMgr.inst.g_alliance_activity_reward_k.Values.Select(band => (band.min_rank, band.max_rank, band.reward_id));

    protected override void Fill() => this.Request<cs_rank_alliance_list>(ps.rank_alliance, ranking =>
    {
        // Without a PlayerId the line keeps the default 0, so its cell offers no player to look
        // at.
        ShowLines(ranking.rank_list.Select(r => new RankingLine(r.rank, r.name, r.level, r.power)));
        ShowOwn(ranking.myalliance_list.rank,
            ps.allianceState is null ? StringUtil.ToLocal("ui_alliace_activity_outalliace") : ranking.myalliance_list.name);
    });
}
