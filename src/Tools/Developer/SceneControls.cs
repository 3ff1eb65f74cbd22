using Banners.Engine;

namespace Banners.Tools;

/// <summary>Binds the checkbox or text field on its object to a setting of the scene.</summary>
public sealed class SettingControl : Component
{
    public string setting = "";

    protected override void Started()
    {
        if (SceneSetting.Find(Object.Root(), setting) is not { } target) return;
        if (Object.Get<Toggle>() is { } toggle)
        {
            toggle.SetWithoutNotify(bool.Parse(target.Read()));
            toggle.Change.Add(isOn => Write(isOn.ToString()));
        }
        else if (Object.Get<InputField>() is { } input)
        {
            input.Value = target.Read();
            input.EndEdit.Add(text =>
            {
                Write(text);
                input.Value = target.Read();
            });
        }

        void Write(string text)
        {
            if (target.Write(text)) DeveloperScene.Current.Settings[setting] = text;
        }
    }
}

/// <summary>Starts a fresh copy of a tool that acts when it first becomes active, so that it can be run again.</summary>
public sealed class ToolStarter : Component
{
    public SceneObject tool = null!;

    SceneObject? running_;

    public void Begin()
    {
        if (running_ != null) running_.Destroy();
        running_ = tool.Copy(isActive: true);
    }
}

/// <summary>Shows the last warnings and errors, which is how the tools report.</summary>
[Requires(typeof(Text))]
public sealed class LogTail : Component
{
    const int MaxLineLength = 150;

    public int lines = 3;

    protected override void Update() => Object.Get<Text>()!.Value = string.Join('\n', DeveloperScene.Current.Lines.TakeLast(lines).Select(Line));

    static string Line((string Text, LogKind Kind) line)
    {
        string text = line.Text.ReplaceLineEndings(" ");
        return (line.Kind is LogKind.Warning ? "" : "Error: ") + text[..Math.Min(text.Length, MaxLineLength)];
    }
}

/// <summary>Keeps its object alive during the battles of a developer scene.</summary>
public sealed class KeepInBattle : Component
{
    protected override void Started()
    {
        Object.SetParent(null);
        Object.Persist();
    }
}

static class SceneRoots
{
    public static SceneObject Root(this SceneObject o) => o.Parent is { } parent ? parent.Root() : o;
}
