/*
 * Plays the small developer scenes and the town to check what they show and what they leave
 * behind. Each test opens its scene as a Playtest, moves it on by steps, waits or taps, and then
 * looks at the live objects: cameras, effects, waypoints or scene roots. Several tests count
 * objects before and after a change, because a leftover camera or effect would go unseen
 * otherwise.
 */
using System.Numerics;
using Banners.Engine;
using Banners.MassiveRender;

namespace Banners.Tools;

public sealed class PreviewTests
{
    [Fact]
    public void The_mirror_shows_a_point_where_its_reflection_is_seen_and_clips_what_is_under_water()
    {
        using var game = Playtest.InScene("water");
        game.Step();
        var water = game.Find<WaterReflection>();
        var camera = water.cam!;
        var mirror = water.m_ReflectionCamera!;
        var above = water.Object.Position + new Vector3(1, 2, 3);
        // Reflects the point in the plane at height m_ClipPlaneOffset: with an offset of 0.1, a
        // height of 2 becomes -1.8. The mirror camera must draw the upper point where the main
        // camera would see the lower one.
        var below = above with { Y = 2 * water.m_ClipPlaneOffset - above.Y };
        Vector3 mirrored = Clip(mirror, above), seen = Clip(camera, below);
        Assert.True(Vector2.Distance(new(mirrored.X, mirrored.Y), new(seen.X, seen.Y)) < 0.001f);
        Assert.InRange(mirrored.Z, -1, 1);
        // Depths from -1 to 1 are visible. A point under the water must come out below -1, in
        // front of the near plane, or it would show up in the reflection.
        Assert.True(Clip(mirror, above with { Y = -0.2f }).Z < -1);
        Assert.False(mirror.Sees(water.Object.Layer));

        game.Tap("Mirror");
        // Switching the mirror off only disables its camera. The camera is destroyed, and the
        // shared texture cleared, once the water object becomes inactive.
        Assert.False(mirror.IsEnabled || mirror.IsDestroyed);
        Assert.Equal(150, water.oceanMaterial!.Vectors["_Level"].X);
        water.Object.IsActive = false;
        game.Step();
        Assert.True(mirror.IsDestroyed);
        Assert.Null(WaterReflection.m_ReflectionTexture);

        // Dividing by W gives the position on the screen and the depth. The pattern only names the
        // result and always matches, so default is never returned.
        static Vector3 Clip(Camera camera, Vector3 point) =>
            Vector4.Transform(point, camera.ViewMatrix * camera.Projection) is var p ? p.AsVector3() / p.W : default;
    }

    [Theory]
    [InlineData(true, 2, 2)]
    [InlineData(false, 0, 1)]
    public void The_town_has_its_effects_only_where_the_stage_allows_them(bool hasEffects, int passes, int cameras)
    {
        using var game = Playtest.InTown();
        EffectShots.EnterTownAgain(game, hasEffects);
        var stage = game.World.Stage;
        var water = game.Find<WaterReflection>();
        Assert.Equal((passes, cameras), (stage.MainCamera!.Effects.Count, stage.Cameras.Count));

        game.Open("UI_Generals");
        // The water sleeps while the screen covers the town. The camera count after going back
        // shows that its mirror was neither lost nor doubled.
        Assert.False(water.IsActiveAndEnabled);
        game.Back();
        Assert.Equal(cameras, stage.Cameras.Count);
    }

    [Fact]
    public void The_flying_camera_comes_round_to_its_first_waypoint_again()
    {
        using var game = Playtest.InScene("fly-cam", new() { Timeout = 120 });
        var camera = game.Find<FlyCam>();
        // Waiting for the last waypoint first matters: the camera could still be at waypoint 0
        // from the start.
        game.Robot.WaitUntil(() => camera.currentWaypoint == 4, "last waypoint");
        game.Robot.WaitUntil(() => camera.currentWaypoint == 0, "first waypoint");
    }

    [Fact]
    public void A_previewed_skill_plays_in_its_order_and_leaves_nothing_behind()
    {
        using var game = Playtest.InScene("skill-preview");
        game.Step();
        game.Robot.Tap(new Vector2(420, 230));
        // The counts follow the course of the skill: two effects at once, seven after 0.7 s, and
        // none after 2.2 s in all.
        Assert.Equal(2, Effects());
        game.Wait(0.7);
        Assert.Equal(7, Effects());
        game.Wait(1.5);
        Assert.Equal(0, Effects());

        int Effects() => game.World.Scenes.FindAll<SpriteParticleEditor>().Count;
    }

    [Fact]
    public void The_command_line_chooses_the_previewed_effect()
    {
        using var game = Playtest.InScene("particle", null, "asset=VFX/beam");
        Assert.Same(game.World.Assets.Get<SpriteParticleAsset>("VFX/beam"), game.Find<SpriteParticleEditor>().asset);
    }

    [Fact]
    public void The_developer_panel_removes_its_whole_hierarchy()
    {
        using var game = Playtest.InScene("gm");
        game.Step();
        // Single requires the scene to be loaded still; only its objects must be gone.
        Assert.Empty(game.World.Scenes.Loaded.Single(scene => scene.Name == "GmPanel").Roots);
    }
}
