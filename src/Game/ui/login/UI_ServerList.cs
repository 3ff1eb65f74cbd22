/*
 * Turns the server reply into sorted server records, attaches the player's roles and builds a tab
 * for each non-empty group. Init does this anew at each call: it clears the old tabs, reads
 * servers, then roles, then groups them, and that order matters because grouping looks at the
 * roles. The tabs make the cells, and a tapped cell comes back through Choose, which informs the
 * callback and hides the window. ReadServers and Number also serve the login screen's server
 * display.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Banners;

/// <summary>All servers, newest first, in tabs of twenty; the first tab has the newest open one and those with a role.</summary>
public sealed class UI_ServerList : UiComponent, IBackKeyPanel
{
    public sealed record PlayerInfo(int ServerId, string PlayerName, int PlayerLevel, string PlayerIcon);

    public sealed record ServerInfo(int Order, int ID, string IP, int State, string Name, int Port)
    {
        /// <summary>The account's role there.</summary>
        public PlayerInfo? playerInfo { get; set; }
    }

    const int one_group_count = 20;

    public ToggleGroup GridForToggle = null!;
    public UI_ServerList_Toggle Toggle = null!;

    /// <summary>Where the tabs keep their cells.</summary>
    public SceneObject clearList = null!;

    readonly List<SceneObject> tabs_ = [];
    bool isInited;

    public List<ServerInfo> list_servers { get; private set; } = [];

    /// <summary>
    /// Does nothing until Init supplies the callback, so Choose needs no null test.
    /// </summary>
    public Action<ServerInfo> event_ChangeServerCB { get; private set; } = static _ => { };

    /// <summary>
    /// Accepts JSON numbers and numeric strings alike, since both pass through text. A missing node
    /// or field becomes a FormatException, the type that ReadServers and ReadRoles catch.
    /// </summary>
    public static int Number(JsonNode? node, string name) =>
        int.Parse(node?[name]?.ToString() ?? throw new FormatException($"{name} is missing"), CultureInfo.InvariantCulture);

    /// <summary>Newest first. An entry that can't be read is left out.</summary>
    public static List<ServerInfo> ReadServers(JsonObject reply)
    {
        var servers = new OrderedDictionary<int, ServerInfo>();
        foreach (var s in reply["servers"] as JsonArray ?? [])
            try
            {
                // Arguments are evaluated from left to right, so a null entry already throws in
                // Number before s! is used. Of two entries with the same id the first wins.
                var server = new ServerInfo(Number(s, "order_number"), Number(s, "id"), $"{s!["ip"]}", Number(s, "state"), $"{s["name"]}", Number(s, "port"));
                if (!servers.TryAdd(server.ID, server)) Log.Error($"Server {server.ID} is in the list twice.");
            }
            catch (FormatException e)
            {
                Log.Error($"The server {s} can't be read: {e.Message}");
            }
        // The sort is stable, so equal order numbers keep the order of the reply. Other code
        // relies on the descending order: the first entry counts as the newest, and tab names read
        // both ends of a group.
        return [.. servers.Values.OrderByDescending(s => s.Order)];
    }

    /// <summary>The tabs' servers, the suggested ones first.</summary>
    public static List<List<ServerInfo>> Group(List<ServerInfo> servers)
    {
        // The first match is the newest open server, because the list is sorted; null if none is
        // open.
        var open = servers.Find(s => s.State == 1);
        // true sorts after false, so the descending order puts the open server first, and the
        // stable sort leaves the others newest first.
        var suggested = servers.Where(s => s == open || s.playerInfo is { }).OrderByDescending(s => s == open);
        // The suggestions come in addition to the full list: 45 servers give the suggested group
        // and then groups of 20, 20 and 5.
        return [[.. suggested], .. servers.Chunk(one_group_count).Select(group => group.ToList())];
    }

    /// <summary>Rebuilds the tabs; false if the reply is malformed. The first call's callback is kept.</summary>
    public bool Init(JsonObject reply, Action<ServerInfo> changed)
    {
        foreach (var tab in tabs_) tab.Destroy();
        tabs_.Clear();
        // The cells lie outside the tabs' own objects, so they are cleared separately.
        clearList.DestroyChildren();
        list_servers = ReadServers(reply);
        // Must follow ReadServers, whose new records carry no roles yet, and precede Group, which
        // needs them. On failure the old tabs are already gone.
        if (!ReadRoles(reply)) return false;
        if (!isInited)
        {
            event_ChangeServerCB = changed;
            isInited = true;
        }
        Toggle.Object.IsActive = false;
        foreach (var (i, group) in Group(list_servers).Index())
        {
            // Without an open server or a role the suggested group is empty, and a tab's Init
            // can't name an empty group.
            if (group.Count == 0) continue;
            var tab = Toggle.Copy(GridForToggle.Object, isActive: true);
            tabs_.Add(tab.Object);
            tab.Init(this, group, isSuggest: i == 0);
            tab.Toggle.Group = GridForToggle;
            // Selects the first tab really made, which is the second group if the suggestions were
            // skipped. It comes after Init, which registers the handler that makes the cells.
            tab.Toggle.IsOn = tabs_.Count == 1;
        }
        return true;
    }

    /// <summary>
    /// Attaches roles to the servers in list_servers. A role on an unlisted server is ignored, a
    /// missing player_list counts as no roles, and one unreadable entry ends the reading with
    /// false.
    /// </summary>
    bool ReadRoles(JsonObject reply)
    {
        foreach (var p in reply["player_list"] as JsonArray ?? [])
            try
            {
                var role = new PlayerInfo(Number(p, "server_id"), $"{p!["role_name"]}", Number(p, "role_level"), $"{p["role_icon"]}");
                if (role.PlayerIcon == "") Log.Error("头像是个空的！！！");
                if (list_servers.Find(s => s.ID == role.ServerId) is { } server) server.playerInfo = role;
            }
            catch (FormatException)
            {
                foreach (string field in (ReadOnlySpan<string>)["server_id", "role_name", "role_level", "role_icon"])
                    Log.Warning($"====== {field} ======    {p?[field]}");
                return false;
            }
        return true;
    }

    public void Choose(ServerInfo server)
    {
        event_ChangeServerCB(server);
        Object.IsActive = false;
    }

    public void Close() => Object.IsActive = false;

    void IBackKeyPanel.close() => Close();
}
