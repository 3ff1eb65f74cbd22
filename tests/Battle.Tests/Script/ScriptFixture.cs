using System.Text;
using Banners.FPLua;

namespace Banners.Tests;

/// <summary>A script machine with all libraries and the given files, which records everything logged.</summary>
sealed class ScriptFixture : IDisposable
{
    readonly Client.Scope scope_;

    public ScriptFixture(params (string name, string text)[] files)
    {
        var client = new Client();
        client.Log.Written += (text, _, kind) => (kind is LogKind.Message ? Lines : Errors).Add(text);
        scope_ = client.Enter();
        L = ScriptMachine.NewState(name => files.FirstOrDefault(f => f.name == name).text is { } text ? Encoding.UTF8.GetBytes(text) : null);
        L.L_OpenLibs();
    }

    public IScriptState L { get; }
    public List<string> Lines { get; } = [];
    public List<string> Errors { get; } = [];

    /// <summary>Runs a chunk and leaves its results on the stack.</summary>
    public IScriptState Run(string text, string name = "test")
    {
        var status = L.L_LoadBuffer(text, name);
        if (status is ThreadStatus.LUA_OK) status = L.PCall(0, LuaDef.LUA_MULTRET, 0);
        Assert.True(status is ThreadStatus.LUA_OK, L.ToString(-1));
        return L;
    }

    public void Dispose() => scope_.Dispose();
}
