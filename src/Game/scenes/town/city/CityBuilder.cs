/*
 * Assembles a town under one root object, from calls that place buildings, obstacles, lamps,
 * signs, sounds and ground. Place creates its object at once, while obstacles and lamps are also
 * recorded in a shared CityGround, and AddGroundMesh only queues its work. Finish has to come
 * last: it runs the queue, so that the ground is shaded by what was recorded, then hands the
 * placed renderers to the fader and builds the navigation grid from the colliders.
 */
namespace Banners;

/// <summary>City builder: places meshes, colliders and ground. Identical shapes share one mesh. Tinted surfaces glow at night.</summary>
public sealed class CityBuilder(World world, bool isNight)
{
    /// <summary>
    /// Keyed by name alone: a second shape under a used name is ignored and the first mesh is
    /// placed again, so a name must stand for one shape.
    /// </summary>
    readonly Dictionary<string, Mesh> meshes_ = [];
    readonly Material solid_ = new("model") { CastsShadow = true }, flat_ = new("model");
    readonly SceneObject root_ = new("City");
    readonly CityGround ground_ = new();
    readonly List<Action> groundMeshes_ = [];
    /// <summary>
    /// Filled by Place only. Ground meshes, halos and signs stay out of it, and so the fader leaves
    /// them alone.
    /// </summary>
    readonly List<MeshRenderer> placed_ = [];
    Mesh? halo_;
    readonly Material shine_ = new("glow") { Blend = BlendMode.Add };

    /// <summary>Emissive colour of lamps and paper windows for the time of day.</summary>
    Color Glow => isNight ? new(3.4f, 2.7f, 1.5f) : new(0.62f, 0.5f, 0.42f);

    /// <summary>Places a shape; its mesh is cached by name.</summary>
    public SceneObject Place(string name, Action<MeshBuilder> shape, float x, float z, float turn = 0, float scale = 1, bool castsShadow = true)
    {
        if (!meshes_.TryGetValue(name, out var mesh))
        {
            var builder = new MeshBuilder();
            shape(builder);
            meshes_[name] = mesh = builder.Build(name);
        }
        var o = new SceneObject(name, root_) { LocalPosition = new(x, 0, z), LocalRotation = Angles.ToRotation(new(0, turn, 0)), LocalScale = new(scale) };
        var shown = o.Add<MeshRenderer>();
        shown.Mesh = mesh;
        shown.Material = castsShadow ? solid_ : flat_;
        shown.Tint = Glow;
        placed_.Add(shown);
        return o;
    }

    /// <summary>Queues a ground mesh, built last because it bakes the shade of the placed objects.</summary>
    public void AddGroundMesh(string? texture, Func<CityGround, Mesh> cover) => groundMeshes_.Add(() =>
    {
        // Runs inside Finish, when ground_ holds the solids and lamps added up to then.
        var mesh = cover(ground_);
        var shown = new SceneObject(mesh.Name, root_).Add<MeshRenderer>();
        shown.Mesh = mesh;
        shown.Material = texture is null ? flat_ : new("model") { Texture = Tiled(texture) };
        shown.Tint = Glow;
    });

    Texture Tiled(string texture)
    {
        var painted = world.Assets.Get<Texture>(texture);
        // A second texture under the same name gets the tiling and mipmaps, so the settings of the
        // loaded asset stay as they are. The pixels come from the asset's own source or, if it has
        // none, are copied from its pixel array.
        return new(texture, painted.Width, painted.Height)
        {
            Source = painted.Source ?? (pixels => painted.Pixels.CopyTo(pixels)), IsTiled = true, HasMipmaps = true,
        };
    }

    /// <summary>A lamp throws light on the ground and has a halo at night. Cameras look towards +z, and so halos face -z.</summary>
    public void AddLamp(float x, float y, float z, float size = 1)
    {
        // By day no lamp is recorded, so the lamp light baked into the ground stays 0.
        if (!isNight) return;
        ground_.AddLamp(x, z);
        halo_ ??= DiscMesh.Make("halo", 14, new(1, 0.55f, 0.22f, 0.42f), isUpright: true);
        // The halo stands 0.3 nearer the camera than the lamp, so that the lamp does not hide it.
        // The size scales the halo only; the light on the ground has a fixed radius.
        var halo = new SceneObject("Halo", root_) { LocalPosition = new(x, y, z - 0.3f), LocalScale = new(1.5f * size) }.Add<MeshRenderer>();
        halo.Mesh = halo_;
        halo.Material = shine_;
    }

