namespace Banners;

/// <summary>
/// A panel that shows one hero. It draws itself when it is first visible after <see cref="Initialize"/>, and drops all
/// subscriptions when it gets another hero or is destroyed. Hiding it changes nothing.
/// </summary>
public abstract class UI_HeroDetails_BaseWithoutEvent : EventBehaviour
{
    public HeroState heroState { get; private set; } = null!;

    /// <summary>Null for a hero outside the line-up, who has no red dots.</summary>
    protected HeroHint? heroHint => HerosHint.Of(heroState);

    public virtual void Initialize(HeroState state)
    {
        TryClear();
        MarkBeReady();
        heroState = state;
        TryListen();
    }

    protected override void Appear()
    {
        base.Appear();
        OnListenPrompt();
    }

    /// <summary>Hands the panel's red dots their nodes below <see cref="heroHint"/>, or null.</summary>
    protected virtual void OnListenPrompt() { }
}

/// <summary>
/// A panel that also redraws at every update of its hero, of the player's level, which limits training, and of the line-up, whose heroes have red dots and
/// neighbours. Visible or not.
/// </summary>
public abstract class UI_HeroDetails_Base : UI_HeroDetails_BaseWithoutEvent
{
    protected override void Appear()
    {
        base.Appear();
        Follow(heroState, h => ref h.eventUpdate, OnHeroUpdate);
        Follow(HeroUi.Player.playerInfo, p => ref p.eventUpdateLevel, ForceUpdate);
        Follow(HeroUi.Player, p => ref p.eventUpdateBattleArray, OnLineupUpdate);
        OnUpdate();
    }

    void OnHeroUpdate(HeroState hero) => OnUpdate();

    void OnLineupUpdate(cs_ba changed)
    {
        OnListenPrompt();
        OnUpdate();
    }

    public void ForceUpdate() => OnUpdate();

    protected virtual void OnUpdate() { }
}
