using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Turns its object about the y axis.</summary>
public sealed class Rotate : Component
{
    const float DegreesPerSecond = 100;

    public Vector3 angle;

    protected override void Started() => angle = Object.Angles;

    protected override void Update()
    {
        angle.Y += DegreesPerSecond * World.Clock.Delta;
        Object.Angles = angle;
    }
}

/// <summary>Turns its object about all axes, and puts it back when it is switched off.</summary>
public sealed class RotateControl : Component
{
    /// <summary>Degrees a second.</summary>
    public Vector3 speed;

    /// <summary>Accumulated here, because Euler angles read back from the object flip at 90 degrees about x.</summary>
    Vector3 turned_;

    Vector3 startRotation_;

    protected override void Created() => startRotation_ = Object.Angles;

    protected override void Update()
    {
        turned_ += speed * World.Clock.Delta;
        Object.Angles = startRotation_ + turned_;
    }

    protected override void Disabled()
    {
        turned_ = default;
        Object.Angles = startRotation_;
    }
}

/// <summary>Shows an object after a delay.</summary>
public sealed class test : Component
{
    public SceneObject OBJ = null!;
    public float DelayTime;

    protected override void Started() => Run(Show());

    IEnumerator<Wait> Show()
    {
        yield return Wait.Game(DelayTime);
        OBJ.IsActive = true;
    }
}

/// <summary>A cheat for developer scenes: M and S together kill the defenders of the running battle.</summary>
public sealed class Test : Component
{
    const int SkillDamageText = 1;

    protected override void Update()
    {
        if (BattleField.inst is not { } battle || !World.Input.IsHeld(Key.M) || !World.Input.IsHeld(Key.S)) return;
        foreach (var legion in battle.legions.Where(l => l.player == battle.getOffPlayer(false)).ToList())
            legion.takeDamage(legion, legion.hp + legion.hp, true, SkillDamageText);
    }
}

/// <summary>A developer panel that must never be seen: it removes its whole hierarchy when it starts.</summary>
public sealed class GM : Component, IDrag
{
    public SceneObject? Content, m_Center;
    public Text? m_GuideInfo, CurTimeScale, CurPlayerSpeed, CurFrame;
    public InputField? m_GuideStage, m_GuideIndex, m_AddExpCardNum;
    public Slider? SliderTimeScale, SliderPlayerSpeed, FrameSlider;
    public bool isBig = true, isShow;

    protected override void Started() => Object.Root().Destroy();

    public void OnDrag(PointerEvent e) => Object.Position = new(e.Position, 0);
}