    /// <summary>Ambient particles: petals by day, fireflies and sky lanterns at night.</summary>
    public void AddAmbientParticles()
    {
        if (!isNight)
        {
            var petal = new MeshBuilder().Paint("#F3B3BF", true).Add(new(-0.5f, 0, 0), new(0, 0.1f, 0.7f), new(0.5f, 0, 0), new(0, 0.1f, -0.7f)).Build("petal");
            root_.Add<AmbientParticles>(d => (d.Mesh, d.Material, d.Count, d.From, d.Size, d.Wind, d.Scale) = (petal, new("glow") { IsTwoSided = true },
                64, new(-9, -2.4f, 1), new(18, 6, 18), new(0.7f, -0.35f, 0.1f), 0.09f));
            return;
        }
        var spark = DiscMesh.Make("spark", 8, new(0.95f, 1, 0.5f, 0.9f), isUpright: true);
        root_.Add<AmbientParticles>(d => (d.Mesh, d.Material, d.Count, d.From, d.Size, d.Wind, d.Scale, d.Turn, d.Glimmers) = (spark,
            shine_, 26, new(-9, -2.3f, 2), new(18, 2, 18), new(0.1f, 0, 0.05f), 0.06f, 0, true));
        // The vertical wind below is +0.55, so lanterns rise, while the petals of the day sink
        // with -0.35.
        var lantern = new MeshBuilder().Paint("#FFB45E", true).Lathe(7, (0.3f, 0), (0.5f, 0.5f), (0.42f, 1), (0, 1.2f)).Build("sky lantern");
        root_.Add<AmbientParticles>(d => (d.Mesh, d.Material, d.Count, d.From, d.Size, d.Wind, d.Scale, d.Turn) = (lantern,
            new("glow"), 22, new(-55, 9, 45), new(110, 30, 40), new(0.5f, 0.55f, 0), 1, 0));
    }

    /// <summary>Adds an obstacle.</summary>
    public void Block(float x, float z, float width, float depth, float turn = 0, float height = 3)
    {
        // An obstacle is registered twice: as a solid that darkens the ground near it, and as a
        // collider that the navigation grid reads in Finish. Half the height as the middle puts
        // the foot of the box at 0: a height of 3 gives 1.5.
        ground_.AddSolid(x, z, width, depth, turn);
        AddCollider("Wall", x, z, width, depth, turn, height, height / 2);
    }

    /// <summary>Adds a tall obstacle, behind which the camera moves closer to avoid clipping.</summary>
    public void AddTallObstacle(float x, float z, float width, float depth, float turn = 0)
    {
        const float reach = 1.4f;
        Block(x, z, width, depth, turn);
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        // Size of the unturned box around the turned footprint: width 6 and depth 4 at a turn of
        // 90 give wide 4 and deep 6.
        float wide = Math.Abs(width * cos) + Math.Abs(depth * sin), deep = Math.Abs(width * sin) + Math.Abs(depth * cos);
        // The trigger begins at the far edge of that box and reaches 1.4 further: with deep 6 its
        // middle is at z + 3.7. Its layer is not among those that Finish gives to the navigation
        // grid, so it does not block walking.
        AddCollider("Building", x, z + (deep + reach) / 2, wide + 0.8f, reach, 0, 4, 2).IsTrigger = true;
    }

    /// <summary>Adds walkable ground at a height.</summary>
    public void AddWalkable(float x, float z, float width, float depth, float height = 0, float turn = 0) =>
        AddCollider("Road", x, z, width, depth, turn, 1, height - 0.5f);

    /// <summary>Writes on a signboard, from right to left as the period does.</summary>
    public void Write(string text, float x, float y, float z, float height)
    {
        var board = new SceneObject(text, root_);
        board.MakeRect();
        board.Add<Canvas>(c => c.Kind = CanvasKind.World);
        var line = new SceneObject("Line", board).Add<Text>();
        line.Value = string.Concat(text.Reverse());
        line.Align = Align.Center;
        line.Style = world.Assets.Get<TextStyle>("name");
        line.FontSize = 100;
        line.Color = isNight ? Color.Hex("#8A7A5E") : Color.Hex("#F0CE84");
        line.Rect.Stretch();
        board.Rect!.Size = new(600, 140);
        board.LocalPosition = new(x, y, z);
        // With a font size of 100 this makes height the letter size in world units: 0.5 gives a
        // scale of 0.005 and a board of 3 by 0.7.
        board.LocalScale = new(height / 100);
    }

    /// <summary>
    /// The middle is the height of the box's centre. AddWalkable passes height - 0.5 for a box 1
    /// tall, which puts the walkable top exactly at height.
    /// </summary>
    BoxCollider AddCollider(string layer, float x, float z, float width, float depth, float turn, float height, float middle)
    {
        var o = new SceneObject(layer, root_)
        {
            LocalPosition = new(x, middle, z), LocalRotation = Angles.ToRotation(new(0, turn, 0)), Layer = world.Layers[layer],
        };
        return o.Add<BoxCollider>(b => b.Size = new(width, height, depth));
    }

    /// <summary>Adds a positional ambient sound.</summary>
    public void AddAmbientSound(string clip, float x, float z, float volume, float far)
    {
        var source = new SceneObject(clip, root_) { LocalPosition = new(x, 1, z) }.Add<SoundSource>();
        source.Clip = world.Assets.Get<SoundClip>(clip);
        source.Volume = volume;
        source.IsLooped = true;
        source.IsPositional = true;
        source.Near = 3;
        source.Far = far;
    }

    /// <summary>Call after placing everything: computes the walkable area.</summary>
    public void Finish()
    {
        // The queue is not emptied, so call Finish once; a second call would lay the ground again.
        foreach (var lay in groundMeshes_) lay();
        root_.Add<OccluderFader>(fader => placed_.ForEach(fader.Add));
        if (root_.GetInChildren<SoundSource>() != null) root_.Add<CityAmbSoundPlay>();
        // Layer numbers become bit masks here. Colliders added after this line are missing from
        // the grid.
        world.Physics.NavGrid = NavGrid.Build(world.Physics, 1 << world.Layers["Road"], 1 << world.Layers["Wall"]);
    }
}
