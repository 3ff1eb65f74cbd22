/*
 * Builds the addresses of the entry, log and file services from the current client settings. The
 * getURL methods escape their optional text parameters and hand everything to fill, which puts the
 * values into a path template and sets the entry server's base address in front. Nothing is cached
 * or sent here: the settings are read again on each call, so a changed host or port shows in the
 * next address built.
 */
using System.Globalization;

namespace Banners;

/// <summary>The addresses of the HTTP services.</summary>
public static class ServerParams
{
    /// <summary>
    /// The placeholders in these templates are positional, so the arguments passed to fill must
    /// keep the same order; a swapped pair would still compile and send values under the wrong
    /// names.
    /// </summary>
    const string url_version_ =
        "/entry_server/check_version_update?version={0}&channel={1}&device_id={2}&device_model={3}&operating_system={4}&platform={5}&isdebug={6}";
    const string url_resource_ =
        "/entry_server/check_resources?version={0}&resources_md5={1}&channel={2}&device_id={3}&device_model={4}&operating_system={5}&platform={6}&isdebug={7}";
    const string url_verify_ = "/entry_server/login_verify?version={0}&server_id={1}&userid={2}&channel={3}&session={4}&platform={5}&isdebug={6}";
    const string url_serverList_ =
        "/entry_server/server_list?version={0}&channel={1}&userid={2}&device_id={3}&device_model={4}&operating_system={5}&platform={6}&isdebug={7}";

    static ClientSettings Settings => ClientSettings.Current;

    public static string logReportAddr => baseUrl(Settings.LogServer, Settings.LogPort) + "/log_server/report";
    public static string fileServerAddr => baseUrl(Settings.FileServer, Settings.FilePort) + "/file_server";

    public static string entryServerBaseUrl() => baseUrl(Settings.EntryServer, Settings.EntryPort);

    /// <summary>
    /// Ends without a slash, which is why the paths appended to it begin with one. The invariant
    /// culture keeps the port's digits independent of the player's locale.
    /// </summary>
    static string baseUrl(string host, int port) => string.Create(CultureInfo.InvariantCulture, $"{Settings.Scheme}://{host}:{port}");

    public static string getURL_version(string clientVersion, int channel, string? deviceId, string? deviceModel,
        string? operatingSystem, string? platform, bool isDebug) =>
        fill(url_version_, clientVersion, channel, escapeStringParam(deviceId), escapeStringParam(deviceModel),
            escapeStringParam(operatingSystem), escapeStringParam(platform), isDebug);

    public static string getURL_resource(string clientVersion, string? resources_md5, int channel, string? deviceId,
        string? deviceModel, string? operatingSystem, string? platform, bool isDebug) =>
        fill(url_resource_, clientVersion, escapeStringParam(resources_md5), channel, escapeStringParam(deviceId),
            escapeStringParam(deviceModel), escapeStringParam(operatingSystem), escapeStringParam(platform), isDebug);

    /// <summary>
    /// The server id and the channel are numbers and need no escaping, while a session such as
    /// "a&amp;b" must become "a%26b", or the "&amp;" would start a new parameter.
    /// </summary>
    public static string getURL_verify(string clientVersion, ushort serverid, string? uerId, int channel, string? session, string? platform, bool isDebug) =>
        fill(url_verify_, clientVersion, serverid, escapeStringParam(uerId), channel, escapeStringParam(session), escapeStringParam(platform), isDebug);

    public static string getURL_serverList(string clientVersion, int channel, string? uerId, string? deviceId,
        string? deviceModel, string? operatingSystem, string? platform, bool isDebug) =>
        fill(url_serverList_, clientVersion, channel, escapeStringParam(uerId), escapeStringParam(deviceId), escapeStringParam(deviceModel),
            escapeStringParam(operatingSystem), escapeStringParam(platform), isDebug);

    /// <summary>
    /// A bool is formatted as "True" or "False", so isdebug arrives capitalised, not as 0 or 1.
    /// </summary>
    static string fill(string path, params object[] values) => entryServerBaseUrl() + string.Format(CultureInfo.InvariantCulture, path, values);

    /// <summary>URL-encodes a parameter; null becomes an empty string.</summary>
    public static string escapeStringParam(string? param) => Uri.EscapeDataString(param ?? "");
}
