/*
 * Runs the per-frame hooks of components in the order of their creation numbers. Add queues a
 * component for Start if it hasn't started, and enters it in the update pass, the late pass or
 * both, depending on the hooks its type overrides. Update and LateUpdate first start what is
 * waiting, then run their pass. A flag in the component's UpdateLists records its membership of a
 * pass.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Banners.Engine;

/// <summary>The enabled components that have per-frame hooks, in creation order.</summary>
sealed class Updates
{
    [Flags]
    public enum Lists { None, Update = 1, Late = 2 }

    static readonly ConcurrentDictionary<Type, Lists> kinds_ = new();

    readonly Pass update_ = new(Lists.Update), late_ = new(Lists.Late);
    readonly List<Component> starting_ = [];
    int created_;

    public int NextNumber() => created_++;

    public void Add(Component c)
    {
        if (!c.IsStarted) starting_.Add(c);
        var lists = kinds_.GetOrAdd(c.GetType(), static t =>
            (Overrides(t, nameof(Component.Update)) ? Lists.Update : 0) | (Overrides(t, nameof(Component.LateUpdate)) ? Lists.Late : 0));
        if (lists.HasFlag(Lists.Update)) update_.Add(c);
        if (lists.HasFlag(Lists.Late)) late_.Add(c);
    }

    /// <summary>
    /// Reflection finds the most derived parameterless method, so a declaring type of Component
    /// means that no subclass overrides the hook.
    /// </summary>
    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);

    public void Update()
    {
        Start();
        update_.Run<UpdateHook>();
    }

    public void LateUpdate()
    {
        Start();
        late_.Run<LateHook>();
    }

    void Start()
    {
        // Going by index lets a Start add further components: the list grows, and they are started
        // in the same round.
        for (int i = 0; i < starting_.Count; i++) starting_[i].Start();
        starting_.Clear();
    }

    /// <summary>The hooks are types, so that a pass calls them without a delegate.</summary>
    interface IHook
    {
        static abstract void Call(Component c);
    }

    readonly struct UpdateHook : IHook
    {
        public static void Call(Component c) => c.Update();
    }

    readonly struct LateHook : IHook
    {
        public static void Call(Component c) => c.LateUpdate();
    }

    /// <summary>Components that begin during the pass wait for the next one; those that end during it are skipped.</summary>
    sealed class Pass(Lists list)
    {
        readonly List<Component> components_ = [], new_ = [];

        public void Add(Component c)
        {
            // The flag stays set until Drop, so a component that stops and resumes before then
            // keeps its place and isn't listed twice.
            if (c.UpdateLists.HasFlag(list)) return;
            c.UpdateLists |= list;
            new_.Add(c);
        }

        public void Run<T>() where T : IHook
        {
            TakeNew();
            bool hasEnded = false;
            // Both loops share i: when the hook at index 3 throws, the inner loop ends and the
            // outer one resumes at 4, with one try block serving many calls.
            for (int i = 0; i < components_.Count; i++)
                try
                {
                    for (; i < components_.Count; i++)
                        if (components_[i] is { IsRunning: true } c) T.Call(c);
                        else hasEnded = true;
                }
                catch (Exception e)
                {
                    Log.Exception(e);
                }
            if (hasEnded) components_.RemoveAll(Drop);
        }

        bool Drop(Component c)
        {
            if (c.IsRunning) return false;
            c.UpdateLists &= ~list;
            return true;
        }

        void TakeNew()
        {
            if (new_.Count == 0) return;
            // Numbers 9 and 12 after a last 7 are just appended; a 5 forces a sort.
            bool isInOrder = components_.Count == 0 || components_[^1].CreationNumber < new_[0].CreationNumber;
            for (int i = 1; i < new_.Count; i++) isInOrder &= new_[i - 1].CreationNumber < new_[i].CreationNumber;
            components_.AddRange(new_);
            new_.Clear();
            if (!isInOrder) components_.Sort(static (a, b) => a.CreationNumber.CompareTo(b.CreationNumber));
        }
    }
}
