/*
 * Carries salary payments and the timed salary boxes.
 */
namespace Banners;

public partial class cs_salary
{
    public byte times;
    public uint reward_money;
    public bool is_double;
}

public partial class cs_salary_box
{
    public byte box_id;
    public cs_timer timer;
    public bool is_get;
}
