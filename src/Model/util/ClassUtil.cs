namespace Banners;

/// <summary>Enum helpers and value conversion.</summary>
public static class ClassUtil
{
    public static T[] GetEnums<T>() where T : struct, Enum => Enum.GetValues<T>();

    /// <summary>Nothing uses it.</summary>
    public static void EnumForeach<T>(Action<T> action, params T[] skip) where T : struct, Enum
    {
        foreach (var member in GetEnums<T>())
            if (!skip.Contains(member)) action(member);
    }

    public static T ParseEnum<T>(string text) where T : struct, Enum => Enum.Parse<T>(text); // Nothing uses it.

    /// <summary>A missing value is the type's default.</summary>
    public static T? Parse<T>(object? value) => value switch
    {
        null => default,
        T same => same,
        _ when typeof(T).IsEnum => (T)Enum.ToObject(typeof(T), value),
        _ => (T)Convert.ChangeType(value, typeof(T), System.Globalization.CultureInfo.InvariantCulture),
    };
}
