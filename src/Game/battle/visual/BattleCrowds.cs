using Banners.MassiveRender;
using Banners.Steering;

namespace Banners;

/// <summary>Crowd rendering: armies, steering, models and effects. The battle display delegates to it.</summary>
public sealed class BattleCrowds
{
    public Simulator simulator { get; } = new(256, 256, new(-320), 5);
    public MeshInstanceRendererMgr meshes { get; } = new();
    public VFXManager vfx { get; } = new();

    /// <summary>Supplies a reusable model instance from the formation screen, if one is left.</summary>
    public Func<string, MeshInstance?>? getDisposableModel { get; set; }

    public IBattleLegionShow createLegionShow(BattleLegion legion) => new BattleLegionShow(legion, this);
    public IRenderNode createRenderNode(Vector3 position, Vector3 direction, float lifeTime) => new RenderNode(vfx, position, direction, lifeTime);

    public void step(float seconds) => simulator.doStep(seconds);

    public void render(float seconds) => render(seconds, seconds);

    public void render(float seconds, float effectSeconds)
    {
        meshes.render(seconds);
        if (meshes.camera is { } camera) vfx.render(effectSeconds, camera);
    }

    /// <summary>Removes everything from the field.</summary>
    public void destroy()
    {
        meshes.destroy();
        vfx.destroy();
    }

    internal MeshInstance createFigure(string name, bool isModel, Vector3 position, Vector2 direction)
    {
        if (getDisposableModel?.Invoke(name) is not { } ready)
            return isModel ? meshes.createModel(name, position, direction) : meshes.createSpriteModel(name, position, direction);
        ready.position = position;
        ready.dir = direction;
        return ready;
    }
}
