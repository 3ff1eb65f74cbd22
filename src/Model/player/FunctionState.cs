/*
 * Works out from the tables and the player's level, VIP and guide progress which features are
 * unlocked, and keeps a flag for each. The constructor sets the flags, and UpdateLockState must
 * run after progress for more to open, since the getters read the flags without checking again. A
 * check climbs the chain of parents, so a feature stays shut while a parent's conditions aren't
 * met.
 */
namespace Banners;

/// <summary>Which features are unlocked. A feature never locks again.</summary>
public sealed class FunctionState
{
    readonly PlayerState _ps;

    public readonly CollectionLAK<byte, FuncLockState> FuncStates = new();

    public FunctionState(PlayerState ps)
    {
        _ps = ps;
        // The checks run while the collection is still filling. A parent without an entry yet is
        // worked out from the tables, so the order of the keys doesn't matter.
        foreach (byte id in GameMgr.inst.g_function_k.Keys) FuncStates.Add(id, new FuncLockState(id, CheckFuncUnlocked(id)));
    }

    public sealed class FuncLockState(byte func, bool unlocked)
    {
        public readonly byte Func = func;
        public bool Unlocked = unlocked;
    }

    /// <summary>Unlocked features stay unlocked; others need their parent and any one of their conditions.</summary>
    public bool CheckFuncUnlocked(byte func)
    {
        // The stored flag comes first, so an unlocked feature doesn't depend on its conditions any
        // more.
        if (FuncStates.GetValueOrDefault(func) is { Unlocked: true }) return true;
        byte parent = GameMgr.inst.g_function_k[func].parent;
        if (parent != 0 && !CheckFuncUnlocked(parent)) return false;
        // A feature without a row in the unlock table stays locked.
        return GameMgr.inst.g_function_unlock_k.TryGetValue(func, out var row) && MeetsCondition(row);
    }

    /// <summary>
    /// A threshold of 0 switches its condition off; without that test every player would meet it.
    /// </summary>
    public bool MeetsCondition(g_function_unlock row) =>
        FuncUtil.IsDefaultUnlock(row)
        || row.unlock_player_level != 0 && _ps.playerInfo.level >= row.unlock_player_level
        || row.unlock_vip != 0 && _ps.playerInfo.vip >= row.unlock_vip
        || row.unlock_guide_stage != 0 && IsBeyond(row.unlock_guide_stage, row.unlock_guide_index);

    /// <summary>
    /// No current guide counts as beyond every step. Otherwise the step must be passed, not just
    /// reached: for stage 3, index 5, a player at 3/5 fails, while 3/6 and 4/1 pass.
    /// </summary>
    bool IsBeyond(byte stage, byte index) =>
        _ps.curGuideState is not { } guide || guide.stage > stage || guide.stage == stage && guide.index > index;

    public void UpdateLockState()
    {
        foreach (var pair in FuncStates.L)
        {
            var state = pair.Value;
            // Skipping these also keeps a feature from being announced twice.
            if (state.Unlocked) continue;
            state.Unlocked = CheckFuncUnlocked(state.Func);
            // The flag is set even while the UI isn't ready, and later calls then skip the feature
            // without announcing it.
            if (state.Unlocked && GameMgr.inst.ui.isReady) _ps.functionUnlocked(state.Func);
        }
    }

    public bool GetFuncUnlocked(byte func) => FuncStates[func] is { Unlocked: true };
    public bool GetFuncUnlocked(E_g_function func) => GetFuncUnlocked((byte)func);

    /// <summary>A feature's unlocked children, in display order.</summary>
    public List<byte> GetUnlockedChildFuncs(byte func) =>
        [.. FuncStates.L.Where(f => f.Value.Unlocked && GameMgr.inst.g_function_k[f.Key].parent == func)
            .Select(f => f.Key).OrderBy(id => GameMgr.inst.g_function_display_k.GetValueOrDefault(id)?.order ?? byte.MaxValue)];

    public List<byte> GetUnlockedChildFuncs(E_g_function func) => GetUnlockedChildFuncs((byte)func);
}
