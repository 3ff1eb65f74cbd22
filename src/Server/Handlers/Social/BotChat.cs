/*
 * Gives the bots a voice: scheduled methods post to the world, the alliance and the barrage, while
 * Answer and FollowBack react to a person after a delay. Messages and follows go out through
 * bot.Request as ordinary requests. The texts come from Line, which takes them in rotation from
 * counters in the server's memory that all bots share.
 */
namespace Banners.Server;

/// <summary>What the bots write, from content/texts/bot-chat.tsv, and how they answer a human player.</summary>
static class BotChat
{
    const int HeroLineEvery = 4;

    /// <summary>How many lines of each type have been posted. Lines are used in rotation, so that none repeats soon.</summary>
    sealed class LineCounts : Dictionary<string, int>;

    /// <summary>The pairs of bot and person that have whispered since the start.</summary>
    sealed class GreetedPairs : HashSet<(uint Bot, uint Person)>;

    [BotsEvery(1)]
    static void WriteToWorld(Player bot)
    {
        RequireListener(bot);
        // One message in four, on average, presents a hero.
        var message = bot.Server.Random.Next(HeroLineEvery) == 0 ? ShareHero(bot) : new() { content = Line(bot.Server, "world") };
        message.param = (uint)cs_groupchat_channel.world;
        bot.Request(cs_request_type.send_groupchat, message);
    }

    [BotsEvery(8)]
    static void WriteToAlliance(Player bot)
    {
        RequireListener(bot);
        Refusal.If(Membership.Of(bot) is null);
        bot.Request(cs_request_type.send_groupchat, new cs_chat_msg { param = (uint)cs_groupchat_channel.union, content = Line(bot.Server, "union") });
    }

    [BotsEvery(20)]
    static void SendBarrage(Player bot)
    {
        RequireListener(bot);
        bot.Request(cs_request_type.send_world_msg, new cs_send_world_msg { content = Line(bot.Server, "barrage") });
    }

    /// <summary>
    /// Stops the caller by throwing. The callers run it before they fetch a line, so a refused turn
    /// uses none up.
    /// </summary>
    static void RequireListener(Player bot) =>
        Refusal.Unless(bot.Server.Online.Any() && bot.AppearsOnline && bot.Peek.State.player_info.level >= SocialState.GroupChatLevel);

    static cs_chat_msg ShareHero(Player bot)
    {
        // The bot must own at least one hero, as MaxBy gives null for an empty list.
        var hero = bot.Peek.State.heros.MaxBy(h => h.level)!;
        return new()
        {
            content = StringUtil.Fmt(Line(bot.Server, "hero"), $"[{bot.Hero(hero.guid).GetCommonInfo(CommonInfoType.nameKey)}]"),
            link_obj = [(byte)cs_chat_link_type.hero, .. BattleArrays.FullHero(bot.Peek.State, hero).ToBytes()],
        };
    }

    public static void Answer(Player bot, Player person, string message) => AfterTypingDelay(bot, () =>
    {
        // Add is true only for a new pair, so the first whisper is greeted whatever it says. After
        // that a question mark at the end, plain or full-width, gets an answer and anything else a
        // reply: "Hi?" brings a greeting first, and an answer when repeated.
        string kind = bot.Server.Memory<GreetedPairs>().Add((bot.Id, person.Id)) ? "greeting" : message.TrimEnd() is [.., '?' or '？'] ? "answer" : "reply";
        bot.Request(cs_request_type.send_whisper_msg, new cs_chat_msg { param = person.Id, content = Line(bot.Server, kind) });
    });

    public static void FollowBack(Player bot, Player person) => AfterTypingDelay(bot, () =>
    {
        // Checked after the delay, when the request is about to be sent, so a follow made
        // meanwhile is not repeated.
        if (!Relations.Has(bot, person, cs_relation.followed))
            bot.Request(cs_request_type.add_relation, new cs_change_relation_param { playerId = person.Id, relation = cs_relation.followed });
    });

    /// <summary>Runs after a delay that imitates a human's typing.</summary>
    static void AfterTypingDelay(Player bot, Action work) => bot.Server.After(3 + bot.Server.Random.NextDouble() * 4, work);

    static string Line(GameServer server, string kind)
    {
        var written = server.Memory<LineCounts>();
        // Lines are numbered from 1, and the first missing number ends the count, so a gap hides
        // those after it. Each kind needs at least one line, because the count is the divisor
        // below.
        int count = 0;
        while (Localization.containsKey($"bot_chat_{kind}_{count + 1}")) count++;
        int turn = written[kind] = written.TryGetValue(kind, out int last) ? last + 1 : server.Random.Next(count);
        return StringUtil.ToLocal($"bot_chat_{kind}_{turn % count + 1}");
    }
}
