using Banners.Server;

namespace Banners.Tools;

/// <summary>The sample player's alliance, and ways to put him into other situations there.</summary>
static class AllianceSample
{
    /// <summary>Of the bots' alliances, one that is open to all.</summary>
    const int Joined = 5;

    /// <summary>A plain member among bots. On a server without bots he has no alliance.</summary>
    [SampleSetup]
    public static void Join(Player player)
    {
        if (Membership.PeekAll(player.Server).FirstOrDefault(a => a.BotNumber == Joined) is { } alliance)
            player.Request(cs_request_type.alliance_join, new cs_uint32 { value = alliance.Id });
    }

    public static void Leave(Player player) => player.Request(cs_request_type.alliance_leave);

    public static List<Player> BotMembers(Player player) => Membership.Require(player).BotMembers(player.Server);

    /// <summary>The president hands the alliance over to him.</summary>
    public static void MakePresident(Player player) => President(player).Request(cs_request_type.alliance_transfer, new cs_uint32 { value = player.Id });

    public static void Expel(Player player) => President(player).Request(cs_request_type.alliance_kick, new cs_uint32 { value = player.Id });

    static Player President(Player player) => player.Server.Player(Membership.Require(player).State.members.MinBy(m => m.rank)!.player_id.id);

    /// <summary>Puts the loot of two bosses up for auction in his alliance.</summary>
    public static void AddSpoils(Player player)
    {
        var bosses = player.Server.Tables.g_alliance_boss_type_k.Values;
        foreach (var boss in new[] { bosses.First(), bosses.Last() }) SpoilsAuction.Offer(player, Membership.Require(player), boss);
    }
}
