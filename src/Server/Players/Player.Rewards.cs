/*
 * Applies a reward record to the player's state and rewrites that record to show what he got.
 * Grant exchanges mounts he already owns first, then hands out the rest, with experience last,
 * which can raise his level, add energy and run the LevelUp event. Energy isn't counted up by a
 * clock: each pool stores a value and the time it was set, and the present amount is worked out
 * when asked for.
 */
namespace Banners.Server;

public sealed partial class Player
{
    /// <summary>Grants the rewards and returns them as applied, with the ids of new objects and the level-ups.</summary>
    public cs_rewards Grant(cs_rewards rewards) => Grant(rewards, overflow: null);

    /// <summary>Gives back what something has cost, and tracks the diamonds among it.</summary>
    public cs_rewards Refund(cs_rewards costs)
    {
        foreach (var resource in costs.resources.Where(r => (E_g_res_type)r.type is E_g_res_type.diamond or E_g_res_type.diamond_real))
            Track(TrackedAction.DiamondsReturned, resource.value);
        return Grant(RwdUtil.CleanupEmpty(costs));
    }

    /// <summary>
    /// Changes the record passed in and returns the same one. When overflow is null, a hero or
    /// piece of gear that fits nowhere refuses the request.
    /// </summary>
    cs_rewards Grant(cs_rewards rewards, cs_rewards? overflow)
    {
        // Must come before the items: a second mount adds its fragments to rewards.items, which
        // the next loop hands out.
        ReceiveMounts(rewards);
        foreach (var item in rewards.items) ReceiveItem(item.id, item.count);
        foreach (var resource in rewards.resources) Receive((E_g_res_type)resource.type, resource.value);
        foreach (var energy in rewards.energy) ReceiveEnergy((E_g_energy_type)energy.type, energy.value);
        // Each hero is stored before the next is checked, so a bag with one place left takes the
        // first of two. One that enters the bag is replaced here by its copy with a new guid; one
        // set aside or mailed stays as given.
        rewards.heros = rewards.heros.ConvertAll(h => Store(E_g_reward_type.hero, h.id, h, Receive, overflow?.heros));
        rewards.hero_equips = rewards.hero_equips.ConvertAll(e => Store(E_g_reward_type.hero_equip, e.id, e, Receive, overflow?.hero_equips));
        rewards.hero_magic_weapons = rewards.hero_magic_weapons.ConvertAll(w =>
            Store(E_g_reward_type.hero_magic_weapon, w.id, w, Receive, overflow?.hero_magic_weapons));
        foreach (var piece in rewards.equipments)
            if (!State.equips.Exists(e => e.equip_id == piece.equip_id))
                State.equips.Add(new() { equip_id = piece.equip_id, state = cs_player_equip_state.possessButNotEquiped });
        if (rewards.title.id != 0 && !State.titles.Exists(t => t.id == rewards.title.id))
            State.titles.Add(new() { id = rewards.title.id, index = Math.Max(rewards.title.index, (byte)1), status = cs_title_status.player_off });
        rewards.player_level_from = State.player_info.level;
        ReceiveExperience(rewards.player_exp);
        rewards.player_level_to = State.player_info.level;
        return rewards;
    }

    /// <summary>Nobody can own a mount twice: the second one is exchanged for the fragments from which it is combined.</summary>
    void ReceiveMounts(cs_rewards rewards)
    {
        // Loops over a copy because mounts are removed on the way. The state changes as it goes,
        // so the same new mount twice gives one mount and one lot of fragments.
        foreach (var mount in rewards.mounts.ToList())
        {
            if (!State.mounts.Exists(own => own.id == mount.id))
            {
                State.mounts.Add(new() { id = mount.id });
                continue;
            }
            var row = server.Tables.g_mount_k[mount.id];
            rewards.items.Add(new() { id = row.piece_item_id, count = row.piece_item_cnt });
            rewards.mounts.Remove(mount);
        }
    }

    public void ReceiveExperience(uint amount)
    {
        var levels = server.Tables.g_player_level_k;
        var info = State.player_info;
        byte before = info.level;
        ulong exp = (ulong)State.player_exp + amount;
        // The row of the present level holds the cost of leaving it, and the rest carries over:
        // with costs of 100 and 200, 350 experience lifts level 1 to 3 and leaves 50. Without a
        // row for the next level, experience just piles up.
        while (levels.TryGetValue(info.level, out var row) && levels.TryGetValue((byte)(info.level + 1), out var next) && exp >= row.need_exp)
        {
            exp -= row.need_exp;
            info.level++;
            ReceiveEnergy(E_g_energy_type.pve, next.rwd_energy);
        }
        State.player_exp = (uint)Math.Min(exp, uint.MaxValue);
        // Runs once however many levels were gained, and after the remaining experience is stored.
        if (info.level != before) PlayerEvents.Run(PlayerEvent.LevelUp, this);
    }

    /// <summary>Current energy. It regenerates up to its cap; gifts may exceed the cap.</summary>
    public uint Energy(E_g_energy_type type) => (uint)ExactEnergy(type);

    /// <summary>With the part of a point that has been regained so far.</summary>
    float ExactEnergy(E_g_energy_type type)
    {
        var pool = PoolOf(type);
        if (pool.audit_val >= pool.max_val) return pool.audit_val;
        // With 10 stored, a speed of 0.01 and 250 seconds gone, this gives 12.5, unless the cap is
        // lower.
        return Math.Min(pool.audit_val + Math.Max((long)server.Now - pool.audit_ts, 0) * pool.inc_speed, pool.max_val);
    }

    public void PayEnergy(E_g_energy_type type, uint price)
    {
        // Whole points are compared but the exact value is charged: 5.5 can't pay 6, and paying 5
        // leaves 0.5.
        Refusal.If(Energy(type) < price);
        SetEnergy(type, ExactEnergy(type) - price);
    }

    public void ReceiveEnergy(E_g_energy_type type, uint amount)
    {
        if (amount > 0) SetEnergy(type, ExactEnergy(type) + amount);
    }

    /// <summary>
    /// Restarts regeneration from now, so the value must include what ExactEnergy has regained, or
    /// that part is lost.
    /// </summary>
    void SetEnergy(E_g_energy_type type, float value)
    {
        var pool = PoolOf(type);
        pool.audit_ts = server.Now;
        pool.audit_val = value;
    }

    cs_time_value PoolOf(E_g_energy_type type) => type switch
    {
        E_g_energy_type.pve => State.pve_energy,
        E_g_energy_type.pvp => State.pvp_energy,
        E_g_energy_type.jueZhan => State.juezhan_energy,
        _ => throw new Refusal(cs_error.invalid_xxx),
    };
}
