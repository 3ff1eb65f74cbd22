/*
 * Lets a hero copy a passive skill from another hero or raise one of his own, with a chance of
 * failure. Replace and Raise follow the same path: the model checks the request, the chance is
 * rolled, the price is paid and the helping hero is consumed whatever the outcome. Both then pass
 * their own list of counters to UpdateGuarantee, so failures at replacing and at levelling are
 * counted apart. The returned flag tells the client whether it worked.
 */
namespace Banners.Server;

/// <summary>Passive skills taken over from other heroes or raised with their help. Enough failures guarantee a success.</summary>
static class PassiveSkills
{
    [HandlesRequest(cs_request_type.hero_passively_skill_replace)]
    static cs_bool Replace(Player player, cs_hero_passively_skill_replace order)
    {
        var model = player.Model();
        var type = (E_g_hero_skill_consume_type)order.consume_type;
        var hero = model.heroStates.GetValueOrDefault(order.hero_guid);
        // The range check comes before the cast to byte, which would otherwise wrap: 257 would
        // become slot 1.
        Refusal.Unless(Enum.IsDefined(type) && order.use_hero_skill_slot <= byte.MaxValue
            && hero?.canReplacePassivelySkill(order.hero_skill_slot, order.use_hero_guid, (byte)order.use_hero_skill_slot,
                type, true) is HeroState.E_CanReplacePassivelySkill.OK);
        var source = model.heroStates[order.use_hero_guid]!;
        // Fetched before the source hero is consumed, as it is still needed for the price, the
        // counter and the copy.
        var skill = source.getHeroPassivelySkill((byte)order.use_hero_skill_slot)!;
        // NextDouble lies in [0, 1), so a chance of 1 always succeeds and a chance of 0 never
        // does. The roll uses the counters as they stood before this attempt.
        bool succeeds = player.Server.Random.NextDouble() < hero.getSkillReplaceProb(type, skill.skill_id, source);
        var (res, price) = HeroState.ReplacePrice(type, skill.skill_id);
        player.PayWithFallback(res, price);
        player.Consume(order.use_hero_guid);
        player.Track(TrackedAction.PassiveSkillTraining);
        UpdateGuarantee(hero.passivelySkillsGuaranteeReplace, skill, succeeds, HeroState.getSkillRarityStat(skill.skill_id).replace_guarantee_value_afford);
        // Slots count from 1 in the request and from 0 in the list. A new record is made, so the
        // hero does not share one with the source.
        if (succeeds) hero.PassiveSkills[order.hero_skill_slot - 1] = new() { skill_id = skill.skill_id, skill_level = skill.skill_level };
        return new() { b = succeeds };
    }

    [HandlesRequest(cs_request_type.hero_passively_skill_levelup)]
    static cs_bool Raise(Player player, cs_hero_passively_skill_levelup order)
    {
        var model = player.Model();
        var type = (E_g_hero_skill_consume_type)order.consume_type;
        var hero = model.heroStates.GetValueOrDefault(order.hero_guid);
        Refusal.Unless(Enum.IsDefined(type)
            && hero?.canPassivelySkillLevelup(order.hero_skill_slot, order.use_hero_guid, type, true) is HeroState.E_CanPassivelySkillLevelup.OK);
        var skill = hero.getHeroPassivelySkill(order.hero_skill_slot)!;
        bool succeeds = player.Server.Random.NextDouble() < hero.getSkillLevelupProb(type, skill.skill_id, model.heroStates[order.use_hero_guid]!);
        var (res, price) = HeroState.LevelupPrice(type, skill.skill_id);
        player.PayWithFallback(res, price);
        player.Consume(order.use_hero_guid);
        player.Track(TrackedAction.PassiveSkillTraining);
        UpdateGuarantee(hero.passivelySkillsGuaranteeLevelup, skill, succeeds, HeroState.getSkillRarityStat(skill.skill_id).levelup_guarantee_value_afford);
        if (succeeds) skill.skill_level++;
        return new() { b = succeeds };
    }

    /// <summary>A failure adds to the skill's guarantee; a success clears it.</summary>
    static void UpdateGuarantee(List<cs_hero_skill_guarantee> counters, cs_hero_passively_skill skill, bool succeeds, ushort step)
    {
        // One counter per skill id, created at the first attempt.
        var counter = counters.Find(c => c.skill_id == skill.skill_id);
        if (counter is null) counters.Add(counter = new() { skill_id = skill.skill_id });
        counter.skill_level = skill.skill_level;
        // The sum is an int and is capped before the cast, so 65530 plus 10 stays at 65535 instead
        // of wrapping to 4.
        counter.guarantee_value = (ushort)Math.Min(counter.guarantee_value + step, ushort.MaxValue);
        if (succeeds) counters.Remove(counter);
    }
}
