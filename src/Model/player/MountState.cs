/*
 * Joins a mount's fixed table row with the server's record of it. The record starts blank; update
 * replaces it, marks the mount as owned and, if it is being ridden, makes it the player's current
 * mount.
 */
namespace Banners;

/// <summary>A mount, owned or not; there is one for every mount of the game.</summary>
public sealed class MountState(g_mount stat, PlayerState ps) : IComItemInfo
{
    cs_mount s_ = new();

    public enum E_CanRide { OK, NotHave, NotEnoughRidingLevel }

    public g_mount stat { get; } = stat;
    public bool had { get; private set; }
    public bool is_ride => s_.is_ride == 1;

    /// <summary>
    /// Built from the table row alone, so it is filled for mounts that are not owned too.
    /// </summary>
    public Dictionary<E_g_battle_prop, float> Property { get; } = new() { [(E_g_battle_prop)stat.prop_type] = stat.prop_value };

    public void update(cs_mount s)
    {
        s_ = s;
        had = true;
        if (is_ride) ps.curMount = this;
    }

    /// <summary>
    /// Ownership is tested first: a missing mount gives NotHave even if the riding level is also
    /// too low. A level equal to need_riding_level is enough.
    /// </summary>
    public E_CanRide canRide =>
        !had ? E_CanRide.NotHave : ps.ridingState.level < stat.need_riding_level ? E_CanRide.NotEnoughRidingLevel : E_CanRide.OK;

    public void ride(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canRide is E_CanRide.OK, cs_request_type.mount_ride, new cs_mount { id = stat.id }, cb);

    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => stat.rarity,
        CommonInfoType.id => stat.id,
        CommonInfoType.name => StringUtil.ToLocal(stat.name),
        _ => null,
    };

    /// <summary>
    /// Before the first update this is a blank record, not null.
    /// </summary>
    public cs_mount GetLinkRecord() => s_;
}
