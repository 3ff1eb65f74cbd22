/*
 * Checks, prices and requests the two ways to train a passive skill with another hero, and
 * computes their chances. passivelySkillReplace and passivelySkillLevelup first run their own
 * check, canReplacePassivelySkill or canPassivelySkillLevelup, and send a request only on OK. The
 * checks return the first obstacle they meet, so their order decides which reason the caller gets.
 * Both probability methods share Chance, which reads the consumed hero's slots, and then apply the
 * running event's multiple. Slots are numbered from 1, while PassiveSkills is indexed from 0.
 */
namespace Banners;

/// <summary>
/// Learning another hero's passive skill, or upgrading one with a hero who also has it. That hero is consumed; the server rolls with the probabilities
/// computed here.
/// </summary>
public sealed partial class HeroState
{
    public enum E_CanReplacePassivelySkill
    {
        OK, NotOpen, SlotIsLock, NotHaveHero, NotEnoughItem, NotReplaceEmpty, NotEnoughRes, NotAllowSameSkillId,
        NotEnoughCondition, NotHaveSlot, NotNormal, CanNotReplace, IsProtect,
    }

    public enum E_CanPassivelySkillLevelup
    {
        OK, NotOpen, SlotIsLock, NotHaveHero, NotSameSkillId, WasEmpty, NotEnoughRes, NotHaveSlot, CanNotLevelup, IsProtect,
    }

    /// <summary>Success probability; rises with the consumed hero's skill level.</summary>
    public float getSkillReplaceProb(E_g_hero_skill_consume_type consumeType, uint skillId, HeroState useHero)
    {
        var r = getSkillRarityStat(skillId);
        uint tried = getSkillGuaranteeValueCurrenReplace(skillId);
        // Paid with diamonds, success is certain once this try would fill the guarantee: with a
        // need of 100 and 10 per try, 90 already gathered gives 1, while 89 goes on to the normal
        // chance.
        if (consumeType is E_g_hero_skill_consume_type.diamond_real && tried + r.replace_guarantee_value_afford >= r.replace_guarantee_value_need) return 1;
        // The row is chosen by the skill's rarity and its level on the consumed hero; a missing
        // row gives a chance of 0.
        float prob = Chance(consumeType, skillId, useHero, level =>
            GameMgr.inst.g_hero_skill_rarity_prob_k.TryGetValue(GameMgr.combineIndex(r.rarity, level), out var row) ? (row.prob, row.prob_extra) : default);
        // Rounded to four decimals after the event's multiple: 0.3 with a multiple of 1.5 gives
        // 0.45.
        return (float)Math.Round((double)(prob * ActivityMultiple), 4);
    }

    /// <summary>Success probability; falls with this hero's skill level and rises with the consumed hero's level.</summary>
    public float getSkillLevelupProb(E_g_hero_skill_consume_type consumeType, uint skillId, HeroState useHeroState)
    {
        var r = getSkillRarityStat(skillId);
        uint tried = getSkillGuaranteeValueCurrenLevelup(skillId);
        // The same guarantee as for replacing, but with its own counter and limits.
        if (consumeType is E_g_hero_skill_consume_type.diamond_real && tried + r.levelup_guarantee_value_afford >= r.levelup_guarantee_value_need) return 1;
        byte own = getHeroPassivelySkill(skillId)?.skill_level ?? 0;
        // The level passed in is ignored: the row is chosen by this hero's own skill level, so the
        // consumed hero's skill level has no effect here.
        float prob = Chance(consumeType, skillId, useHeroState, _ =>
            GameMgr.inst.g_hero_skill_levelup_prob_k.TryGetValue(GameMgr.combineIndex(r.rarity, own), out var row) ? (row.prob, row.probextra) : default);
        // Each level of the consumed hero adds 0.5% of the chance itself: at level 40, a chance of
        // 0.25 becomes 0.25 * 1.2 = 0.3.
        return (float)Math.Round(prob * ActivityMultiple * (1 + 0.005 * useHeroState.level), 4);
    }

    /// <summary>If several slots hold the skill, the last one counts; a locked slot counts half.</summary>
    static float Chance(E_g_hero_skill_consume_type consumeType, uint skillId, HeroState source, Func<byte, (float Prob, float Extra)> row)
    {
        float chance = 0;
        foreach (var (i, skill) in source.PassiveSkills.Index())
        {
            if (skill.skill_id != skillId) continue;
            var (prob, extra) = row(skill.skill_level);
            // Diamonds add the row's extra chance: with 0.3 and 0.1 in the row, money gives 0.3
            // and diamonds give 0.4.
            if (consumeType is E_g_hero_skill_consume_type.diamond_real) chance = prob + extra;
            else if (consumeType is E_g_hero_skill_consume_type.money) chance = prob;
            // A chance of 0.4 from a locked slot becomes 0.2, before the event and hero level
            // factors are applied.
            if (!source.isUnlockPassivelySlot((byte)(i + 1))) chance *= 0.5f;
        }
        return chance;
    }

