/*
 * Shows the alliance boss from the list of bosses through the team's room to the result. The
 * methods form a chain: Bosses opens the list, Room creates a team from it, Result turns that team
 * into a finished one, and TeamRewards opens its rewards. Formation goes from the list to the
 * battle's formation screen, and Returned comes back from there.
 */
using Banners.Server;
using static Banners.cs_request_type;

namespace Banners.Tools;

static class AllianceBossShots
{
    [Shot("UI_AllianceBoss")]
    static void Bosses(Playtest game) => game.Open(E_g_function.alliance_boss);

    [Shot("UI_AllianceBoss-rewards")]
    static void Rewards(Playtest game)
    {
        Bosses(game);
        game.Tap("Boss2/Rewards");
    }

    [Shot("UI_AllianceBossTeamList")]
    static void Teams(Playtest game)
    {
        game.OnServer(player =>
        {
            // Bots already in a team are left out. The others are grouped by three, so eight bots
            // make teams of 3, 3 and 2.
            var bots = AllianceSample.BotMembers(player).FindAll(b => b.State.alliance_boss_team.team_id == 0);
            foreach (var team in bots.Chunk(3))
            {
                team[0].Request(alliance_boss_team_create, new cs_uint8 { value = 1 });
                // The leader's team id exists only after his create request, so the others join
                // after it. A group of one has nobody to join and stays a team of one.
                foreach (var bot in team[1..]) bot.Request(alliance_boss_team_join, new cs_uint32 { value = team[0].State.alliance_boss_team.team_id });
            }
        });
        Bosses(game);
        game.Tap("Boss1/Card");
    }

    [Shot("UI_AllianceBossTeam")]
    static void Room(Playtest game)
    {
        Bosses(game);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create");
        // The wait ends with the fourth member, the player's own place included.
        game.Robot.WaitUntil(() => game.Model.allianceBossState.team!.members.Count > 3, "bots in the team");
    }

    [Shot("formation-alliance-boss")]
    static void Formation(Playtest game)
    {
        Bosses(game);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Start");
        RivalBattles.SkipIntro(game);
    }

    /// <summary>The player has left the formation screen without fighting.</summary>
    [Shot("UI_AllianceBossTeam-fight")]
    static void Returned(Playtest game)
    {
        Formation(game);
        game.Back();
        // The question is answered only if it appears, so the shot works with or without it.
        if (game.Sees("Yes")) game.Tap("Yes");
    }

    /// <summary>The player's copy of a finished team is all that the room reads.</summary>
    [Shot("UI_AllianceBossTeam-result")]
    static void Result(Playtest game)
    {
        Room(game);
        game.OnServer(player =>
        {
            var team = player.State.alliance_boss_team;
            // The alliance's list is emptied while the player's state still holds the team, which
            // is then edited.
            Membership.Require(player).Teams.Clear();
            team.status = cs_alliance_boss_team_status.final;
            team.rewards = RwdUtil.RwdId2CSRwds(player.Server.Tables.g_alliance_boss_type_k[team.boss_type].mail_rewards_id);
            // Stars run 3, 2, 1 and start again, for all but the last member, who gets a timeout
            // instead. A team of four shows 3, 2, 1 and a timeout.
            foreach (var (index, member) in team.members.SkipLast(1).Index()) member.star = (byte)(3 - index % 3);
            team.members[^1].battle_status = cs_alliance_boss_team_member_battle_status.timeout;
        });
    }

    [Shot("UI_AllianceBossreWards")]
    static void TeamRewards(Playtest game)
    {
        Result(game);
        game.Tap("Progress/Rewards");
    }
}
