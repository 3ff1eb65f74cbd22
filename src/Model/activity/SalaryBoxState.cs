/*
 * Pairs a salary chest's table row with its claim, which lapses when the timer runs out. GetBoxRwd
 * only sends the request; the claim is recorded when Update gets a record.
 */
namespace Banners;

/// <summary>A chest for a number of salary collections in one day.</summary>
public sealed class SalaryBoxState(PlayerState ps, g_salary_box row)
{
    public enum E_CanGotBoxRwd { OK, Got, NotEnoughTimes, FunctionNotOpen }

    /// <summary>
    /// The last reported claim, which may have expired; isGet also checks the timer.
    /// </summary>
    bool isGet_;

    public Action<SalaryBoxState> eventUpdate = delegate { };

    public byte boxId => row.id;
    public g_salary_box box => row;
    public ServerTimer timer { get; } = new(ps, 0, 0);
    public bool isGet => isGet_ && !timer.isTimeout;

    /// <summary>
    /// The first failing check decides: a claimed chest reports Got even if the feature is closed.
    /// </summary>
    public E_CanGotBoxRwd CanGotBoxRwd =>
        isGet ? E_CanGotBoxRwd.Got
        : ps.salaryTimes < row.need_times ? E_CanGotBoxRwd.NotEnoughTimes
        : !ps.FuncIsOpen(E_g_function.salary) ? E_CanGotBoxRwd.FunctionNotOpen
        : E_CanGotBoxRwd.OK;

    public void GetBoxRwd(Action<bool, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(CanGotBoxRwd is E_CanGotBoxRwd.OK, cs_request_type.get_salary_box_reward, new cs_uint8 { value = boxId }, cb);

    public void Update(cs_salary_box record)
    {
        isGet_ = record.is_get;
        timer.update(record.timer);
        eventUpdate(this);
    }
}
