/*
 * Turns lists of heroes into the sides of a battle. The editor's own line-ups are first filled up
 * and, if asked for, shuffled or redrawn; the heroes of a table battle are converted to editor
 * heroes or fetched as finished legions. Army then maps a hero's index in the list to his place on
 * the field, so the order of a list matters and an id of 0 stands for an empty box. Random choices
 * come from random_, which the setup's random pool also draws on.
 */
namespace Banners.Tools;

/// <summary>The two sides: hand-set, shuffled, drawn at random, or from the tables.</summary>
public sealed partial class BattleED
{
    /// <summary>The lane value that marks reinforcements.</summary>
    const sbyte OffField = -1;

    const int MaxRandomHeroes = 9, LastPlayerHero = 19999;

    /// <summary>Fills up, shuffles or replaces the side's line-up in place, so the next build goes on from this one.</summary>
    public cs_battle_player_info getCSBattleArmyInfo(bool isOffensive)
    {
        // This is the editor's own list, not a copy: padding, shuffling and drawing stay visible
        // in it. If both random flags are set, the shuffle wins.
        var lineUp = isOffensive ? mine : enemy;
        while (lineUp.Count < BattleSetup.Boxes) lineUp.Add(new());
        if (randomBAFromCurrent) Shuffle(lineUp);
        else if (randomBAFromStats) DrawLineUp(lineUp);
        var side = Army(lineUp);
        // Reinforcements go behind the legions on the field. Unset ones are dropped here, because
        // getCSBattleLegionInfo throws for an id without a row.
        side.legions.AddRange(getScriptLegionsInfo((isOffensive ? mine_reinforcement : enemy_reinforcement).FindAll(hero => hero.id != 0)));
        return side;
    }

    public static cs_battle_player_info getCSBattleArmyInfo(List<BattleEDHeroState_NPC> heros) => Army(heros.ConvertAll(getBattleEDHero));

    static cs_battle_player_info Army(List<BattleEDHero> lineUp)
    {
        var side = BattleSetup.Side("", "");
        // Empty boxes add no legion but still count, so the others keep their places. If LINE_NUM
        // were 5, box 7 would be lane 2, row 1.
        foreach (var (box, hero) in lineUp.Index())
            if (hero.id != 0) side.legions.Add(getCSBattleLegionInfo(hero, (sbyte)(box % BattleField.LINE_NUM), (sbyte)(box / BattleField.LINE_NUM)));
        return side;
    }

    public static List<cs_battle_legion_info> getScriptLegionsInfo(List<BattleEDHero> script_legions) =>
        script_legions.ConvertAll(hero => getCSBattleLegionInfo(hero, OffField, 0));

    /// <summary>
    /// Empty boxes are swapped like heroes, so the occupied places change too, while the number of
    /// heroes stays the same.
    /// </summary>
    void Shuffle(List<BattleEDHero> lineUp)
    {
        for (int i = 0; i < lineUp.Count; i++)
        {
            int other = random_.Next(lineUp.Count);
            (lineUp[i], lineUp[other]) = (lineUp[other], lineUp[i]);
        }
    }

    void DrawLineUp(List<BattleEDHero> lineUp)
    {
        // A list of its own, so DrawHero can remove rows from it without touching the table.
        var pool = Game.g_hero_k.Values.Where(h => (E_g_hero_type)h.type is E_g_hero_type.normal && h is { id: <= LastPlayerHero, isNPC: 0 }).ToList();
        // Collected before any hero leaves the pool, so the passive skill of a hero already drawn
        // can still go to another.
        uint[] skills = [.. pool.Select(h => h.passively_skill).Where(skill => skill != 0).Distinct()];
        lineUp.Clear();
        for (int box = 0; box < BattleSetup.Boxes; box++)
        {
            bool isTaken = IsDrawn() && lineUp.Count(h => h.id != 0) < MaxRandomHeroes && pool.Count > 0;
            lineUp.Add(isTaken ? DrawHero() : new());
        }

        // True with a probability of 5/9.
        bool IsDrawn() => random_.Next(9) % 2 == 0;

        BattleEDHero DrawHero()
        {
            var row = pool[random_.Next(pool.Count)];
            // Keeps a hero from appearing twice on one side. The other side fills a new pool and
            // may draw him again.
            pool.Remove(row);
            return new() { id = row.id, passively_skill0 = DrawSkill(row), passively_skill1 = DrawSkill(row), passively_skill2 = DrawSkill(row) };
        }

        // The hero has no properties yet, so skills that require one are excluded.
        uint DrawSkill(g_hero hero)
        {
            // Without a drawn skill, the first slot later falls back to the hero's own passive
            // skill and the other two stay empty. A skill that fails the condition below is not
            // drawn again.
            if (!IsDrawn() || skills.Length == 0) return BattleEDHero.NoSkillGiven;
            uint skill = skills[random_.Next(skills.Length)];
            return HeroState.conformSkillReplaceCondition(skill, hero.id, new Dictionary<E_g_battle_prop, float>()) ? skill : BattleEDHero.NoSkillGiven;
        }
    }

    static List<BattleEDHeroState_NPC> npcHeros(g_battle battle) =>
        [.. Game.g_battle_legions_k.Values.Where(row => row.id == battle.hero_legions_id).Select(row => new BattleEDHeroState_NPC(row))];

    /// <summary>The active skill is not carried over: it is the hero's own.</summary>
    public static BattleEDHero getBattleEDHero(BattleEDHeroState_NPC hero) => new()
    {
        id = hero.heroID,
        level = hero.level,
        stage = hero.stage,
        actively_level = hero.actively_level,
        passively_skill0 = hero.passively_skill0_id,
        passively_skill0_level = hero.passively_skill0_level,
        passively_skill1 = hero.passively_skill1_id,
        passively_skill1_level = hero.passively_skill1_level,
        passively_skill2 = hero.passively_skill2_id,
        passively_skill2_level = hero.passively_skill2_level,
        hero_isShowkilledAnim = hero.hero_isShowkilledAnim,
        npcHeroName = hero.npcHeroName,
        npcHeroIcon = hero.npcHeroIcon,
        npcSoldierModel = hero.npcSoldierModel,
    };

    public static cs_battle_player_info getCSBattlePlayerInfo(int battleId)
    {
        var battle = BattleRow(battleId);
        var side = BattleSetup.Side(battle.boss_name, battle.faction_icon);
        side.legions = getCSBattleLegionInfoNpcList(battleId, false);
        return side;
    }

    /// <summary>
    /// An id of 0 is logged and gives an empty list; any other id without a row throws.
    /// </summary>
    public static List<cs_battle_legion_info> getCSBattleLegionInfoNpcList(int battleId, bool isScriptLegions)
    {
        if (battleId != 0) return BattleSetup.Group(BattleRow(battleId).hero_legions_id, isScriptLegions);
        Log.Error("battle id为什么是0？？？？");
        return [];
    }
}
