/*
 * Exercises the town room from end to end: walking, other players, name plates, retries, fading
 * scenery and the joystick. Each test builds a TownWorld, whose constructor loads the scenes and
 * answers the room's requests, then drives Room directly and advances time with Run. Results are
 * read from the scene objects, renderers and recorded pushes. Many effects need frames to appear,
 * so the order of action, Run and assertion matters.
 */
namespace Banners;

public class TownTests
{
    [Fact]
    public void The_player_walks_around_houses_and_reports_the_position_periodically()
    {
        using var town = new TownWorld();
        var me = town.Room.player!;
        var pond = new Vector3(-15, 0, 3.2f);

        me.moveToPoint(new(-8, 0, 13));
        var nearest = float.MaxValue;
        // Each call advances one frame, so the walk lasts 450 / 30 = 15 seconds and the distance
        // to the pond is sampled at every frame.
        for (int i = 0; i < 450; i++)
        {
            town.Run(1 / 30.0);
            nearest = Math.Min(nearest, Vector3.Distance(me.Object.Position, pond));
        }

        Assert.True(nearest > 1.5f, $"He walked through the pond: {nearest}");
        Assert.InRange(Vector3.Distance(me.Object.Position, new(-8, 0, 13)), 0, 2);
        Assert.InRange(town.Pushes.Count, 3, 10);
        // Nothing but position reports of the player himself may be pushed during the walk.
        Assert.All(town.Pushes, p => Assert.Equal(TownWorld.Me, Assert.IsType<cs_room_du_pos>(p).du_id));
        Assert.Empty(town.Errors);
    }

    [Fact]
    public void Other_players_arrive_walk_mount_and_leave()
    {
        using var town = new TownWorld(0, TownWorld.Person(8, 2, -8));
        ITownRoom room = town.Room;
        room.login(TownWorld.Person(9, -2, -8));
        room.syncPos(new() { du_id = 9, pos_x = -2, pos_z = 4 });
        town.Run(1);
        // He starts at z = -8 with his goal at z = 4, so one second on foot should bring him 3 to
        // 5 units along, to between -5 and -3.
        float onFoot = Other(9).Object.Position.Z;
        // This record says position 0, 0, but the distance ridden is measured from where he was on
        // foot. In one second he must cover 6 to 7 units, more than on foot.
        room.syncInfo(TownWorld.Person(9, 0, 0, mount: 3));
        Assert.True(Other(9).isOnMount);
        town.Run(1);

        Assert.InRange(onFoot, -5, -3);
        Assert.InRange(Other(9).Object.Position.Z - onFoot, 6, 7);
        Assert.NotNull(Other(9).Object.FindDescendant("Mount_Dilu"));
        Assert.True(CanClickHeadOfRider());

        room.syncInfo(TownWorld.Person(9, 0, 0));
        town.Run(0.1);
        Assert.Null(Other(9).Object.FindDescendant("Mount_Dilu"));
        Assert.False(CanClickHeadOfRider());
        room.logout(9);
        // Nobody has the id 77, and logging out an unknown player must leave the others in the
        // room.
        room.logout(77);
        Assert.False(town.Room.isInRoom(9));
        Assert.True(town.Room.isInRoom(8));

        RoomDu Other(uint id) => town.World.Scenes.FindAll<RoomDu>().Single(d => d.duId == id);

        bool CanClickHeadOfRider()
        {
            // The ray starts 3 units before him at a height of 2.1 and runs along +Z. That is too
            // high to hit a walker but hits a rider, so it tells whether the click area grew with
            // the mount.
            var eye = Other(9).Object.Position + new Vector3(0, 2.1f, -3);
            return town.World.Physics.Raycast(new(eye, Vector3.UnitZ), town.World.Layers.Mask(Room.LayerName_Player)) is not null;
        }
    }

    [Fact]
    public void Another_players_title_and_badge_belong_to_him_like_his_name()
    {
        var other = TownWorld.Person(8, 2, -8);
        other.titles = [new() { id = 1, index = 1 }];
        using var town = new TownWorld(0, other);
        town.Run(0.1);
        var plate = town.World.Scenes.FindAll<RoomHUD_2D>().Single(p => p.Object.IsActive && p.du.duId == 8);
        // The point at the centre of each part must be attributed to the plate's owner.
        Assert.All([plate.Title[0], plate.GuideStageIcon], part =>
        {
            var at = part.Object.Position;
            Assert.Equal(plate.du, town.Room.roomHudMgr.NamedAt(new(at.X, at.Y)));
        });
    }

