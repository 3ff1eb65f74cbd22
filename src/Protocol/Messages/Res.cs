/*
 * Carries amounts of resources, each a type with its value.
 */
namespace Banners;

public partial class cs_resource
{
    public byte type;
    public uint value;
}

public partial class cs_resource_list
{
    public List<cs_resource> l;
}
