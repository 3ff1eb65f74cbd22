/*
 * Covers the contact lists of the social window: which row is selected, how a row follows its
 * player's level, and when the hint of an unread whisper goes away. The first test assembles a
 * list by hand from a template and clicks its rows directly, while the others open the friend
 * window and tap through it, with changes made on the server.
 */
using Banners.Engine;

namespace Banners.Tools;

public sealed class ContactListTests
{
    /// <summary>
    /// Adds nothing to its base, which already offers the Data, Events and Selected that the test
    /// reads.
    /// </summary>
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
        // The sample row is inactive so that it does not show up itself. Scroller and ListItem are
        // set before Initialize, and RefreshList then fills the rows.
        list.ListItem = new SceneObject("Row", null, isActive: false).Add<Row>().Object;
        list.Initialize();
        list.RefreshList();

        var rows = holder.GetAllInChildren<Row>().ToList();
        Assert.Equal([77u, 78u], rows.Select(row => row.Data!.State!.PlayerId).Order());
        // Clicks each row in turn. The second click must take the selection from the first row,
        // hence false and then true.
        rows.ForEach(row => row.Events.Excute(PointerKind.Click));
        Assert.Equal([false, true], rows.Select(row => row.Selected));
    }

    [Fact]
    public void A_friends_row_follows_his_level()
    {
        uint friend = 0;
        using var game = Playtest.InTown(player =>
        {
            friend = player.Server.Bots.All[0].Id;
            player.Request(cs_request_type.add_relation, new cs_change_relation_param { playerId = friend, relation = cs_relation.followed });
        });
        // The level changes after the friend was added, so the row has to show the new value and
        // not the one he had at that time.
        game.OnServer(player => player.Server.Player(friend).State.player_info.level = 59);
        game.Open(E_g_function.friend);
        game.Tap("Tabs/Follows");
        Assert.True(game.Sees($"Contact{friend}/" + game.Text("ui_social_level", 59)));
    }

    /// <summary>Only five contacts are recent, and the first two of these senders are none any more.</summary>
    [Fact]
    public void Each_unread_sender_is_listed_until_his_whisper_is_read_or_he_is_removed()
    {
        using var game = Playtest.InTown();
        var unread = SocialHint.Current!.WhisperSys;
        // Lets bots whisper to the player, leaving out those before first: Receive(7, 1) picks the
        // eighth bot, who has not written yet.
        void Receive(int first, int count) => game.OnServer(player =>
        {
            foreach (var bot in player.Server.Bots.All.Skip(first).Take(count))
                bot.Request(cs_request_type.send_whisper_msg, new cs_chat_msg { param = player.Id, content = "Well met" });
        });
        Receive(0, 7);
        // Reading a whisper removes its hint, so the ids are copied before the loop below starts
        // to open them.
        var senders = unread.RoleHints.Values.ConvertAll(hint => hint.Role.PlayerId);
        Assert.Equal(7, senders.Count);
        game.Open(E_g_function.friend);
        foreach (uint id in senders) game.Tap($"RecentList/Contact{id}");
        Assert.Equal(0, unread.RoleHints.Count);

        game.Back();
        Receive(7, 1);
        game.Open(E_g_function.friend);
        // Takes the sender off the list through his details; his hint must go with him, or it
        // would point to a contact who is no longer listed.
        game.Tap($"RecentList/Contact{unread.GetFirstNoReadRole()!.PlayerId}/Details", "UI_PlayerInteractive/RemoveRecent");
        Assert.Equal(0, unread.RoleHints.Count);
    }
}