    [Fact]
    public void A_refused_player_list_request_is_retried()
    {
        // The first two requests for the player list get an error and the third gets the list, so
        // the player must appear within 2.5 seconds.
        using var town = new TownWorld(refusals: 2);
        Assert.Null(town.Room.player);
        town.Run(2.5);
        Assert.NotNull(town.Room.player);
    }

    /// <summary>
    /// Only the offset of -2 along Z puts the rider where he would cover the NPC. Behind the NPC or
    /// at his side he stays visible.
    /// </summary>
    [Theory]
    [InlineData(0, -2, false)]
    [InlineData(0, 2, true)]
    [InlineData(-2, 0, true)]
    public void A_rider_does_not_hide_the_NPC_to_whom_he_talks(float x, float z, bool isShown)
    {
        using var town = new TownWorld();
        town.Run(0.1);
        var (npc, me) = (town.Room.npcs.Values.First(), town.Room.player!);
        me.syncInfo(TownWorld.Person(TownWorld.Me, 0, 0, mount: 6));
        me.Object.Position = npc.Object.Position + new Vector3(x, 0, z);
        town.Room.focusNpc(npc.npcId);
        Assert.Equal(isShown, IsDrawn());
        town.Room.tryUnFocus();
        // No frame runs in between, so the rider must be drawn again as soon as the focus ends.
        Assert.True(IsDrawn());

        // True if even one renderer is enabled, so hiding requires that rider and mount have all
        // of theirs off.
        bool IsDrawn() => me.Object.GetAllInChildren<Renderer>().Exists(part => part.IsEnabled);
    }

    [Fact]
    public void A_lamp_in_front_of_an_NPC_fades_during_the_conversation()
    {
        const ushort villageBoy = 22;
        using var town = new TownWorld();
        town.Room.createNpc(villageBoy);
        town.Run(1);
        Assert.Equal(0, FadedLamps());
        town.Room.focusNpc(villageBoy);
        town.Run(1.5);
        Assert.Equal(1, FadedLamps());
        town.Room.tryUnFocus();
        town.Run(1.5);
        Assert.Equal(0, FadedLamps());

        // A lamp counts as faded below an alpha of 0.2, so Run must give the fade time to get that
        // far.
        int FadedLamps() => town.World.Scenes.FindAll<MeshRenderer>().Count(shown => shown is { Name: "lamp", Tint.A: < 0.2f });
    }

    [Fact]
    public void The_awnings_fade_before_the_camera_passes_them_on_the_way_to_the_recruiter()
    {
        const ushort recruiter = 4;
        using var town = new TownWorld();
        town.Room.createNpc(recruiter);
        var stalls = town.World.Scenes.FindAll<MeshRenderer>().Where(shown => shown.Name.StartsWith("stall", StringComparison.Ordinal)).ToList();
        town.Room.moveToNpc(recruiter, false);
        int passed = 0;
        // Run(0.05) rounds up to two frames of 1/30 second, so the 160 rounds cover about 10.7
        // seconds of camera travel.
        for (int i = 0; i < 160; i++)
        {
            town.Run(0.05);
            foreach (var stall in stalls)
            {
                // Only X and Z are compared: the camera counts as passing a stall whenever it is
                // above or within its footprint, at whatever height.
                var offset = Vector3.Abs(town.Room.roomCamera.Object.Position - stall.Object.Position);
                if (offset is not { X: < 2.1f, Z: < 1.6f }) continue;
                passed++;
                Assert.InRange(stall.Tint.A, 0, 0.4f);
            }
        }
        // Without this check the test would pass if the camera never came near a stall.
        Assert.NotEqual(0, passed);
    }

    /// <summary>
    /// Part 0 is straight up and the numbers go clockwise in steps of 45 degrees: a drag to the
    /// right (1, 0) is two steps from the top, so part 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 1, 1)]
    [InlineData(1, 0, 2)]
    [InlineData(1, -1, 3)]
    [InlineData(0, -1, 4)]
    [InlineData(-1, -1, 5)]
    [InlineData(-1, 0, 6)]
    [InlineData(-1, 1, 7)]
    public void The_joystick_highlights_the_octant_of_the_drag(float x, float y, int part) => Assert.Equal(part, JoyStick.Octant(new(x, y)));
}
