/*
 * Keeps each stat as a base and a running total of modifiers, and adds and clamps them only when
 * getStat reads it. initStats fills the bases and the starting HP and fury from info. setStatMod
 * and resetStatMod keep the timed entries in statMods_ in step with the totals in statMod_, and
 * updateStatsMods, run by updateFrame while the legion lives, takes out those whose time is up.
 * That happens before updateFrame copies atk_dist into attackDist_, so an ended modifier no longer
 * counts when the state update checks ranges.
 */
namespace Banners;

/// <summary>The legion's stats: bases from its record, and what scripts and battle states add for a time.</summary>
public sealed partial class BattleLegion
{
    /// <summary>The names are the scripts'.</summary>
    public enum StatID
    {
        /// <summary>
        /// The numbers index statBase_ and statMod_, and getStat picks limits by ranges of them,
        /// such as 7 to 12 for the resistances, so a stat moved or put in between can get another's
        /// limits.
        /// </summary>
        hp_max = 0, atk = 1, dfn = 2, s_dfn = 3, atk_speed = 4, move_speed = 5, atk_dist = 6,
        tread_resist = 7, punct_resist = 8, bleed_resist = 9, fire_resist = 10, electric_resist = 11, poison_resist = 12,
        critical = 13, evade = 14, critical_resist = 15, evade_resist = 16, damage = 17, damage_reduce = 18, cure_promote = 19, recover = 20,
        prof_damage = 21, prof_damage_reduce = 22, atk_fury = 23, zhi = 24, de = 25, wu = 26, tong = 27, yun = 28,
        /// <summary>The number of stats; for a battle state, that it changes none.</summary>
        Max = 29,
    }

    /// <summary>A timed stat modifier; several may share a name.</summary>
    sealed class StatMod
    {
        public string? name;
        public StatID id;
        public FP.Number mod, time;
    }

    readonly FP.Number[] statBase_ = new FP.Number[(int)StatID.Max], statMod_ = new FP.Number[(int)StatID.Max];
    readonly List<StatMod> statMods_ = [];

    /// <summary>Base plus modifiers, clamped to the stat's range.</summary>
    public FP.Number getStat(StatID sid)
    {
        if (!isStat(sid)) return FP.Number.N0;
        var sum = statBase_[(int)sid] + statMod_[(int)sid];
        // The sum is stored unclamped, so a modifier can be taken out exactly: a move_speed of 8
        // with -10 reads 0, and 8 again when the modifier ends. The lower limit of 1 for hp_max
        // also keeps lostFraction from dividing by zero.
        return sid switch
        {
            StatID.hp_max => FP.Number.clamp(sum, FP.Number.N1, FP.Number.MaxValue),
            StatID.atk or StatID.dfn => FP.Number.clamp(sum, FP.Number.N0, FP.Number.MaxValue),
            StatID.s_dfn => sum,
            StatID.atk_speed => FP.Number.clamp(sum, FP.Number.N0, FP.Number.N5),
            StatID.move_speed => FP.Number.clamp(sum, FP.Number.N0, FP.Number.N50),
            StatID.atk_dist => FP.Number.clamp(sum, FP.Number.N1, FP.Number.N200),
            >= StatID.tread_resist and <= StatID.poison_resist => FP.Number.clamp(sum, -FP.Number.N1, FP.Number.N1),
            >= StatID.critical and <= StatID.evade_resist => FP.Number.clamp(sum, FP.Number.N0, FP.Number.N10000),
            >= StatID.damage and <= StatID.cure_promote => FP.Number.clamp(sum, FP.Number.N0, FP.Number.fromInt(100000)),
            StatID.recover => FP.Number.clamp(sum, FP.Number.fromInt(-20000), FP.Number.N10000),
            StatID.prof_damage or StatID.prof_damage_reduce => FP.Number.clamp(sum, FP.Number.N0, FP.Number.N10),
            _ => FP.Number.clamp(sum, FP.Number.N0, FP.Number.N100),
        };
    }

    public FP.Number getStatBase(StatID sid) => isStat(sid) ? statBase_[(int)sid] : FP.Number.N0;

    /// <summary>Nothing calls it.</summary>
    public void setStatBase(StatID sid, FP.Number v)
    {
        if (isStat(sid)) statBase_[(int)sid] = v;
    }

    static bool isStat(StatID sid)
    {
        // As uint a negative id becomes a huge number, so one comparison rejects both -1 and 29.
        if ((uint)sid < (uint)StatID.Max) return true;
        BattleDebug.error($"There is no stat {(int)sid}.");
        return false;
    }

    /// <summary>Adds a modifier for t seconds; modifiers with the same name stack.</summary>
    public void setStatMod(StatID i, FP.Number m, FP.Number t, string? name)
    {
        if (!isStat(i)) return;
        if (i is StatID.atk_dist && isMelee())
        {
            BattleDebug.error("Cannot change melee legion atk_dist!!!");
            return;
        }
        statModAdd(i, m);
        statMods_.Add(new StatMod { name = name, id = i, mod = m, time = t });
    }

