/*
 * Builds the templates by name and collects what goes wrong as a list of messages. While Run holds
 * the Problem handler, errors met inside Find land in the same list as the unbound fields that
 * reflection finds afterwards.
 */
using System.Reflection;

namespace Banners.Engine;

/// <summary>Builds all templates headless and reports parse errors and unbound non-nullable references of components (UIText m_Title).</summary>
public static class TemplateCheck
{
    public static List<string> Run(World world)
    {
        using var _ = world.Client.Enter();
        var problems = new List<string>();
        world.Templates.Problem = problems.Add;
        // Ordinal order keeps the report stable between runs. Shared is skipped because it only
        // supplies values to other templates.
        foreach (string name in world.Templates.Names.Order(StringComparer.Ordinal))
            if (name != "Shared" && world.Templates.Find(name) is { } top)
                problems.AddRange(Unbound(top).Select(field => $"{world.Templates.PathOf(name)}: nothing is bound to {field}."));
        world.Templates.Problem = null;
        // One faulty part can be reported through several templates, so equal messages are merged.
        return [.. problems.Distinct()];
    }

    static IEnumerable<string> Unbound(SceneObject top)
    {
        var nullability = new NullabilityInfoContext();
        // Components from the engine's own assembly are passed over; hidden children are included.
        foreach (var component in top.GetAllInChildren<Component>(hidden: true).Where(c => c.GetType().Assembly != typeof(Component).Assembly))
            foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                if (typeof(EngineObject).IsAssignableFrom(field.FieldType) && Members.Find(component.GetType(), field.Name) is { } member
                    && member.Get(component) is null && nullability.Create(field).ReadState is NullabilityState.NotNull)
                    yield return $"{component.GetType().Name}.{field.Name}";
    }
}
