/*
 * Holds mail type rows and an int enum naming codes 1 to 12; comparing one with the ushort id
 * needs a cast.
 */
namespace Banners;

public partial class g_mail_type
{
    public ushort id;
    public string code_name;
    public byte life_day;
}

public enum E_g_mail_type : int
{
    init = 1,
    gm = 2,
    arena = 3,
    worldBoss = 4,
    jueZhan = 5,
    exchange_activity = 6,
    alliance_boss = 7,
    alliance_boss_auction = 8,
    rich = 9,
    alliance = 10,
    alliance_wishing = 11,
    open_server_return_diamond = 12,
}
