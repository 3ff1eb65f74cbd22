/*
 * Reads a replay record from the request body, has the server's tables simulate that battle and
 * returns the result as raw bytes; a body that doesn't deserialize, or a replay that yields no
 * result, is answered with 400.
 */
using System.Net;

namespace Banners.Server;

/// <summary>Answers a replay with the result of the server's own simulation.</summary>
public sealed class BattleCheckService(ServerTables tables) : IWebService
{
    public string Path => "/battle_server/battle_check";

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        using var body = new MemoryStream();
        request.Content!.ReadAsStream().CopyTo(body);
        var battle = new cs_battle_replay_info();
        if (!battle.deserialize(new RecordReader(body.ToArray(), 0, (int)body.Length)) || tables.Replay(battle) is not { } result)
            return new(HttpStatusCode.BadRequest);
        return new(HttpStatusCode.OK) { Content = new ByteArrayContent([.. StateChanges.Bytes(result)]) };
    }
}
