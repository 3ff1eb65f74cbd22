using System.Text.RegularExpressions;
using Banners.FPLua;

namespace Banners.Tests;

/// <summary>
/// Runs each script of the suite and compares its output with its "--> …" comments. These were recorded by another process, so table order and hashes must be
/// the same across processes.
/// </summary>
public partial class ScriptSuiteTests
{
    public static TheoryData<string> Scripts => [.. Directory.GetFiles(Folder, "*.lua").Select(f => Path.GetFileName(f)).Order(StringComparer.Ordinal)];

    static string Folder => Path.Combine(AppContext.BaseDirectory, "Script", "suite");

    [Theory]
    [MemberData(nameof(Scripts))]
    public void Script_prints_its_expected_output(string script)
    {
        string text = File.ReadAllText(Path.Combine(Folder, script));
        using var machine = new ScriptFixture();
        machine.Run(text, script);
        Assert.Equal(Expected().Matches(text).Select(m => m.Groups[1].Value), machine.Lines.SelectMany(l => l.Split('\n')));
    }

    [GeneratedRegex("--> ?(.*)")]
    private static partial Regex Expected();
}
