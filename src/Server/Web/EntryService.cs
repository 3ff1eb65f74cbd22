/*
 * Answers the requests a client makes before it connects to the game server, chosen by what
 * follows the path prefix in the URL. The version and resource checks compare the client's value
 * with the server's and name a URL under Address when they differ. The server list and the login
 * look up the player and the login session in the game server. A refusal is a 200 whose JSON has
 * another result than "ok", whereas a lookup of a missing query key or a bad server number throws,
 * which WebServices turns into a 400.
 */
using System.Globalization;
using System.Net;

namespace Banners.Server;

/// <summary>The HTTP endpoints used before connecting: version check, resources, server list and session.</summary>
public sealed class EntryService(GameServer server, ResourceArchive resources) : IWebService
{
    /// <summary>The game opens it in a browser when it has another version.</summary>
    const string UpdatePage = "update";

    public string Path => "/entry_server/";

    /// <summary>Where the game server listens.</summary>
    public required string GameAddress { get; init; }
    public required int GamePort { get; init; }

    /// <summary>The address under which clients reach this service.</summary>
    public required string Address { get; init; }

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        var query = WebServices.Query(request);
        // WebServices chose this service by the same prefix, so the path is long enough to slice:
        // "/entry_server/login_verify" leaves "login_verify".
        return request.RequestUri!.AbsolutePath[Path.Length..] switch
        {
            "check_version_update" =>
                WebServices.Json(server.Version is { } v && query["version"] != v
                    ? new { result = "error", reason = Address + Path + UpdatePage }
                    : new { result = "ok", reason = "" }),
            UpdatePage => new(HttpStatusCode.OK) { Content = new StringContent(StringUtil.ToLocal("server_other_version", server.Version ?? "")) },
            "check_resources" => WebServices.Json(CheckResources(query["resources_md5"])),
            "server_list" => WebServices.Json(ServerList(query["userid"])),
            "login_verify" => WebServices.Json(Verify(query["userid"], ushort.Parse(query["server_id"], CultureInfo.InvariantCulture), query["session"])),
            "resources.zip" => new(HttpStatusCode.OK) { Content = new ByteArrayContent(resources.Package) },
            _ => new(HttpStatusCode.NotFound),
        };
    }

    /// <summary>
    /// The notices and the download URL go out whether or not the digest matches; only the result
    /// tells the client to download.
    /// </summary>
    object CheckResources(string digest) => new
    {
        result = digest == resources.Digest ? "ok" : "update",
        notices = Notices.All.Select(n => new { type = (int)n.type, n.title, n.content, n.ts }),
        download_url = Address + Path + "resources.zip",
    };

    object ServerList(string user)
    {
        // An unknown user and a player whose name is still empty both give an empty player list.
        var roles = server.PlayerOf(user)?.Peek.State.player_info is { name.Length: > 0 } info ? new[] { info } : [];
        return new
        {
            result = "ok",
            servers = new[] { new { order_number = 1, id = 1, ip = GameAddress, state = 1, name = StringUtil.ToLocal("server_name"), port = GamePort } },
            player_list = roles.Select(r => new
            {
                r.server_id, role_name = r.name, role_level = r.level, role_icon = server.Tables.g_role_info_k.GetValueOrDefault(r.role_id)?.player_icon ?? "",
            }),
        };
    }

    object Verify(string user, ushort serverId, string token)
    {
        // Determined before Grant is called, so that the answer describes the user as known before
        // this login.
        bool isNew = server.PlayerOf(user) is null && !server.LoginSessions.Knows(user);
        if (server.LoginSessions.Grant(user, serverId, token) is { } session) return new { result = "ok", is_new = isNew ? "1" : "0", session };
        return new { result = "error", reason = user == "" || token == "" ? "ui_failTips_login_session_timeout" : "ui_failTips_login_wrong_secret" };
    }
}
