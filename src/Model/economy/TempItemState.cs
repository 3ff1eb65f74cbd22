/*
 * Wraps one stored reward and decides whether it can be moved to the inventory. Expiry is shared
 * by the whole backpack, so it is read from ps.tempState.
 */
namespace Banners;

/// <summary>One reward in the temporary backpack.</summary>
public sealed class TempItemState(PlayerState ps, cs_temp_item temp)
{
    public enum E_CanGet { OK, Timeout, Full }

    public ulong guid => temp.guid;
    public byte type => temp.type;
    public uint id => temp.id;
    public cs_rewards rewards => RwdUtil.RwdInfo2CSRwds(type, id, 1);

    /// <summary>
    /// Expiry is tested before room.
    /// </summary>
    public E_CanGet canGet =>
        ps.tempState.timer.isTimeout ? E_CanGet.Timeout
        : ps.IsFullOfCSRewards(rewards) is PlayerState.FullType.None ? E_CanGet.OK
        : E_CanGet.Full;

    public void get(Action<bool> cb) => GameMgr.inst.netRequestIf(canGet is E_CanGet.OK, cs_request_type.temp_get, new cs_ulong { ul = guid }, cb);
}
