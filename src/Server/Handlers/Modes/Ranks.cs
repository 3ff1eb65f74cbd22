/*
 * Builds the leaderboards anew from the players' states at each request and handles worship. Score
 * turns every kind of board into one number where higher is better and 0 means not listed, so Show
 * can filter and sort them all alike. Worship records who was worshipped and when, and then pays
 * the worshipper.
 */
namespace Banners.Server;

/// <summary>Leaderboards, and worshipping the players on them.</summary>
static class Ranks
{
    const int Page = 10, Total = 100;

    [HandlesRequest(cs_request_type.show_rank_request)]
    static cs_rank_list Show(Player player, cs_rank_req wanted)
    {
        // Pages count from 1, and page 0 is treated as the first. Page 3 with a size of 10 starts
        // at index 20.
        int size = player.Setting(E_g_global_var.rank_page_num, Page), first = Math.Max(wanted.page - 1, 0) * size;
        // Ties go to the higher experience and then to the lower id, so that the order is the same
        // for each page requested. The total should stay within 255, because ranks are sent as
        // bytes.
        var ranked = player.Server.Players.Select(p => (Player: p, Score: Score(p.Peek.State, (E_g_ranks_type)wanted.type))).Where(p => p.Score > 0)
            .OrderByDescending(p => p.Score).ThenByDescending(p => p.Player.Peek.State.player_exp).ThenBy(p => p.Player.Id)
            .Take(player.Setting(E_g_global_var.rank_total_num, Total)).ToList();
        // With 25 ranked and a size of 10, page 2 has a successor (25 > 20) and page 3 has none.
        // The player's own rank is looked up in the whole list and not just the page; if he isn't
        // in it, FindIndex gives -1 and the rank becomes 0.
        return new()
        {
            ranks = [.. ranked.Index().Skip(first).Take(size).Select(r => Row(r.Item.Player.Peek.State, r.Item.Score, r.Index + 1))],
            exists_next = ranked.Count > first + size,
            mine_rank = (byte)(ranked.FindIndex(p => p.Player == player) + 1),
        };
    }

    /// <summary>
    /// In the arena a low rank is good, so it is subtracted from the maximum: rank 1 scores
    /// 4294967294 and rank 2 one less. Players without a rank get 0 and drop out, as does everyone
    /// for an unknown type.
    /// </summary>
    static long Score(cs_player_state s, E_g_ranks_type type) => type switch
    {
        E_g_ranks_type.level => s.player_info.level,
        E_g_ranks_type.power => s.player_info.power,
        E_g_ranks_type.star => Stars(s),
        E_g_ranks_type.arena => s.arena_rank.rank == 0 ? 0 : uint.MaxValue - s.arena_rank.rank,
        E_g_ranks_type.handbook => s.hero_gather_record.Count,
        E_g_ranks_type.climb => s.climb_num,
        _ => 0,
    };

    static int Stars(cs_player_state s) => s.story_battls.Sum(b => b.star);

    /// <summary>
    /// The score is capped before the cast, since a larger value would wrap around to a small one.
    /// </summary>
    static cs_rank Row(cs_player_state s, long score, int rank) =>
        new() { player_id = s.player_info, star = (ushort)Stars(s), score = (uint)Math.Min(score, uint.MaxValue), climb_num = s.climb_num, rank = (byte)rank };

    [HandlesRequest(cs_request_type.rank_worship, MayRefuse = "the ranking may have changed")]
    static void Worship(Player player, cs_rank_worship target)
    {
        Refusal.If(target.player_id == player.Id);
        var model = player.Model();
        Refusal.If(model.rankWorshipTimes >= player.Setting(E_g_global_var.rank_worship_count) || model.look_worship_player(target.player_id));
        player.Server.Player(target.player_id).State.player_info.worship++;
        var worshipped = player.State.rank_worships.worship_players;
        // Removes an older entry for the same player along with those from before the day's start,
        // so the list can't grow from day to day.
        worshipped.RemoveAll(w => w.value1 == target.player_id || w.value2 <= model.zeroTS);
        worshipped.Add(new() { value1 = target.player_id, value2 = player.Server.Now });
        player.Today.rank_worship_times++;
        // The reward depends on the level of the one who worships, not on that of his target.
        var level = player.Server.Tables.g_player_level_k[player.State.player_info.level];
        player.Receive((E_g_res_type)level.worship_rwd_res_type, level.worship_rwd_res_num);
    }

    [HandlesRequest(cs_request_type.get_player_info, MayRefuse = "the player may not exist")]
    static cs_player_id Info(Player player, cs_uint32 target) => player.Server.Player(target.value).Peek.State.player_info;
}
