using System.Net;
using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Answers a replay with the result of the server's own simulation. Only the servers of developer scenes offer it, because anybody may ask and the server waits
/// for the battle to end.
/// </summary>
public sealed class BattleCheckService(ServerTables tables) : IWebService
{
    /// <summary>The longest battle of the editor, and as many legions as three full sides.</summary>
    const int MaxSeconds = 600, MaxLegions = 3 * BattleSetup.Boxes;

    public string Path => "/battle_server/battle_check";

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        using var body = new MemoryStream();
        request.Content!.ReadAsStream().CopyTo(body);
        if (DeveloperBattles.Decode<cs_battle_replay_info>(body.ToArray()) is not { } battle || !IsWithinLimits(battle.bf_info)
            || tables.Replay(battle) is not { } result) return new(HttpStatusCode.BadRequest);
        return new(HttpStatusCode.OK) { Content = new ByteArrayContent(DeveloperBattles.Encode(result)) };
    }

    static bool IsWithinLimits(cs_battle_field_info setup) =>
        setup.duration <= MaxSeconds && setup.off_player.legions.Count + setup.def_player.legions.Count + setup.script_legions.Count <= MaxLegions;
}
