/*
 * Shows one group of servers as a tab and its cells. Init stores the group and registers the
 * toggle handler; the first switch to on builds a grid of cells, and later switches just show or
 * hide it. A cell passes its server to the window's Choose when it is tapped.
 */
namespace Banners;

/// <summary>A tab of the server list. Its cells are made when it is first opened.</summary>
public sealed class UI_ServerList_Toggle : UiComponent
{
    public Toggle Toggle = null!;
    public List<UIText> Names = [];
    public ScrollView Scroll = null!;
    public SceneObject Container = null!, GridForCell = null!;
    public UI_ServerList_Cell Cell = null!;

    List<UI_ServerList.ServerInfo> list_Sta = [];
    UI_ServerList serverList = null!;
    /// <summary>
    /// Null until the tab is first switched on; from then on the same grid is reused.
    /// </summary>
    SceneObject? cells_;

    public void Init(UI_ServerList window, List<UI_ServerList.ServerInfo> servers, bool isSuggest)
    {
        serverList = window;
        list_Sta = servers;
        // Groups run from newest to oldest, so the last entry has the lowest number: orders 45
        // down to 26 give "26 - 45". The group must not be empty, which the window ensures.
        string name = isSuggest ? Localization.findLocText("ui_serverList_suggest") : $"{servers[^1].Order} - {servers[0].Order}";
        foreach (var label in Names) label.PlainText = name;
        Toggle.Change.Add(OnToggleValueChange);
    }

    public void OnToggleValueChange(bool isOn)
    {
        if (isOn && cells_ == null) cells_ = instCells();
        // A tab that is switched off before it was ever opened has nothing to hide.
        if (cells_ == null) return;
        cells_.IsActive = isOn;
        // The scroll view has to move the grid that is now visible.
        if (isOn) Scroll.Content = cells_.Rect;
    }

    SceneObject instCells()
    {
        var grid = GridForCell.Copy(Container, isActive: true);
        foreach (var server in list_Sta) Cell.Copy(grid, isActive: true).InitForServers(server, serverList);
        return grid;
    }
}

/// <summary>A server, and the role that the player has there.</summary>
public sealed class UI_ServerList_Cell : UiComponent
{
    public ServerStatusBadge Mark = null!;
    public Image PlayerIcon = null!;
    public UIText ServerName = null!, PlayerInfo = null!;
    public SpriteSet PlayerIconDB = null!;

    UI_ServerList.ServerInfo sta = null!;
    UI_ServerList serverList = null!;

    public void InitForServers(UI_ServerList.ServerInfo server, UI_ServerList window)
    {
        sta = server;
        serverList = window;
        ServerName.PlainText = $"{server.Order} {server.Name}";
        // The window's list is sorted, so its first entry is the newest server even when this cell
        // sits in a later tab.
        Mark.Show(server, server.ID == window.list_servers[0].ID);
        var role = server.playerInfo;
        // Without a role, or when the lookup gives null, there is no sprite and the next line
        // hides the image.
        PlayerIcon.Sprite = role is { } ? PlayerIconDB.Find(role.PlayerIcon) : null;
        PlayerIcon.Object.IsActive = PlayerIcon.Sprite is not null;
        PlayerInfo.Object.IsActive = role is { };
        // The object for the role text is already inactive here, and there is no role to read.
        if (role is null) return;
        PlayerInfo.PlainText = $"{role.PlayerName}（<color=#BC0809>{StringUtil.ToLocal("ui_common_level_ji", role.PlayerLevel)}</color>）";
    }

    public void OnButtonChooseServer() => serverList.Choose(sta);
}
