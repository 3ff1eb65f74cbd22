namespace Banners.Server;

/// <summary>
/// What a bot owns at its level. Bots don't play the story or train heroes step by step: all of that follows from the level,
/// and the level from the bot's age, so that any number of days is caught up in one go.
/// </summary>
static class BotGrowth
{
    const int DaysPerLevel = 3, Reserves = 3, SecondsPerDay = 24 * 3600;

    /// <summary>Growth is capped, so that a second human player still finds low-level rivals.</summary>
    const int MaxLevelsGained = 12;

    /// <summary>The level at which the story is finished.</summary>
    const int StoryLevel = 34;

    /// <summary>Professions with a longer attack range than this stand in the back rows.</summary>
    const float MeleeRange = 20;

    static readonly byte[] frontBoxes_ = [2, 1, 3, 0, 4, 5, 9, 10, 14], backBoxes_ = [7, 6, 8, 12, 11, 13];

    sealed class BotOrigin
    {
        public int Level;

        /// <summary>How many levels its heroes lag behind its own.</summary>
        public int Lag;
    }

    public static void Begin(Player bot, int level)
    {
        var state = bot.State;
        var origin = bot.Data.Feature<BotOrigin>();
        origin.Level = level;
        origin.Lag = bot.Server.Random.Next(1 + level / 6);
        state.guide.current_index = new();
        state.heros.Clear();
        state.bas.Clear();
        bot.ReceiveVipExperience(bot.Server.Random.Next(3) == 0 ? 0 : bot.Server.Random.Next(3 * level * level));
        foreach (var outfit in bot.Server.Tables.g_player_equipment_k.Values)
            if (PlayerEquipState.Suits(outfit, bot.Server.Tables.g_role_info_k[state.player_info.role_id].gender) && bot.Server.Random.Next(100) < level)
            {
                state.equips.Add(new() { equip_id = outfit.id, state = cs_player_equip_state.possessButNotEquiped });
                bot.Request(cs_request_type.player_equip, new cs_uint16 { value = outfit.id });
            }
    }

    public static int StartingLevel(Player bot) => bot.Peek.Feature<BotOrigin>().Level;

    public static void CatchUp(Player bot)
    {
        var info = bot.State.player_info;
        var origin = bot.Data.Feature<BotOrigin>();
        // The id spreads their level-ups over the days.
        long days = Math.Max((long)bot.Server.Now - bot.State.create_role_ts, 0) / SecondsPerDay + bot.Id % DaysPerLevel;
        var levels = bot.Server.Tables.g_player_level_k;
        byte level = (byte)Math.Min(origin.Level + Math.Min(days / DaysPerLevel, MaxLevelsGained), levels.Keys.Max());
        if (level < info.level) return;
        bot.State.player_exp = (uint)(levels[level].need_exp * (days % DaysPerLevel) / DaysPerLevel);
        TopUp(bot, E_g_res_type.money, level * (5000 + bot.Id * 37 % 60 * 100));
        TopUp(bot, E_g_res_type.diamond, level * 200);
        TopUp(bot, E_g_res_type.diamond_real, level * 200);
        if (level == info.level) return;

        info.level = level;
        var lineUp = Recruit(bot, levels[level]);
        foreach (var hero in bot.State.heros) Train(bot, hero, level - origin.Lag);
        foreach (var hero in lineUp) Equip(bot, hero);
        Arrange(bot, lineUp);
        WinStory(bot);
    }

    static void TopUp(Player bot, E_g_res_type type, long amount) => bot.Receive(type, Math.Max(amount - bot.Balance(type), 0));

