/*
 * Asks the server for the tower ranks and the world boss as a client would, and reports the first
 * of these that shows no sign of the bots.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Bots appear in the tower's ranks and damage the world bosses.</summary>
sealed class CampaignsCheck : IWorldCheck
{
    public string? Check(Player person, int day)
    {
        var tower = person.Request<cs_rank_list>(cs_request_type.show_rank_request, new cs_rank_req { type = (byte)E_g_ranks_type.climb, page = 1 });
        if (!tower.exists_next) return "the tower's rank list has only one page";

        var boss = person.Request<cs_worldBoss_state>(cs_request_type.worldBoss_state);
        if (person.IsOver(boss.timer)) return "the world boss's timer has run out";
        // The kill is demanded only late: with ts 1000 and dur 600, from 1301 on, or once the
        // state is no longer start.
        bool isHalfOver = boss.state is not cs_worldBoss_status.start || person.Server.Now > boss.timer.ts + boss.timer.dur / 2;
        return isHalfOver && boss.bosses[0].player_id.id == 0 ? "nobody has killed the first world boss" : null;
    }
}
