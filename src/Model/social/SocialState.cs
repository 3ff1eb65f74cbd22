/*
 * Holds the player's relations to others and changes them through server requests. The constructor
 * enters the relations known at login; after that, Add and Remove wait for the server's answer
 * before they touch the collections, then raise the matching event and run the caller's callback.
 * TryAddRelatedRole puts one and the same SocialRole into RelationRoles and, where it belongs,
 * into FollowedRoles or ShieldRoles, so a change to the object shows in all of them.
 */
namespace Banners;

/// <summary>Followed, blocked and recently contacted players.</summary>
public sealed partial class SocialState
{
    /// <summary>How many players may be followed or blocked.</summary>
    public const int MaxRelations = 200;

    readonly PlayerState _ps;

    public SocialState(PlayerState ps, List<cs_related_player> relations)
    {
        _ps = ps;
        CacheManager = new(ps, this);
        // If a player is listed twice, his first record stays, since TryAddRelatedRole does not
        // replace entries.
        foreach (var player in relations) TryAddRelatedRole(new(player));
    }

    public SocialCacheManager CacheManager { get; }

    /// <summary>Everybody with whom there is a relation, or was one since the login.</summary>
    public CollectionLAK<uint, SocialRole> RelationRoles { get; } = new();
    public CollectionLAK<uint, SocialRole> FollowedRoles { get; } = new();
    public CollectionLAK<uint, SocialRole> ShieldRoles { get; } = new();

    public Action<SocialRole> OnFollowed = delegate { }, OnUnFollowed = delegate { }, OnShielded = delegate { }, OnUnShielded = delegate { };

    /// <summary>The strongest relation to a player.</summary>
    public cs_relation RelationTo(uint playerId) => RelationRoles.GetValueOrDefault(playerId)?.FirstRelation ?? cs_relation.none;

    /// <summary>
    /// The lambda reads OnFollowed only when the answer arrives, so handlers subscribed while the
    /// request was under way are called too. The same goes for the next three methods.
    /// </summary>
    public void FollowRole(uint targetPlayerId, Action callback) => Add(cs_relation.followed, targetPlayerId, r => OnFollowed(r), callback);
    public void ShieldRole(uint targetPlayerId, Action callback) => Add(cs_relation.shielded, targetPlayerId, r => OnShielded(r), callback);
    public void UnFollowRole(uint targetPlayerId, Action callback) => Remove(cs_relation.followed, targetPlayerId, r => OnUnFollowed(r), callback);
    public void UnShieldRole(uint targetPlayerId, Action callback) => Remove(cs_relation.shielded, targetPlayerId, r => OnUnShielded(r), callback);

    void Add(cs_relation relation, uint id, Action<SocialRole> added, Action callback)
    {
        // The limit concerns new players only: with 200 related players a further one is refused,
        // but one already followed can still be blocked. Entries whose relations have all ended do
        // not count.
        if (RelationTo(id) is cs_relation.none && RelationRoles.Values.Count(role => role.Relations.Count > 0) >= MaxRelations)
        {
            GameMgr.inst.ui.showMessage("ui_failTips_social_full");
            callback();
            return;
        }
        GameMgr.inst.netRequest<cs_related_player>(cs_request_type.add_relation,
            new cs_change_relation_param { playerId = id, relation = relation }, player =>
        {
            // Without a player in the reply nothing is entered and no event is raised, but the
            // callback still runs.
            if (player is { }) added(AddRoleRelation(player));
            callback();
        });
    }

    void Remove(cs_relation relation, uint id, Action<SocialRole> removed, Action callback) =>
        GameMgr.inst.netRequest(cs_request_type.del_relation, new cs_change_relation_param { playerId = id, relation = relation }, (cs_error error) =>
        {
            if (error is cs_error.ok) RemoveSrrRelationById(id, relation, removed);
            callback();
        });

    void TryAddRelatedRole(SocialRole role)
    {
        enter(RelationRoles, true);
        enter(FollowedRoles, role.Relations.Contains(cs_relation.followed));
        enter(ShieldRoles, role.Relations.Contains(cs_relation.shielded));

        void enter(CollectionLAK<uint, SocialRole> roles, bool belongs)
        {
            // CollectionLAK.Add throws on a known key, so this check is what allows a role to be
            // entered again after it gains a relation.
            if (belongs && !roles.ContainsKey(role.PlayerId)) roles.Add(role.PlayerId, role);
        }
    }

    /// <summary>The record lists only the new relations.</summary>
    SocialRole AddRoleRelation(cs_related_player player)
    {
        // A known player keeps his object, so whoever holds it or listens to its EventUpdate sees
        // the new relations.
        if (RelationRoles.TryGetValue(player.player_info.id, out var role)) role.AddRelation(player.relations);
        else role = new(player);
        TryAddRelatedRole(role);
        return role;
    }

    /// <summary>Unfollowing also ends a friendship.</summary>
    void RemoveSrrRelationById(uint id, cs_relation relation, Action<SocialRole> removed)
    {
        if (!RelationRoles.TryGetValue(id, out var role)) return;
        // Remembers whether anything was really removed; otherwise the event is not raised.
        bool had = role.DelRelation(relation);
        if (relation is cs_relation.followed) had |= role.DelRelation(cs_relation.friend);
        (relation is cs_relation.followed ? FollowedRoles : ShieldRoles).Remove(id);
        // A recent contact stays here even without relations.
        if (role.Relations.Count == 0 && !RecentRoles.ContainsKey(id)) RelationRoles.Remove(id);
        if (had) removed(role);
    }

    /// <summary>The other player followed or unfollowed this one, which starts or ends a friendship.</summary>
    public void UpdateFriendRelation(cs_change_relation_param s)
    {
        // Works as a switch: a relation he has is removed, one he lacks is added. Players without
        // an entry are ignored.
        if (RelationRoles.TryGetValue(s.playerId, out var role) && !role.DelRelation(s.relation)) role.AddRelation(s.relation);
    }

    /// <summary>A contact's details are those of the player's login until somebody asks for new ones.</summary>
    public void RefreshInfo(uint id) => _ps.GetPlayerInfo(id, (_, player) =>
    {
        if (player is not null) UpdateRoleInfo(player);
    });

    void UpdateRoleInfo(cs_player_id player)
    {
        // A contact made from a message is a separate object from the one in RelationRoles, so
        // both collections must be updated. An object found in both raises EventUpdate twice.
        foreach (var roles in (ReadOnlySpan<CollectionLAK<uint, SocialRole>>)[RecentRoles, RelationRoles])
            if (roles.TryGetValue(player.id, out var role)) role.PlayerInfo = player;
    }
}
