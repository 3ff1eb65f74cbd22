namespace Banners.Content;

/// <summary>
/// Generated battles: the tower, the trials, the bosses. A floor's army grows with its level, varies its professions, and is led by a well-known hero.
/// </summary>
static class GeneratedBattles
{
    public sealed record Battle(ushort Id, E_g_battle_type Type, int Level, int Size, ushort Leader, string Map)
    {
        public E_g_battle_win_condition_type WinCondition { get; init; } = E_g_battle_win_condition_type.kill_all;
        public E_g_battle_data_collect_type CollectType { get; init; }
        public uint CollectValue { get; init; }
        public ushort Boxes { get; init; }
        public string Script { get; init; } = "";

        /// <summary>The reinforcement types that the script spawns.</summary>
        public ushort[] Reserves { get; init; } = [];

        /// <summary>Added to the level, these give the rows of g_npc_quality.</summary>
        public int LeaderQuality { get; init; } = Type is E_g_battle_type.worldBoss or E_g_battle_type.alliance_boss ? 200 : 100;

        public int TroopQuality { get; init; }
    }

    const ushort FirstGarrison = 27000, ZhangHe = 56013;

    /// <summary>Makes Zhang He a leader three levels below his troops, because he is stronger than most heroes of a level.</summary>
    const int GarrisonLeaderQuality = 97;

    public const ushort FirstAllianceBoss = 23001;

    /// <summary>Positions from here on are reinforcements, not formation slots.</summary>
    const byte FirstReserve = 15;

    /// <summary>From the front lanes outwards, then the rows behind.</summary>
    static readonly byte[] boxes_ = [2, 1, 3, 7, 6, 8, 0, 4, 12, 11, 13, 5];

    static readonly ushort[] turbanFront_ = [50001, 50002, 50007, 50003], turbanBack_ = [50004, 50009, 50008];
    static readonly ushort[] xiliangFront_ = [51001, 51002, 51003, 51006], xiliangBack_ = [51004, 51007, 51005];
    static readonly ushort[] guanduFront_ = [56001, 56002], guanduBack_ = [56004, 51005];

    /// <summary>Each is a close fight for a player who has the expected power of the level that unlocks it.</summary>
    static readonly (ushort Leader, int Level, int Size)[] allianceBosses_ = [(54073, 15, 5), (51013, 22, 6), (50015, 32, 6), (55010, 39, 7), (55002, 42, 8)];

    public static IEnumerable<Battle> All()
    {
        foreach (var (number, boss) in allianceBosses_.Index())
            yield return new Battle((ushort)(FirstAllianceBoss + number), E_g_battle_type.alliance_boss, boss.Level, boss.Size, boss.Leader, "pass");

        foreach (var battle in Tower.Battles().Concat(Trials.Battles()).Concat(WorldBosses.Battles())) yield return battle;

        // The camp war's garrisons at Guandu: the server picks one by its power. Zhang He served both camps there.
        for (int level = 6; level <= 50; level += 2)
            yield return new Battle((ushort)(FirstGarrison + level), E_g_battle_type.juezhan, level, 3 + level / 8, ZhangHe, "plain")
            {
                LeaderQuality = GarrisonLeaderQuality,
            };
    }

    /// <summary>By the range of his id.</summary>
    public static bool IsTurban(ushort leader) => leader / 1000 == 50;

    static (ushort[] Front, ushort[] Back) Troops(ushort leader) =>
        IsTurban(leader) ? (turbanFront_, turbanBack_) : leader == ZhangHe ? (guanduFront_, guanduBack_) : (xiliangFront_, xiliangBack_);

    public static IEnumerable<g_battle_legions> Legions(Battle battle)
    {
        var (front, back) = Troops(battle.Leader);
        for (int i = 0; i < battle.Size; i++)
        {
            var troops = boxes_[i] < 5 ? front : back;
            yield return new g_battle_legions
            {
                id = battle.Id, index = (byte)(i + 1), pos = boxes_[i],
                hero_id = i == 0 ? battle.Leader : troops[(battle.Id * 3 + i * 5) % troops.Length],
                hero_isShowkilledAnim = (byte)(i == 0 ? 1 : 0),
                quality_id = (ushort)(battle.Level + (i > 0 ? battle.TroopQuality : battle.LeaderQuality)),
                hero_actively_skill_level = (byte)(1 + battle.Level / 7),
            };
        }

        foreach (var (i, hero) in battle.Reserves.Index())
            yield return new g_battle_legions
            {
                id = battle.Id, index = (byte)(battle.Size + i + 1), pos = (byte)(FirstReserve + i), hero_id = hero,
                quality_id = (ushort)(battle.Level + battle.TroopQuality), hero_actively_skill_level = 1,
            };
    }
}

sealed class GeneratedBattleRows : Curve<g_battle>
{
    protected override IEnumerable<g_battle> Rows(TableSources sources, IReadOnlyList<g_battle> written) =>
        from battle in GeneratedBattles.All()
        let leader = $"hero_name_{battle.Leader}"
        select new g_battle
        {
            id = battle.Id, type = (byte)battle.Type, name = leader, boss_name = leader, map = battle.Map, script = battle.Script, hero_legions_id = battle.Id,
            power = battle.Type is E_g_battle_type.juezhan ? RobotLevels.Power(battle.Level) : BattlePowers.Of(sources, battle.Id),
            win_condition_type = (byte)battle.WinCondition, data_collect_type = (byte)battle.CollectType,
            data_collect_value0 = battle.CollectValue, score_box_id = battle.Boxes, faction_icon = "qun", skip_embattle_anim = 1,
        };
}

sealed class GeneratedLegionRows : Curve<g_battle_legions>
{
    protected override IEnumerable<g_battle_legions> Rows(TableSources sources, IReadOnlyList<g_battle_legions> written) =>
        GeneratedBattles.All().SelectMany(GeneratedBattles.Legions);
}
