/*
 * Takes the player to the world map or into a battle. Both init methods stop the town music and
 * hand an iterator to Start, which rejects it while another transition runs. The iterators show
 * the loading screen, load the scenes, run the caller's callback and only then uncover the result.
 */
namespace Banners;

public sealed partial class GameScenes
{
    const string BattleScene = "battle";

    public void initWorldMap(Action? entered = null)
    {
        StopBGMLoop();
        Start(EnterSceneTask.enterWorldMap, "worldMap", EnterWorldMap(entered));
    }

    IEnumerator<Wait> EnterWorldMap(Action? entered)
    {
        yield return ShowLoading();
        yield return Replace("world_map");
        ui.showScene("UIS_WorldMap");
        asyncOperations = null;
        entered?.Invoke();
        ui.hideLoading();
        ui.placeWorldMessages(atTop: false);
    }

    /// <summary>The player is in no battle yet, and not on his way anywhere.</summary>
    public bool canEnterBattle => task is EnterSceneTask.none && !world_.Scenes.Loaded.Any(s => s.Name == BattleScene);

    /// <summary>Does nothing if another battle was first: answers, countdowns and rivals don't know where the player is by now.</summary>
    public void initBattle(IBattleToEnter battle, Action? entered = null)
    {
        if (!canEnterBattle)
        {
            Log.Message($"The {battle.type} battle is not entered: the player is elsewhere.");
            return;
        }
        StopBGMLoop();
        Start(EnterSceneTask.enterBattle, "battle", EnterBattle(battle, entered));
    }

    IEnumerator<Wait> EnterBattle(IBattleToEnter battle, Action? entered)
    {
        // Must be read before Replace, which unloads the world map.
        isBackWorldMap = world_.Scenes.Loaded.Any(s => s.Name == "world_map");
        yield return ShowLoading(battle.type is E_g_battle_type.first_battle ? "loading5" : null);
        // Reserves two progress slots: this load takes slot 0, and Add puts the battle scene into
        // slot 1.
        yield return Replace(battle.map, loads: 2);
        yield return Add(BattleScene);
        if (HomeWithoutPlayer is null && battle.type is not (E_g_battle_type.battleED or E_g_battle_type.first_battle)) ui.showScene("UIS_Battle");
        battle.enter();
        yield return Wait.Frame;
        asyncOperations = null;
        // The task is still enterBattle here, as Change resets it after the last step, so Start
        // would reject a transition begun in the callback.
        entered?.Invoke();
        ui.hideLoading();
        ui.placeWorldMessages(atTop: true);
    }
}
