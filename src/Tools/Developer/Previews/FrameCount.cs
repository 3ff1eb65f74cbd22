/*
 * Lets a developer tune a water scene through scroll bars and a toggle. Created looks up the
 * reflection, then Started gives the controls their first values and handlers, which only store
 * what was chosen. Update copies the stored values to the light, the ocean material and the
 * reflection in every frame, while a coroutine refreshes the frame rate. Without a reflection,
 * only the sun's colour and the frame rate have an effect.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The tuning panel of a water scene: frame rate, the sun's colour, and the look of the water.</summary>
public sealed class FrameCount : Component
{
    /// <summary>
    /// Seconds between two counts. It also divides the count, so it has to be above 0.
    /// </summary>
    public float intevalTime = 1;
    public float reflectionIntensity = 0.3f, shoreLineIntensity = 4.8f, alpha = 0.7f;

    public Text m_Frames = null!;
    public ScrollBar m_Red = null!, m_Green = null!, m_Blue = null!, m_ShoreLine = null!, m_Alpha = null!, m_Reflection = null!;
    public Toggle m_Mirror = null!;

    /// <summary>Hidden if there is no reflection, or while it is off.</summary>
    public SceneObject m_MirrorControls = null!, m_ReflectionControls = null!;

    /// <summary>
    /// Scales the bar's value to the intensity: the default 4.8 puts the bar at 4.8 / 5 = 0.96.
    /// </summary>
    const float MaxShoreLine = 5;

    WaterReflection? mirrorReflection;
    Color lightColor;
    long lastFrameCount;

    public float frameCount { get; private set; }

    Light directLight => World.Stage.Light;
    Material? oceanMat => mirrorReflection != null ? mirrorReflection.oceanMaterial : null;

    protected override void Created() => mirrorReflection = World.Scenes.Find<WaterReflection>();

    protected override void Started()
    {
        lightColor = directLight.Sun;
        // Without this, the first count would include the frames from before the panel started.
        lastFrameCount = World.Clock.Frame;
        Bind(m_Red, lightColor.R, value => lightColor = lightColor with { R = value });
        Bind(m_Green, lightColor.G, value => lightColor = lightColor with { G = value });
        Bind(m_Blue, lightColor.B, value => lightColor = lightColor with { B = value });
        Bind(m_ShoreLine, shoreLineIntensity / MaxShoreLine, value => shoreLineIntensity = value * MaxShoreLine);
        Bind(m_Alpha, alpha, value => alpha = value);
        Bind(m_Reflection, reflectionIntensity, value => reflectionIntensity = value);
        m_MirrorControls.IsActive = mirrorReflection != null;
        m_Mirror.SetWithoutNotify(mirrorReflection != null && mirrorReflection.enableWaterReflection);
        Run(CountFrames());
    }

    static void Bind(ScrollBar bar, float value, Action<float> changed)
    {
        // Set before the handler is added, so that the initial value doesn't reach the handler as
        // a change.
        bar.Value = value;
        bar.Change.Add(changed);
    }

    IEnumerator<Wait> CountFrames()
    {
        while (true)
        {
            GetFrameCount();
            yield return Wait.Real(intevalTime);
        }
    }

    void GetFrameCount()
    {
        // Frames since the last count, per second: 30 frames at an interval of 0.5 give 60.
        frameCount = (World.Clock.Frame - lastFrameCount) / intevalTime;
        lastFrameCount = World.Clock.Frame;
        m_Frames.Value = $"frame:{frameCount}";
    }

    protected override void Update()
    {
        // Overwrites whatever else has set the sun's colour since the last frame.
        directLight.Sun = lightColor;
        oceanMat?.Set("_ReflectionIntensity", reflectionIntensity);
        oceanMat?.Set("_ShoreLineIntensity", shoreLineIntensity);
        if (mirrorReflection == null) return;
        mirrorReflection.enableWaterReflection = m_ReflectionControls.IsActive = m_Mirror.IsOn;
        mirrorReflection.alpha = alpha;
    }
}
