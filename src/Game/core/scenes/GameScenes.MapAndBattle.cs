namespace Banners;

public sealed partial class GameScenes
{
    public void initWorldMap(Action? entered = null)
    {
        StopBGMLoop();
        Start(EnterSceneTask.enterWorldMap, "worldMap", EnterWorldMap(entered));
    }

    IEnumerator<Wait> EnterWorldMap(Action? entered)
    {
        yield return ShowLoading();
        ReserveLoads(1);
        yield return Load("world_map");
        ui.showScene("UIS_WorldMap");
        asyncOperations = null;
        entered?.Invoke();
        ui.hideLoading();
        ui.placeWorldMessages(atTop: false);
    }

    public void initBattle(IBattleToEnter battle, Action? entered = null)
    {
        StopBGMLoop();
        Start(EnterSceneTask.enterBattle, "battle", EnterBattle(battle, entered));
    }

    IEnumerator<Wait> EnterBattle(IBattleToEnter battle, Action? entered)
    {
        isBackWorldMap = world.Scenes.Loaded.Any(s => s.Name == "world_map");
        yield return ShowLoading(battle.type is E_g_battle_type.first_battle ? "loading5" : null);
        ReserveLoads(2);
        yield return Load(battle.map);
        yield return Load("battle");
        if (HomeWithoutPlayer is null && battle.type is not (E_g_battle_type.battleED or E_g_battle_type.first_battle)) ui.showScene("UIS_Battle");
        battle.enter();
        yield return Wait.Frame;
        asyncOperations = null;
        entered?.Invoke();
        ui.hideLoading();
        ui.placeWorldMessages(atTop: true);
    }
}
