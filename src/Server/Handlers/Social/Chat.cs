namespace Banners.Server;

/// <summary>Whispers, world chat and alliance chat.</summary>
static class Chat
{
    /// <summary>Limits on offline messages and chat history, which must fit into one network frame.</summary>
    const int MaxHistory = 100, MaxBytes = 100_000;

    const int MaxContentLength = 500, MaxMessageSize = 10_000;

    /// <summary>Whispers received while the player was offline.</summary>
    sealed class WaitingWhispers
    {
        public List<cs_chat_cast_msg> Messages = [];
    }

    /// <summary>Recent messages by alliance id; 0 is the world channel.</summary>
    sealed class ChannelHistory : Dictionary<uint, List<cs_chat_cast_msg>>;

    [HandlesRequest(cs_request_type.send_whisper_msg, MayRefuse = "the receiver may have blocked the sender")]
    static cs_chat_cast_msg Whisper(Player player, cs_chat_msg message)
    {
        Refusal.If(message.param == player.Id, cs_error.player_id_invalid);
        var other = player.Server.Player(message.param);
        Refusal.If(Relations.HasBlocked(other, player.Id), cs_error.target_player_shieldedyou);
        var cast = MakeMessage(player, message);
        if (other.IsBot) BotChat.Answer(other, player, message.content);
        else if (other.IsOnline) other.Push(cs_s_push_type.whisper_msg, cast);
        else AddToHistory(other.Data.Feature<WaitingWhispers>().Messages, cast);
        return cast;
    }

    [HandlesRequest(cs_request_type.send_groupchat, MayRefuse = "the server checks the channel")]
    static void SendToChannel(Player player, cs_chat_msg message)
    {
        Refusal.If(player.State.is_mute);
        var channel = (cs_groupchat_channel)message.param;
        Refusal.Unless(channel is cs_groupchat_channel.world or cs_groupchat_channel.union);
        bool isWritten = message.msg_type is not cs_chat_msg_type.voice && message.content != "";
        Refusal.If(isWritten && player.State.player_info.level < SocialState.GroupChatLevel);
        uint group = channel is cs_groupchat_channel.union ? Membership.Require(player).State.info.guid : 0;
        var cast = MakeMessage(player, message);
        AddToHistory(History(player.Server, group), cast);
        foreach (var member in player.Server.Online.Where(m => !Relations.HasBlocked(m, player.Id)))
            if (group == 0 || Membership.Of(member)?.State.info.guid == group) member.Push(cs_s_push_type.groupchat_msg, cast);
    }

    static cs_chat_cast_msg MakeMessage(Player player, cs_chat_msg message)
    {
        Refusal.Unless(player.HasName);
        bool isVoice = message.msg_type is cs_chat_msg_type.voice;
        Refusal.If(message.ToBytes().Length > MaxMessageSize);
        // A shared item's name is sent as its text key, which is longer than what was typed.
        Refusal.If(message.content.Length > (isVoice || message.link_obj.Length > 0
            ? MaxContentLength
            : player.Setting(E_g_global_var.chat_char_limit, MaxContentLength)));
        Refusal.If(string.IsNullOrWhiteSpace(message.content) && message.link_obj.Length == 0);
        if (!isVoice) message.content = HyperTextUtil.Sanitize(message.content);
        return new() { msg = message, sender = StateChanges.Copy(player.State.player_info), timestamp = player.Server.Now };
    }

    static void AddToHistory(List<cs_chat_cast_msg> messages, cs_chat_cast_msg message)
    {
        messages.Add(message);
        while (messages.Count > MaxHistory || messages.Sum(SizeUpperBound) > MaxBytes) messages.RemoveAt(0);
    }

    /// <summary>An upper bound of a message's bytes, which spares serializing the whole history for each new one.</summary>
    static int SizeUpperBound(cs_chat_cast_msg cast) =>
        64 + cast.msg.link_obj.Length + 3 * (cast.msg.content.Length + cast.msg.voice_fileName.Length + cast.sender.name.Length);

    static List<cs_chat_cast_msg> History(GameServer server, uint group)
    {
        var groups = server.Memory<ChannelHistory>();
        return groups.TryGetValue(group, out var history) ? history : groups[group] = [];
    }

    [On(PlayerEvent.LoggedIn)]
    static void SendWaiting(Player player)
    {
        var waiting = player.Data.Feature<WaitingWhispers>();
        if (waiting.Messages.Count > 0) player.Push(cs_s_push_type.whisper_msgs_init, new cs_chat_cast_msgs { msgs = waiting.Messages });
        waiting.Messages = [];
        SendHistory(player);
    }

    /// <summary>At login and on joining an alliance. The client replaces what it has.</summary>
    public static void SendHistory(Player player)
    {
        IEnumerable<cs_chat_cast_msg> history = History(player.Server, 0);
        if (Membership.Of(player) is { } alliance) history = history.Concat(History(player.Server, alliance.State.info.guid)).OrderBy(m => m.timestamp);
        history = history.Where(m => !Relations.HasBlocked(player, m.sender.id));
        player.PushLast(cs_s_push_type.groupchat_msgs_init, new cs_chat_cast_msgs { msgs = [.. history] });
    }
}
