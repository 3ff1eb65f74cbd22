/*
 * Picks a server from the servers' reply, shows its name and badge, and remembers it between
 * sessions. Show must come first, since it stores the reply that ShowServerList later passes to
 * the list window. The window reports the player's choice through Change, which alters the
 * selection in memory; Save writes it to the preferences. ServerStatusBadge is also used by the
 * cells of the server list.
 */
using System.Text.Json.Nodes;

namespace Banners;

/// <summary>The selected server: the last one used, or a recommended one. A tap opens the server list.</summary>
public sealed class UI_Login_Server : UiComponent
{
    const string LastServer = "LastServer";

    public ServerStatusBadge Mark = null!;
    public UIText ServerName = null!, Note = null!;
    public UI_ServerList UIServerList = null!;

    /// <summary>
    /// The newest server, which decides the badge, and the selected one; both are null until Show
    /// finds a server.
    /// </summary>
    UI_ServerList.ServerInfo? newServer, curServer;
    JsonObject Sta = [];

    public UI_ServerList.ServerInfo? LoginServerInfo => curServer;

    public void Show(JsonObject reply)
    {
        Sta = reply;
        var servers = UI_ServerList.ReadServers(reply);
        // ReadServers sorts by descending order number, so the first entry is the newest. Later
        // calls keep the one found first.
        newServer ??= servers.FirstOrDefault();
        var preferences = World.Storage.Preferences;
        curServer = preferences.Has(LastServer) ? servers.Find(s => s.ID == preferences.GetInt(LastServer)) : null;
        if (curServer is null && preferences.Has(LastServer)) Log.Error($"找不到上次登录的服务器   ID： {preferences.GetInt(LastServer)}");
        // Reached with null when no server is stored or the stored one has left the list. Role ids
        // are tried in the order of player_list: with 7 closed and 3 open, [7, 3] selects 3.
        curServer ??= DefaultServer(servers, [.. (reply["player_list"] as JsonArray ?? []).Select(p => UI_ServerList.Number(p, "server_id"))]);
        if (curServer is { } server) initShow(server);
    }

    /// <summary>An open server where the player has a role, else the newest open one, else the newest.</summary>
    static UI_ServerList.ServerInfo? DefaultServer(List<UI_ServerList.ServerInfo> servers, List<int> own) =>
        own.Select(id => servers.Find(s => s.ID == id)).FirstOrDefault(s => s is { State: 1 }) ?? servers.Find(s => s.State == 1) ?? servers.FirstOrDefault();

    void initShow(UI_ServerList.ServerInfo server)
    {
        ServerName.PlainText = $"{server.Order} {server.Name}";
        Mark.Show(server, server.ID == newServer?.ID);
        Note.TranslateText = "ui_login_chooseServerList";
    }

    public void Save()
    {
        if (curServer is { } server) World.Storage.Preferences.Set(LastServer, server.ID);
    }

    public void OnButtonLogin() => Save();

    public void ShowServerList()
    {
        // Init returns false for unreadable role data, and the window then stays as it is.
        if (UIServerList.Init(Sta, Change)) UIServerList.Object.IsActive = true;
    }

    public void Change(UI_ServerList.ServerInfo server)
    {
        curServer = server;
        initShow(server);
    }
}

/// <summary>Tells whether a server is new, busy or closed.</summary>
public sealed class ServerStatusBadge : UiComponent
{
    public Image State = null!;
    public UIText State_Txt = null!;
    public Sprite Sprite_Red = null!, Sprite_Green = null!, Sprite_Grey = null!;

    public void Show(UI_ServerList.ServerInfo server, bool isNewest)
    {
        // The order of the tests sets the priority: a closed server is grey even if it is the
        // newest, and the newest one is shown as new even when its state is 1.
        if (server.State == 0) Show(Sprite_Grey, "ui_serverList_stateEnable");
        else if (isNewest) Show(Sprite_Green, "ui_serverList_stateNew");
        else if (server.State == 1) Show(Sprite_Red, "ui_serverList_stateHot");
    }

    void Show(Sprite sprite, string key)
    {
        State.Sprite = sprite;
        State_Txt.TranslateText = key;
    }
}
