/*
 * Keeps the legion's timed effects in one list and holds its stat modifiers, visual effects and
 * HUD icons in step with that list. A state enters through addBattleState, which first ends the
 * holder of the same slot, and leaves through removeBattleState, whether it is replaced, expires
 * in updateBattleStates or is cleared by a script. Both change the list before they call a script
 * or touch the display, because an end callback may add or remove states in turn. Death takes
 * another way: battleStatesFuncUnref only releases the callbacks.
 */
namespace Banners;

/// <summary>Buffs and debuffs: at most one in each of five slots. A weaker one of the same kind is refused.</summary>
public sealed partial class BattleLegion
{
    /// <summary>The slots; the names are the scripts'.</summary>
    public enum BattleStateID { zhi = 0, de = 1, wu = 2, tong = 3, yun = 4 }

    public sealed class BattleState
    {
        public BattleStateID battleStateId;
        public string? textKey;
        /// <summary>
        /// Compared only between two states of the same slot and the same kind.
        /// </summary>
        public byte rarity;
        public string? name;
        /// <summary>
        /// lifeTimer counts up from 0, and the state ends once it reaches lifeTime, so a lifeTime
        /// of 0 ends at the first update.
        /// </summary>
        public FP.Number lifeTime, lifeTimer;
        /// <summary>
        /// Max stands for "changes no stat"; statMod is then ignored.
        /// </summary>
        public StatID statId = StatID.Max;
        public FP.Number statMod;
        public string? tag;
        /// <summary>
        /// Held until the state ends, then called once and released; a dying legion releases it
        /// uncalled.
        /// </summary>
        public ScriptFunc? onRemoved;
        public string? vfx_name;
        public bool vfx_fixDir;
        public string? vfx_target;
        public string? vfx_height;
        public bool isBenefic;
    }

    /// <summary>
    /// Given to each effect whatever the lifeTime of its state; removeBattleState takes the effect
    /// off by name when the state ends.
    /// </summary>
    const float VfxLifeTime = 6000;

    /// <summary>In the order added. Ending one calls a script, which may change the list.</summary>
    readonly List<BattleState> battleStates_ = [];

    /// <summary>
    /// Returns false only when the state is refused. Against a buff of rarity 3, a buff of rarity 2
    /// is refused and one of rarity 3 replaces it; a debuff replaces it at any rarity.
    /// </summary>
    public bool addBattleState(BattleState bs)
    {
        if (battleStates_.Find(s => s.battleStateId == bs.battleStateId) is { } old)
        {
            if (old.isBenefic == bs.isBenefic && bs.rarity < old.rarity) return false;
            // The old state ends completely, callback included, before the new modifier is added,
            // so the two never count together here.
            removeBattleState(old);
        }
        battleStates_.Add(bs);
        if (bs.statId is not StatID.Max) statModAdd(bs.statId, bs.statMod);
        battleStateChanged(true, bs.battleStateId, bs.textKey, bs.isBenefic);
        if (string.IsNullOrEmpty(bs.vfx_name)) return true;
        // The factor applies to two different heights: with "c", a hero's effect sits at half the
        // legion's height and a soldier's at half of fp_height.
        float factor = vfxHeight(bs.vfx_height, "BattleError vfx_height error:" + bs.vfx_height);
        float hero = (float)height * factor, soldier = (float)new FP.Number(info.soldier_info.fp_height) * factor;
        foreach (var cluster in vfxTargets(bs)) cluster.addVFX(bs.vfx_name, VfxLifeTime, cluster.isHero ? hero : soldier, bs.vfx_fixDir);
        return true;
    }

    public void removeBattleState(BattleState bs)
    {
        // If the callback below removes the same state again, that call finds nothing here and
        // stops, so the modifier is taken off only once.
        if (!battleStates_.Remove(bs)) return;
        if (bs.statId is not StatID.Max) statModRemove(bs.statId, bs.statMod);
        // The script runs when the modifier is already gone, so it reads the stats without this
        // state.
        callOnce(ref bs.onRemoved, null);
        if (!string.IsNullOrEmpty(bs.vfx_name))
            foreach (var cluster in vfxTargets(bs)) cluster.removeVfx(bs.vfx_name);
        battleStateChanged(false, bs.battleStateId, bs.textKey, bs.isBenefic);
    }

    public void removeBattleState(string name, bool isBenefic) => removeBattleStates(s => s.isBenefic == isBenefic && s.name == name);

    public void removeBattleStates(bool isBenefic) => removeBattleStates(s => s.isBenefic == isBenefic);

    /// <summary>Also removes those that another state's end callback adds.</summary>
    void removeBattleStates(Predicate<BattleState> isMeant)
    {
        // The search starts afresh after each removal, because the callback may have changed the
        // list.
        int removed = 0;
        while (battleStates_.Find(isMeant) is { } bs && !exceedsPassLimit(removed++)) removeBattleState(bs);
    }

