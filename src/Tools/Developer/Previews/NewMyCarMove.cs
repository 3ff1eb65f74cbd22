using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Previews a skill: a click on the ground plays charge, release, flight and hit there. The keys move its object round the target.</summary>
public sealed class NewMyCarMove : Component
{
    const float MoveSpeed = 30, MaxRayLength = 1000, FlightHeight = 2;

    public SceneObject target = null!;

    /// <summary>Templates: the caster, two for the charge, two for the release, the buff, the hit and the projectile.</summary>
    public SceneObject? Hero, XuLi_01, XuLi_02, ShiFang_01, ShiFang_02, Buff_01, Hit_01, FeiXing;

    /// <summary>Seconds from the click to the release, the hit and the flight.</summary>
    public float Time_Shifang = 0.5f, Time_BuffAndHit = 0.5f, Time_FeiXing = 0.5f;

    /// <summary>How far from the caster the hit is, along z.</summary>
    public float Hit_JuLi = 100;

    public float FlySpeed = 5;

    /// <summary>Seconds for which each copy stays.</summary>
    public float effecttime = 1;

    SceneObject? fly, cruHero;

    protected override void Update()
    {
        var input = World.Input;
        float seconds = World.Clock.Delta;
        int sideways = Math.Sign(input.Axis(Key.A, Key.D) + input.Axis(Key.Left, Key.Right));
        int forwards = Math.Sign(input.Axis(Key.S, Key.W) + input.Axis(Key.Down, Key.Up));
        Object.LookAt(target.Position);
        Object.Position += (Object.Right * sideways + Object.Forward * forwards) * MoveSpeed * seconds;
        if (fly != null) fly.Position += fly.Forward * FlySpeed * seconds;
        if (input.IsPressed() && World.Stage.MainCamera is { } camera
            && World.Physics.Raycast(camera.ScreenRay(input.Position), distance: MaxRayLength) is { } hit)
            Cast(hit.Point);
    }

    void Cast(Vector3 point)
    {
        Spawn(XuLi_01, point);
        Spawn(XuLi_02, point);
        After(Time_Shifang, () =>
        {
            Spawn(ShiFang_01, point);
            Spawn(ShiFang_02, point);
        });
        After(Time_FeiXing, () => fly = Spawn(FeiXing, FlySpeed != 0 ? point with { Y = FlightHeight } : point));
        After(Time_BuffAndHit, () =>
        {
            if (cruHero == null) return;
            var struck = cruHero.Position + Vector3.UnitZ * Hit_JuLi;
            Spawn(Buff_01, struck);
            Spawn(Hit_01, struck);
        });
        cruHero = Spawn(Hero, point);
    }

    void After(float seconds, Action action) => World.Tweens.After(seconds, action, this);

    SceneObject? Spawn(SceneObject? template, Vector3 position)
    {
        if (template == null) return null;
        var copy = template.Copy(isActive: true);
        copy.Position = position;
        World.Tweens.After(effecttime, copy.Destroy, copy);
        return copy;
    }
}
