/*
 * Owns the whole tree of hints for one login and drives its polling. CreateInstance disposes the
 * previous manager, publishes the new one, builds the roots and starts PeriodCheck, which calls
 * TryCheck on one root after another; each root then visits its own children. Nodes can be found
 * by root type or by bound feature, and a flat list of registered nodes serves the cleanup.
 */
namespace Banners;

/// <summary>The tree of red dots, polled about once a second, a few per frame. A new login builds a new tree.</summary>
public sealed class HintMgr
{
    const float PeriodTime = 1;
    /// <summary>
    /// The remainder test lets the first frame take one more. With the 16 roots above, the frames
    /// check indexes 0-2, 3-4, 5-6 and so on up to 15, eight frames in all before the pause.
    /// </summary>
    const int CheckSysCount = 2;

    /// <summary>The root hints, in polling order.</summary>
    static readonly (Type Kind, Func<HintSystem> Make)[] roots_ =
    [
        (typeof(AchievementHint), static () => new AchievementHint()),
        (typeof(ActivitiesHint), static () => new ActivitiesHint()),
        (typeof(AllianceHint), static () => new AllianceHint()),
        (typeof(ItemsHint), static () => new ItemsHint()),
        (typeof(BattleHint), static () => new BattleHint()),
        (typeof(HerosHint), static () => new HerosHint()),
        (typeof(InteractiveHint), static () => new InteractiveHint()),
        (typeof(PayHint), static () => new PayHint()),
        (typeof(PlayerFriendInvites), static () => new PlayerFriendInvites()),
        (typeof(PlayerInfoHint), static () => new PlayerInfoHint()),
        (typeof(PlayerMount), static () => new PlayerMount()),
        (typeof(PlayerTitleHint), static () => new PlayerTitleHint()),
        (typeof(RoutineHint), static () => new RoutineHint()),
        (typeof(SevenDayActivitiesHint), static () => new SevenDayActivitiesHint()),
        (typeof(StoreGroupHint), static () => new StoreGroupHint()),
        (typeof(TalentHint), static () => new TalentHint()),
    ];

    /// <summary>
    /// Ordered because PeriodCheck goes by index and can't hold an enumerator's position across
    /// frames if the collection changes.
    /// </summary>
    readonly OrderedDictionary<Type, HintSystem> hintSystems_ = [];
    readonly Dictionary<E_g_function, HintSystem> functionSystems_ = [];
    /// <summary>
    /// The HintSystem constructor adds each node, so Dispose reaches children at any depth without
    /// walking the tree. A node removed earlier must be unregistered, or it would be disposed a
    /// second time.
    /// </summary>
    readonly List<HintSystem> registeredHintSystems_ = [];

    public static HintMgr? Instance => Client.Current.Find<HintMgr>();

    /// <summary>Called when a player has logged in, with his model in place.</summary>
    public static void CreateInstance() => CreateInstance(roots_);

    /// <summary>The same with custom root hints.</summary>
    public static void CreateInstance(IEnumerable<(Type Kind, Func<HintSystem> Make)> roots)
    {
        Instance?.Dispose();
        var mgr = new HintMgr();
        // Must come before the roots are made, because the HintSystem constructor registers with
        // Instance.
        Client.Current.Set(mgr);
        foreach (var (kind, make) in roots)
            try
            {
                // A root whose constructor throws is left out, and GetHintSystem returns null for
                // it; the others are still built.
                mgr.hintSystems_[kind] = make();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        // The manager is passed as the owner, which is what StopAll(this) in Dispose refers to.
        Client.Current.Coroutines.Start(mgr.PeriodCheck(), mgr);
    }

    void Dispose()
    {
        Client.Current.Coroutines.StopAll(this);
        // A Dispose override must not register or release nodes, since changing the list during
        // this loop throws.
        foreach (var system in registeredHintSystems_) system.Dispose();
    }

    public IEnumerable<HintSystem> Roots => hintSystems_.Values;

    /// <summary>
    /// Finds roots only, by the exact type they were listed under; asking for a nested hint such as
    /// MailHint gives null.
    /// </summary>
    public T? GetHintSystem<T>() where T : HintSystem => hintSystems_.GetValueOrDefault(typeof(T)) as T;

    /// <summary>The dot that was bound to a feature last.</summary>
    public HintSystem? GetHintSystem(E_g_function function) => functionSystems_.GetValueOrDefault(function);

    public T? GetHintSystem<T>(E_g_function function) where T : HintSystem => GetHintSystem(function) as T;

    public void RegisterHintSystem(HintSystem system) => registeredHintSystems_.Add(system);

    public void UnregisterHintSystem(HintSystem system) => registeredHintSystems_.Remove(system);

    public void SetFunctionSystem(E_g_function func, HintSystem system) => functionSystems_[func] = system;

    IEnumerator<Wait> PeriodCheck()
    {
        while (true)
        {
            // There is no player state between logins.
            for (int i = 0; i < hintSystems_.Count && GameMgr.inst.playerState is not null; i++)
            {
                hintSystems_.GetAt(i).Value.TryCheck();
                if (i > 0 && i % CheckSysCount == 0) yield return Wait.Frame;
            }
            yield return Wait.Game(PeriodTime);
        }
    }
}
