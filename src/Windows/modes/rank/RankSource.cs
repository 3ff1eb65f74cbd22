namespace Banners;

/// <summary>A row of any rank list.</summary>
/// <param name="Value">What the list is about, ready to be shown.</param>
public sealed record RankEntry(uint Rank, string Name, string Value, bool IsOwn)
{
    /// <summary>Null for an alliance.</summary>
    public cs_player_id? Player { get; init; }

    /// <summary>Shown below the name: a level, or a military rank. Without one the name is centred.</summary>
    public string? Grade { get; init; }

    /// <summary>The common list that the row is on; only there can players be worshipped and looked at.</summary>
    public E_g_ranks_type? CommonType { get; init; }

    public bool IsCampTopTen { get; init; }

    /// <summary>A tap opens <see cref="UI_Rank_Win_ChooseBtn"/>.</summary>
    public bool HasPopup { get; init; }
}

/// <param name="OwnRank">0 when the player is not on the list.</param>
public sealed record RankPage(IEnumerable<RankEntry> Entries, bool HasNext, uint OwnRank);

/// <summary>Where a rank list comes from.</summary>
public abstract class RankSource
{
    protected static PlayerState Player => GameMgr.inst.playerState;

    /// <summary>The player's own value, for the bar below the list.</summary>
    public virtual string OwnValue => "";

    public virtual bool ShowsOwnStanding => true;

    /// <summary>Pages count from 1; a failure is answered with null.</summary>
    public abstract void Fetch(byte page, Action<RankPage?> answer);

    protected static RankEntry Entry(uint rank, cs_player_id player, string value) =>
        new(rank, player.name, value, player.id == Player.playerId) { Player = player };

    protected static string Power(uint power) => StringUtil.ToLocal("ui_power_Power", power);

    protected static string Score(uint score) => StringUtil.ToLocal("ui_rank_score", score);

    protected static string Level(byte level) => StringUtil.ToLocal("ui_arena_rival_level", level);
}

sealed class PlayerRanks(E_g_ranks_type type) : RankSource
{
    public override string OwnValue => Value(Player.playerInfo.power, Player.battleStaCnt) ?? "";

    string? Value(uint power, long stars) => type switch
    {
        E_g_ranks_type.power or E_g_ranks_type.arena => Power(power),
        E_g_ranks_type.star => StringUtil.ToLocal("ui_rank_stars", stars),
        _ => null,
    };

    public override void Fetch(byte page, Action<RankPage?> answer) =>
        Player.show_rank_req((_, list) =>
        {
            if (list is null) Log.Message("获取排行列表失败        类型: " + type);
            answer(list is null ? null : new(list.ranks.Select(Row), list.exists_next, list.mine_rank));
        }, type, page);

    RankEntry Row(cs_rank row) =>
        Entry(row.rank, row.player_id, Value(row.player_id.power, row.star) ?? Score(row.score)) with { Grade = Level(row.player_id.level), CommonType = type };
}

sealed class AllianceRanks : RankSource
{
    /// <summary>The server does not tell whether more follow; an empty page is the last.</summary>
    public override void Fetch(byte page, Action<RankPage?> answer) =>
        Player.rank_alliance_pape(list =>
            answer(list is null ? null : new(list.rank_list.Select(Row), list.rank_list.Count > 0, list.myalliance_list.rank)), page);

    static RankEntry Row(cs_rank_alliance row) =>
        new(row.rank, row.name, Power(row.power), row.name == Player.allianceState?.name) { Grade = Level(row.level) };
}

sealed class CampRanks(byte war, byte camp) : RankSource
{
    public override string OwnValue => Score(Player.jueZhanPlayer.sumScore);
    public override bool ShowsOwnStanding => Player.jueZhanPlayer.campId == camp;

    public override void Fetch(byte page, Action<RankPage?> answer) =>
        Player.jueZhanPlayer.GetJueZhanRank((_, list) =>
        {
            if (list is null) Log.Message("获取决战排行列表失败");
            answer(list is null ? null : new(list.ranks.Select(Row), list.exists_next, list.mine_rank));
        }, war, camp, page);

    static RankEntry Row(cs_jueZhan_player_rank row) => Entry(row.rank, row.player_id, Score(row.score)) with { IsCampTopTen = row.rank <= 10 };
}

/// <summary>Has only one page.</summary>
sealed class DuelRanks : RankSource
{
    public override string OwnValue => $"{MilitaryRank(Player.pvpStateNew.level)}   {Score(Player.pvpStateNew.score)}";

    public override void Fetch(byte page, Action<RankPage?> answer) =>
        Player.pvpStateNew.request_look_ranks(list => answer(list is null ? null : new(list.players.Select(Row), HasNext: false, list.rank)), page);

    static RankEntry Row(cs_pvp_rank_player row) =>
        Entry(row.rank, row.player, Score(row.info.score)) with { Grade = MilitaryRank(row.info.level), HasPopup = true };

    static string MilitaryRank(byte level) => StringUtil.ToLocal(GameMgr.inst.g_pvp_level_k.RowOrEmpty(level).level_name);
}
