namespace Banners;

/// <summary>Battlefield terrain, lighting and fog. The field is flat; hills begin outside it.</summary>
public static class BattleGround
{
    /// <summary>Half the width and the depth of the level field.</summary>
    public static Vector2 field { get; } = new(215, 235);

    /// <summary>Builds a map's terrain under one object; unknown maps fall back to the plain.</summary>
    public static SceneObject build(string map)
    {
        var root = new SceneObject("Ground");
        var land = map switch
        {
            "camp" or "river" or "chibizhizhan" => TerrainDefinition.river,
            "pass" or "fortress" => TerrainDefinition.fortress,
            _ => TerrainDefinition.plain,
        };
        var stage = World.Current.Stage;
        // Reset to the default light that the soldier sprites were baked in, whatever the previous scene's time of day.
        stage.Light = new() { FogStrength = 0.8f, FogStart = 150, FogEnd = 760, Fog = land.haze, Shadow = land.shadow };
        stage.Sky = land.sky.Build(land.seed);
        show(root, "land", land.mesh(), new("model"));
        var random = new Random(land.seed);
        foreach (var (mesh, count, place) in land.props) scatter(root, mesh, count, r => land.onGround(place(r)), random);
        land.build?.Invoke(root);
        return root;
    }

    internal static MeshRenderer show(SceneObject root, string name, Mesh mesh, Material material, Vector3 at = default, float turn = 0)
    {
        var shown = new SceneObject(name, root) { LocalPosition = at, LocalRotation = Angles.ToRotation(new(0, turn, 0)) }.Add<MeshRenderer>();
        shown.Mesh = mesh;
        shown.Material = material;
        return shown;
    }

    static void scatter(SceneObject root, Mesh mesh, int count, Func<Random, Vector3> place, Random random)
    {
        var scattered = new SceneObject(mesh.Name, root).Add<Scatter>();
        scattered.mesh = mesh;
        scattered.material = new("model");
        scattered.instances = [.. Enumerable.Range(0, count).Select(_ =>
        {
            var turned = Matrix4x4.CreateScale(random.between(0.7f, 1.3f)) * Matrix4x4.CreateRotationY(random.between(0, MathF.Tau));
            return new Instance(turned * Matrix4x4.CreateTranslation(place(random)), Vector4.One);
        })];
    }

    /// <summary>Draws many instances of one mesh.</summary>
    sealed class Scatter : Renderer
    {
        public Mesh? mesh;
        public Material? material;
        public Instance[] instances = [];

        protected override void Draw(DrawList list) => list.Add(mesh!, material!, instances);
    }
}
