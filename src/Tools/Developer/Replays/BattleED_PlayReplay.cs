/*
 * Covers both ends of replay debugging, joined by the files in the data folder. generateData
 * writes one file for each row of the error log. The start button makes a new game, has the
 * resources checked and updated if needed, reads the file whose number was typed, and lets doStart
 * load the tables before the replay plays. Failures on the way are logged.
 */
using System.Globalization;
using Banners.Engine;
using MySqlConnector;

namespace Banners.Tools;

/// <summary>Exports the replays of the game's error log into numbered files, and plays one of them.</summary>
public sealed class BattleED_PlayReplay : Component
{
    const string pathName = "Resources/BFReplayDatas/";

    public InputField inputfield = null!;

    BFReplayInfo_Binary? toPlay_;

    static string DataPath => ClientSettings.Current.DataFolder;

    protected override void Created()
    {
        Log.Message(DataPath);
        Log.Message(new ContentFolders().Assets);
        Log.Message(World.Storage.Files);
    }

    /// <summary>
    /// The number is the row's id in the error log, not a running count, and export and playback
    /// both build the name here.
    /// </summary>
    public static string getAssetName(int index) => $"BFReplayInfo_Binary_{index}.bytes";

    public void onStartButtonClicked()
    {
        DeveloperScene.NewGame();
        prepareResource(prepareResourceCB);
    }

    /// <summary>Only a check tells where the package is, so the update can't go without one.</summary>
    public static void prepareResource(Action<bool> cb) => ResourceMgr.Inst.CheckUpdate(result =>
    {
        // The update reports to the callback itself. Without one, success means that the check
        // found nothing to update; any other result passes false.
        if (result is ResourceCheckResult.NeedUpdate) ResourceMgr.Inst.UpdateResource(cb);
        else cb(result is ResourceCheckResult.NoNeed);
    });

    public void prepareResourceCB(bool b)
    {
        if (!b)
        {
            Log.Error("prepareResource failed");
            return;
        }
        Log.Message("prepareResource ok");
        NumberInput.Try(() =>
        {
            string file = Path.Combine(DataPath, pathName, getAssetName(inputfield.Number<int>()));
            // Cleared if the file is missing, so an earlier replay can't be played in its place.
            toPlay_ = File.Exists(file) ? new(File.ReadAllBytes(file)) : null;
            if (toPlay_ is null) Log.Error($"There is no {pathName}{Path.GetFileName(file)}: export the replays first.");
            else Run(doStart());
        });
    }

    public IEnumerator<Wait> doStart()
    {
        // The battle needs the tables, so the replay waits until they are loaded.
        yield return GameMgr.inst.loadTables();
        if (toPlay_ is not null) Play(GameMgr.inst, toPlay_.data);
    }

    internal static void Play(GameMgr game, byte[] bytes)
    {
        if (DeveloperBattles.Decode<cs_battle_replay_info>(bytes) is { } replay) game.playReplay(replay);
        else Log.Error("战斗信息deserialize失败！");
    }

    public void generateData() => DeveloperDatabase.Try(database =>
    {
        using var connection = database.Open("game");
        using var select = new MySqlCommand("SELECT * FROM error_log", connection);
        using var reader = select.ExecuteReader();
        int count = 0;
        for (; reader.Read(); count++)
        {
            // Called for each row, so an export without rows creates no folder; after the first
            // row it finds the folder there.
            MakeFolder();
            int id = Convert.ToInt32(reader["id"], CultureInfo.InvariantCulture);
            // A NULL column arrives as DBNull and ends up here too. The files written so far stay,
            // and count holds their number, because it goes up only after a row is written.
            if (reader["bf_info"] is not byte[] replay) throw new InvalidCastException($"Row {id} holds no replay, which ended the export after {count}.");
            createAsset(replay, pathName + getAssetName(id));
        }
        MySqlConnection.ClearPool(connection);
        Log.Warning($"{count} replays exported.");
    });

    static void MakeFolder()
    {
        string folder = Path.Combine(DataPath, pathName);
        Log.Message("path_absolute: " + folder);
        if (Directory.Exists(folder)) return;
        // File.WriteAllBytes doesn't create folders, so this has to come before the first
        // createAsset.
        Directory.CreateDirectory(folder);
        Log.Message("path_absolute created.");
    }

    /// <param name="filePath">Below the data folder.</param>
    public static void createAsset(byte[] data, string filePath) => File.WriteAllBytes(Path.Combine(DataPath, filePath), data);
}
