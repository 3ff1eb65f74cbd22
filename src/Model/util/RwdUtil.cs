/*
 * Builds reward sets from table rows or single rewards, merges them, and tests or strips empty
 * entries. Both table readers pass each row through AddRwdToRwds and then drop the empty entries;
 * the random group reader also merges duplicates at the end. The add and cleanup methods change
 * the set they are given, whereas combining builds a new one. The last method is separate: it
 * works out a former player level from the experience gained.
 */
namespace Banners;

/// <summary>Builds, joins and tests reward sets.</summary>
public static partial class RwdUtil
{
    /// <summary>Merges reward sets: stackable rewards are summed by id or type, the others are appended. Titles and recruit offers are left out.</summary>
    public static cs_rewards CombineCSRewards(params ReadOnlySpan<cs_rewards?> rwds)
    {
        // Null sets are skipped, so the result is an empty set rather than null even if nothing
        // was passed.
        var sum = new cs_rewards();
        foreach (var rwd in rwds)
        {
            if (rwd is null) continue;
            sum.player_exp += rwd.player_exp;
            // Summed entries are new objects, so adding to them leaves the amounts in the source
            // sets alone. Item 5 with counts 3 and 2 becomes one entry of 5, also when both come
            // from the same set.
            foreach (var item in rwd.items)
                if (sum.items.Find(i => i.id == item.id) is { } held) held.count += item.count;
                else sum.items.Add(new() { id = item.id, count = item.count });
            foreach (var res in rwd.resources)
                if (sum.resources.Find(r => r.type == res.type) is { } held) held.value += res.value;
                else sum.resources.Add(new() { type = res.type, value = res.value });
            foreach (var energy in rwd.energy)
                if (sum.energy.Find(e => e.type == energy.type) is { } held) held.value += energy.value;
                else sum.energy.Add(new cs_energy { type = energy.type, value = energy.value });
            // From here on the elements themselves are appended without merging, so two heroes
            // with the same id remain two entries.
            sum.heros.AddRange(rwd.heros);
            sum.equipments.AddRange(rwd.equipments);
            sum.hero_equips.AddRange(rwd.hero_equips);
            sum.hero_magic_weapons.AddRange(rwd.hero_magic_weapons);
            sum.mounts.AddRange(rwd.mounts);
        }
        return sum;
    }

    /// <summary>
    /// With a single argument this still merges duplicates inside that one set, which
    /// GetAllGroupRandomRwds relies on.
    /// </summary>
    public static cs_rewards Combine(cs_rewards rwd, params cs_rewards[] rwds) => CombineCSRewards([rwd, .. rwds]);

    /// <summary>
    /// Only presence is tested, not the amount: an item entry with count 0 still matches. Types
    /// without a case give false.
    /// </summary>
    public static bool CSRewardContains(cs_rewards rewards, E_g_reward_type type, ushort id) => type switch
    {
        E_g_reward_type.item => rewards.items.Exists(i => i.id == id),
        E_g_reward_type.hero => rewards.heros.Exists(h => h.id == id),
        E_g_reward_type.resource => rewards.resources.Exists(r => r.type == id),
        E_g_reward_type.hero_equip => rewards.hero_equips.Exists(e => e.id == id),
        E_g_reward_type.hero_magic_weapon => rewards.hero_magic_weapons.Exists(w => w.id == id),
        E_g_reward_type.title => rewards.title.id == id,
        _ => false,
    };

    public static bool Contains(cs_rewards rwds, E_g_reward_type rwdType, ushort rwdId) => CSRewardContains(rwds, rwdType, rwdId);

    /// <summary>
    /// Entries with a zero amount or id don't count, so a set holding just an item of count 0 is
    /// empty. After a false result the compiler treats the argument as not null.
    /// </summary>
    public static bool isCSRewardsEmpty([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] cs_rewards? rwd) =>
        rwd is null || !(rwd.items.Exists(i => i.count != 0) || rwd.heros.Exists(h => h.id != 0) || rwd.resources.Exists(r => r.value != 0)
            || rwd.equipments.Exists(e => e.equip_id != 0) || rwd.hero_equips.Exists(e => e.id != 0) || rwd.hero_magic_weapons.Exists(w => w.id != 0)
            || rwd.mounts.Exists(m => m.id != 0) || rwd.energy.Exists(e => e.type != 0 && e.value != 0)
            || rwd.player_exp != 0 || rwd.recruit_hero.guid != 0 || rwd.title.id != 0);

    public static bool IsEmpty([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] cs_rewards? rwds) => isCSRewardsEmpty(rwds);

    /// <summary>
    /// Changes the lists in place. Player experience, title and recruit hero are left as they are.
    /// </summary>
    public static void removeEmpty(cs_rewards rwds)
    {
        rwds.items.RemoveAll(i => i.id == 0 || i.count == 0);
        rwds.resources.RemoveAll(r => r.value == 0);
        rwds.heros.RemoveAll(h => h.id == 0);
        rwds.equipments.RemoveAll(e => e.equip_id == 0);
        rwds.hero_equips.RemoveAll(e => e.id == 0);
        rwds.hero_magic_weapons.RemoveAll(w => w.id == 0);
        rwds.mounts.RemoveAll(m => m.id == 0);
        rwds.energy.RemoveAll(e => e.type == 0 || e.value == 0);
    }

