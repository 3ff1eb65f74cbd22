/*
 * Describes how players are related; one player can have several relations at once, hence a list.
 */
namespace Banners;

public partial class cs_change_relation_param
{
    public uint playerId;
    public cs_relation relation;
}

public partial class cs_related_player
{
    public cs_player_id player_info;
    public List<cs_relation> relations;
}

public enum cs_relation : ushort
{
    none = 0,
    followed = 1,
    friend = 2,
    shielded = 3,
}
