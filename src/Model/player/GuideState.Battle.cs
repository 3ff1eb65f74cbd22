/*
 * Takes the player to the battle that the guide points to. The world map is loaded first, because
 * both the map view and the teleport depend on it, and the stage window opens from the teleport's
 * callback.
 */
namespace Banners;

/// <summary>Navigation to the guide's current battle.</summary>
public sealed partial class GuideState
{
    public void guideBattle() => GameMgr.inst.scenes.initWorldMap(() =>
    {
        if (Client.Current.Find<IWorldMap>() is not { } map) return;
        // The guide's value0 is the stage and value1 the battle within it. If several points share
        // a stage, the last one in the table wins.
        if (GameMgr.inst.g_world_map_k.Values.LastOrDefault(p => p.type == (byte)E_g_world_map_type.guide && p.value0 == guide.value0) is not { } point)
        {
            Log.Error($"No point of the world map leads to stage {guide.value0}");
            return;
        }
        // A battle without a row counts as not elite, since null == 1 is false.
        bool isElite = GameMgr.inst.g_story_battle_k.GetValueOrDefault(GameMgr.combineIndex((uint)guide.value0, (uint)guide.value1))?.isElite == 1;
        map.playerTeleportToPoint(point.spawn_pos_x, point.spawn_pos_z,
            () => GameMgr.inst.ui.open("UI_Story_Battle", new UI_Story_Stage_OpenParam((byte)guide.value0, isElite, (byte)guide.value1)), 0, 0);
        map.ScrollRectCellMoveToCenter((int)guide.value0);
    });
}
