namespace Banners;

/// <summary>Claiming rewards, as far as the inventory has room.</summary>
public sealed partial class TempState
{
    public enum E_CanGetAll { OK, Full, Timeout }
    public enum E_CanClear { OK, Timeout }

    const float NearlyFull = 0.9f;

    public ushort CountCurrent => timer.isTimeout ? (ushort)0 : (ushort)temps.Count;
    public ushort CountMax => (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.temp_item_cnt_max);
    public int Room => CountMax - CountCurrent;
    public bool IsFull => Room <= 0;

    /// <summary>The player is asked to empty it, and a reward of several pieces may not fit any more.</summary>
    public bool IsNearlyFull => CountCurrent >= CountMax * NearlyFull;

    public E_CanGetAll canGetAll
    {
        get
        {
            if (timer.isTimeout) return E_CanGetAll.Timeout;
            return temps.Exists(t => t.canGet is TempItemState.E_CanGet.OK) ? E_CanGetAll.OK : E_CanGetAll.Full;
        }
    }

    public void getAll(Action<bool> cb) => GameMgr.inst.netRequestIf(canGetAll is E_CanGetAll.OK, cs_request_type.temp_get_all, null, cb);

    public E_CanClear canClear => timer.isTimeout ? E_CanClear.Timeout : E_CanClear.OK;

    public void clear(Action<bool> cb) => GameMgr.inst.netRequestIf(canClear is E_CanClear.OK, cs_request_type.temp_clear, null, cb);
}
