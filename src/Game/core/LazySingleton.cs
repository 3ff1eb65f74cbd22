namespace Banners;

/// <summary>Client-wide singleton components, created lazily, each on its own object.</summary>
static class LazySingleton
{
    /// <param name="endsWithLogin">Recreate the component on each login.</param>
    public static T Get<T>(bool endsWithLogin = false) where T : Component, new()
    {
        if (Client.Current.Find<T>().Live() is { } found) return found;
        var o = new SceneObject(typeof(T).Name);
        if (endsWithLogin) o.Add<KeepAlive>();
        else o.Persist();
        var made = o.Add<T>();
        Client.Current.Set(made);
        return made;
    }
}
