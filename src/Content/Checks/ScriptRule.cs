/*
 * Loads each Lua file under the scripts folder into one shared machine, which compiles it without
 * running it, and reports a failure at the script's own line.
 */
using System.Globalization;
using Banners.FPLua;

namespace Banners.Content;

/// <summary>Every battle script compiles.</summary>
sealed class ScriptRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        string scripts = Path.Combine(content.Folders.Sources, "scripts");
        if (!Directory.Exists(scripts)) return;
        var machine = ScriptMachine.NewState();
        // Ordinal order keeps the errors in the same sequence on every system.
        foreach (string file in Directory.EnumerateFiles(scripts, "*.lua", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.GetRelativePath(content.Folders.Project, file).Replace('\\', '/');
            if (machine.L_LoadBuffer(File.ReadAllText(file), name) is not ThreadStatus.LUA_OK && machine.ToString(-1) is { } message)
            {
                // The message itself begins with the file and the line.
                string[] parts = message[(name.Length + 1)..].Split(": ", 2);
                content.ReportError(new SourceLocation(name, int.Parse(parts[0], CultureInfo.InvariantCulture)), parts[1]);
            }
            // Loading leaves one value on the stack, either the compiled function or the message.
            // Popping it keeps the stack from growing with each file.
            machine.Pop(1);
        }
    }
}
