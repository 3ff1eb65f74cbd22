/*
 * Plays through titles, mounts, portraits and hint dots in a client that Playtest puts into the
 * town. A test acts through opened windows and taps, or writes the player's state on the server,
 * and then compares the client's model, the screen and the server. Where a second player must
 * notice a change, another client joins and its own room data is read. Waits and logins between
 * the action and the check let the change travel.
 */
using Banners.Engine;
using SkiaSharp;

namespace Banners.Tools;

public sealed class MountAndTitleTests
{
    [Fact]
    public void Other_players_see_a_players_title_mount_and_uploaded_portrait()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var other = game.Join("Mei");
        // Read before the title is worn, so the rise checked below can come from the title, the
        // mount or both.
        uint power = game.Model.playerInfo.power;
        SocialRoute.WearTitle(game);
        // Single also proves that the player has exactly one name plate.
        var plate = game.World.Scenes.FindAll<RoomHUD_2D>().Single(p => p.du == Room.inst!.player);
        Assert.Equal(CenterOf(plate.PlayerName), CenterOf(plate.Title[0]), 1f);
        game.Open(E_g_function.mount);
        game.Tap("UI_mount/Ride");
        Assert.True(game.Model.playerInfo.power > power);
        Assert.Equal(game.Model.curMount!.stat.du_mount_id, Seen().mount_id);
        Assert.Equal(game.Model.titleState.titles[0].id, Assert.Single(Seen().titles).id);
        game.Tap("UI_mount/HideMount");
        Assert.Equal(0, Seen().mount_id);

        // The third image is the first to reuse an index.
        SocialSample.FillGallery(game);
        List<byte[]> downloaded = [];
        for (int i = 1; i <= 3; i++)
        {
            game.Open("UI_TakePhotoOrPick");
            game.Tap("Pick");
            game.Wait(1);
            game.Tap($"photo{i}.png");
            game.Back();
            // The other client asks by owner and index, so if it kept showing an older picture
            // under a reused index, the bytes would differ.
            other.Do(() => other.Model.PlayerIconGet(game.Model.playerId, game.Model.playerIconIndex_check, (_, _, png) => downloaded.Add(png!)));
            game.Settle();
            // The first round checks entry 0. The index also throws if the callback has not run by
            // the end of Settle.
            Assert.Equal(File.ReadAllBytes(Path.Combine(ClientSettings.Current.DataFolder, UI_PlayerIcon.PhotoName_Croped)), downloaded[i - 1]);
        }
        game.Relogin();
        game.Open("UI_PlayerRole", new UI_PlayerRole_player());
        Assert.False(game.Find<UI_PlayerRole>().Check.IsActive);

        // Gives only the horizontal middle, so the title may sit at another height than the name.
        float CenterOf(Component part) => game.Robot.Screen.Place(part.Object).Center.X;
        // Reads the other client's room data anew at each call, so one expression serves before
        // and after HideMount.
        cs_room_du_info Seen() => other.World.Scenes.Find<Room>()!.getDuInfo(game.Model.playerId)!;
    }

    [Fact]
    public void A_riders_name_is_above_his_head_on_every_mount()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var me = Room.inst!.player!;
        var name = game.World.Scenes.FindAll<RoomHUD_2D>().Single(plate => plate.du == me).PlayerName;
        foreach (ushort mount in GameMgr.inst.g_mount_k.Keys.ToList())
        {
            // Replaces the whole list, so the mount under test is the only one owned and is being
            // ridden.
            game.OnServer(player => player.State.mounts = [new() { id = mount, is_ride = 1 }]);
            game.Wait(1);
            var head = me.Object.Get<DUModel>()!.transform_role!.FindDescendant("head")!;
            // Both heights grow upwards: a name at 450 over a head at 400 gives 50, which passes,
            // while a name below the head gives a negative number.
            Assert.InRange(game.Robot.Screen.Place(name.Object).Center.Y - Room.inst.roomCamera.WorldToScreen(head.Position).Y, 30, 80);
        }
    }

    [Fact]
    public void On_the_world_map_too_the_profile_shows_the_mount()
    {
        using var game = Playtest.InTown(SocialSample.RideElephant);
        game.Open(E_g_function.worldMap);
        game.Open(E_g_function.player_info);
        Assert.True(UI_PlayerRoleModel.DuModel!.isOnMount);
    }

    [Fact]
    public void Whatever_lights_the_dot_on_the_portrait_has_a_button_in_the_profile()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.player_info);
        var buttons = game.Find<UI_PlayerRole>().Object.GetAllInChildren<UI_PlayerRoleFuncButton>().Select(b => b.Func);
        // Except leaves the features that have no button. Further buttons in the profile do not
        // matter.
        Assert.Empty(new[] { E_g_function.achievement, E_g_function.friendinvite, E_g_function.title, E_g_function.mount }.Except(buttons));
    }

    [Theory]
    [InlineData(512, true)]
    [InlineData(513, false)]
    public void Only_portraits_of_up_to_512_pixels_are_decoded(int side, bool isDecoded)
    {
        // Only the height reaches the limit, as the picture is one pixel wide. One side of 513 is
        // enough for Decode to return null.
        using var picture = new SKBitmap(1, side);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        Assert.Equal(isDecoded, UI_PlayerIcon.Decode("portrait", png.ToArray()) is { });
    }

    [Fact]
    public void Feeding_uses_all_feed_and_the_caption_ends_on_the_servers_level_even_when_interrupted()
    {
        using var game = Playtest.InTown(player => player.State.riding = new() { level = 1 });
        game.Open(E_g_function.mount);
        game.Tap("Feed", "Yes", "TrainMoney");
        game.Robot.Tap("Yes");
        game.Wait(4);
        byte level = game.FromServer(player => player.State.riding.level);
        // The level starts at 1, so the feeding must bring at least three more.
        Assert.True(level >= 4);
        Assert.Equal(game.Text("ui_horsegrade", level), game.Find<UI_MountAddExp>().level.Value);
        Assert.All(GameMgr.inst.g_riding_levelup_consume_item_k.Keys, feed => Assert.Equal(0u, game.FromServer(player => player.CountOf(feed))));
    }

    [Fact]
    public void A_new_title_is_marked_across_logins_until_its_window_was_shown_and_a_mail_with_a_gift_lights_its_dot()
    {
        using var game = Playtest.InTown(player => player.State.titles.Clear());
        Assert.False(IsLit(E_g_function.title));
        // Goes straight into the server's state. The login that follows gives the client a fresh
        // start with the title already there.
        game.OnServer(player => player.State.titles.Add(new() { id = 1, index = 1, status = cs_title_status.player_off }));
        game.Relogin();
        Assert.True(IsLit(E_g_function.title));
        Assert.True(IsLit(E_g_function.mail));
        game.Open(E_g_function.title);
        Assert.False(IsLit(E_g_function.title));

        bool IsLit(E_g_function feature)
        {
            // Two seconds pass before each reading, so the dot is judged after it has had time to
            // change.
            game.Wait(2);
            return HintMgr.Instance!.GetHintSystem(feature)!.IsHint;
        }
    }
}
