namespace Banners;

/// <summary>Marks an object that survives scene changes, until the next login.</summary>
public sealed class KeepAlive : Component
{
    protected override void Created()
    {
        Log.Message($"{Object.Name} is kept.");
        Object.Persist();
        GameMgr.keepAlive_add(Object);
    }

    protected override void Destroyed() => GameMgr.keepAlive_remove(Object);
}
