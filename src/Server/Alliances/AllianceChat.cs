namespace Banners.Server;

static class AllianceChat
{
    /// <summary>Posts a link-only message in the alliance chat; the client shows it as an invitation.</summary>
    public static void Invite(Player sender, cs_chat_link_type link, IRecord? record = null) =>
        sender.Request(cs_request_type.send_groupchat, new cs_chat_msg
        {
            param = (uint)cs_groupchat_channel.union, link_obj = [(byte)link, .. record?.ToBytes() ?? []],
        });
}
