/*
 * Gives each treasure in the raid list its own dot above a node that asks whether one can be
 * compounded. The set of treasures is read once, at construction.
 */
namespace Banners;

/// <summary>Lit while all fragments of some treasure are collected.</summary>
public sealed class RobHint : HintSystem
{
    public readonly OrderedDictionary<ushort, RobMagicWeaponList> RobListHints = [];

    public RobHint()
    {
        SetFunction(E_g_function.rob, checkLock: true);
        // The nodes below are still forced, but they are reached through this one, so they wait
        // for a reply, a push or SetDirty too.
        SetForceCheck(false);
        foreach (ushort treasure in GameMgr.inst.playerState.robState.g_treasurePiece.Keys) RobListHints[treasure] = new(treasure);
        AddChildSystems([.. RobListHints.Values]);
    }
}

/// <summary>The dot of one treasure in the raid window's list.</summary>
public sealed class RobMagicWeaponList : HintSystem
{
    public readonly RobMagicWeaponCompound robCompound;

    public RobMagicWeaponList(ushort treasure) => AddChildSystems(robCompound = new(treasure));
}

public sealed class RobMagicWeaponCompound(ushort treasure) : HintSystem
{
    public ushort ID => treasure;

    protected override bool Check() => GameMgr.inst.playerState.canCompoundMagicWeapon(ID, 1) is PlayerState.E_CanCompoundMagicWeapon.OK;
}
