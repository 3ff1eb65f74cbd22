/*
 * Finds the set whose four slots include this piece and describes its bonuses. SuitInfos takes the
 * row from GetSuitStat, and Describe turns the fixed tiers into a list without the empty entries.
 */
namespace Banners;

/// <summary>The equipment set to which the piece belongs.</summary>
public sealed partial class HeroEquipState
{
    public readonly record struct PropInfo(byte Type, float Value);

    /// <summary>The set bonus for a number of worn pieces.</summary>
    public sealed record BuffInfo(byte Count, List<PropInfo> Props);

    public sealed record SuitInfo(string SuitName, byte LeastSuitCount, List<ushort> Equips, List<BuffInfo> Buffs);

    /// <summary>
    /// A found set is cached; a piece without one searches again at each read.
    /// </summary>
    public SuitInfo? SuitInfos => field ??= GetSuitStat() is { } row ? Describe(row) : null;

    public g_hero_equip_suits? GetSuitStat() => GameMgr.inst.g_hero_equip_suits_k.Values.FirstOrDefault(s => Members(s).Contains(id));

    /// <summary>The set's pieces, with a 0 for each that it lacks.</summary>
    public static List<ushort> Members(g_hero_equip_suits s) => [s.hero_equip0_id, s.hero_equip1_id, s.hero_equip2_id, s.hero_equip3_id];

    public static BuffInfo[] Tiers(g_hero_equip_suits s) =>
    [
        new(2, [new(s.two_prop0_type, s.two_prop0_value), new(s.two_prop1_type, s.two_prop1_value)]),
        new(3, [new(s.three_prop0_type, s.three_prop0_value), new(s.three_prop1_type, s.three_prop1_value)]),
        new(4, [new(s.four_prop0_type, s.four_prop0_value), new(s.four_prop1_type, s.four_prop1_value)]),
    ];

    static SuitInfo Describe(g_hero_equip_suits row)
    {
        // A type or value of 0 marks an unused bonus; a tier left with none is dropped.
        var buffs = Tiers(row).Select(t => t with { Props = t.Props.FindAll(p => p.Type != 0 && p.Value != 0) }).Where(t => t.Props.Count > 0).ToList();
        // Tiers run upwards, so the first one left has the least count: 3 if the two-piece tier
        // was empty, 0 if all were.
        return new(row.name, buffs.FirstOrDefault()?.Count ?? 0, Members(row), buffs);
    }
}
