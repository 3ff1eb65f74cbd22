using Banners.Engine;

namespace Banners.Tools;

/// <summary>Fetches one battle from the developer database when it first becomes active, and plays it. An id without a row starts nothing.</summary>
public abstract class StoredBattle : Component
{
    public string id = "";

    protected byte[] cache { get; private set; } = [];

    private protected abstract RecordColumn Column { get; }

    protected override void Started() => DeveloperDatabase.Try(database =>
    {
        if (database.Read(Column, id) is not { } bytes) return;
        cache = bytes;
        Run(doStart());
    });

    public IEnumerator<Wait> doStart()
    {
        var game = DeveloperScene.NewGame();
        yield return game.loadTables();
        Play(game);
    }

    protected abstract void Play(GameMgr game);
}

/// <summary>Shows the replay that came with an error report.</summary>
public sealed class BattleED_ErrorLog : StoredBattle
{
    private protected override RecordColumn Column => RecordColumn.ErrorReplay;

    protected override void Play(GameMgr game) => BattleED_PlayReplay.Play(game, cache);
}

/// <summary>Plays a stored setup as a new battle, without the recorded orders.</summary>
public sealed class BattleED_ErrorsValidity : StoredBattle
{
    /// <summary>From the error log's battles, instead of those that the verification loop has stored.</summary>
    public bool isErrorLogDB;

    private protected override RecordColumn Column => isErrorLogDB ? RecordColumn.ErrorSetup : RecordColumn.VerifiedReplay;

    protected override void Play(GameMgr game)
    {
        var setup = isErrorLogDB ? DeveloperBattles.Decode<cs_battle_field_info>(cache) : DeveloperBattles.Decode<cs_battle_replay_info>(cache)?.bf_info;
        if (setup is null) Log.Error("战斗信息获取失败！");
        else game.playSetup(setup);
    }
}
