/*
 * Flashes the border of a card in a loop, with one animation for rarity 5 and another for 4; other
 * rarities have none. Initialize and Enabled both lead to TryShowEffect, which starts the Flash
 * coroutine, and HideEffect ends it and resets the state.
 */
namespace Banners;

/// <summary>Purple and golden cards flash now and then.</summary>
public sealed class UI_HeroCardEffect : UiComponent
{
    public Animator? IntervalEffectGold, IntervalEffectPurple;
    public float MinRandomTime = 3, MaxRandomTime = 10, IntervalTime = 5, PurpleAnimDur = 1, GoldAnimDur = 1;

    byte _rarity;
    bool _showing;
    Coroutine? coroutine_;

    public Animator? CurIntervalEffect => _rarity switch { 5 => IntervalEffectGold, 4 => IntervalEffectPurple, _ => null };

    public float CurAnimDur => _rarity switch { 5 => GoldAnimDur, 4 => PurpleAnimDur, _ => 0 };

    public void Initialize(byte rarity)
    {
        // The old loop must end before the rarity changes, because Flash reads CurAnimDur anew in
        // each round. An inactive card only stores the rarity, and Enabled starts the effect
        // later.
        HideEffect();
        _rarity = rarity;
        if (Object.IsActiveInHierarchy) TryShowEffect();
    }

    public void HideEffect()
    {
        Stop(coroutine_);
        coroutine_ = null;
        _showing = false;
        if (IntervalEffectGold is { } gold) gold.Object.IsActive = false;
        if (IntervalEffectPurple is { } purple) purple.Object.IsActive = false;
    }

    public void TryShowEffect()
    {
        // The flag keeps Initialize and Enabled from starting two loops on the same animator.
        if (_showing || CurIntervalEffect is not { } effect) return;
        _showing = true;
        coroutine_ = Run(Flash(effect));
    }

    IEnumerator<Wait> Flash(Animator effect)
    {
        // Only the first wait is random: with the defaults, a draw of 0.5 gives 3 + 0.5 * 7 = 6.5
        // seconds. After that a flash comes every 1 + 5 = 6 seconds.
        yield return Wait.Game(MinRandomTime + World.Client.Random.NextDouble() * (MaxRandomTime - MinRandomTime));
        while (true)
        {
            effect.Object.IsActive = true;
            effect.Play("Effect_bord");
            yield return Wait.Game(CurAnimDur);
            effect.Object.IsActive = false;
            yield return Wait.Game(IntervalTime);
        }
    }

    protected override void Enabled() => TryShowEffect();

    protected override void Disabled() => HideEffect();
}
