/*
 * Collects what LogUtil writes to the client's log and checks the colouring of single letters and
 * which calls fall silent when IsDebug is off.
 */
using System.Text.RegularExpressions;
using Banners.Engine;

namespace Banners.Tools;

public sealed class LogUtilTests
{
    [Fact]
    public void Debug_lines_are_dropped_in_a_release_build_but_an_objects_path_is_not()
    {
        using var game = Playtest.AtTitle();
        List<string> lines = [];
        game.ExpectError("Canvas\\Label");
        game.World.Client.Log.Written += (text, _, _) => lines.Add(text);
        LogUtil.LogFullColour("ab");
        // The pattern strips the word color and its value, so the random-looking part drops out
        // and one tag pair per letter remains.
        Assert.Equal("<>a</><>b</>", Regex.Replace(Assert.Single(lines), "color(=#[0-9a-f]{6})?", ""));

        lines.Clear();
        game.World.Client.Log.IsDebug = false;
        LogUtil.LogWarningDebug("warning");
        LogUtil.LogErrorDebug("error");
        LogUtil.LogHierarchyPath(new SceneObject("Label", new SceneObject("Canvas")));
        Assert.Equal(["Canvas\\Label"], lines);
    }
}
