/*
 * Tests how scripts are found and read, first by LuaFile from a real folder on disk, then by the
 * loaders that scripts call themselves. xUnit makes a new instance for each test, so each has its
 * own temporary folder, which Dispose deletes. Write puts raw bytes there, and Files opens a fresh
 * reader with the same tools_ that scrambles them. Failures are judged by the return value and by
 * what is logged while a client scope is entered.
 */
using System.Text;
using Banners.FPLua;

namespace Banners.Tests;

public sealed class LuaFileTests : IDisposable
{
    readonly DirectoryInfo folder_ = Directory.CreateTempSubdirectory("scripts");
    readonly LuaRootTools tools_ = new(0x33);

    public void Dispose() => folder_.Delete(true);

    void Write(string name, byte[] bytes)
    {
        string path = Path.Combine(folder_.FullName, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }

    LuaFile Files => new(LuaFile.InFolder(folder_.FullName, tools_));

    [Fact]
    public void Stored_scripts_are_unscrambled_and_decoded()
    {
        Write("script/skill/火.lua", Encoding.UTF8.GetBytes("return '火'"));
        // A bare UTF-8 byte order mark and an empty file must both load as an empty string, not
        // count as missing.
        Write("script/mark.lua", [0xEF, 0xBB, 0xBF]);
        Write("script/empty.lua", []);
        tools_.EncryptLuaRootFiles(folder_);
        Assert.NotEqual("return '火'", File.ReadAllText(Path.Combine(folder_.FullName, "script/skill/火.lua")));
        Assert.True(Files.LoadFileToString("skill.火", out string text));
        Assert.Equal("return '火'", text);
        Assert.True(Files.LoadFileToString("mark.lua", out text) && text == "");
        Assert.True(Files.LoadFileToString("empty", out text) && text == "");
        // A second pass with the same key restores the plain text, and the count of 3 shows that
        // neither pass left an extra file behind.
        tools_.EncryptLuaRootFiles(folder_);
        Assert.Equal("return '火'", File.ReadAllText(Path.Combine(folder_.FullName, "script/skill/火.lua")));
        Assert.Equal(3, folder_.GetFiles("*", SearchOption.AllDirectories).Length);
    }

    [Fact]
    public void A_script_that_cannot_be_read_counts_as_missing()
    {
        Write("script/locked.lua", [1]);
        // FileShare.None makes the loader's own open fail while this handle lives. It closes when
        // the test returns, before Dispose deletes the folder.
        using var other = File.Open(Path.Combine(folder_.FullName, "script/locked.lua"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var client = new Client();
        using var _ = client.Enter();
        List<string> log = [];
        client.Log.Written += (text, _, _) => log.Add(text);
        Assert.False(Files.LoadFileToString("locked", out string _));
        Assert.Equal(["Failed to load file locked.lua"], log);
    }

    [Theory]
    [InlineData("../secret.lua")]
    [InlineData("skill/../../secret.lua")]
    [InlineData("/etc/passwd.lua")]
    [InlineData("..\\secret.lua\0.lua")]
    public void Script_names_cannot_escape_the_script_folder(string name)
    {
        Write("secret.lua", Encoding.UTF8.GetBytes("return 'secret'"));
        // Creates the script folder, so that ../secret.lua leads to a file that does exist beside
        // it.
        Write("script/a.lua", []);
        using var machine = new ScriptFixture();
        Assert.False(Files.Readable(name));
        Assert.False(Files.LoadFileToString(name, out _));
        // Of the two calls above only one may log, as Assert.Single fails on a second message.
        Assert.StartsWith("Failed to load file ", Assert.Single(machine.Errors));
    }

    [Fact]
    public void Modules_are_loaded_once_and_files_hold_text_only()
    {
        string binary;
        using (var other = new ScriptFixture()) binary = other.Run("return string.dump(function() end)").ToString(-1)!;
        using var machine = new ScriptFixture(
            ("skill/common.lua", "print('loading', ...) return { damage = 5 }"), ("broken.lua", "x ="), ("binary.lua", binary), ("chunk.lua", "return 1, 2"));
        // The arguments of print are evaluated first, so "loading" comes before "5 true", and only
        // once for three calls of require.
        machine.Run("""
            print(require("skill.common").damage, require("skill.common") == require("skill.common"))
            print((select(2, pcall(require, "broken"))))
            print((select(2, pcall(require, "missing")):gsub("\n", " ")))
            print(dofile("chunk.lua"))
            print(loadfile("binary.lua"))
            print(loadfile("chunk.lua", "t", {})())
            """);
        Assert.Equal(
        [
            "loading\tskill.common\tskill/common.lua", "5\ttrue",
            "error loading module 'broken' from file 'broken.lua':\n\t@broken.lua:1: unexpected symbol near <eof>",
            "module 'missing' not found: \tno field package.preload['missing'] \tno file 'missing.lua'",
            "1\t2", "nil\tattempt to load a binary chunk (mode is 't')", "1\t2",
        ], machine.Lines);
    }
}
