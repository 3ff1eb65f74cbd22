/*
 * Records the current guide position as a stage byte plus a ushort index.
 */
namespace Banners;

public partial class cs_guide
{
    public cs_guide_index current_index;
}

public partial class cs_guide_index
{
    public byte guide_stage;
    public ushort index;
}
