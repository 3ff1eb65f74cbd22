/*
 * Declares two data rows without behaviour: g_salary_box is keyed by id alone, g_salary_level by
 * level and times together.
 */
namespace Banners;

public partial class g_salary_box
{
    [TableKey] public byte id;
    public string close_box;
    public string can_get_box;
    public string already_get_box;
    public uint need_times;
    public uint reward_id;
}

public partial class g_salary_level
{
    [TableKey] public byte level;
    [TableKey] public byte times;
    public uint reward_money;
    public byte need_res_type;
    public uint need_res_value;
    public float double_probability;
}
