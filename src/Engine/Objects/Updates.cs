using System.Reflection;

namespace Banners.Engine;

/// <summary>The running components that have something to do each frame, in the order in which they began.</summary>
sealed class Updates(World world)
{
    readonly List<Component> updated_ = [], late_ = [], new_ = [];
    static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, (bool Update, bool Late)> kinds_ = new();

    public void Add(Component c)
    {
        var (update, late) = kinds_.GetOrAdd(c.GetType(), static t => (Overrides(t, nameof(Component.Update)), Overrides(t, nameof(Component.LateUpdate))));
        if (!c.IsStarted) new_.Add(c);
        if (update && !updated_.Contains(c)) updated_.Add(c);
        if (late && !late_.Contains(c)) late_.Add(c);
    }

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);

    public void Update()
    {
        Start();
        Run(updated_, static c => c.Update());
    }

    public void LateUpdate()
    {
        Start();
        Run(late_, static c => c.LateUpdate());
    }

    void Start()
    {
        for (int i = 0; i < new_.Count; i++)
        {
            var c = new_[i];
            if (c.IsStarted || c.Stage is not Component.Life.Running) continue;
            c.IsStarted = true;
            world.Guard(c.Started);
        }
        new_.Clear();
    }

    /// <summary>Components that begin during the pass wait for the next frame; those that end during it are skipped.</summary>
    void Run(List<Component> components, Action<Component> hook)
    {
        int count = components.Count;
        for (int i = 0; i < count; i++)
        {
            var c = components[i];
            if (c.Stage is not Component.Life.Running) continue;
            try
            {
                hook(c);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
        components.RemoveAll(static c => c.Stage is not Component.Life.Running);
    }
}
