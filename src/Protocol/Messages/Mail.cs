/*
 * Holds mails with their text, timestamps, read state and attached rewards. is_loc exists on the
 * mail and on each value, so they are marked separately.
 */
namespace Banners;

public partial class cs_mail
{
    public ulong guid;
    public ulong global_mail_guid;
    public string addressor;
    public byte type;
    public string title;
    public string content;
    public uint ts;
    public bool read;
    public cs_rewards accessory;
    public bool get_accessorys;
    public bool is_loc;
    public List<cs_mail_value> values;
    public cs_timer end_timer;
}

public partial class cs_mail_value
{
    public bool is_loc;
    public string value;
}

public partial class cs_mails
{
    public List<cs_mail> mails;
}
