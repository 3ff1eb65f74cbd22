namespace Banners;

/// <summary>A page of the reward window, for one type of reward.</summary>
public abstract class LootTypeBase : UiComponent
{
    public Action event_ShowNote = static () => { }, event_HideNote = static () => { };

    /// <summary>The window around it.</summary>
    protected UI_Loot Loot => Object.GetInParents<UI_Loot>()!;

    /// <summary>The animation has finished; a tap continues.</summary>
    public bool isShowEnd { get; protected set; }

    /// <summary>Prepares it while it is hidden.</summary>
    public abstract void init(Rewards_Loot record);

    public abstract void show();

    /// <param name="isButtonClick">True if the player tapped to skip.</param>
    public abstract void skip(bool isButtonClick);

    public abstract void close();

    /// <summary>Pop-in animation with overshoot.</summary>
    protected static Sequence Pop(SceneObject part, Vector3 size)
    {
        var pop = part.World.Tweens.Sequence(part);
        pop.Append(part.ScaleTo(size * 1.45f, 0.1)).Join(part.GetOrAdd<OpacityGroup>().FadeTo(1, 0.1));
        return pop.Append(part.ScaleTo(size, 0.06));
    }
}
