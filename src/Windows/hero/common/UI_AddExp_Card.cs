namespace Banners;

/// <summary>A hero or treasure selected as material. A tap deselects it.</summary>
public sealed class UI_AddExp_Card : UiComponent
{
    public UIItem ItemCell = null!;

    Action _onRemoved = static () => { };

    public void Initialize(HeroState h, Action<HeroState> onRemoved)
    {
        ItemCell.InitByHero(h.hero_id);
        _onRemoved = () => onRemoved(h);
    }

    public void Initialize(HeroMagicWeaponState state, Action<HeroMagicWeaponState> onRemoved)
    {
        ItemCell.InitByHeroTreasure(state);
        _onRemoved = () => onRemoved(state);
    }

    public void OnButtonRemove() => _onRemoved();
}

/// <summary>The row of materials that a training step will consume, after a button that adds more.</summary>
public sealed class UI_PickedRow : UiComponent
{
    public UI_AddExp_Card Card = null!;
    public SceneObject Cards = null!, AddIcon = null!;

    public Signal Add { get; } = new();

    public void OnAdd() => Add.Raise();

    public void Show<T>(List<T> picked, Action<UI_AddExp_Card, T> fill)
    {
        Cards.ShowCells(Card, picked, fill);
        AddIcon.IsActive = picked.Count == 0;
    }
}

/// <summary>
/// The materials picked for a hero or treasure, manually and automatically. It never holds more than the needed experience: the least valuable ones stay, the
/// rest are dropped.
/// </summary>
sealed class ExpPool<T>(Func<T, uint> expOf, Comparison<T> leastValuableFirst)
{
    readonly HashSet<T> automatic_ = [];

    /// <summary>The most valuable first.</summary>
    public List<T> Picked { get; private set; } = [];

    public uint Gain { get; private set; }

    public void Clear() => Choose([]);

    public void Choose(List<T> chosen)
    {
        Picked = [.. chosen];
        automatic_.IntersectWith(chosen);
    }

    /// <summary>Replaces the last automatic pick and keeps what was picked by hand. False when it adds nothing.</summary>
    public bool PickAutomatically(IEnumerable<T> offered)
    {
        Picked.RemoveAll(automatic_.Contains);
        automatic_.Clear();
        automatic_.UnionWith(offered.Except(Picked));
        Picked.AddRange(automatic_);
        return automatic_.Count > 0;
    }

    public void Remove(T item) => Choose(Picked.FindAll(other => !Equals(other, item)));

    /// <summary>Trims the pick to the needed experience, and returns whether it reaches it.</summary>
    public bool Trim(uint need)
    {
        Picked.StableSort(leastValuableFirst);
        var taken = HeroUtil.TakeUntilFull(Picked, expOf, need, out uint gain);
        taken.Reverse();
        Choose(taken);
        Gain = gain;
        return gain > 0 && gain >= need;
    }
}
