using System.Reflection;

namespace Banners.Engine;

/// <summary>Shader sources: 'NAME.glsl' resources embedded in any of our assemblies.</summary>
static class ShaderSource
{
    public static string? Find(string name)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly.IsDynamic || assembly.GetName().Name?.StartsWith("Banners.", StringComparison.Ordinal) != true) continue;
            if (Read(assembly, name) is { } text) return text;
        }
        return null;
    }

    static string? Read(Assembly assembly, string name)
    {
        using var stream = assembly.GetManifestResourceStream($"{name}.glsl");
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }
}