    /// <summary>Fills the unlocked slots with the best heroes that the cost limit allows; every third is a ranged one.</summary>
    static List<cs_hero> Recruit(Player bot, g_player_level limits)
    {
        var state = bot.State;
        var rows = bot.Server.Tables.g_hero_k;
        var placed = state.bas.Find(b => b.type is cs_ba_type.offensive)?.heros ?? [];
        var lineUp = state.heros.FindAll(h => placed.Contains(h.guid));
        var strangers = rows.Values.Where(h => h is { isNPC: 0, type: (byte)E_g_hero_type.normal })
            .Where(h => !state.heros.Exists(owned => rows[owned.id].unique_id == h.unique_id))
            .OrderBy(_ => bot.Server.Random.Next()).DistinctBy(h => h.unique_id).ToList();
        while (lineUp.Count < limits.hero_cnt)
        {
            int placesLeft = limits.hero_cnt - lineUp.Count, costLeft = limits.hero_cost_max - lineUp.Sum(h => rows[h.id].hero_cost);
            int budget = Math.Min(costLeft, costLeft / placesLeft + (lineUp.Count == 0 ? 3 : 1));
            if (strangers.Where(h => h.hero_cost <= budget && IsRanged(bot, h.id) == (lineUp.Count % 3 == 2)).MaxBy(h => h.hero_cost) is not { } best) break;
            strangers.Remove(best);
            lineUp.Add(bot.ReceiveHero(best.id));
        }
        foreach (var reserve in strangers.Take(lineUp.Count + Reserves - state.heros.Count)) bot.ReceiveHero(reserve.id);
        return lineUp;
    }

    static bool IsRanged(Player bot, ushort hero) => bot.Server.Tables.g_profession_k[bot.Server.Tables.g_hero_k[hero].prof].atk_dist > MeleeRange;

    static void Train(Player bot, cs_hero hero, int level)
    {
        var tables = bot.Server.Tables;
        if (tables.g_hero_k[hero.id].type != (byte)E_g_hero_type.normal) return;
        hero.level = (byte)level;
        while (tables.g_hero_stage_k.ContainsKey(GameMgr.combineIndex(hero.id, hero.stage + 1u))
            && tables.g_hero_stage_condition_k.GetValueOrDefault(hero.stage)?.need_hero_level <= level) hero.stage++;
    }

    /// <summary>A full set, of a rarity that rises with the hero's level and at half of that level.</summary>
    static void Equip(Player bot, cs_hero hero)
    {
        var tables = bot.Server.Tables;
        int rarity = 2 + hero.level / 14;
        bot.State.hero_equip_l.RemoveAll(e => hero.equip_l.Exists(slot => slot.guid == e.guid));
        hero.equip_l.Clear();
        var fitting = tables.g_hero_equip_k.Values.Where(e =>
            e.rarity <= rarity && (e.type != (byte)E_g_hero_equip_type.weapon || e.atk_type == tables.g_hero_k[hero.id].atk_type));
        foreach (var kind in fitting.GroupBy(e => e.type))
        {
            var piece = bot.ReceiveEquip(kind.MaxBy(e => e.rarity)!.id);
            piece.level = (byte)(hero.level / 2);
            hero.equip_l.Add(new() { guid = piece.guid, id = piece.id });
        }
    }

    static void Arrange(Player bot, List<cs_hero> lineUp)
    {
        var boxes = new ulong[BattleSetup.Boxes];
        foreach (var hero in lineUp) boxes[(IsRanged(bot, hero.id) ? backBoxes_ : frontBoxes_).First(box => boxes[box] == 0)] = hero.guid;
        bot.Request(cs_request_type.change_battleArray, new cs_ba { type = cs_ba_type.offensive, heros = [.. boxes] });
        bot.State.bas.Put(new() { type = cs_ba_type.defensive, heros = [.. boxes] }, b => b.type is cs_ba_type.defensive);
    }

    static void WinStory(Player bot)
    {
        var battles = bot.Server.Tables.g_story_battle_k.Values;
        var won = bot.State.story_battls;
        foreach (var battle in battles.Take(battles.Count * bot.State.player_info.level / StoryLevel))
            if (!won.Exists(b => b.battle_index.stage_id == battle.stage_id && b.battle_index.index == battle.index))
                won.Add(new() { battle_index = new() { stage_id = battle.stage_id, index = battle.index }, star = (byte)bot.Server.Random.Next(2, 4) });
    }
}
