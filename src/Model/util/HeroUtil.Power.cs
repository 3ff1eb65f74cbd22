namespace Banners;

/// <summary>The hero rules that the hero model, the windows and the server share.</summary>
public static partial class HeroUtil
{
    const float CriticalPower = 1.38f, EvadePower = 2.72f;

    /// <summary>
    /// The strength of a hero or of an enemy's legion. Client and server must agree to the last bit, so every step is
    /// single precision and the order of the sum is fixed.
    /// </summary>
    public static uint calcHeroPower(IReadOnlyDictionary<E_g_battle_prop, float> propDict, IEnumerable<cs_hero_passively_skill> passivelySkillL)
    {
        float total = Raised(E_g_battle_prop.hp_max, E_g_battle_prop.hp_max_percent) * 0.25f;
        total += Raised(E_g_battle_prop.atk, E_g_battle_prop.atk_percent) * 5f;
        total += Raised(E_g_battle_prop.dfn, E_g_battle_prop.dfn_percent) * 5f;
        total += Raised(E_g_battle_prop.s_dfn, E_g_battle_prop.s_dfn_percent) * 5f;
        total += Value(E_g_battle_prop.damage) * 2.72f;
        total += Value(E_g_battle_prop.damage_reduce) * 2.72f;
        total += Value(E_g_battle_prop.recover) * 2.5f;
        total += Value(E_g_battle_prop.critical) * CriticalPower;
        total += Value(E_g_battle_prop.critical_resist) * CriticalPower;
        total += Value(E_g_battle_prop.evade) * EvadePower;
        total += Value(E_g_battle_prop.evade_resist) * EvadePower;
        total += PassivePower(passivelySkillL);
        return ToUInt(total);

        float Value(E_g_battle_prop prop) => propDict.GetValueOrDefault(prop);
        float Raised(E_g_battle_prop value, E_g_battle_prop percent) => Value(value) * (Value(percent) + 1f);
    }

    /// <summary>The power value of the secondary properties.</summary>
    public static float SecondaryPower(float critical, float criticalResist, float evade, float evadeResist) =>
        (critical + criticalResist) * CriticalPower + (evade + evadeResist) * EvadePower;

    public static uint calcHeroPower(g_battle_legions legionsStat) => new NpcHero(legionsStat).power;

    /// <summary>The strength of a battle's enemies, as the formation screen shows it: without reinforcements.</summary>
    public static long calcEnemyPower(g_battle battle) => GameMgr.inst.g_battle_legions_k.Values
        .Where(legion => legion.id == battle.hero_legions_id && legion.pos < BattleSetup.Boxes).Sum(legion => (long)calcHeroPower(legion));

    static float PassivePower(IEnumerable<cs_hero_passively_skill> skills)
    {
        float sum = 0;
        foreach (var skill in skills)
        {
            if (skill.skill_id == 0) continue;
            if (GameMgr.inst.g_hero_skill_level_k.TryGetValue(GameMgr.combineIndex(skill.skill_id, skill.skill_level), out var row)) sum += row.power;
            else Log.Warning($"skillId:{skill.skill_id}  skillIevel:{skill.skill_level}");
        }
        return sum;
    }

    /// <summary>Toward zero; a negative number gives 0.</summary>
    public static uint ToUInt(float value) => value > 0 ? (uint)value : 0;
}
