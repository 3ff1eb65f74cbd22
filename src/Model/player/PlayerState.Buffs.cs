namespace Banners;

/// <summary>Global hero buffs from finished guide stages, collected heroes, complete collections and titles.</summary>
public sealed partial class PlayerState
{
    /// <summary>Cached while all heroes are recomputed, because each of them reads it.</summary>
    List<uint>? buffsOfAll_;

    public List<uint> GuideGlobalBuffIdL =>
        [.. mgr_.g_guide_stage_k.Values.Where(s => curGuideState is not { } now || s.stage < now.stage)
            .SelectMany(s => (uint[])[s.rwd_battle_global_buff0, s.rwd_battle_global_buff1, s.rwd_battle_global_buff2])];

    public List<uint> HeroGatherGlobalBuffIdL => [.. CollectedHeroes.Select(h => h.gather_buff)];

    public List<uint> HeroManualGlobalBuffIdL =>
        [.. mgr_.g_hero_manual_k.Values.Where(m => CollectedHeroes.Count(h => h.faction == m.faction && h.init_rarity == m.rarity) >= m.num)
            .Select(m => m.buff_id)];

    public List<uint> TitleGloablBuffIdL => [.. titleState.titles.Where(t => t.onPlayer).Select(t => t.buffId)];

    /// <summary>All global buff ids; duplicates stack.</summary>
    public List<uint> PlayerGlobalBuffIdL => buffsOfAll_ ??
        [.. GuideGlobalBuffIdL.Concat(HeroGatherGlobalBuffIdL).Concat(HeroManualGlobalBuffIdL).Concat(TitleGloablBuffIdL).Where(id => id != 0)];

    IEnumerable<g_hero> CollectedHeroes => HeroGatherRecords.Select(id => mgr_.g_hero_k.GetValueOrDefault(id)).OfType<g_hero>();
}
