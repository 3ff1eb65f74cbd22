namespace Banners;

/// <summary>A source of an item; story battles are listed individually.</summary>
public sealed record TraceData(g_trace Trace, g_trace_target Target, StoryBattleState? Battle = null)
{
    public E_g_function Function => (E_g_function)Target.function;

    /// <summary>Why the unlocked feature can't be used at the moment; null if it can.</summary>
    public string? Absence => FuncUtil.WhyAbsent(Function);

    public bool IsOpen => GameMgr.inst.playerState.FuncIsOpen(Target.function) && Battle is not { isLock: true } && Absence is null;
}

/// <summary>Finds an item's sources from the source table and from battle and card pack rewards.</summary>
public static class TraceSources
{
    const int MaxBattles = 3;

    /// <summary>Unlocked sources come first, and those that come and go last while they are away.</summary>
    public static List<TraceData> Find(E_g_trace_type type, ushort id, E_g_hero_equip_type slot = 0)
    {
        var found = Rows(type, id, slot);
        // A hero's fragments share the hero's id; training cards have none.
        if (type is E_g_trace_type.hero_special && GameMgr.inst.g_item_k.ContainsKey(id)) found = found.Concat(Rows(E_g_trace_type.hero_piece, id, slot));
        return [.. found.OrderByDescending(t => t.IsOpen).ThenBy(t => t.Absence is not null).ThenByDescending(t => t.Target.function)];
    }

    static IEnumerable<TraceData> Rows(E_g_trace_type type, ushort id, E_g_hero_equip_type slot)
    {
        foreach (var row in GameMgr.inst.g_trace_k.Values)
        {
            if (row.trace_type != (byte)type || row.argument != 0 && row.argument != id) continue;
            if (!GameMgr.inst.g_trace_target_k.TryGetValue(row.target, out var target)) continue;
            foreach (var battle in Places((E_g_trace_target)row.target, type, id, slot)) yield return new(row, target, battle);
        }
    }

    /// <summary>One battle for each story source; null for any other source.</summary>
    static IEnumerable<StoryBattleState?> Places(E_g_trace_target target, E_g_trace_type type, ushort id, E_g_hero_equip_type slot) => target switch
    {
        E_g_trace_target.storyBattle_top => TopBattle(false),
        E_g_trace_target.eliteBattle_top => TopBattle(true),
        E_g_trace_target.storyBattle_search => Battles(false, type, id, slot),
        E_g_trace_target.eliteBattle_search => Battles(true, type, id, slot),
        E_g_trace_target.drawCard_diamond_search => Packs(E_g_card_set.permanent, type, id),
        E_g_trace_target.drawCard_diamondReal_search => Packs(E_g_card_set.diamond_real, type, id),
        E_g_trace_target.auction when type is E_g_trace_type.hero_special => IsAuctioned(id) ? [null] : [],
        _ => [null],
    };

    static IEnumerable<StoryBattleState> Story(bool isElite) => GameMgr.inst.playerState.storyBattleStates.Values.Where(b => b.isElite == isElite);

    static IEnumerable<StoryBattleState> TopBattle(bool isElite) => Story(isElite).TakeWhile(b => b.isPassFirst).TakeLast(1);

    static IEnumerable<StoryBattleState> Battles(bool isElite, E_g_trace_type type, ushort id, E_g_hero_equip_type slot) => Story(isElite)
        .Where(b => !b.isLock && b.isEnoughTimes && Drops(b.rewardsWithoutFirst, type, id, slot))
        .OrderByDescending(b => b.stage_id).ThenByDescending(b => b.index).Take(MaxBattles);

    static bool Drops(cs_rewards rewards, E_g_trace_type type, ushort id, E_g_hero_equip_type slot)
    {
        var game = GameMgr.inst;
        return type switch
        {
            E_g_trace_type.item or E_g_trace_type.hero_piece => RwdUtil.Contains(rewards, E_g_reward_type.item, id),
            E_g_trace_type.item_type => rewards.items.Exists(i => game.g_item_k.GetValueOrDefault(i.id)?.type == id),
            E_g_trace_type.resource => RwdUtil.Contains(rewards, E_g_reward_type.resource, id),
            E_g_trace_type.hero_equip_canEquip_green => Equipment(rewards).Any(e => e.type == (byte)slot
                && (slot is not E_g_hero_equip_type.weapon || e.atk_type == game.g_hero_k.GetValueOrDefault(id)?.atk_type)),
            E_g_trace_type.hero_equip_special => Equipment(rewards).Any(e => e.id == id),
            E_g_trace_type.hero_special => RwdUtil.Contains(rewards, E_g_reward_type.hero, id),
            _ => false,
        };
    }

    /// <summary>Battles drop fragments, which count as the equipment that they combine into.</summary>
    static IEnumerable<g_hero_equip> Equipment(cs_rewards rewards) => GameMgr.inst.g_hero_equip_k.Values.Where(equip =>
        RwdUtil.Contains(rewards, E_g_reward_type.hero_equip, equip.id) || RwdUtil.Contains(rewards, E_g_reward_type.item, equip.piece_item_id));

    /// <summary>Cards for breakthroughs and skills never are.</summary>
    static bool IsAuctioned(ushort hero) => GameMgr.inst.g_hero_k.GetValueOrDefault(hero)?.type is (byte)E_g_hero_type.normal or (byte)E_g_hero_type.exp;

    static IEnumerable<StoryBattleState?> Packs(E_g_card_set set, E_g_trace_type type, ushort id)
    {
        if (type is E_g_trace_type.hero) return [null];
        if (type is not (E_g_trace_type.hero_special or E_g_trace_type.hero_piece) || !GameMgr.inst.g_card_set_k.TryGetValue((byte)set, out var row)) return [];
        var kind = type is E_g_trace_type.hero_special ? E_g_reward_type.hero : E_g_reward_type.item;
        return RwdUtil.Contains(RwdUtil.GetAllGroupRandomRwds(row.system_id), kind, id) ? [null] : [];
    }
}