    /// <summary>
    /// Returns the same instance it was given, so that the call can be chained.
    /// </summary>
    public static cs_rewards CleanupEmpty(cs_rewards rwds)
    {
        removeEmpty(rwds);
        return rwds;
    }

    /// <summary>
    /// Items and resources become one entry carrying num, while heroes and equipment become num
    /// separate entries. Nothing is merged with what the set already holds. The id is narrowed to
    /// the width of the target field, so it must fit; an unhandled type leaves the set unchanged.
    /// </summary>
    public static void AddRwdToRwds(byte type, uint id, uint num, cs_rewards rwd, byte heroIsLock)
    {
        switch ((E_g_reward_type)type)
        {
            case E_g_reward_type.item: rwd.items.Add(new cs_item { id = (ushort)id, count = num }); break;
            case E_g_reward_type.hero: Repeat(rwd.heros, num, () => new cs_hero { id = (ushort)id, is_lock = heroIsLock }); break;
            case E_g_reward_type.resource: rwd.resources.Add(new cs_resource { type = (byte)id, value = num }); break;
            case E_g_reward_type.player_exp: rwd.player_exp = num; break;
            case E_g_reward_type.player_equipment: Repeat(rwd.equipments, num, () => new cs_player_equip { equip_id = (ushort)id }); break;
            case E_g_reward_type.hero_equip: Repeat(rwd.hero_equips, num, () => new cs_hero_equip { id = (ushort)id }); break;
            case E_g_reward_type.hero_magic_weapon: Repeat(rwd.hero_magic_weapons, num, () => new cs_hero_magic_weapon { id = (ushort)id }); break;
            case E_g_reward_type.title: rwd.title = new cs_title { id = (ushort)id }; break;
            case E_g_reward_type.mount: rwd.mounts.Add(new cs_mount { id = (ushort)id }); break;
        }
    }

    /// <summary>
    /// The factory runs once per pass, so each entry is an object of its own and can be changed
    /// separately. Zero adds nothing.
    /// </summary>
    static void Repeat<T>(List<T> list, uint num, Func<T> make)
    {
        for (uint i = 0; i < num; i++) list.Add(make());
    }

    public static cs_rewards AddReward(cs_rewards rwds, byte type, uint id, uint num, byte heroIsLock)
    {
        AddRwdToRwds(type, id, num, rwds, heroIsLock);
        return rwds;
    }

    /// <summary>
    /// Heroes made this way have is_lock set to 1. No cleanup follows, so an item with rwdNum 0
    /// stays in the set as an empty entry.
    /// </summary>
    public static cs_rewards RwdInfo2CSRwds(byte rwdType, uint rwdId, uint rwdNum) => AddReward(new cs_rewards(), rwdType, rwdId, rwdNum, 1);

    /// <summary>The rewards that the reward table lists under an id.</summary>
    public static cs_rewards RwdId2CSRwds(uint rewardsId)
    {
        var rwds = new cs_rewards();
        // Several rows can share one id, so the whole table is scanned. An id without rows gives
        // an empty set.
        foreach (var row in GameMgr.inst.g_rewards_k.Values)
            if (row.id == rewardsId) AddRwdToRwds(row.reward_type, row.reward_id, row.reward_num, rwds, row.reward_set_lock);
        return CleanupEmpty(rwds);
    }

    /// <summary>Everything that a system's random groups can give.</summary>
    public static cs_rewards GetAllGroupRandomRwds(byte systemId, params ushort[] limitGroupId)
    {
        var rwds = new cs_rewards();
        foreach (var group in GameMgr.inst.g_rewards_groupedRandom_k.Values)
        {
            // An empty limitGroupId admits all groups of the system; otherwise the group must be
            // named in it.
            if (group.system_id != systemId || limitGroupId.Length > 0 && !limitGroupId.Contains(group.group_id)) continue;
            foreach (var row in GameMgr.inst.g_rewards_groupedRandom_items_k.Values)
                if (row.group_id == group.group_id) AddRwdToRwds(row.reward_type, row.reward_id, row.reward_num, rwds, row.reward_set_lock);
        }
        // Groups may offer the same reward, so equal items and resources are summed: item 5 once
        // in each of two groups becomes a count of 2.
        return Combine(CleanupEmpty(rwds));
    }

    /// <summary>The player's level before he gained this much experience.</summary>
    public static byte CalcChangeFromLevel(uint addedExp)
    {
        var ps = GameMgr.inst.playerState;
        byte level = ps.playerInfo.level;
        // What exceeds the highest level's bar is lost, so the experience can't be counted back from there.
        if (addedExp != 0 && level >= ps.maxPlayerLevel && ps.player_oldlevel != 0) return ps.player_oldlevel;
        // A gain no larger than the experience held within the current level can't have crossed a
        // level boundary.
        if (addedExp <= ps.player_exp || level >= ps.maxPlayerLevel) return level;
        // What remains was earned before the current level began. At level 5 with 20 experience, a
        // gain of 150 leaves 130; if level 4 needs 100, 30 remain, and if level 3 needs 80, the
        // walk stops there and returns 3.
        uint rest = addedExp - ps.player_exp;
        // The walk also ends where the table has no lower level, which keeps the result within the
        // table.
        while (GameMgr.inst.g_player_level_k.TryGetValue((byte)(level - 1), out var below))
        {
            level--;
            // An exact match stops here too: the player then started this level with no
            // experience.
            if (rest <= below.need_exp) break;
            rest -= below.need_exp;
        }
        return level;
    }
}
