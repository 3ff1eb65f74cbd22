/*
 * Runs two endless loops, one for smoke and one for fire, each of which picks a free position of
 * its type and starts an effect there. Both share the set of used positions, which keeps two
 * effects off the same spot.
 */
namespace Banners;

/// <summary>Fires and signal smoke that flare up at random positions on the field.</summary>
public sealed class UI_WorldBoss_RandomEffect : UiComponent
{
    const double LifeTime = 14, FadeTime = 1.5;

    public OpacityGroup m_Smoke = null!, m_Fire = null!;

    /// <summary>The positions that are in use.</summary>
    readonly HashSet<byte> effects = [];

    protected override void Enabled()
    {
        // Each enabling starts over: leftovers of effects that never reached their end would
        // otherwise keep their positions taken.
        effects.Clear();
        Object.DestroyChildren();
        Run(DoRandomEffects(m_Smoke, E_g_world_boss_randomEffect_type.langYan, 10, 15));
        Run(DoRandomEffects(m_Fire, E_g_world_boss_randomEffect_type.fire, 7, 11));
    }

    IEnumerator<Wait> DoRandomEffects(OpacityGroup template, E_g_world_boss_randomEffect_type type, double minPause, double maxPause)
    {
        var random = World.Client.Random;
        while (true)
        {
            var free = GameMgr.inst.g_world_boss_randomEffect_k.Values.Where(place => place.type == (byte)type && !effects.Contains(place.id)).ToList();
            // The effect runs beside the loop, so several can burn at once. With no free position
            // this turn is skipped.
            if (free.Count > 0) Run(Spawn(template, free[random.Next(free.Count)]));
            yield return Wait.Game(double.Lerp(minPause, maxPause, random.NextDouble()));
        }
    }

    IEnumerator<Wait> Spawn(OpacityGroup template, g_world_boss_randomEffect place)
    {
        effects.Add(place.id);
        var effect = template.Copy(Object, isActive: true);
        effect.Rect.AnchoredPosition = new(place.x, place.y);
        effect.Alpha = 0;
        effect.FadeTo(1, FadeTime);
        // The fade-in falls within this wait: 12.5 seconds here and 1.5 for the fade-out make 14
        // in all.
        yield return Wait.Game(LifeTime - FadeTime);
        yield return Wait.For(effect.FadeTo(0, FadeTime));
        effect.Object.Destroy();
        // The position is freed only when its effect is gone.
        effects.Remove(place.id);
    }
}
