namespace Banners;

/// <summary>The salary: buys money with another resource, a few times a day, at a rising price.</summary>
public sealed partial class PlayerState
{
    public enum salary_is_ok { ok, no_enough_vip, no_enough_resource, no_enough_time, no, FunctionNotOpen }

    /// <summary>The collections by their number within the day.</summary>
    public OrderedDictionary<byte, SalaryState> salaryList { get; } = [];
    public OrderedDictionary<byte, SalaryBoxState> salaryBoxes { get; } = [];

    /// <summary>The money collected today. Entries from earlier days stay in the list until they are overwritten.</summary>
    public uint totalSalaryMoney => (uint)salaryList.Values.Where(s => s.times <= salaryTimes).Sum(s => s.rewardMoney);

    public byte maxsalaryTimes => mgr_.g_vip_k[playerInfo.vip].salary_times;

    public salary_is_ok check_GetSalaryRwd(byte time, bool is_chang_resource)
    {
        if (time == 0) return salary_is_ok.no;
        if (salaryTimes + time > maxsalaryTimes) return salary_is_ok.no_enough_time;
        if (!SalaryPrices(time).All(p => isEnoughResource(p.type, p.price, is_chang_resource))) return salary_is_ok.no_enough_resource;
        if (time != 1 && playerInfo.vip < TableUtil.GetGlobalVarInt(E_g_global_var.salary_many_times_need)) return salary_is_ok.no_enough_vip;
        return FuncIsOpen(E_g_function.salary) ? salary_is_ok.ok : salary_is_ok.FunctionNotOpen;
    }

    /// <summary>What the next collections cost together, by resource.</summary>
    public IEnumerable<(E_g_res_type type, uint price)> SalaryPrices(byte time) =>
        Enumerable.Range(salaryTimes + 1, time)
            .Select(number => mgr_.g_salary_level_k[GameMgr.combineIndex(playerInfo.level, (uint)number)])
            .GroupBy(row => row.need_res_type)
            .Select(rows => ((E_g_res_type)rows.Key, (uint)rows.Sum(row => row.need_res_value)));

    public void GetSalaryRwd(Action<cs_error, cs_rewards?> cb, byte time) =>
        mgr_.netRequestIf(check_GetSalaryRwd(time, true) is salary_is_ok.ok, cs_request_type.get_salary_reward, new cs_uint8 { value = time }, cb);

    public void SalaryAdd(cs_salary s)
    {
        if (salaryList.TryGetValue(s.times, out var held)) held.Update(s);
        else salaryList.Add(s.times, new SalaryState(s));
    }
}
