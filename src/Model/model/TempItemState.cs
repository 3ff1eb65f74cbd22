/*
 * Reads straight through to the server's record of the reward on each access.
 */
namespace Banners;

/// <summary>One waiting reward.</summary>
public sealed partial class TempItemState(PlayerState ps, cs_temp_item temp)
{
    readonly PlayerState ps_ = ps;

    public ulong guid => temp.guid;
    public byte type => temp.type;
    public uint id => temp.id;
}
