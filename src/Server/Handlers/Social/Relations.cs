namespace Banners.Server;

/// <summary>Following and blocking. Players who follow each other are friends.</summary>
static class Relations
{
    /// <summary>Answers with the relations that are new.</summary>
    [HandlesRequest(cs_request_type.add_relation, MayRefuse = "the player may not exist")]
    static cs_related_player Add(Player player, cs_change_relation_param order)
    {
        Refusal.Unless(order.relation is cs_relation.followed or cs_relation.shielded);
        Refusal.If(order.playerId == player.Id, cs_error.player_id_invalid);
        var other = player.Server.Player(order.playerId);
        Refusal.If(Has(player, other, order.relation));
        if (Find(player, other) is not { } known)
        {
            Refusal.If(player.State.relations.Count >= SocialState.MaxRelations);
            player.State.relations.Add(known = new() { player_info = StateChanges.Copy(other.State.player_info) });
        }
        List<cs_relation> added = [order.relation];
        if (order.relation is cs_relation.followed && Has(other, player, cs_relation.followed))
        {
            added.Add(cs_relation.friend);
            Find(other, player)!.relations.Add(cs_relation.friend);
            NotifyFriendship(other, player);
        }
        known.relations.AddRange(added);
        if (other.IsBot && order.relation is cs_relation.followed) BotChat.FollowBack(other, player);
        return new() { player_info = known.player_info, relations = added };
    }

    [HandlesRequest(cs_request_type.del_relation, MayRefuse = "the player may not exist")]
    static void Delete(Player player, cs_change_relation_param order)
    {
        var other = player.Server.Player(order.playerId);
        Refusal.Unless(order.relation is cs_relation.followed or cs_relation.shielded && Has(player, other, order.relation));
        var known = Find(player, other)!;
        known.relations.Remove(order.relation);
        if (order.relation is cs_relation.followed && known.relations.Remove(cs_relation.friend)
            && Find(other, player)?.relations.Remove(cs_relation.friend) is true)
            NotifyFriendship(other, player);
        if (known.relations.Count == 0) player.State.relations.Remove(known);
    }

    static cs_related_player? Find(Player player, Player other) => player.State.relations.Find(r => r.player_info.id == other.Id);

    public static bool Has(Player player, Player other, cs_relation relation) => Find(player, other)?.relations.Contains(relation) is true;

    /// <summary>A blocked player can't whisper to him or challenge him, and isn't heard by him, neither in the chat nor in a paid broadcast.</summary>
    public static bool HasBlocked(Player player, uint other) =>
        player.Peek.State.relations.Exists(r => r.player_info.id == other && r.relations.Contains(cs_relation.shielded));

    /// <summary>The push toggles the friendship on the client, so it serves for both its start and its end.</summary>
    static void NotifyFriendship(Player player, Player other) =>
        player.Push(cs_s_push_type.update_relation, new cs_change_relation_param { playerId = other.Id, relation = cs_relation.friend });

    /// <summary>Updates the stored names and levels of his contacts, and drops deleted players.</summary>
    [On(PlayerEvent.Login)]
    static void Refresh(Player player)
    {
        player.State.relations.RemoveAll(r => !player.Server.Exists(r.player_info.id));
        foreach (var known in player.State.relations) known.player_info = StateChanges.Copy(player.Server.Player(known.player_info.id).Peek.State.player_info);
    }
}
