/*
 * Gathers the current role's data and sends lifecycle events along two routes. submit passes an
 * event to the platform and then to attribution, while a successful payment goes to attribution
 * alone. attributionEvent decides whether an event is tracked, under which name and with which
 * values; purchase fills in those of a payment from its JSON and the goods tables.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Banners;

/// <summary>Player lifecycle events reported to the platform and to install attribution, if there is a platform.</summary>
public static partial class ForSDK
{
    public sealed class ExtendInfoSubmit
    {
        public string roleId = "";
        public string roleName = "";
        public string roleLevel = "";
        public string roleCTimeroleCTime = "";
        public string serverId = "";
        public string serverName = "";
    }

    /// <summary>
    /// At "register" blank role data is sent instead of reading the player's state.
    /// </summary>
    public static void extendInfoSubmit(string type) => submit(type is "register" ? new() : getExtendInfoSubmit("-1"), type);

    public static void extendInfoSubmitLevelUp(int lv, string type) => submit(getExtendInfoSubmit(toText(lv)), type);

    public static void extendInfoSubmitSuccessPay(string extInfo) => trackAttributionEvent(getExtendInfoSubmit("-1"), "successPay", extInfo);

    static void submit(ExtendInfoSubmit info, string type)
    {
        // Without platform data neither route is taken.
        if (SDKSystemMessage.inst is null) return;
        Bridge.callAndroid("extendInfoSubmit", info.roleId, info.roleName, info.roleLevel, info.roleCTimeroleCTime, info.serverId, info.serverName, type);
        trackAttributionEvent(info, type, "");
    }

    /// <summary>The role's data; the level "-1" stands for the current one.</summary>
    public static ExtendInfoSubmit getExtendInfoSubmit(string roleLevel)
    {
        // Without a loaded player the fields all stay empty strings, so callers need no null
        // check.
        if (GameMgr.inst?.playerState is not { } player) return new();
        var info = player.playerInfo;
        return new()
        {
            roleId = toText(info.id),
            roleName = info.name,
            roleLevel = roleLevel is "-1" ? toText(info.level) : roleLevel,
            roleCTimeroleCTime = toText(player.createRoleTS),
            serverId = toText(info.ServerID),
            serverName = GetServerName(),
        };
    }

    public static string GetServerName() => serverName(GameMgr.inst.playerState.playerInfo.ServerID);

    /// <summary>
    /// Looks through the server list the platform delivered. A missing list or an unknown id gives
    /// an empty name.
    /// </summary>
    static string serverName(long id)
    {
        foreach (var server in SDKSystemMessage.inst?.serversListResult?["servers"]?.AsArray() ?? [])
            if (toLong(server!["id"]) == id) return server["name"]!.ToString();
        return "";
    }

    /// <summary>A failure here is logged and never reaches the caller.</summary>
    public static void trackAttributionEvent(ExtendInfoSubmit info, string type, string payExtInfo)
    {
        try
        {
            // The pattern does not match null, so an event that attribution does not want ends
            // here silently.
            if (attributionEvent(info, type, payExtInfo) is var (name, values)) Bridge.track(name, values);
        }
        catch (Exception e)
        {
            Log.Error($"The event {type} was not reported: {e.Message}");
        }
    }

    /// <summary>
    /// The values grow step by step, and each event returns with what has been added so far:
    /// "register" carries only the uid, "createRole" has the role but no level, and "onLogin" and
    /// "levelUp" have both. The order of these checks therefore decides what is sent.
    /// </summary>
    static (string, OrderedDictionary<string, string>)? attributionEvent(ExtendInfoSubmit info, string type, string payExtInfo)
    {
        OrderedDictionary<string, string> values = new() { ["uid"] = Bridge.uid };
        if (type is "register") return ("register", values);
        if (type is "successPay") return ("purchase", purchase(values, payExtInfo));
        values["serverId"] = info.serverId;
        values["serverName"] = info.serverName;
        values["roleId"] = info.roleId;
        values["roleName"] = info.roleName;
        if (type is "createRole") return ("character", values);
        values["roleLevel"] = info.roleLevel;
        return type switch
        {
            "onLogin" => ("login", values),
            "levelUp" when GameMgr.inst.playerState.playerInfo.level is 20 or 25 or 30 => ("level", values),
            _ => null,
        };
    }

    static OrderedDictionary<string, string> purchase(OrderedDictionary<string, string> values, string payExtInfo)
    {
        var pay = JsonNode.Parse(payExtInfo)!.AsObject();
        byte index = (byte)toLong(pay["index"]);
        // A nonzero cs_pay_type looks the index up among the diamond goods, zero among the cards.
        // Both overloads of goods return the same tuple, so the rest needs no distinction.
        var (currency, itemId, name, desc) = toLong(pay["cs_pay_type"]) != 0
            ? goods(GameMgr.inst.g_pay_diamond_real_k[index])
            : goods(GameMgr.inst.g_pay_card_k[index]);
        values["serverId"] = pay["server_id"]!.ToString();
        values["serverName"] = serverName(toLong(pay["server_id"]));
        values["orderId"] = pay["order_id"]!.ToString();
        values["price"] = pay["price"]!.ToString();
        values["currency"] = "TWD";
        // The table amount is divided by 100 and written with two decimals and a point in any
        // culture: 499 gives "4.99".
        values["revenue"] = (currency / 100f).ToString("#0.00", CultureInfo.InvariantCulture);
        values["goodsId"] = itemId;
        values["goodsName"] = Localization.findLocText(name);
        values["title"] = Localization.findLocText(desc);
        return values;
    }

    static (uint, string, string, string) goods(g_pay_card row) => (row.currency, row.item_id, row.name, row.desc);

    static (uint, string, string, string) goods(g_pay_diamond_real row) => (row.currency, row.item_id, row.name, row.desc);

    static string toText(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Reads a number given as a JSON number or as text. A missing node throws a FormatException,
    /// so it is not mistaken for zero.
    /// </summary>
    static long toLong(JsonNode? node) => long.Parse((node ?? throw new FormatException("A number is missing")).ToString(), CultureInfo.InvariantCulture);
}
