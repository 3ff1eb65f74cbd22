/*
 * Builds tooltip data for line-ups from three sources: NPC legion rows, a rival's tips from the
 * server, and one side of a battle. Each embattleTips overload turns its source into one entry per
 * hero, with null for an empty slot, and resolves skill ids through skillInfo. The NPC and battle
 * versions go through ByPlace and have a fixed length; the rival version keeps the length and
 * order of the server's list.
 */
namespace Banners;

/// <summary>Tooltip data for one hero of a line-up.</summary>
public sealed class SkillTipsInfo
{
    public sealed class SkillInfo
    {
        public uint id;
        public int rarity;
        public string name = "";
        public bool isLocalTextKey = true;
    }

    public string heroName = "";
    public bool heroNameIsLocalTextKey = true;
    public long power;
    public SkillInfo? active;
    public List<SkillInfo> passivity = [];
}

/// <summary>Line-up tooltips: heroes and their skills, by slot.</summary>
public static partial class UITools
{
    const int Places = 15, Columns = 5;

    /// <summary>In an NPC line-up: use the hero's default skill.</summary>
    const uint OwnSkill = uint.MaxValue;

    public static SkillTipsInfo.SkillInfo? skillInfo(uint skillId)
    {
        // Id 0 means no skill and gives null silently; an unknown id also gives null but is
        // logged.
        if (skillId == 0) return null;
        if (GameMgr.inst.g_hero_skill_k.TryGetValue(skillId, out var row)) return new() { id = row.id, rarity = row.rarity, name = row.name };
        DebugMgr.LogError("g_hero_skill 没有找到 ：" + skillId, "");
        return null;
    }

    /// <summary>Tooltips for an NPC line-up; empty slots are null.</summary>
    public static List<SkillTipsInfo?> embattleTips(ushort legionsId)
    {
        // Filtered once up front, so that the search for each slot only goes through this legion's
        // rows.
        var rows = GameMgr.inst.g_battle_legions_k.Values.Where(l => l.id == legionsId).ToList();
        return ByPlace(i => rows.Find(l => l.pos == i) is { } row ? Tips(row) : null);
    }

    static SkillTipsInfo Tips(g_battle_legions row)
    {
        // The indexer throws if the hero is not in the table.
        var hero = GameMgr.inst.g_hero_k[row.hero_id];
        return new()
        {
            heroName = row.hero_name != "" ? row.hero_name : hero.name1,
            power = HeroUtil.calcHeroPower(row),
            active = skillInfo(row.hero_actively_skill_id == OwnSkill ? hero.actively_skill : row.hero_actively_skill_id),
            passivity = Known(row.hero_passively_skill0_id == OwnSkill ? hero.passively_skill : row.hero_passively_skill0_id),
        };
    }

    /// <summary>Tooltips for a rival's line-up, as sent by the server.</summary>
    public static List<SkillTipsInfo?> embattleTips(cs_ba_tips tipsHeroL) => [.. tipsHeroL.tips.Select(t => t.hero_id == 0 ? null : new SkillTipsInfo
    {
        heroName = GameMgr.inst.g_hero_k[t.hero_id].name1,
        power = t.power,
        active = skillInfo(t.activelySkill_id),
        passivity = Known(t.passivelySkill0_id, t.passivelySkill1_id, t.passivelySkill2_id),
    })];

    /// <summary>One side of a battle.</summary>
    public static List<SkillTipsInfo?> embattleTips(cs_battle_player_info playerInfo) =>
        ByPlace(i => playerInfo.legions.Find(l => l.line + l.line_row * Columns == i) is { } legion ? Tips(legion) : null);

    static SkillTipsInfo Tips(cs_battle_legion_info legion)
    {
        var tips = new SkillTipsInfo { heroName = GameMgr.inst.g_hero_k[(ushort)legion.template_id].name1, power = legion.power };
        // Ids that are 0 or unknown are skipped. A non-zero targetType marks the active skill, and
        // if there are several, the last one wins.
        foreach (var skill in legion.skills)
            if (skillInfo(skill.id) is not { } info) continue;
            else if (skill.targetType != 0) tips.active = info;
            else tips.passivity.Add(info);
        return tips;
    }

    /// <summary>
    /// Drops ids that are 0 or unknown, so the list can be shorter than the input: 0, 12, 0 gives
    /// one entry if 12 exists.
    /// </summary>
    static List<SkillTipsInfo.SkillInfo> Known(params ReadOnlySpan<uint> skills)
    {
        var known = new List<SkillTipsInfo.SkillInfo>();
        foreach (uint id in skills)
            if (skillInfo(id) is { } info) known.Add(info);
        return known;
    }

    /// <summary>
    /// The result has exactly 15 entries, and the index in the list is the slot number.
    /// </summary>
    static List<SkillTipsInfo?> ByPlace(Func<int, SkillTipsInfo?> make) => [.. Enumerable.Range(0, Places).Select(make)];
}
