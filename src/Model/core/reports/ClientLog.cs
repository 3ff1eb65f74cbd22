/*
 * Builds one line of JSON per funnel step and appends it to a file in the data folder. Both log
 * methods follow the same path: head_log describes the user and device, properties_log describes
 * the step, line nests the second in the first, and write appends the result. The values are kept
 * as strings in ordered dictionaries, so the keys appear in the order in which they are added.
 */
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Banners;

/// <summary>The analytics log: one JSON line per step of the start-up and login funnel. Nothing uses it.</summary>
public static class ClientLog
{
    /// <summary>
    /// The relaxed encoder leaves non-ASCII text and characters such as '+' readable. Quotes,
    /// backslashes and line breaks inside values are still escaped, so a record cannot spread over
    /// two lines.
    /// </summary>
    static readonly JsonSerializerOptions json_ = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static DateTime Now => Client.Current.Clock.Now.DateTime;

    public static void log(string logname, string userid, string version, int stepnum) =>
        write(line(head_log(logname, userid), properties_log(version, stepnum)));

    /// <summary>
    /// The two login keys are added after the common ones, so they end the properties object.
    /// </summary>
    public static void login_log(string logname, string userid, string version, int stepnum, string account, int serverid)
    {
        var properties = properties_log(version, stepnum);
        properties["accname"] = account;
        properties["serverid"] = text(serverid);
        write(line(head_log(logname, userid), properties));
    }

    public static OrderedDictionary<string, string> head_log(string logname, string userid) => new()
    {
        ["userid"] = userid,
        ["deviceid"] = ClientSettings.Current.Device.Id,
        ["msec"] = millisecond(),
        ["logtype"] = "track",
        ["appid"] = ClientSettings.Current.TrackingAppId,
        ["logname"] = logname,
    };

    public static OrderedDictionary<string, string> properties_log(string version, int stepnum)
    {
        var device = ClientSettings.Current.Device;
        return new()
        {
            ["dtime"] = Now.ToString("yyyy-MM-dd hh:mm:ss", CultureInfo.InvariantCulture),
            ["gamechannel"] = ForSDK.channel.ToString(),
            ["version"] = version,
            ["stepnumid"] = text(stepnum),
            ["normversion"] = "v1.2",
            ["operators"] = "default",
            ["os_version"] = device.OperatingSystem,
            ["resolution"] = text(device.ScreenWidth) + "x" + text(device.ScreenHeight),
            ["network"] = "-",
            ["isjailbreak"] = "0",
            ["model"] = device.Model,
        };
    }

    /// <summary>
    /// The fraction is cut off by the cast: 1.5 seconds after the start of 1970 gives "1500".
    /// </summary>
    public static string millisecond() => text((long)(Now - new DateTime(1970, 1, 1)).TotalMilliseconds);

    public static void write(string s) => File.AppendAllText(Path.Combine(ClientSettings.Current.DataFolder, "tracking.log"), s + "\n");

    /// <summary>
    /// Cuts the closing brace off the head and appends the properties as its last member: {"a":"1"}
    /// and {"b":"2"} become {"a":"1", "properties":{"b":"2"}}. The head needs at least one entry,
    /// or the comma would follow the opening brace.
    /// </summary>
    static string line(OrderedDictionary<string, string> head, OrderedDictionary<string, string> properties) =>
        $"{JsonSerializer.Serialize(head, json_)[..^1]}, \"properties\":{JsonSerializer.Serialize(properties, json_)}}}";

    static string text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
