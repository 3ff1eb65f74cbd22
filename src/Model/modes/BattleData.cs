namespace Banners;

/// <summary>The NPC defenders of a battle.</summary>
public sealed class BattleData(ushort battleId, BattleData.BattleType type = BattleData.BattleType.Guide)
{
    public enum BattleType { Guide, Biography, Trial, PvP, PvPDefensive, PVPArena, WorldBoss, Climb, Story, alliance_task }

    public BattleType type { get; } = type;
    public g_battle battleInfo => field ??= GameMgr.inst.g_battle_k[battleId];

    public List<g_battle_legions> battleLegionsInfoL => field ??= [.. GameMgr.inst.g_battle_legions_k.Values.Where(l => l.id == battleInfo.hero_legions_id)];

    /// <summary>One for each formation slot, as they are shown; null for an empty one.</summary>
    public List<HeroState?> npcHeros => field ??=
        [.. Enumerable.Range(0, BattleSetup.Boxes).Select(box => battleLegionsInfoL.Find(l => l.pos == box) is { } row ? Shown(row) : null)];

    static HeroState Shown(g_battle_legions row) =>
        new(row.hero_id, row.hero_name, row.hero_icon, row.soldier_model, GameMgr.inst.g_hero_k[row.hero_id].prof, row.embattle_talk);
}
