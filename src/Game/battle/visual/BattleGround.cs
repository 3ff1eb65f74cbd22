/*
 * Sets the current stage's fog and sky and builds the ground as one mesh of flat, coloured
 * squares. The map's name has no effect here except through its length, which goes to the sky. The
 * caller receives the ground object.
 */
namespace Banners;

/// <summary>The land that a battle is fought on, with its light and air.</summary>
public sealed class BattleGround(string map)
{
    public SceneObject build()
    {
        var stage = World.Current.Stage;
        var light = stage.Light;
        (light.FogStrength, light.FogStart, light.FogEnd) = (0.75f, 120, 620);
        stage.Sky = new Backdrop { SunAt = new(-4, 2, 10) }.Build(map.Length);
        var ground = new SceneObject("Ground").Add<MeshRenderer>();
        var mesh = new MeshBuilder();
        // The fixed seed gives the same pattern of colours at each build.
        var random = new Random(1);
        const int Size = 40;
        // With squares of 40, the ground reaches from -640 to 640 in X and from -560 to 960 in Z.
        for (int x = -16; x < 16; x++)
            for (int z = -14; z < 24; z++)
            {
                mesh.Paint(Color.Mix(Color.Hex("#C9B27E").WithAlpha(0), Color.Hex("#BFA771").WithAlpha(0), random.NextSingle()));
                mesh.Add(new Vector3(x, 0, z) * Size, new Vector3(x, 0, z + 1) * Size, new Vector3(x + 1, 0, z + 1) * Size, new Vector3(x + 1, 0, z) * Size);
            }
        (ground.Mesh, ground.Material) = (mesh.Build("ground"), new("model"));
        return ground.Object;
    }
}
