/*
 * Tracks invitations: cs_invite_info gathers the invited count, the invited code, and values keyed
 * by an invite's type and index.
 */
namespace Banners;

public partial class cs_invite
{
    public byte type;
    public byte index;
}

public partial class cs_invite_code
{
    [Max(16)] public string code;
}

public partial class cs_invite_info
{
    public byte invited_num;
    public List<cs_invite_value> invites;
    public cs_invite_code invited_code;
}

public partial class cs_invite_value
{
    public cs_invite invite;
    public byte value;
    public byte got_times;
}
