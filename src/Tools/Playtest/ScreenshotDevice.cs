using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Draws only the frames that are saved: with the software renderer the others would take nearly all of the time.</summary>
sealed class ScreenshotDevice(IGraphicsDevice device) : IGraphicsDevice
{
    public bool IsDrawing { get; set; }

    /// <summary>Whether images are prepared as in the game. It would take longer than most screenshots.</summary>
    public bool PreparesArt { get; init; }

    public int Width => device.Width;
    public int Height => device.Height;

    public byte[] ReadScreen() => device.ReadScreen();
    public byte[] Read(RenderTexture texture) => device.Read(texture);
    public bool TryKeep(Texture texture) => !PreparesArt || device.TryKeep(texture);
    public void Prepare(Texture texture) => device.Prepare(texture);
    public void Release(Texture texture) => device.Release(texture);

    public void BeginFrame(Color background)
    {
        if (IsDrawing) device.BeginFrame(background);
    }

    public void Begin(View view)
    {
        if (IsDrawing) device.Begin(view);
    }

    public void Draw(DrawList list)
    {
        if (IsDrawing) device.Draw(list);
    }

    public void Apply(Material effect, RenderTexture picture, RenderTexture? target)
    {
        if (IsDrawing) device.Apply(effect, picture, target);
    }

    public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld)
    {
        if (IsDrawing) device.DrawUi(mesh, toClip, isInWorld);
    }
}
