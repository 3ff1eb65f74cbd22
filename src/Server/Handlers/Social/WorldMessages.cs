namespace Banners.Server;

/// <summary>Server-wide broadcast messages.</summary>
static class WorldMessages
{
    /// <summary>Pays with the broadcast item if the player has one.</summary>
    [HandlesRequest(cs_request_type.send_world_msg, MayRefuse = "the server checks the text")]
    static void Send(Player player, cs_send_world_msg message)
    {
        Refusal.If(string.IsNullOrWhiteSpace(message.content) || message.content.Length > player.Setting(E_g_global_var.send_barrage_char_limit, int.MaxValue));
        Refusal.Unless(player.HasName);
        var model = player.Model();
        if (player.CountOf(model.CostItemId) > 0) player.PayItem(model.CostItemId, 1);
        else player.PayWithFallback(model.sendWorldMsgNeedResType, model.sendWorldMsgNeedResValue);
        Push(player.Server.Online.Where(listener => !Relations.HasBlocked(listener, player.Id)), new()
        {
            type = cs_worldMsg_type.player, content = $"{player.State.player_info.name}: {HyperTextUtil.Sanitize(message.content)}",
        });
    }

    /// <summary>Announces to everybody that a player has obtained something rare.</summary>
    /// <param name="thingKey">The text key of its name.</param>
    public static void AnnounceRareGain(Player player, cs_worldMsg_type type, string key, string thingKey) => Broadcast(player.Server, new()
    {
        type = type, content = key, need_parse = true,
        values = [new() { value = HyperTextUtil.Sanitize(player.State.player_info.name) }, new() { value = thingKey, need_parse = true }],
    });

    public static void Broadcast(GameServer server, cs_world_msg message) => Push(server.Online, message);

    static void Push(IEnumerable<Player> listeners, cs_world_msg message)
    {
        foreach (var player in listeners) player.Push(cs_s_push_type.new_world_msg, message);
    }
}
