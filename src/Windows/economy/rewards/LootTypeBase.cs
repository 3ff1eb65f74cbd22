namespace Banners;

/// <summary>A page of the reward window, for one type of reward.</summary>
public abstract class LootTypeBase : UiComponent
{
    /// <summary>Seconds for which a complete page stays, so that quick clicks don't close it unseen.</summary>
    const double ShortestView = 0.8;

    public Action event_ShowNote = static () => { }, event_HideNote = static () => { };

    /// <summary>The window around it.</summary>
    protected UI_Loot Loot => Object.GetInParents<UI_Loot>()!;

    /// <summary>A tap continues.</summary>
    public bool isShowEnd { get; protected set; }

    /// <summary>A click came while the complete page had to stay.</summary>
    bool isNextWanted_;

    /// <summary>Prepares it while it is hidden.</summary>
    public abstract void init(Rewards_Loot record);

    public abstract void show();

    /// <param name="isButtonClick">True if the player tapped to skip.</param>
    public abstract void skip(bool isButtonClick);

    public abstract void close();

    /// <summary>From now on a tap continues, and the note says so.</summary>
    protected void EndShow()
    {
        isShowEnd = true;
        event_ShowNote();
    }

    /// <summary>Leaves the complete page on the screen for a moment before it takes a tap.</summary>
    /// <param name="then">Not called if the page is interrupted before.</param>
    protected void Stay(Action then)
    {
        isNextWanted_ = false;
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            // A slow frame isn't time in which the player has seen the page.
            double end = World.Pointers.Now + ShortestView;
            yield return Wait.For(() => World.Pointers.Now >= end);
            then();
            if (!isNextWanted_) yield break;
            World.Pointers.RenewClick();
            if (isShowEnd) Loot.showNextLootType();
            else skip(true);
        }
    }

    /// <summary>Who has read the page before its time is over continues at the end of it. Quick clicks in a series only want to skip the animation.</summary>
    public void ClickTooSoon() => isNextWanted_ |= !World.Pointers.IsRepeatedPress;

    /// <summary>Pop-in animation with overshoot.</summary>
    protected static Sequence Pop(SceneObject part, Vector3 size)
    {
        var pop = part.World.Tweens.Sequence(part);
        pop.Append(part.ScaleTo(size * 1.45f, 0.1)).Join(part.GetOrAdd<OpacityGroup>().FadeTo(1, 0.1));
        return pop.Append(part.ScaleTo(size, 0.06));
    }
}
