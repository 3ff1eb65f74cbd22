/*
 * Wraps a recorded battle in an EmbattleInfo of the replay type and enters it through GameMgr,
 * taking the map from the record and the battle number from the caller.
 */
namespace Banners;

public static class Replays
{
    extension(PlayerState _)
    {
        /// <summary>Plays a battle replay; <see cref="PlayerState.handle_replay"/> supplies the record.</summary>
        public void playVideo(Action? entered, Action<cs_battle_result>? result, cs_battle_replay_info info, ushort battle_id) =>
            GameMgr.inst.initBattle(new EmbattleInfo
            {
                type = E_g_battle_type.replay, cs_battle_replay_info = info, resultCB = result, map = info.bf_info.map, battleId = battle_id,
            }, entered);
    }
}
