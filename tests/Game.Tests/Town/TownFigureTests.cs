/*
 * Checks how DUModel figures look in the town and in the render-texture windows. Figures come from
 * a room login or from PlayerShowRenderTexture, and the tests then compare child names, playing
 * clips and baked vertices with the info record that was applied. The windows are reached through
 * static inst properties.
 */
namespace Banners;

public sealed class TownFigureTests
{
    /// <summary>
    /// Joins the names of the active body parts in child order, so two results can be compared part
    /// by part after a split.
    /// </summary>
    static string Shown(SceneObject role) =>
        string.Join(' ', role.Children.Where(c => c.IsActive && c.Name.StartsWith("Man_", StringComparison.Ordinal)).Select(c => c.Name));

    [Fact]
    public void A_character_changes_clothes_part_by_part_and_keeps_his_sword_when_he_mounts()
    {
        using var town = new TownWorld();
        var info = TownWorld.Person(9, 2, -8);
        info.attachments = [1];
        var figure = town.Room.login(info, false)!.Object.Get<DUModel>()!;
        string before = Shown(figure.transform_role!);
        Assert.Equal("move", Run());

        var dressed = TownWorld.Person(9, 2, -8, mount: 2);
        dressed.sections = [0, 311];
        dressed.attachments = [1];
        figure.syncInfo(dressed);
        var (old, now) = (before.Split(' '), Shown(figure.transform_role!).Split(' '));
        // Only the Equip part may differ between the two records. The comparison is by sequence,
        // so the other parts must also keep their order.
        Assert.Equal(old.Where(n => !n.Contains("Equip")), now.Where(n => !n.Contains("Equip")));
        Assert.Equal("Man_Equip_3", now.Single(n => n.Contains("Equip")));
        Assert.Equal("Seat", figure.transform_role!.Parent!.Name);
        // Tuple elements are evaluated from left to right, so the clip is started before
        // isWithWeapon is read.
        Assert.Equal(("mt_move", true), (Run(), figure.isWithWeapon));
        Assert.NotNull(figure.transform_role.FindDescendant("Weapon_Sword"));
        var mount = figure.Object.FindDescendant("Mount_Black");

        dressed.attachments = [];
        figure.syncInfo(dressed);
        // The mount id is unchanged, so the same object must survive the sync. Only the weapon
        // goes, which turns the clip from mt_move into mt_unmove.
        Assert.Same(mount, figure.Object.FindDescendant("Mount_Black"));
        Assert.Equal("mt_unmove", Run());
        Assert.Empty(town.Errors);

        string Run()
        {
            figure.playAnim_run(true, false);
            return figure.transform_role!.Get<ClipPlayer>()!.Playing;
        }
    }

    [Fact]
    public void A_window_shows_a_character_beside_his_mount_and_caches_mounts_for_paging()
    {
        using var town = new TownWorld();
        var info = TownWorld.Person(TownWorld.Me, 0, 0, mount: 6);
        var stage = PlayerShowRenderTexture.inst;
        var figure = stage.show(info);
        Assert.Equal("MountHolder_Big", stage.Object.FindDescendant("Mount_Elephant")!.Parent!.Name);
        Assert.Equal(("show", 1485), (figure.transform_role!.Get<ClipPlayer>()!.Playing, stage.rt!.Width));
        Assert.Null(figure.transform_role.Get<Collider>());
        // After destroy and a few frames, inst has to create a new stage and not return the old
        // one.
        PlayerShowRenderTexture.destroy();
        town.Run(0.1);
        Assert.NotSame(stage, PlayerShowRenderTexture.inst);

        var mounts = MountModelRenderTexture.inst;
        mounts.showMount(1);
        var first = mounts.currentMountTransform!;
        // The turn of 40 degrees stands for a player's rotation. Paging to mount 2 and back must
        // return the cached object with this rotation reset.
        first.LocalRotation = Angles.ToRotation(new(0, 40, 0));
        mounts.showMount(2);
        Assert.False(first.IsActive);
        mounts.showMount(1);
        Assert.Same(first, mounts.currentMountTransform);
        Assert.Equal(Quaternion.Identity, first.LocalRotation);
        Assert.Empty(town.Errors);
    }

    [Theory]
    [InlineData(1, "Man", 201)]
    [InlineData(2, "Woman", 202)]
    [InlineData(4, "Woman", 204)]
    [InlineData(4, "Woman", 312)]
    public void A_riders_clothes_do_not_hang_out_below_the_horse(byte role, string model, ushort clothes)
    {
        const float BellyHeight = 0.8f, BetweenTheLegs = 0.2f;
        using var town = new TownWorld();
        var info = TownWorld.Person(9, 2, -8, mount: 1);
        info.role_id = role;
        info.model = model;
        info.sections = [clothes];
        var figure = town.Room.login(info, false)!.Object.Get<DUModel>()!;
        town.Run(1);
        var rider = figure.transform_role!;
        var dress = rider.Children.Single(c => c.IsActive && c.Name.Contains("Equip")).Get<Skin>()!.Bake("dress");
        // Vertices are chosen by their X in the model's own space, within 0.2 of the middle, but
        // their height is taken in world space, so the seat's offset counts. Min throws if no
        // vertex qualifies, so an empty selection can't pass.
        float lowest = dress.Vertices.Where(v => Math.Abs(v.Position.X) < BetweenTheLegs).Min(v => Vector3.Transform(v.Position, rider.ToWorld).Y);
        Assert.True(lowest - figure.Object.Position.Y > BellyHeight, $"{lowest}");
    }
}
