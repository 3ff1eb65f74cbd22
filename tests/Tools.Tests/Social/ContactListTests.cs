using Banners.Engine;

namespace Banners.Tools;

public sealed class ContactListTests
{
    sealed class Row : SeRSListItem<SocialRoleSeRSData>;

    [Fact]
    public void The_list_of_recent_contacts_has_one_selected_row_at_a_time()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        foreach (uint id in (uint[])[77, 78]) game.Model.SocialState.AddRoleToRecent(new(new cs_player_id { id = id, name = "Mei", role_id = 1 }), false);
        var holder = game.World.Templates.New("RecycleList");
        holder.Rect!.Place(Align.TopLeft, 0, 0, 200, 400);
        var list = holder.Add<UI_Social_Roles_Recent>();
        list.Scroller = holder.Get<RecycleScroller>()!;
        list.ListItem = new SceneObject("Row", null, isActive: false).Add<Row>().Object;
        list.Initialize();
        list.RefreshList();

        var rows = holder.GetAllInChildren<Row>().ToList();
        Assert.Equal([77u, 78u], rows.Select(row => row.Data!.State!.PlayerId).Order());
        rows.ForEach(row => row.Events.Excute(PointerKind.Click));
        Assert.Equal([false, true], rows.Select(row => row.Selected));
    }
}
