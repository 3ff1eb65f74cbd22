/*
 * Holds login rewards keyed by month and day together, so day numbers recur across months.
 */
namespace Banners;

public partial class g_login_bonus
{
    [TableKey] public byte month;
    [TableKey] public byte day;
    public byte reward_type;
    public ushort reward_id;
    public uint reward_num;
    public byte reward_set_lock;
    public byte double_vip_level;
}
