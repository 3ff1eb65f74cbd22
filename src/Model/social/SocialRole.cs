namespace Banners;

/// <summary>A player who is followed, blocked or a recent contact. Equality is by player.</summary>
public sealed class SocialRole
{
    public SocialRole(cs_related_player player)
    {
        Record = player;
        Sort();
    }

    public SocialRole(cs_player_id player, params cs_relation[] relations)
        : this(new cs_related_player { player_info = player, relations = [.. relations] }) { }

    public SocialRole(cs_room_du_info du, params cs_relation[] relations)
        : this(new cs_player_id { id = du.du_id, name = du.name, level = du.level, vip = du.vip, role_id = du.role_id }, relations) { }

    /// <summary>His relations or his details have changed.</summary>
    public Action EventUpdate = delegate { };

    /// <summary>The record saved to disk.</summary>
    public cs_related_player Record { get; }

    /// <summary>The strongest first.</summary>
    public List<cs_relation> Relations => Record.relations;

    /// <summary>
    /// Only as this object knows it: a recent contact made from a message has no relations. <see cref="SocialState.RelationTo"/> is the player's relation
    /// to him.
    /// </summary>
    public cs_relation FirstRelation => Relations.FirstOrDefault();

    public cs_player_id PlayerInfo
    {
        get => Record.player_info;
        set
        {
            Record.player_info = value;
            EventUpdate();
        }
    }

    public uint PlayerId => PlayerInfo.id;
    public string PlayerName => PlayerInfo.name;
    public byte PlayerRoleId => PlayerInfo.role_id;
    public byte PlayerLevel => PlayerInfo.level;
    public byte PlayerVip => PlayerInfo.vip;

    void Sort() => Relations.Sort((a, b) => b.CompareTo(a));

    public void AddRelation(params IEnumerable<cs_relation> relations)
    {
        Relations.AddRange(relations);
        Sort();
        EventUpdate();
    }

    public bool DelRelation(cs_relation relation)
    {
        if (!Relations.Remove(relation)) return false;
        EventUpdate();
        return true;
    }

    public override bool Equals(object? other) => other is SocialRole role && role.PlayerId == PlayerId;

    public override int GetHashCode() => (int)PlayerId;
}
