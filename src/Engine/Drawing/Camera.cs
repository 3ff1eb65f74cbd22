namespace Banners.Engine;

/// <summary>
/// Looks along its object's z axis and renders every frame, or on demand. Cameras draw in their order, to the screen or a render texture; the UI is drawn over
/// them.
/// </summary>
public sealed partial class Camera : Component
{
    /// <summary>Lower ones draw first.</summary>
    public int DrawOrder
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (IsActiveAndEnabled) World.Stage.Add(this);
        }
    }

    public bool IsMain { get; set; }

    public ClearMode Clear { get; set; }
    public Color Background { get; set; } = Color.Black;

    /// <summary>Culling mask: one bit for each visible layer.</summary>
    public int CullingMask { get; set; } = -1;

    /// <summary>The render target; null for the screen.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Inverts face culling, for mirrored views.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>Overrides the scene's lighting, for previews that ignore time of day and weather.</summary>
    public Light? Light { get; set; }

    /// <summary>Disables fog.</summary>
    public bool IgnoresFog { get; set; }

    public event Action? BeforeDraw;
    public event Action? AfterDraw;

    public bool Sees(int layer) => (CullingMask >> layer & 1) != 0;

    protected internal override void Enabled() => World.Stage.Add(this);

    protected internal override void Disabled() => World.Stage.Remove(this);

    /// <summary>Renders immediately. Enabled cameras do so automatically every frame.</summary>
    public void Draw()
    {
        BeforeDraw?.Invoke();
        if (Effects.Count == 0 || CullingMask == 0) World.Stage.Draw(this, Target);
        else DrawWithEffects();
        AfterDraw?.Invoke();
    }
}
