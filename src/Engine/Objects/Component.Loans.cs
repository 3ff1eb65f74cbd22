namespace Banners.Engine;

/// <summary>Loans that end with the component, so that nothing stays hidden, blocked or paused after its window is gone.</summary>
public abstract partial class Component
{
    List<IDisposable>? loans_;

    /// <summary>Borrows until the result is disposed of or the component is disabled, whichever comes first; a disabled component borrows nothing.</summary>
    public IDisposable Borrow<T>(Borrowable<T> thing, T value)
    {
        var loan = thing.Borrow(value);
        if (IsActiveAndEnabled) (loans_ ??= []).Add(loan);
        else loan.Dispose();
        return loan;
    }

    void EndLoans()
    {
        if (loans_ is not { } loans) return;
        loans_ = null;
        foreach (var loan in loans) loan.Dispose();
    }
}
