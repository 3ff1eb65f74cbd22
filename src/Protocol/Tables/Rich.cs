/*
 * Declares a data row without behaviour, keyed by id, with two separate sets of week, start hour
 * and close hour.
 */
namespace Banners;

public partial class g_rich_man_pk_circle
{
    [TableKey] public byte id;
    public string name;
    public byte week1;
    public byte start1_hour;
    public byte close1_hour;
    public byte week2;
    public byte start2_hour;
    public byte close2_hour;
    public ushort win_mail_id;
    public ushort fail_mail_id;
    public ushort bet_item_id;
    public uint bet_item_cnt;
    public uint win_mail_rewards_id;
}
