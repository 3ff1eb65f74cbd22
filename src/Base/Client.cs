namespace Banners;

/// <summary>
/// The context of one running client (or of the server's model world). It holds what would otherwise be global state, so that several clients and the server
/// can share one process.
/// </summary>
public sealed class Client(TimeProvider? time = null, int? seed = null)
{
    [ThreadStatic] static Client? current_;

    object?[] services_ = new object?[32];

    /// <summary>The client whose code runs on this thread now.</summary>
    public static Client Current =>
        current_ ?? throw new InvalidOperationException("No client is entered on this thread: wrap the call in client.Enter().");

    public static Client? CurrentOrNull => current_;

    public Clock Clock { get; } = new(time ?? new DeviceTime());

    /// <summary>Random numbers for everything but the battle, which draws from its own pool.</summary>
    public Random Random { get; } = seed is { } s ? new Random(s) : new Random();

    public Log Log { get; } = new();

    public CoroutineScheduler Coroutines => field ??= new CoroutineScheduler(Clock, Log);

    /// <summary>Runs slow work on a background thread. Simulations run it synchronously, to stay deterministic.</summary>
    public Func<Action, Task> RunInBackground { get; set; } = Task.Run;

    /// <summary>Makes this client the current one until the result is disposed; calls may nest.</summary>
    public Scope Enter()
    {
        var before = current_;
        current_ = this;
        return new Scope(before);
    }

    /// <summary>The client's singleton of this type, or null.</summary>
    public T? Find<T>() where T : class
    {
        int slot = Slot<T>.Index;
        return slot < services_.Length ? (T?)services_[slot] : null;
    }

    /// <summary>The client's singleton of this type, created on first use.</summary>
    public T Get<T>(Func<T> make) where T : class
    {
        if (Find<T>() is { } found) return found;
        var made = make();
        Set(made);
        return made;
    }

    public void Set<T>(T? service) where T : class
    {
        int slot = Slot<T>.Index;
        if (slot >= services_.Length) Array.Resize(ref services_, Math.Max(slot + 1, services_.Length * 2));
        services_[slot] = service;
    }

    public readonly struct Scope(Client? before) : IDisposable
    {
        public void Dispose() => current_ = before;
    }

    static class Slot<T>
    {
        public static readonly int Index = Slots.Take();
    }

    static class Slots
    {
        static int taken_;
        public static int Take() => Interlocked.Increment(ref taken_) - 1;
    }
}
