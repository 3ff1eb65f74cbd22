/*
 * Tests how soldiers, heroes, flags and effects are drawn and animated, without a graphics card. A
 * Recorder takes the place of the world's device and hands the draw list to a callback, from which
 * Draw measures the outline of a figure on the screen. Rendering takes two calls: render on the
 * mesh or effect manager advances and submits the instances, then a step of the world draws them.
 * The animation tests look at the state of the figures directly.
 */
using Banners.MassiveRender;

namespace Banners.Crowds;

public sealed class FigureTests : IDisposable
{
    readonly CrowdsWorld game_ = new();

    public void Dispose() => game_.Dispose();

    /// <summary>Records the camera's draw list.</summary>
    sealed class Recorder(Action<DrawList> seen) : IGraphicsDevice
    {
        public int Width => 1136;
        public int Height => 640;
        public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld) { }
        public void Draw(DrawList list) => seen(list);
    }

    /// <summary>At the LOD switch distance, a soldier's sprite matches his 3D model in size, position and direction.</summary>
    [Theory]
    [InlineData("Lancer", "idle", 0)]
    [InlineData("Infantry", "attack", 90)]
    [InlineData("Archer", "move", 180)]
    [InlineData("Elephant", "idle", 45)]
    public void Sprites_match_the_models_at_the_lod_switch(string figure, string clip, float yaw)
    {
        var camera = game_.Camera(45, 26);
        var meshes = new MeshInstanceRendererMgr();
        // The direction is (sin, cos), so 0 degrees looks along +Y and 90 degrees along +X.
        var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
        meshes.createSpriteModel(figure, default, new(sin, cos)).playAnim(clip, true, false);

        // The camera is 45 away: a switch distance of 5000 keeps the 3D model, and -1 forces the
        // sprite. The same figure in the same pose is measured both times.
        var solid = See(5000);
        var picture = See(-1);
        // The tolerance is a twelfth of the model's height on the screen, so a figure 48 high may
        // be off by less than 4 at either corner.
        float pixel = (solid.max.Y - solid.min.Y) / 12;
        Assert.True(Vector2.Distance(solid.min, picture.min) < pixel && Vector2.Distance(solid.max, picture.max) < pixel, $"{solid} {picture}");

        (Vector2 min, Vector2 max) See(float distance)
        {
            meshes.test_spriteDist = distance;
            return Draw(meshes, camera);
        }
    }

    /// <summary>A flag in front of the camera would cover the fight.</summary>
    [Fact]
    public void Flags_look_no_larger_from_close_up_but_soldiers_do()
    {
        var camera = game_.Camera(45, 13);
        // From 45 to 22 the distance is roughly halved, so an ordinary figure grows by about 45 /
        // 22 = 2.05. A flag has to keep its size within a tenth.
        Assert.InRange(Growth("flag_faction"), 0.9f, 1.1f);
        Assert.InRange(Growth("Infantry"), 1.8f, 2.5f);

        float Growth(string figure)
        {
            // A new renderer for each figure keeps the other one out of the measurement.
            var meshes = new MeshInstanceRendererMgr();
            meshes.createSpriteModel(figure, default, Vector2.UnitY).playAnim("idle", true, false);
            return HeightFrom(22) / HeightFrom(45);

            float HeightFrom(float distance)
            {
                camera.Object.Position = -camera.Forward * distance;
                var (min, max) = Draw(meshes, camera);
                return max.Y - min.Y;
            }
        }
    }

    /// <summary>The part of the screen that the figures take up, without their shadows.</summary>
    (Vector2 min, Vector2 max) Draw(MeshInstanceRendererMgr meshes, Camera camera)
    {
        // Starts with an inverted box, so the first vertex sets both corners. If nothing is drawn,
        // it stays inverted.
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        game_.World.Device = new Recorder(list =>
        {
            foreach (var run in list.Runs)
                if (run.Material.Shader != "shadow-sprite")
                    foreach (ref readonly var vertex in run.Mesh.Vertices.AsSpan(0, run.Mesh.VertexCount))
                    {
                        // Reads only the first instance of each run, which suffices because the
                        // callers put a single figure into the renderer.
                        var at = camera.WorldToScreen(list.Instances[run.First].Apply(vertex.Position));
                        (min, max) = (Vector2.Min(min, new(at.X, at.Y)), Vector2.Max(max, new(at.X, at.Y)));
                    }
        });
        // Submits the figure with no time passing, so its pose stays the same; the step below
        // makes the device receive the list.
        meshes.render(0);
        game_.World.Step(0);
        return (min, max);
    }

    [Theory]
    [InlineData("chenyan", true)]
    [InlineData("smoke", false)]
    public void Cutscenes_darken_the_armies_dust_but_not_the_skills(string effect, bool isOfField)
    {
        var camera = game_.Camera(60, 20);
        // The camera no longer sees the layer given to the effects, so only an effect that is
        // drawn on a different layer can still reach the device.
        camera.CullingMask &= ~game_.World.Layers.Mask("Highlight");
        var effects = new VFXManager { layer = game_.World.Layers["Highlight"] };
        effects.load(effect);
        effects.create(effect, default);
        bool isDrawn = false;
        // Keeps true once any list had something to draw, as several lists may arrive in one step.
        game_.World.Device = new Recorder(list => isDrawn |= list.Runs.Length > 0);
        effects.render(0.3f, camera);
        game_.World.Step(0);
        Assert.Equal(isOfField, isDrawn);
    }

    [Fact]
    public void Animations_play_as_requested()
    {
        var meshes = new MeshInstanceRendererMgr();
        game_.Camera(100, 30);
        var soldier = meshes.createSpriteModel("Infantry_Male", default, Vector2.UnitY);
        Assert.True(soldier.isAnimFinished);
        // An unknown clip is not an exception; it leaves the figure with the id -1.
        soldier.playAnim("nonsense", true, false);
        Assert.Equal(-1, soldier.animId);

        soldier.playAnim("move", true, false);
        meshes.render(0.3f);
        // With the last argument true, asking again for the clip that is playing does not restart
        // it: the time stays at 0.3.
        soldier.playAnim("move", true, true);
        Assert.Equal(0.3f, soldier.animTime);
        // One full length later a loop is back at the same point. With a length of 0.8, 0.3 + 0.8
        // = 1.1 wraps to 0.3, apart from rounding.
        meshes.render(soldier.getAnimLength("move"));
        Assert.Equal(0.3f, soldier.animTime, 0.001f);
        Assert.False(soldier.isAnimFinished);

        soldier.playAnim("die", false, false);
        // Far longer than the clip: without looping, the time stops exactly at its length and the
        // figure counts as finished.
        meshes.render(9);
        Assert.Equal(soldier.getAnimLength("die"), soldier.animTime);
        Assert.True(soldier.isAnimFinished);
        Assert.True(soldier.getAnimLength("attack") > 0.57f);
    }

    /// <summary>Riders hold one pose of the attack while they charge, and then fight on with the same animation.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_animation_that_played_once_can_be_looped(bool isHero)
    {
        var meshes = new MeshInstanceRendererMgr();
        string hero = game_.g_hero_k.Values.First(h => h.model != "").model;
        var figure = isHero ? meshes.createModel(hero, default, Vector2.UnitY) : meshes.createSpriteModel("Rider_Male", default, Vector2.UnitY);
        figure.playAnim("attack", false, false);
        // The same clip is requested again, now as a loop. The request must replace the earlier
        // one although the name has not changed.
        figure.playAnim("attack", true, false);
        // Runs for 4 in total so that a clip played only once would have ended. The renderer and
        // the world are both advanced, because heroes and soldiers come from different kinds of
        // models.
        for (int i = 0; i < 40; i++)
        {
            meshes.render(0.1f);
            game_.World.Step(0.1);
        }
        Assert.False(figure.isAnimFinished);
    }

    /// <summary>Every profession and hero has a model with all the animations that armies use.</summary>
    [Fact]
    public void Every_profession_and_hero_has_a_model()
    {
        var meshes = new MeshInstanceRendererMgr();
        foreach (var profession in game_.g_profession_k.Values)
        {
            var soldier = meshes.createSpriteModel(profession.soldier_model + "_Male", default, Vector2.UnitY);
            foreach (string clip in (string[])["idle", "move", "attack", "die"])
                Assert.True(soldier.getAnimLength(clip) > 0, $"{profession.soldier_model} {clip}");
        }
        // Takes the first hero with a model for each profession. Heroes need the dance in addition
        // to the four clips of the soldiers.
        foreach (string model in game_.g_hero_k.Values.Where(h => h.model != "").DistinctBy(h => h.prof).Select(h => h.model))
        {
            var hero = meshes.createModel(model, default, Vector2.UnitY);
            foreach (string clip in (string[])["idle", "move", "attack", "die", "dance"]) Assert.True(hero.getAnimLength(clip) > 0, $"{model} {clip}");
        }
        // Problems that were only logged while loading the models also fail the test.
        Assert.Empty(game_.Errors);
    }

    [Theory]
    [InlineData(SpriteParticleAsset.WrapMode.Once, 1.5f, 1, true)]
    [InlineData(SpriteParticleAsset.WrapMode.KeepForEver, 2.5f, 1.25f, false)]
    [InlineData(SpriteParticleAsset.WrapMode.Loop, 2.5f, 0.25f, false)]
    [InlineData(SpriteParticleAsset.WrapMode.PingPong, 2.5f, 1.75f, false)]
    public void Particles_play_their_frames(SpriteParticleAsset.WrapMode wrap, float seconds, float time, bool isDead)
    {
        // Only the particle that plays once has a length of 1, so its 1.5 seconds run past the end
        // and it dies at time 1. The others have a length of 2 and run for 2.5.
        var asset = new SpriteParticleAsset { wrapMode = wrap, animLength = isDead ? 1 : 2, columns = 4, rows = 2 };
        var particle = new SpriteParticle { animDir = 1, warmUp = 0 };
        // Steps of 0.25 are exact in binary, so the times can be compared without tolerance. Ten
        // steps pass the length of 2, and the overshoot is not carried over: a loop ends at 0.25
        // instead of 0.5, and PingPong, on its way back, at 1.75 instead of 1.5.
        for (float t = 0; t < seconds; t += 0.25f) particle.advance(0.25f, asset);
        Assert.Equal((time, isDead), (particle.animTime, particle.isDead));
    }
}
