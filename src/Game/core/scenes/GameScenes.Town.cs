namespace Banners;

public sealed partial class GameScenes
{
    /// <summary>Timeout for the player's character to spawn, in real seconds.</summary>
    const double SpawnTimeout = 30;

    static ITownRoom? Room => Client.Current.Find<ITownRoom>();

    /// <summary>Replaces the town as the return destination of battles without a login.</summary>
    public Action? HomeWithoutPlayer { get; set; }

    public void enterHomeTown(EnterSceneCB? cb = null)
    {
        if (HomeWithoutPlayer is { } home) home();
        else Start(EnterSceneTask.enterHomeTown, "homeTown", EnterHomeTown(cb));
    }

    IEnumerator<Wait> EnterHomeTown(EnterSceneCB? cb)
    {
        yield return ShowLoading();
        ReserveLoads(2);
        foreach (string scene in TownScenes()) yield return Load(scene);
        yield return Wait.Frame;
        yield return WaitForPlayer();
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
        ReserveLoads(3);
        foreach (string scene in TownScenes()) yield return Load(scene);
        yield return Wait.Frame;
        PlayBGMLoop();
        Room?.playAmbience();
        yield return Load("ui_main");
        isMainUILoaded = true;
        ForSDK.extendInfoSubmit("enterServer");
        yield return WaitForPlayer();
        if (Room is not { hasPlayer: true }) yield break;
        ui.hideLoading();
        ui.placeWorldMessages(atTop: false);
    }

    /// <summary>The city's map by day or by night, and the people in it.</summary>
    IEnumerable<string> TownScenes()
    {
        isBackWorldMap = false;
        var player = GameMgr.inst.playerState;
        yield return GameMgr.inst.g_city_k[player.cityId].map + (player.isDaytime ? "" : "_night");
        yield return "room";
    }

    /// <summary>Waits for the player's character; a timeout is treated as a lost connection.</summary>
    Wait WaitForPlayer()
    {
        double due = world.Clock.RealTime + SpawnTimeout;
        return Wait.For(() =>
        {
            if (Room is { hasPlayer: true }) return true;
            if (world.Clock.RealTime < due) return false;
            Log.Error("The player's figure never came into the town.");
            GameMgr.inst.disconnect();
            return true;
        });
    }

    public void loadFirstBattle() => LoadSingle("ui_firstBattle");

    public void loadCreateRole() => LoadSingle("ui_createRole");

    void LoadSingle(string scene)
    {
        change_ = driver_!.Run(Change(steps()));

        IEnumerator<Wait> steps()
        {
            yield return ShowLoading();
            ReserveLoads(1);
            yield return Load(scene);
            ui.hideLoading();
        }
    }
}