    /// <summary>The event that raises the chances, while it runs.</summary>
    public HeroActivityState? SkillActivity =>
        ps_?.heroActivityStates.GetValueOrDefault(E_g_hero_activity.skill) is { IsStart: true } activity ? activity : null;

    /// <summary>
    /// Without a running event, 1 leaves the chances as they are.
    /// </summary>
    public float ActivityMultiple => SkillActivity?.multiple ?? 1;

    public static (E_g_res_type Type, uint Value) ReplacePrice(E_g_hero_skill_consume_type consumeType, uint skillId) =>
        consumeType is E_g_hero_skill_consume_type.diamond_real
            ? (E_g_res_type.diamond, getSkillRarityStat(skillId).replace_consume_type2_value)
            : (E_g_res_type.money, getSkillRarityStat(skillId).replace_consume_type1_value);

    public static (E_g_res_type Type, uint Value) LevelupPrice(E_g_hero_skill_consume_type consumeType, uint skillId) =>
        consumeType is E_g_hero_skill_consume_type.diamond_real
            ? (E_g_res_type.diamond, getSkillRarityStat(skillId).levelup_consume_type2_value)
            : (E_g_res_type.money, getSkillRarityStat(skillId).levelup_consume_type1_value);

    /// <summary>
    /// slot is the place in this hero that will be overwritten, and useSlot is the place in the
    /// consumed hero that holds the skill to learn. The last argument only goes on to
    /// isEnoughResource. ps_ must be set.
    /// </summary>
    public E_CanReplacePassivelySkill canReplacePassivelySkill(byte slot, ulong useHeroGuid, byte useSlot,
        E_g_hero_skill_consume_type consumeType, bool ReplacePassivelySkillRes)
    {
        var source = ps_!.heroStates.GetValueOrDefault(useHeroGuid);
        if (source is { isProtect: true }) return E_CanReplacePassivelySkill.IsProtect;
        if (!ps_.FuncIsOpen(E_g_function.hero_skill_passively_replace)) return E_CanReplacePassivelySkill.NotOpen;
        if (!isNormal) return E_CanReplacePassivelySkill.NotNormal;
        if (!isUnlockPassivelySlot(slot)) return E_CanReplacePassivelySkill.SlotIsLock;
        if (!isHavePassivelySlot(slot) || getHeroPassivelySkill(slot) is null) return E_CanReplacePassivelySkill.NotHaveSlot;
        // A hero who is missing, who is this hero himself or who stands in a line-up gives the
        // same answer.
        if (source is null || source == this || source.InBattleArray) return E_CanReplacePassivelySkill.NotHaveHero;
        if (!source.isHavePassivelySlot(useSlot) || source.getHeroPassivelySkill(useSlot) is not { } skill) return E_CanReplacePassivelySkill.NotHaveSlot;
        if (source.type is not (E_g_hero_type.normal or E_g_hero_type.skill)) return E_CanReplacePassivelySkill.CanNotReplace;
        // Searches by skill id, not by slot: he may not learn a skill that he already has.
        if (getHeroPassivelySkill(skill.skill_id) is not null) return E_CanReplacePassivelySkill.NotAllowSameSkillId;
        // An id of 0 is an empty slot, which has nothing to teach.
        if (skill.skill_id == 0) return E_CanReplacePassivelySkill.NotReplaceEmpty;
        if (!conformSkillReplaceCondition(skill.skill_id, hero_id, heroPropertyDict)) return E_CanReplacePassivelySkill.NotEnoughCondition;
        // Last, because the player may then be asked to pay in another way.
        var (res, price) = ReplacePrice(consumeType, skill.skill_id);
        return ps_.isEnoughResource(res, price, ReplacePassivelySkillRes) ? E_CanReplacePassivelySkill.OK : E_CanReplacePassivelySkill.NotEnoughRes;
    }

    /// <summary>Whether such a hero may learn the skill.</summary>
    public static bool conformSkillReplaceCondition(uint skillId, ushort heroId, IReadOnlyDictionary<E_g_battle_prop, float> heroPropertyDict)
    {
        var skill = heroSkillStat(skillId);
        var hero = GameMgr.inst.g_hero_k[heroId];
        // Comes before the skill's own condition, so a useless skill is refused even when it sets
        // none.
        if (IsUseless(skill, hero)) return false;
        // Its meaning depends on the condition type: a faction, a gender, a hero id, the first of
        // four accepted professions, or a property. For a property, replace_condition_value1 is
        // the minimum: with 500 there, 500 passes and 499 does not, and a missing property counts
        // as 0.
        uint value = skill.replace_condition_value0;
        return (E_g_hero_skill_replace_condition_type)skill.replace_condition_type switch
        {
            0 => true,
            E_g_hero_skill_replace_condition_type.faction => value == hero.faction,
            E_g_hero_skill_replace_condition_type.profession =>
                hero.prof == value || hero.prof == skill.replace_condition_value1 || hero.prof == skill.replace_condition_value2
                    || hero.prof == skill.replace_condition_value3,
            E_g_hero_skill_replace_condition_type.gender => value == hero.gender,
            E_g_hero_skill_replace_condition_type.property => heroPropertyDict.GetValueOrDefault((E_g_battle_prop)value) >= skill.replace_condition_value1,
            E_g_hero_skill_replace_condition_type.hero => value == heroId,
            _ => false,
        };
    }

