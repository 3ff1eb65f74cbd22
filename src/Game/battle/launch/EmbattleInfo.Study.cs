/*
 * Builds the setup of a tutorial battle from the lesson's table row and fits it to the player's
 * formation. studyBattleInfo is made once and shared: getStudyHeroStateList reads its legions to
 * fill the slots, and currentStudyBattleInfo later writes the chosen slots back into the same
 * object. The line-ups must therefore be read before the placement is applied, or unplaced heroes
 * are missing from them.
 */
namespace Banners;

/// <summary>Tutorial battles: the client builds the setup, and the player arranges borrowed heroes.</summary>
public sealed partial class EmbattleInfo
{
    /// <summary>
    /// Serves as both the pool's length and the upper limit of its values, which must fit in a
    /// byte.
    /// </summary>
    const int Chances = 100;

    g_battle_study Lesson => GameMgr.inst.g_battle_study_k[battleId];

    /// <summary>
    /// Built on first read and then kept, so the random pool is drawn once; battleId must be set
    /// before that.
    /// </summary>
    public cs_battle_field_info studyBattleInfo => field ??= makeStudy();

    cs_battle_field_info makeStudy()
    {
        var lesson = Lesson;
        var type = GameMgr.inst.g_battle_type_k[(byte)E_g_battle_type.study];
        return new()
        {
            battle_type = lesson.type,
            map = lesson.map,
            script = lesson.script,
            isPlayerOff = true,
            battle_id = battleId,
            randoms = getRandomPool(true),
            name = Localization.findLocText(lesson.battle_name),
            off_player = getCSBattlePlayerInfo(true),
            def_player = getCSBattlePlayerInfo(false),
            data_collection_type = lesson.data_collect_type,
            bgm = type.bgm,
            duration = type.duration,
            win_condition = new() { type = lesson.win_condition_type, value = lesson.win_condition_value0 },
            fp_reinforcements_idiot_time = FP.Number.fromFloat(GameMgr.inst.g_global_var_k[(ushort)E_g_global_var.reinforcements_idiot_time].val_float).raw,
        };
    }

    /// <summary>The battle's pool of random numbers; 1, 2, 3 and so on when randomness is off, for debugging.</summary>
    public static List<byte> getRandomPool(bool random) =>
        [.. Enumerable.Range(1, Chances).Select(i => (byte)(random ? Client.Current.Random.Next(Chances + 1) : i))];

    public cs_battle_player_info getCSBattlePlayerInfo(bool isOffPlayer)
    {
        // Both sides start with the lesson's remote name and icon; for the attackers the player's
        // own identity then replaces them.
        var side = BattleSetup.Side(Lesson.remote_name, Lesson.faction_icon);
        if (isOffPlayer)
        {
            var player = GameMgr.inst.playerState;
            var me = player.playerInfo;
            side.name = me.name;
            side.icon = me.icon;
            side.gender = me.gender;
            side.player_id = player.playerId;
            // Zero means no checked icon index, and the one from the player's info is used.
            side.icon_index = player.playerIconIndex_check != 0 ? player.playerIconIndex_check : me.icon_index;
        }
        side.legions = getCSBattleLegionInfoList(isOffPlayer);
        return side;
    }

    public List<cs_battle_legion_info> getCSBattleLegionInfoList(bool isOffPlayer) =>
        BattleSetup.Group(isOffPlayer ? Lesson.local_hero_legions_id : Lesson.remote_hero_legions_id, isReinforcement: false);

    /// <summary>
    /// Returns one entry per box, null where no legion stands, so the list index is the slot
    /// number.
    /// </summary>
    public List<HeroState?> getStudyHeroStateList(bool isOffPlayer)
    {
        var legions = (isOffPlayer ? studyBattleInfo.off_player : studyBattleInfo.def_player).legions;
        return [.. Enumerable.Range(0, BattleSetup.Boxes).Select(box =>
            legions.Find(l => boxOf(l) == box) is { } legion ? new HeroState(GameMgr.inst.g_hero_k[(ushort)legion.template_id]) : null)];
    }

    /// <summary>The setup with the player's placement; heroes not placed do not fight.</summary>
    public cs_battle_field_info currentStudyBattleInfo
    {
        get
        {
            // Reading this property modifies the cached setup: the attackers' legion list is
            // replaced by the placed ones, in slot order.
            var side = studyBattleInfo.off_player;
            var waiting = side.legions;
            var placed = new List<cs_battle_legion_info>();
            foreach (var (box, hero) in localHeros.Index())
            {
                // Legions are matched by hero id, and a hero without a legion in the lesson is
                // skipped.
                if (hero is null || waiting.Find(l => l.template_id == hero.hero_id) is not { } legion) continue;
                legion.line = (sbyte)(box % BattleField.LINE_NUM);
                legion.line_row = (sbyte)(box / BattleField.LINE_NUM);
                // A claimed legion leaves the list, so a second hero with the same id gets a
                // different one.
                waiting.Remove(legion);
                placed.Add(legion);
            }
            side.legions = placed;
            return studyBattleInfo;
        }
    }
}
