/*
 * Checks the arena, the raids, the contest and the camp war in turn and returns the first problem.
 * Prepare must run before the first check, because its raid makes the person a target.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Every arena rank has one holder, bots attack and raid the player, the contest is full, and both camps score.</summary>
sealed class RivalsCheck : IWorldCheck
{
    /// <summary>Bots raid only a player who has raided.</summary>
    public void Prepare(Player person)
    {
        // The raid asks for the missing piece, so the person must lack one first.
        RivalsSample.LackOnePiece(person);
        person.Request(cs_request_type.rob_battle, new cs_rob_targetIndex { npc_hero_num = 1, piece = RivalsSample.MissingPiece(person.Model()) });
    }

    public string? Check(Player person, int day)
    {
        var server = person.Server;
        // Sorted ranks must read 1 to n: 1, 2, 2 shows a double and 1, 3 a gap.
        var ranks = server.Players.Select(p => (int)p.Peek.State.arena_rank.rank).Order().ToList();
        if (!ranks.SequenceEqual(Enumerable.Range(1, ranks.Count))) return "an arena rank is held twice or not at all";
        if (day > 2 && person.State.arena_dfn_reports.Count == 0) return "nobody attacks the person in the arena";
        // True for an empty list too, so at least one report must have another player as the
        // robber.
        if (day > 2 && person.State.rob_reports.TrueForAll(report => report.is_robber)) return "nobody tries to rob the person";

        var clashes = person.Request<cs_rich_man_pk_clash_l>(cs_request_type.rich_man_pk_get_clash_list).clash_l;
        if (clashes.Count(c => c.circle == 1 && c.rich_player_2.player_id.id != 0) != 8) return "the contest lacks contestants";
        if (server.Today > RichManPK.Of(server).Began && !clashes.Exists(c => c.circle > 1)) return "the contest's first round was not fought";

        // Just after midnight the new day may have no scores yet.
        if (server.Client.Clock.Now.Hour == 0) return null;
        var war = CampWar.Of(server);
        return CampWar.Camps(server).Any(camp => war.Ranking(server, camp, max: 1, war.Day).Count == 0) ? "a camp has not scored today" : null;
    }
}