    /// <summary>Changes every modifier of that name, or ends them where t is not above 0.</summary>
    public void resetStatMod(string name, StatID id, FP.Number m, FP.Number t)
    {
        bool isEnd = t <= FP.Number.N0;
        // Ending ignores id and m, because each entry knows its own, so the id is checked only for
        // a change.
        if (!isEnd && !isStat(id)) return;
        for (int i = 0; i < statMods_.Count; i++)
        {
            var mod = statMods_[i];
            if (mod.name != name) continue;
            // The old amount must leave the old stat before the entry is overwritten, since the
            // new id may be a different one.
            statModRemove(mod.id, mod.mod);
            if (isEnd)
            {
                // The next entry slides into this index, so i steps back to keep the loop from
                // skipping it.
                statMods_.RemoveAt(i--);
                continue;
            }
            mod.id = id;
            mod.mod = m;
            mod.time = t;
            statModAdd(id, m);
        }
    }

    /// <summary>Raising the maximum HP heals by the same amount.</summary>
    void statModAdd(StatID id, FP.Number mod)
    {
        // Only a positive change of hp_max touches hp_, and a dead legion gains nothing: at 80 of
        // 100 HP, +50 gives 130 of 150.
        statMod_[(int)id] += mod;
        if (id is StatID.move_speed) showLayer?.onMoveSpeedChanged();
        else if (id is StatID.hp_max && mod > FP.Number.N0 && !isDead) hp_ += mod;
    }

    /// <summary>
    /// Needs the same id and amount that were added, or a remainder stays in the total.
    /// </summary>
    void statModRemove(StatID id, FP.Number mod) => statMod_[(int)id] -= mod;

    void updateStatsMods()
    {
        for (int i = 0; i < statMods_.Count; i++)
        {
            var mod = statMods_[i];
            mod.time -= battle.deltaTime;
            // An entry ends when its time reaches 0: with 1 second left and frames of 0.5, it goes
            // in the second update.
            if (mod.time > FP.Number.N0) continue;
            statModRemove(mod.id, mod.mod);
            statMods_.RemoveAt(i--);
        }
    }

    void initStats()
    {
        // Takes a number already in fixed-point form, while setWhole converts an integer; mixing
        // them up would scale the stat wrongly.
        void set(StatID id, long raw) => statBase_[(int)id] = new FP.Number(raw);
        void setWhole(StatID id, uint value) => statBase_[(int)id] = FP.Number.fromInt((int)value);

        set(StatID.hp_max, info.fp_hp_max);
        set(StatID.atk, info.fp_atk);
        set(StatID.dfn, info.fp_dfn);
        set(StatID.s_dfn, info.fp_s_dfn);
        set(StatID.move_speed, info.fp_motion);
        set(StatID.atk_speed, info.fp_atk_speed);
        // Those who shoot from the rear rows reach a little further.
        int row = isRangedOrMedic() && info.line_row is (1 or 2) ? info.line_row : 0;
        set(StatID.atk_dist, info.fp_atk_dist + row * FP.Number.FRACTION);
        set(StatID.tread_resist, info.fp_tread_resist);
        set(StatID.punct_resist, info.fp_punct_resist);
        set(StatID.bleed_resist, info.fp_bleed_resist);
        set(StatID.fire_resist, info.fp_fire_resist);
        set(StatID.electric_resist, info.fp_electric_resist);
        set(StatID.poison_resist, info.fp_poison_resist);
        set(StatID.prof_damage, info.fp_prof_damage);
        set(StatID.prof_damage_reduce, info.fp_prof_damage_reduce);
        setWhole(StatID.critical, info.critical);
        setWhole(StatID.evade, info.evade);
        setWhole(StatID.critical_resist, info.critical_resist);
        setWhole(StatID.evade_resist, info.evade_resist);
        setWhole(StatID.damage, info.damage);
        setWhole(StatID.damage_reduce, info.damage_reduce);
        setWhole(StatID.cure_promote, info.cure_promote);
        setWhole(StatID.recover, info.recover);
        setWhole(StatID.atk_fury, 1);
        setWhole(StatID.zhi, info.intelligence);
        setWhole(StatID.de, info.morality);
        setWhole(StatID.wu, info.force);
        setWhole(StatID.tong, info.lead);
        setWhole(StatID.yun, info.luck);

        // HP comes from the record's current value, not from hp_max, so a legion can enter the
        // battle wounded.
        hp_ = new FP.Number(info.fp_currentHeroHP);
        atkInterval_ = new FP.Number(info.fp_atk_interval);
        currentFury = new FP.Number(info.fp_currentFury);
        fury_up_per_damaged_ = new FP.Number(info.fp_hero_fury_up_per_damaged);
        fury_up_per_timer_ = new FP.Number(info.fp_hero_fury_up_per_timer);
        fury_up_per_atk_ = new FP.Number(info.fp_hero_fury_up_per_atk);
        // Comes last, so that the stats and HP are filled in when the legion is handed over.
        battle.initBattleLegionDataCollectStat(this);
    }
}
