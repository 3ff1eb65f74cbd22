namespace Banners;

/// <summary>Whether a selection window allows one pick or several.</summary>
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
