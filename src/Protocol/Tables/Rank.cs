/*
 * Holds rank type rows and an int enum of their codes, which skips 5.
 */
namespace Banners;

public partial class g_ranks_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public byte order;
}

public enum E_g_ranks_type : int
{
    level = 1,
    power = 2,
    star = 3,
    arena = 4,
    handbook = 6,
    alliance = 7,
    climb = 8,
}
