/*
 * Settles what the result record carries once the winner is known: the frame count, the number of
 * stars and, depending on the setup's data collection type, one extra statistic. evalStar stores
 * the star list in starIds_; until then each read of starIds works it out afresh from the current
 * state. The calculation compares result_.type with the local side's win, so that type must be set
 * before evalStar runs.
 */
namespace Banners;

/// <summary>What the result record carries besides its type.</summary>
public sealed partial class BattleField
{
    const byte StarWin = 1, StarSurvivors = 2, StarTime = 3;

    List<byte>? starIds_;

    /// <summary>The stars that the local player earned; they are settled when the battle ends.</summary>
    public List<byte> starIds => starIds_ ?? calcStarIds();

    void evalStar()
    {
        result_.frame_count = (ushort)frameId;
        starIds_ = calcStarIds();
        result_.star = (byte)starIds_.Count;
        switch ((E_g_battle_data_collect_type)info.data_collection_type)
        {
            case E_g_battle_data_collect_type.kill_legion_score:
                result_.data1.kill_legion_num = offAllKillNum_;
                break;
            case E_g_battle_data_collect_type.kill_hero_hp_percent:
                result_.data2.heros_hp_percent = info.def_player.legions.ConvertAll(hpPercentLeft);
                break;
            case E_g_battle_data_collect_type.juezhan:
                generateRemainHPInfo();
                break;
            case E_g_battle_data_collect_type.worldBoss:
                result_.data1.kill_legion_num = offAllKillNum_;
                // The stars were counted above from the earlier type, so this change leaves them
                // as they are.
                if (offensive.legions.Count == 0) result_.type = cs_battle_result_type.def_win;
                break;
        }
    }

    List<byte> calcStarIds()
    {
        var local = getLocalPlayer(true);
        List<byte> ids = [];
        if (result_.type != (local.isOffensive ? cs_battle_result_type.off_win : cs_battle_result_type.def_win)) return ids;
        ids.Add(StarWin);
        int alive = local.aliveLegions.Count, total = local.info.legions.Count;
        bool isStory = (E_g_battle_type)info.battle_type is E_g_battle_type.story_battle;
        // Integer percent: 2 of 3 gives 66 and passes, 1 of 3 gives 33 and fails. Reinforcements
        // count as alive but not in the total, so alive can exceed it.
        if (total > 0 && (isStory ? alive >= total : alive * 100 / total >= 50)) ids.Add(StarSurvivors);
        if (duration > FP.Number.N0 && timeLeft / duration >= FP.Number.N05) ids.Add(StarTime);
        return ids;
    }

    float hpPercentLeft(cs_battle_legion_info of)
    {
        // Dead legions leave the list, so one that isn't found counts as 0. The result is a
        // fraction: 300 of 1200 hp gives 0.25.
        var legion = defensive.legions.Find(l =>
            l.info.template_id == of.template_id && l.info.line == of.line && l.info.line_row == of.line_row);
        return legion is null ? 0 : (float)(legion.hp / legion.getStat(BattleLegion.StatID.hp_max));
    }
}
