namespace Banners;

/// <summary>How many things a selection window lets the player pick.</summary>
public enum SeMode { SingleSelect, MultipleSelect }

/// <summary>Receives what the player has picked.</summary>
public abstract class SeResultCallback
{
    public abstract void Invoke(object result);
}

public sealed class SeResultSingle<T>(Action<T>? resultCB) : SeResultCallback
{
    public override void Invoke(object result) => resultCB?.Invoke((T)result);
}
