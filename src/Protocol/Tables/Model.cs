/*
 * Holds display rows for attachments, mounts and sections, each class with its own ushort key. The
 * same number can occur in all three, so an id has meaning only together with its class.
 */
namespace Banners;

public partial class g_displayunit_attachment
{
    [TableKey] public ushort id;
    public string desc;
    public string prefab_name;
    public string model_joint_name;
    public string model_joint_name_ride;
    public string perfab_name_show;
}

public partial class g_displayunit_mount
{
    [TableKey] public ushort id;
    public string desc;
    public string prefab_name;
    public string prefab_joint_name;
    public string prefab_joint_name_female;
    public string parent_name_inPlayerShow;
    public string parent_name_inMountShow;
}

public partial class g_displayunit_section
{
    [TableKey] public ushort id;
    public string desc;
    public string mesh;
}
