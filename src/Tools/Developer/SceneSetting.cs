using System.Globalization;
using System.Reflection;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>A public field of a component in a developer scene, read and written as text.</summary>
sealed record SceneSetting(Component Owner, FieldInfo Field)
{
    /// <summary>The setting of the first component that has such a field; logs an error if none has.</summary>
    public static SceneSetting? Find(SceneObject root, string name)
    {
        foreach (var component in root.GetAllInChildren<Component>(hidden: true))
            if (component.GetType().GetField(name) is { } field) return new(component, field);
        Log.Error($"This scene has no setting '{name}'.");
        return null;
    }

    public string Read() => Convert.ToString(Field.GetValue(Owner), CultureInfo.InvariantCulture) ?? "";

    /// <summary>Logs an error and returns false if the text is not a valid value.</summary>
    public bool Write(string text)
    {
        var type = Field.FieldType;
        try
        {
            // A text file is an asset too, but a text field holds the text itself.
            var assets = Owner.World.Assets;
            Field.SetValue(Owner, type.IsEnum ? Enum.Parse(type, text)
                : type != typeof(string) && assets.Has(type) ? assets.Get(type, text, Log.Error)
                : Convert.ChangeType(text, type, CultureInfo.InvariantCulture));
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException or InvalidCastException)
        {
            Log.Error($"{Field.Name}: '{text}' is not a valid {type.Name}.");
            return false;
        }
    }
}
