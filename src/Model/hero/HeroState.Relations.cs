/*
 * Loads a hero's bonds, tests which are active and gives their names, their bonuses or a
 * description for display. For names and property sums, ActiveRelations compares the partners of
 * each bond with the ids that the caller passes in, so the same code can weigh a line-up that is
 * only being tried out. GenerateRelationInfo instead describes every bond of the hero, active or
 * not, with the state of its partners.
 */
using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>Bonds with other heroes, equipment or treasures. A bond is active when all its partners are present.</summary>
public sealed partial class HeroState
{
    public readonly record struct BuffStat(byte Type, float Value);
    public readonly record struct RelationNeedState(ushort Param, bool Active);

    public sealed class RelationState
    {
        public E_g_hero_relation_type Type;
        public string RelationName = "";
        public List<RelationNeedState> NeedState = [];
        public List<BuffStat> Buffs = [];
        public bool Actve;
    }

    /// <summary>The relations by their index, with the partners that each needs.</summary>
    public OrderedDictionary<ushort, List<ushort>> heroRelationDict => field ??= LoadHeroRelation();

    /// <summary>
    /// An index may occur only once per hero, since Add throws on a second one.
    /// </summary>
    OrderedDictionary<ushort, List<ushort>> LoadHeroRelation()
    {
        OrderedDictionary<ushort, List<ushort>> relations = [];
        foreach (var row in GameMgr.inst.g_hero_relation_k.Values)
            if (row.hero_id == hero_id) relations.Add(row.index, [.. Partners(row)]);
        return relations;
    }

    /// <summary>
    /// A bond has at most four partners; 0 marks an unused place.
    /// </summary>
    static IEnumerable<ushort> Partners(g_hero_relation row) =>
        ((ushort[])[row.need_value0, row.need_value1, row.need_value2, row.need_value3]).Where(id => id != 0);

    static (byte, float)[] Bonuses(g_hero_relation row) =>
        [(row.prop0_type, row.prop0_value), (row.prop1_type, row.prop1_value), (row.prop2_type, row.prop2_value)];

    /// <summary>
    /// The partners of all the hero's bonds are tested against present, whatever kind of id it
    /// holds; the type filter at the end drops a chance match between ids of different kinds. A
    /// bond without partners passes the test.
    /// </summary>
    IEnumerable<g_hero_relation> ActiveRelations(E_g_hero_relation_type type, List<ushort> present) =>
        heroRelationDict.Where(r => r.Value.TrueForAll(present.Contains))
            .Select(r => GameMgr.inst.g_hero_relation_k[GameMgr.combineIndex(hero_id, r.Key)])
            .Where(row => row.type == (byte)type);

    public List<string> getRelationNameL(List<ushort> heroIdL) => [.. ActiveRelations(E_g_hero_relation_type.hero, heroIdL).Select(r => r.name)];

    public Properties heroPropertyRelation(List<ushort> heroIdL) => getPropertyDictOfRelationType(E_g_hero_relation_type.hero, heroIdL);

    public Properties getPropertyDictOfRelationType(E_g_hero_relation_type type, List<ushort> needConformL) =>
        patron_ is null ? [] : PropertyDict.Of([.. ActiveRelations(type, needConformL).SelectMany(Bonuses)]);

    /// <summary>All bonds for the hero's page; they are active only while he is in the offensive line-up.</summary>
    public RelationState[] GenerateRelationInfo() =>
        [.. GameMgr.inst.g_hero_relation_k.Values.Where(r => r.hero_id == hero_id).Select(Describe)];

    RelationState Describe(g_hero_relation row)
    {
        var state = new RelationState { Type = (E_g_hero_relation_type)row.type, RelationName = row.name };
        foreach (var (type, value) in Bonuses(row)) AddBuff(state, type, value);
        List<ushort>? present = state.Type switch
        {
            E_g_hero_relation_type.hero => ps_?.BAHeroIds(cs_ba_type.offensive) ?? [],
            E_g_hero_relation_type.hero_equip => equipIdL,
            E_g_hero_relation_type.hero_magic_weapon => magicWeaponIdL,
            _ => null,
        };
        if (present is not null) CheckNeed(state, Partners(row), present);
        // For a type not listed above, NeedState stays empty and line-up membership alone decides.
        state.Actve = InBattleArray && state.NeedState.TrueForAll(n => n.Active);
        return state;
    }

    static void AddBuff(RelationState state, byte t, float v)
    {
        // A bonus whose type or value is 0 is unused and is left out of the description.
        if (t != 0 && v != 0) state.Buffs.Add(new(t, v));
    }

    /// <summary>
    /// Partners who are absent are added as well, marked inactive, so the list shows who is still
    /// lacking.
    /// </summary>
    static void CheckNeed(RelationState state, IEnumerable<ushort> partners, List<ushort> checkList) =>
        state.NeedState.AddRange(partners.Select(id => new RelationNeedState(id, checkList.Contains(id))));
}