    /// <summary>A medic never attacks, and a skill that acts before the battle needs no fury.</summary>
    static bool IsUseless(g_hero_skill skill, g_hero hero) => skill.script switch
    {
        "ambush.lua" or "break_spirit.lua" or "find_gap.lua" or "heavy_blow.lua" or "kindle.lua" or "peerless.lua" or "thirst.lua" =>
            hero.prof == (byte)E_g_profession.medic,
        "foresight.lua" => GameMgr.inst.g_hero_skill_k.GetValueOrDefault(hero.actively_skill) is { is_lead_in_skill: not 0 },
        _ => false,
    };

    /// <summary>Calls back with whether it succeeded, or with null if it was refused.</summary>
    public void passivelySkillReplace(byte slot, ulong useHeroGuid, byte useSlot, E_g_hero_skill_consume_type consumeType, Action<cs_bool?> cb) =>
        GameMgr.inst.netRequestIf(canReplacePassivelySkill(slot, useHeroGuid, useSlot, consumeType, true) is E_CanReplacePassivelySkill.OK,
            cs_request_type.hero_passively_skill_replace,
            new cs_hero_passively_skill_replace
            {
                hero_guid = hero_guid, hero_skill_slot = slot, use_hero_guid = useHeroGuid, use_hero_skill_slot = useSlot, consume_type = (byte)consumeType,
            }, cb);

    /// <summary>
    /// The consumed hero's slot is not passed in, because it is found by the skill id. Unlike
    /// replacing, the types of the two heroes are not tested; what counts is that both hold the
    /// same skill.
    /// </summary>
    public E_CanPassivelySkillLevelup canPassivelySkillLevelup(byte slot, ulong useHeroGuid,
        E_g_hero_skill_consume_type consumeType, bool PassivelySkillLevelup)
    {
        var source = ps_!.heroStates.GetValueOrDefault(useHeroGuid);
        if (source is { isProtect: true }) return E_CanPassivelySkillLevelup.IsProtect;
        if (!ps_.FuncIsOpen(E_g_function.hero_skill_passively_levelup)) return E_CanPassivelySkillLevelup.NotOpen;
        if (!isUnlockPassivelySlot(slot)) return E_CanPassivelySkillLevelup.SlotIsLock;
        if (!isHavePassivelySlot(slot) || getHeroPassivelySkill(slot) is not { } own) return E_CanPassivelySkillLevelup.NotHaveSlot;
        if (source is null || source == this || source.InBattleArray) return E_CanPassivelySkillLevelup.NotHaveHero;
        int at = source.PassiveSkills.FindIndex(s => s.skill_id == own.skill_id);
        if (at < 0) return E_CanPassivelySkillLevelup.NotSameSkillId;
        if (!source.isHavePassivelySlot((byte)(at + 1))) return E_CanPassivelySkillLevelup.NotHaveSlot;
        // Reached only when both heroes have an empty slot, because their ids of 0 then match
        // above; otherwise an empty slot ends in NotSameSkillId.
        if (own.skill_id == 0) return E_CanPassivelySkillLevelup.WasEmpty;
        // The next level must have a row: a skill at level 5 needs one for level 6, or it cannot
        // rise further.
        if (heroSkillLevelStat(own.skill_id, (byte)(own.skill_level + 1)) is null) return E_CanPassivelySkillLevelup.CanNotLevelup;
        var (res, price) = LevelupPrice(consumeType, own.skill_id);
        return ps_.isEnoughResource(res, price, PassivelySkillLevelup) ? E_CanPassivelySkillLevelup.OK : E_CanPassivelySkillLevelup.NotEnoughRes;
    }

    /// <summary>Calls back with whether it succeeded, or with null if it was refused.</summary>
    public void passivelySkillLevelup(byte slot, ulong useHeroGuid, E_g_hero_skill_consume_type consumeType, Action<cs_bool?> cb) =>
        GameMgr.inst.netRequestIf(canPassivelySkillLevelup(slot, useHeroGuid, consumeType, true) is E_CanPassivelySkillLevelup.OK,
            cs_request_type.hero_passively_skill_levelup,
            new cs_hero_passively_skill_levelup
            {
                hero_guid = hero_guid, hero_skill_slot = slot, use_hero_guid = useHeroGuid, consume_type = (byte)consumeType,
            },
            cb);
}
