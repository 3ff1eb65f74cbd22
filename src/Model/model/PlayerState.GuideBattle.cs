/*
 * Opens the story battle that the guide points at: once the world map callback runs, the player is
 * moved to the stage's map point and the battle window is opened by the teleport's callback.
 */
namespace Banners;

/// <summary>The way to the battle that the guide wants fought.</summary>
public sealed partial class PlayerState
{
    public void guideBattle() => mgr_.scenes.initWorldMap(() =>
    {
        if (curGuideState?.guide is not { } guide || Client.Current.Find<IWorldMap>() is not { } map) return;
        // If several points lead to the stage, the last in table order is taken.
        if (mgr_.g_world_map_k.Values.LastOrDefault(p => p.value0 == guide.value0) is not { } point)
        {
            Log.Error($"No point of the world map leads to stage {guide.value0}");
            return;
        }
        // A missing row gives null, which is not 1, so the battle counts as not elite.
        bool isElite = mgr_.g_story_battle_k.GetValueOrDefault(GameMgr.combineIndex((uint)guide.value0, (uint)guide.value1))?.isElite == 1;
        map.playerTeleportToPoint(point.spawn_pos_x, point.spawn_pos_z,
            () => mgr_.ui.open("UI_Story_Battle", new UI_Story_Stage_OpenParam((byte)guide.value0, isElite, (byte)guide.value1)), 0, 0);
        map.ScrollRectCellMoveToCenter((int)guide.value0);
    });
}