    /// <summary>Guards against an infinite loop, on the server too, from a state whose end adds it again.</summary>
    static bool exceedsPassLimit(int removed)
    {
        // Callers pass the count before raising it, so exactly MaxCallsPerPass removals go
        // through: with a limit of 3, the counts 0, 1 and 2 pass and 3 stops.
        if (removed < ScriptEvent.MaxCallsPerPass) return false;
        Log.Error($"BattleState: stopped after {ScriptEvent.MaxCallsPerPass} removals in one pass.");
        return true;
    }

    public void setBattleStateStatMod(string name, bool isBenefic, StatID id, FP.Number mod)
    {
        // An unknown stat is turned away before anything is undone. Max is let through and leaves
        // the state without a modifier.
        if (id is not StatID.Max && !isStat(id)) return;
        for (int i = 0; i < battleStates_.Count; i++)
        {
            var bs = battleStates_[i];
            if (bs.isBenefic != isBenefic || bs.name != name) continue;
            // The old modifier must come off while statId and statMod still hold the values it was
            // added with.
            if (bs.statId is not StatID.Max) statModRemove(bs.statId, bs.statMod);
            bs.statId = id;
            bs.statMod = mod;
            if (id is not StatID.Max) statModAdd(id, mod);
        }
    }

    /// <summary>
    /// Sets a new duration and starts it from zero, so time already spent does not count against
    /// it.
    /// </summary>
    public void resetBattleStateLifeTime(string name, bool isBenefic, FP.Number lifeTime)
    {
        foreach (var bs in battleStates_)
            if (bs.isBenefic == isBenefic && bs.name == name)
            {
                bs.lifeTime = lifeTime;
                bs.lifeTimer = FP.Number.N0;
            }
    }

    public bool getBattleStateTag(string? tag)
    {
        // A null tag matches a state that has no tag.
        foreach (var bs in battleStates_)
            if (bs.tag == tag) return true;
        return false;
    }

    /// <summary>Calls func for every state of that kind that changes a stat.</summary>
    public void battleStatesStatModForeach(bool isBenefic, ScriptFunc func)
    {
        // Goes by index because func is a script that may change the list, which would make a
        // foreach throw.
        for (int i = 0; i < battleStates_.Count; i++)
        {
            var bs = battleStates_[i];
            if (bs.isBenefic == isBenefic && bs.statId is not StatID.Max)
                func.call_n([(int)bs.statId, bs.statMod, (int)bs.battleStateId, bs.textKey, (int)bs.rarity, bs.name]);
        }
    }

    int statBuffCount => battleStates_.Count(s => s.isBenefic && s.statId is not StatID.Max);

    void updateBattleStates()
    {
        int removed = 0;
        for (int i = 0; i < battleStates_.Count; i++)
        {
            var bs = battleStates_[i];
            bs.lifeTimer += battle.deltaTime;
            if (bs.lifeTimer < bs.lifeTime) continue;
            // Ends the whole pass; the states further on are not aged in this frame.
            if (exceedsPassLimit(removed++)) return;
            removeBattleState(bs);
            // The next state has moved into the freed place. When the second of three ends, the
            // third is now at index 1, and stepping back makes the loop visit it.
            i--;
        }
    }

    /// <summary>Releases a dead legion's states without calling their callbacks.</summary>
    void battleStatesFuncUnref()
    {
        // No modifier, effect or icon is undone here, since doDie goes on to destroy the display
        // as a whole.
        foreach (var bs in battleStates_) ScriptFunc.unref(ref bs.onRemoved);
    }

    internal void battleStateChanged(bool isAdd, BattleStateID id, string? textKey, bool isBenefic)
    {
        if (battle.needCache) battle.cacheHUDBattleState(this, isAdd, id, textKey, isBenefic);
        else hudLayer?.changeBuff(isAdd, id, isBenefic, textKey);
    }

    /// <summary>
    /// An unknown target is reported and then matches no cluster. Without a showLayer the result is
    /// empty, so a state can still end after the army is gone.
    /// </summary>
    IEnumerable<ICluster> vfxTargets(BattleState bs)
    {
        if (bs.vfx_target is not ("hero" or "soldier" or "all")) BattleDebug.error("BattleError vfx_target error:" + bs.vfx_target);
        return showLayer?.clusters.Where(c => bs.vfx_target == "all" || bs.vfx_target == (c.isHero ? "hero" : "soldier")) ?? [];
    }

    /// <summary>The height of an effect as a fraction of its carrier's: top, centre or bottom.</summary>
    internal static float vfxHeight(string? word, string error)
    {
        switch (word)
        {
            case "t": return 1.1f;
            case "c": return 0.5f;
            case "b": return 0;
            default:
                BattleDebug.error(error);
                return 0;
        }
    }
}
