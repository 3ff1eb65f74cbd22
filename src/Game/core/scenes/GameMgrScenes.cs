/*
 * Forwards scene state and calls made on GameMgr to GameScenes; the static keepAlive pair instead
 * edits the client's list of objects that survive scene changes.
 */
namespace Banners;

/// <summary>The manager's members that need scenes and engine objects.</summary>
public static class GameMgrScenes
{
    /// <summary>
    /// Reads GameMgr.inst, so the instance on which an extension member is called makes no
    /// difference.
    /// </summary>
    static GameScenes Scenes => (GameScenes)GameMgr.inst.scenes;

    extension(GameMgr mgr)
    {
        public EnterSceneTask task => Scenes.task;

        public SceneLoad?[]? asyncOperations => Scenes.asyncOperations;

        public bool isBackWorldMap => Scenes.isBackWorldMap;

        public bool canEnterBattle => Scenes.canEnterBattle;

        public void initBattle(IBattleToEnter info, Action? entered = null) => Scenes.initBattle(info, entered);

        public void PlayBGMLoop() => Scenes.PlayBGMLoop();

        public void StopBGMLoop() => Scenes.StopBGMLoop();

        public static void keepAlive_add(SceneObject go)
        {
            // Without a GameScenes, Contains yields null rather than false, so nothing is added.
            var kept = Client.Current.Find<GameScenes>()?.keepAliveObjs;
            if (kept?.Contains(go) is false) kept.Add(go);
        }

        public static void keepAlive_remove(SceneObject go) => Client.Current.Find<GameScenes>()?.keepAliveObjs.Remove(go);
    }
}
