using Banners.Server;

namespace Banners.Tools;

static class ChatShots
{
    /// <summary>Three bots and the player post in the world channel.</summary>
    static void Talk(Playtest game)
    {
        game.OnServer(player =>
        {
            foreach (var (bot, line) in player.Server.Bots.Near(player).Zip([1, 8, 7]))
                bot.Request(cs_request_type.send_groupchat,
                    new cs_chat_msg { param = (uint)cs_groupchat_channel.world, content = StringUtil.ToLocal($"bot_chat_world_{line}") });
        });
        game.Tap("OpenChat");
        SocialRoute.Share(game, ChatShareType.hero);
        SocialRoute.Say(game, " #[7]");
    }

    static void Broadcast(Playtest game) => game.OnServer(player =>
    {
        var bot = player.Server.Bots.Near(player).First();
        WorldMessages.AnnounceRareGain(bot, cs_worldMsg_type.system, "ui_worldMsg_mount", player.Server.Tables.g_mount_k.Values.Last().name);
        bot.Request(cs_request_type.send_world_msg, new cs_send_world_msg { content = StringUtil.ToLocal("bot_chat_barrage_2") });
    });

    [Shot("chat")]
    static void World(Playtest game)
    {
        Talk(game);
        game.Tap("Chat/Share", "Emoji21");
    }

    [Shot("chat-system")]
    static void System(Playtest game)
    {
        Broadcast(game);
        game.Tap("OpenChat", "Channels/system");
    }

    [Shot("chat-strip")]
    static void Strip(Playtest game)
    {
        Talk(game);
        game.Tap("HideChat");
        Broadcast(game);
        game.Wait(5);
    }

    [Shot("UI_SocialShare")]
    static void Emoji(Playtest game) => game.Tap("OpenChat", "Chat/Share");

    [Shot("UI_SocialShare-heroes")]
    static void Heroes(Playtest game) => game.Tap("OpenChat", "Chat/Share", "Kinds/hero");

    [Shot("UI_ChatSettings")]
    static void Settings(Playtest game) => game.Tap("OpenChatSettings");

    [Shot("UI_BarrageSender")]
    static void Barrage(Playtest game) => game.Tap("OpenBarrage");

    [Shot("UI_Social")]
    static void Whisper(Playtest game)
    {
        game.OnServer(player =>
        {
            foreach (var bot in player.Server.Bots.Near(player).Take(3))
                bot.Request(cs_request_type.send_whisper_msg, new cs_chat_msg { param = player.Id, content = StringUtil.ToLocal("bot_chat_reply_2") });
        });
        game.Open("UI_Social", new UI_Social_WhisperData(game.Model.SocialState.RecentRoles.Values[0]));
        SocialRoute.Say(game, game.Text("bot_chat_world_12"));
        game.Wait(8);
    }

    [Shot("UI_Social-empty")]
    static void NoFriends(Playtest game) => game.Open("UI_Social", new UI_Social_TabData(UI_Social_TabData.Tab.follows));
}
