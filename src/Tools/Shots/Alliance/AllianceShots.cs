/*
 * Shows an alliance from outside, as a list to choose from, and from inside, as its president sees
 * it. List makes the player leave his alliance before it opens the screen, while Home makes him
 * president, so the same function leads to different screens. Most inner screens go through From,
 * which calls Home and then taps the given paths in order. MemberMenu and Applications start from
 * Members, as they need data or requests between the taps.
 */
using Banners.Server;
using static Banners.cs_request_type;

namespace Banners.Tools;

/// <summary>Joining and running an alliance.</summary>
static class AllianceShots
{
    [Shot("UI_AllianceList")]
    static void List(Playtest game)
    {
        game.OnServer(AllianceSample.Leave);
        game.Open(E_g_function.alliance);
    }

    /// <summary>
    /// The screen requires a callback for its result; this one ignores it.
    /// </summary>
    [Shot("UI_AllianceSearch")]
    static void Search(Playtest game) => game.Open("UI_AllianceSearch", new UI_AllianceSearch.Data(_ => { }));

    [Shot("UI_AllianceCreat")]
    static void Found(Playtest game)
    {
        List(game);
        game.Tap("UI_AllianceList/Found");
    }

    [Shot("UI_Alliance")]
    static void Home(Playtest game)
    {
        game.OnServer(AllianceSample.MakePresident);
        game.Open(E_g_function.alliance);
    }

    /// <summary>
    /// Home runs first, so the paths start from the alliance's main screen. Each tap acts on what
    /// the tap before it has opened.
    /// </summary>
    static void From(Playtest game, params ReadOnlySpan<string> taps)
    {
        Home(game);
        game.Tap(taps);
    }

    [Shot("UI_Alliance-activities")]
    static void Activities(Playtest game) => From(game, "Tabs/Activity");

    [Shot("UI_Alliance-buildings")]
    static void Buildings(Playtest game)
    {
        From(game, "Tabs/Build");
        game.Wait(1);
    }

    [Shot("UI_Alliance-welfare")]
    static void Welfare(Playtest game) => From(game, "Tabs/Weal");

    [Shot("UI_AllianceBuild_Info")]
    static void Building(Playtest game) => From(game, "Tabs/Build", "juyitang/Picture");

    [Shot("UI_AllianceLog")]
    static void Log(Playtest game) => From(game, "UI_Alliance/Log");

    [Shot("UI_AllianceSetNotice")]
    static void Notice(Playtest game) => From(game, "EditNotice");

    [Shot("UI_AllianceMembers")]
    static void Members(Playtest game) => From(game, "UI_Alliance/Members");

    [Shot("UI_AllianceMemberMenu")]
    static void MemberMenu(Playtest game)
    {
        Members(game);
        // The row is found by the name of the third member in the client's list, so the alliance
        // must have at least three.
        game.Tap("UI_AllianceMembers/" + game.Model.allianceState!.members[2].playerId.name);
    }

    [Shot("UI_AllianceSetting")]
    static void Settings(Playtest game) => From(game, "UI_Alliance/Members", "UI_AllianceMembers/Settings");

    [Shot("UI_AllianceRequestList")]
    static void Applications(Playtest game)
    {
        Members(game);
        game.OnServer(player =>
        {
            // Joining is set to need a request before the bots ask, so that they become applicants
            // and not members.
            player.Request(alliance_can_join, new cs_alliance_join_change { join_state = cs_to_join.need_request });
            // Bots are taken from the end of the list, and those with an alliance are skipped, up
            // to three.
            foreach (var bot in player.Server.Bots.All.Reverse().Where(b => Membership.Of(b) is null).Take(3))
                bot.Request(alliance_join, new cs_uint32 { value = Membership.Require(player).Id });
        });
        game.Tap("UI_AllianceMembers/Requests");
    }
}
