/*
 * Holds recruit type rows; the enum names only code 3.
 */
namespace Banners;

public partial class g_recruit_hero_type
{
    public byte id;
    public string code_name;
    public string desc;
}

public enum E_g_recruit_hero_type : int
{
    outdoor = 3,
}
