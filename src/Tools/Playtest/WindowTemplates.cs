using System.Reflection;
using Banners.Engine;

namespace Banners.Tools;

static class WindowTemplates
{
    /// <summary>The templates that are opened by name: UI_… with a window component, or one that has an OnOpen, at the top.</summary>
    public static List<string> Names()
    {
        var client = new Client();
        using var _ = client.Enter();
        var world = ContentWorld.Make(client);
        var names = Directory.EnumerateFiles(Path.Combine(new ContentFolders().Sources, "windows"), "UI_*.xml", SearchOption.AllDirectories)
            .Select(file => Path.GetFileNameWithoutExtension(file));
        return [.. names.Where(name => world.Templates.Get(name).Components.Any(IsWindow)).Order(StringComparer.Ordinal)];
    }

    static bool IsWindow(Component component) => component is UIWindow
        || component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Any(IsOnOpen);

    static bool IsOnOpen(MethodInfo method) => method.Name == "OnOpen" && method.GetParameters().All(p => p.ParameterType.IsAssignableTo(typeof(OpenData)));
}
