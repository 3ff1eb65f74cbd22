namespace Banners;

/// <summary>
/// Something of the player's that sequences take over for a while, such as the screen or the running of a battle. The newest loan counts. When it ends, the
/// one before it counts again, and at last the player's own value; a loan that a newer one has displaced ends without any effect.
/// </summary>
/// <param name="own">The value while nobody borrows.</param>
/// <param name="apply">Receives the value that counts whenever a loan begins or ends, or the player's own value is set.</param>
public sealed class Borrowable<T>(T own, Action<T>? apply = null)
{
    readonly List<Loan> loans_ = [];

    sealed class Loan(Borrowable<T> thing, T value) : IDisposable
    {
        public T Value => value;

        public void Dispose()
        {
            bool counted = thing.loans_ is [.., var newest] && newest == this;
            if (thing.loans_.Remove(this) && counted) thing.Apply();
        }
    }

    /// <summary>What holds when all loans have ended.</summary>
    public T Own
    {
        get;
        set
        {
            field = value;
            if (!IsBorrowed) Apply();
        }
    } = own;

    public T Value => loans_ is [.., var newest] ? newest.Value : Own;

    public bool IsBorrowed => loans_.Count > 0;

    /// <summary>
    /// Disposing of the result gives it back, once. In a coroutine, <c>using</c> does so however the coroutine ends; other code borrows with
    /// <c>Component.Borrow</c>.
    /// </summary>
    public IDisposable Borrow(T value)
    {
        var loan = new Loan(this, value);
        loans_.Add(loan);
        Apply();
        return loan;
    }

    /// <summary>Ends all loans, for a new login.</summary>
    public void TakeBack()
    {
        loans_.Clear();
        Apply();
    }

    void Apply() => apply?.Invoke(Value);
}
