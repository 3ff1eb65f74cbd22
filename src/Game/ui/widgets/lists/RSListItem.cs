namespace Banners;

/// <summary>A list entry's data; the state is null for an empty cell.</summary>
public abstract class SeRSData<TState> where TState : class
{
    public TState? State;
}

/// <summary>Filter for listing or selecting an item.</summary>
public delegate bool SeRsItemCheck<in T>(T item);

/// <summary>A cell of a list, bound to one entry at a time.</summary>
public abstract class RSListItem<TData> : UiComponent where TData : class
{
    public TData? Data { get; private set; }

    public UICellEvent Events => Object.GetOrAdd<UICellEvent>();

    public virtual void Initialize(TData data) => Data = data;
}

public abstract class SeRSListItem<TData> : RSListItem<TData> where TData : class
{
    public bool Selected { get; private set; }

    public virtual void Select() => Selected = true;

    public virtual void DeSelect() => Selected = false;
}
