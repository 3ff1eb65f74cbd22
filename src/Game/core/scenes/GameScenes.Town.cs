/*
 * Brings the player into his town, with or without loading the main UI, and loads the single
 * scenes for the first battle and role creation. Town transitions go through Start, replace all
 * scenes with the city's map, add the room scene and wait for the player's character before the
 * loading screen is hidden. If that wait times out, the game disconnects and the remaining steps
 * are skipped.
 */
namespace Banners;

public sealed partial class GameScenes
{
    /// <summary>Timeout for the player's character to spawn, in real seconds.</summary>
    const double SpawnTimeout = 30;

    const string TownPeople = "room";

    static ITownRoom? Room => Client.Current.Find<ITownRoom>();

    /// <summary>Replaces the town as the return destination of battles without a login.</summary>
    public Action? HomeWithoutPlayer { get; set; }

    public void enterHomeTown(EnterSceneCB? cb = null)
    {
        // With a replacement set, cb is dropped and no transition starts here.
        if (HomeWithoutPlayer is { } home) home();
        else Start(EnterSceneTask.enterHomeTown, "homeTown", EnterHomeTown(cb));
    }

    IEnumerator<Wait> EnterHomeTown(EnterSceneCB? cb)
    {
        yield return ShowLoading();
        yield return Replace(TownMap(), loads: 2);
        yield return Add(TownPeople);
        yield return Wait.Frame;
        yield return WaitForPlayer();
        // The wait also ends on a timeout, so the room is checked again; leaving here skips hiding
        // the loading screen.
        if (Room is not { hasPlayer: true }) yield break;
        ui.hideLoading();
        ui.placeWorldMessages(atTop: false);
        PlayBGMLoop();
        Room.playAmbience();
        ui.showScene("UIS_Town", cb is { type: EnterSceneCB.Type.openWindow } ? (OpenWindowParam?)cb.param : null);
        if (cb is { type: EnterSceneCB.Type.goToMysteryShop }) ui.closeAll();
        if (cb is { type: EnterSceneCB.Type.refreshArenaList }) ui.refreshArenaList();
    }

    public void enterHomeTownAndMainUI() => Start(EnterSceneTask.enterHomeTownAndMainUI, "homeTownAndMainUI", EnterHomeTownAndMainUI());

    IEnumerator<Wait> EnterHomeTownAndMainUI()
    {
        yield return ShowLoading();
        // Three slots for the map, the room and ui_main; with fewer, Add would find no null slot
        // and index the array with -1.
        yield return Replace(TownMap(), loads: 3);
        yield return Add(TownPeople);
        yield return Wait.Frame;
        PlayBGMLoop();
        Room?.playAmbience();
        yield return Add("ui_main");
        isMainUILoaded = true;
        ForSDK.extendInfoSubmit("enterServer");
        yield return WaitForPlayer();
        if (Room is not { hasPlayer: true }) yield break;
        ui.hideLoading();
        ui.placeWorldMessages(atTop: false);
    }

    /// <summary>The city's map by day or by night.</summary>
    string TownMap()
    {
        // A side effect of choosing the map: once in town, no battle leads back to the world map
        // until the next one sets this.
        isBackWorldMap = false;
        var player = GameMgr.inst.playerState;
        return GameMgr.inst.g_city_k[player.cityId].map + (player.isDaytime ? "" : "_night");
    }

    /// <summary>Waits for the player's character; a timeout is treated as a lost connection.</summary>
    Wait WaitForPlayer()
    {
        double due = world_.Clock.RealTime + SpawnTimeout;
        // Begun at real time 100, the wait gives up at 130. It returns true then too, to release
        // the transition, so callers must check hasPlayer themselves.
        return Wait.For(() =>
        {
            if (Room is { hasPlayer: true }) return true;
            if (world_.Clock.RealTime < due) return false;
            Log.Error("The player's figure never came into the town.");
            GameMgr.inst.disconnect();
            return true;
        });
    }

    public void loadFirstBattle() => LoadSingle("ui_firstBattle");

    public void loadCreateRole() => LoadSingle("ui_createRole");

    void LoadSingle(string scene)
    {
        // Bypasses Start, so task is neither checked nor set; storing change_ still lets abandon
        // stop it.
        change_ = driver_!.Run(Change(steps()));

        IEnumerator<Wait> steps()
        {
            yield return ShowLoading();
            yield return Replace(scene);
            ui.hideLoading();
        }
    }
}
