/*
 * Carries login data: cs_login_info gives the version, server, channel, account and device
 * strings, while cs_login_session ties a player to a server and channel with a validity stamp and
 * signature bytes.
 */
namespace Banners;

public partial class cs_login_bonus
{
    public byte count;
    public byte month;
    public cs_timer month_end_timer;
}

public partial class cs_login_info
{
    [Max(16)] public string version;
    public ushort server_id;
    public cs_channel_type channel;
    [Max(151)] public string userid;
    [Max(256)] public string deviceid;
    [Max(256)] public string os_version;
    [Max(64)] public string model;
    [Max(256)] public string session;
}

public partial class cs_login_session
{
    public uint player_id;
    public ushort server_id;
    /// <summary>
    /// A byte, where cs_login_info uses cs_channel_type, so converting needs a cast; the enum's
    /// values, 0 to 4, fit.
    /// </summary>
    public byte channel;
    [Max(151)] public string user_id;
    public uint valid_ts;
    public byte[] sign;
}

public enum cs_channel_type : ushort
{
    none = 0,
    store_ios = 1,
    store_android = 2,
    ios = 3,
    partner = 4,
}

/// <summary>
/// none is 0, so an unset result is not mistaken for ok.
/// </summary>
public enum cs_login_result : ushort
{
    none = 0,
    ok = 1,
    new_login = 2,
    version_error = 3,
    session_timeout = 4,
}
