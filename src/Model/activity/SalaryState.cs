/*
 * Exposes the fields of the latest salary record, which Update replaces as a whole.
 */
namespace Banners;

/// <summary>One collection of salary.</summary>
public sealed class SalaryState(cs_salary s)
{
    public byte times => s.times;
    public uint rewardMoney => s.reward_money;
    public bool isDouble => s.is_double;

    public void Update(cs_salary record) => s = record;
}
