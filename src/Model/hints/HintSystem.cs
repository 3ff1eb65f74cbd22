namespace Banners;

/// <summary>Marks root hints, which are polled automatically.</summary>
public interface IAutoCheckHintSystem;

/// <summary>
/// A red dot: lit when there is something to do here or in any child. Widgets get theirs from <see cref="HintMgr"/> and subscribe to its event instead of
/// polling.
/// </summary>
public abstract class HintSystem
{
    protected readonly List<HintSystem> childSystems = [];

    E_g_function function_;
    bool checkLock_, checkChildren_ = true, forceCheck_ = true, dirtyMark_ = true;
    int prevHintNum_ = -1, seenChangeCount_;

    protected HintSystem() => HintMgr.Instance!.RegisterHintSystem(this);

    public bool IsHint { get; private set; }

    /// <summary>A number to show with the dot; -1 for none.</summary>
    public int HintNum { get; protected set; } = -1;

    public Action? OnHintStateChange;

    /// <summary>Whether there is something to do right here.</summary>
    protected virtual bool Check() => false;

    public virtual void Dispose() { }

    /// <summary>
    /// Checks again if something may have changed: after a reply or push, after <see cref="SetDirty"/>, or always for a dot that depends on the clock
    /// (<see cref="SetForceCheck"/>).
    /// </summary>
    public void TryCheck()
    {
        if (!CheckFunctionOpen()) return;
        int changeCount = GameMgr.inst.ChangeCount;
        if (!forceCheck_ && !dirtyMark_ && changeCount == seenChangeCount_) return;
        seenChangeCount_ = changeCount;
        bool own = CheckSafely(), below = HaveChildHint();
        TryTriggerChangeEvent(own || below);
        dirtyMark_ = false;
    }

    /// <summary>An exception in a check turns off only this dot.</summary>
    bool CheckSafely()
    {
        try
        {
            return Check();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    public bool CheckFunctionOpen() => !checkLock_ || GameMgr.inst.playerState.FuncState.FuncStates.GetValueOrDefault((byte)function_) is { Unlocked: true };

    public bool HaveChildHint()
    {
        bool isAnyLit = false;
        // By index, because a listener may change the list.
        for (int i = 0; i < childSystems.Count; i++)
        {
            var child = childSystems[i];
            if (checkChildren_) child.TryCheck();
            isAnyLit |= child.IsHint;
        }
        return isAnyLit;
    }

    public void TryTriggerChangeEvent(bool newIsHint)
    {
        if (newIsHint == IsHint && HintNum == prevHintNum_) return;
        prevHintNum_ = HintNum;
        IsHint = newIsHint;
        foreach (var listener in Delegate.EnumerateInvocationList(OnHintStateChange))
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
    }

    /// <summary>Binds the dot to a feature, optionally keeping it off while the feature is locked.</summary>
    public void SetFunction(E_g_function function, bool checkLock)
    {
        function_ = function;
        checkLock_ = checkLock;
        HintMgr.Instance!.SetFunctionSystem(function, this);
    }

    public void AddChildSystems(params ReadOnlySpan<HintSystem> hintSystems) => childSystems.AddRange(hintSystems);

    public void RemoveChildSystems(params ReadOnlySpan<HintSystem> hintSystems)
    {
        foreach (var system in hintSystems) childSystems.Remove(system);
    }

    /// <summary>Nothing calls it.</summary>
    public void DisposeChildSystems()
    {
        foreach (var child in childSystems) child.Dispose();
    }

    public void SetDirty() => dirtyMark_ = true;

    /// <summary>False for a branch that doesn't depend on the clock: it is then checked only after a reply or push, or when dirty.</summary>
    public void SetForceCheck(bool v) => forceCheck_ = v;

    public void SetCheckChildren(bool v) => checkChildren_ = v;

    /// <summary>Adds the dot of a tab, which stays dark while the tab's feature is locked.</summary>
    protected void AddTab(Dictionary<E_g_function, HintSystem> tabs, E_g_function function, HintSystem hint)
    {
        hint.SetFunction(function, checkLock: true);
        AddChildSystems(tabs[function] = hint);
    }

    /// <summary>Unregisters a branch that was removed from the tree.</summary>
    public void Release()
    {
        foreach (var child in childSystems) child.Release();
        HintMgr.Instance?.UnregisterHintSystem(this);
        Dispose();
    }
}
