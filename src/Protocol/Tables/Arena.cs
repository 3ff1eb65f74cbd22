/*
 * Maps a span of arena rankings to its two reward ids and mail id.
 */
namespace Banners;

public partial class g_arena_rank_rwd
{
    [TableKey] public byte id;
    public uint min_ranking;
    public uint max_ranking;
    public uint upgrade_rwd_id;
    public uint ranking_rwd_id;
    public ushort mail_id;
}
