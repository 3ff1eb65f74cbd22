/*
 * Reads the hero's skills from the server record in cs_hero_ and resolves skill ids to table rows
 * through GameMgr. A passive slot has two independent conditions: isHavePassivelySlot asks whether
 * his rarity gives it, isUnlockPassivelySlot whether his stage opens it. For the guarantee
 * counters, the current value comes from the record and the maximum from the row of the skill's
 * rarity, so a progress display needs one method of each kind.
 */
namespace Banners;

/// <summary>The hero's skills: one active, and passive ones in slots that unlock with the stage.</summary>
public sealed partial class HeroState
{
    /// <summary>
    /// The position in this list is the slot: index 0 is slot 1. Removing or sorting entries would
    /// move skills to other slots and change which ones count as unlocked.
    /// </summary>
    public List<cs_hero_passively_skill> PassiveSkills => cs_hero_.passively_skill_l;
    public List<cs_hero_skill_guarantee> passivelySkillsGuaranteeReplace => cs_hero_.passively_skills_guarantee_replace;
    public List<cs_hero_skill_guarantee> passivelySkillsGuaranteeLevelup => cs_hero_.passively_skills_guarantee_levelup;

    /// <summary>The passive skills in unlocked slots.</summary>
    public IEnumerable<cs_hero_passively_skill> UnlockedSkills => PassiveSkills.Where((_, i) => isUnlockPassivelySlot((byte)(i + 1)));

    public uint activelySkillId => heroStat.actively_skill;
    public static byte activelySkillLevel => 1;
    public static E_g_res_type activelyLevelupNeedResType => E_g_res_type.hero_skill_coin; // Nothing reads it.

    /// <summary>Slots are numbered from 1.</summary>
    public cs_hero_passively_skill? getHeroPassivelySkill(byte slot) => PassiveSkills.ElementAtOrDefault(slot - 1);

    /// <summary>
    /// The argument's type picks the overload: a byte is a slot, a uint a skill id. An integer
    /// constant such as 3 binds to the slot version.
    /// </summary>
    public cs_hero_passively_skill? getHeroPassivelySkill(uint skillId) => PassiveSkills.Find(s => s.skill_id == skillId);

    /// <summary>
    /// A slot outside 1 to 3 needs stage 0, so isUnlockPassivelySlot reports it as open at any
    /// stage.
    /// </summary>
    public static int GetPassivelySkillUnlockStage(byte slot) => slot switch
    {
        1 => TableUtil.GetGlobalVarInt(E_g_global_var.hero_skill_passively_unlock_1_need_hero_stage),
        2 => TableUtil.GetGlobalVarInt(E_g_global_var.hero_skill_passively_unlock_2_need_hero_stage),
        3 => TableUtil.GetGlobalVarInt(E_g_global_var.hero_skill_passively_unlock_3_need_hero_stage),
        _ => 0,
    };

    /// <summary>
    /// A hero of type skill has his slots open from the start. Rarity is not checked here; a caller
    /// who needs to know that the slot exists must also ask isHavePassivelySlot.
    /// </summary>
    public bool isUnlockPassivelySlot(byte slot) => type is E_g_hero_type.skill || stage >= GetPassivelySkillUnlockStage(slot);
    public bool isHavePassivelySlot(byte slot) => rarityStat.passively_skill_cnt >= slot;

    /// <summary>
    /// An id without a row throws here, while heroSkillLevelStat returns null for a missing
    /// combination of skill and level.
    /// </summary>
    public static g_hero_skill heroSkillStat(uint skillId) => GameMgr.inst.g_hero_skill_k[skillId];
    public static g_hero_skill_level? heroSkillLevelStat(uint skillId, byte skillLevel) =>
        GameMgr.inst.g_hero_skill_level_k.GetValueOrDefault(GameMgr.combineIndex(skillId, skillLevel));
    public static g_hero_skill_rarity getSkillRarityStat(uint skillId) => GameMgr.inst.g_hero_skill_rarity_k[heroSkillStat(skillId).rarity];

    public uint getSkillGuaranteeValueCurrenReplace(uint skillId) => GuaranteeValue(passivelySkillsGuaranteeReplace, skillId);
    public uint getSkillGuaranteeValueCurrenLevelup(uint skillId) => GuaranteeValue(passivelySkillsGuaranteeLevelup, skillId);
    public static uint getSkillGuaranteeValueMaxReplace(uint skillId) => getSkillRarityStat(skillId).replace_guarantee_value_need;
    public static uint getSkillGuaranteeValueMaxLevelup(uint skillId) => getSkillRarityStat(skillId).levelup_guarantee_value_need;

    /// <summary>
    /// A skill without a counter in the record counts as 0.
    /// </summary>
    static uint GuaranteeValue(List<cs_hero_skill_guarantee> counters, uint skillId) => counters.Find(c => c.skill_id == skillId)?.guarantee_value ?? 0u;

    /// <summary>The numbers of the slots that his rarity gives him, from 1.</summary>
    public IEnumerable<byte> PassiveSlots => Enumerable.Range(1, rarityStat.passively_skill_cnt).Select(slot => (byte)slot);

    /// <summary>False for a skill that can neither be passed on nor levelled up.</summary>
    public static bool CanBeTaught(uint skillId) =>
        GameMgr.inst.g_hero_skill_k.GetValueOrDefault(skillId)?.replace_condition_type != (byte)E_g_hero_skill_replace_condition_type.not;

    /// <summary>The slot that unlocks at this stage; 0 for none.</summary>
    public byte SlotOpeningAt(byte targetStage) => PassiveSlots.FirstOrDefault(slot => GetPassivelySkillUnlockStage(slot) == targetStage);
}
