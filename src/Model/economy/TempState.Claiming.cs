namespace Banners;

/// <summary>Claiming rewards, as far as the inventory has room.</summary>
public sealed partial class TempState
{
    public enum E_CanGetAll { OK, Full, Timeout }
    public enum E_CanClear { OK, Timeout }

    public ushort CountCurrent => timer.isTimeout ? (ushort)0 : (ushort)temps.Count;
    public ushort CountMax => (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.temp_item_cnt_max);
    public bool IsFull => !timer.isTimeout && CountCurrent >= CountMax;

    public E_CanGetAll canGetAll
    {
        get
        {
            if (timer.isTimeout) return E_CanGetAll.Timeout;
            var taken = new cs_rewards();
            foreach (var item in temps)
                if (ps_.IsFullOfCSRewards(taken) is PlayerState.FullType.None) taken = RwdUtil.CombineCSRewards(taken, item.rewards);
            return RwdUtil.isCSRewardsEmpty(taken) ? E_CanGetAll.Full : E_CanGetAll.OK;
        }
    }

    public void getAll(Action<bool> cb) => GameMgr.inst.netRequestIf(canGetAll is E_CanGetAll.OK, cs_request_type.temp_get_all, null, cb);

    public E_CanClear canClear => timer.isTimeout ? E_CanClear.Timeout : E_CanClear.OK;

    public void clear(Action<bool> cb) => GameMgr.inst.netRequestIf(canClear is E_CanClear.OK, cs_request_type.temp_clear, null, cb);
}
