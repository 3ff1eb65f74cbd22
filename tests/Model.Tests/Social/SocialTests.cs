/*
 * Tests contacts, whispers, relations and world messages, with the chat cache written to real
 * files in a temporary folder. Login closes the previous cache before it opens the next, so a
 * second Login in a test shows what was saved to disk. Background work is run on the spot, which
 * means files are complete when a call returns. Recent and Log condense the contact list and a
 * conversation into one string for comparison.
 */
namespace Banners;

public sealed class SocialTests : IDisposable
{
    readonly string folder_ = Directory.CreateTempSubdirectory("chat").FullName;
    readonly TestGame game_ = new();

    public SocialTests()
    {
        // The field initializer of game_ has already entered its client scope, so Client.Current
        // is this test's own client.
        Client.Current.Set(new ClientSettings { DataFolder = folder_ });
        Client.Current.RunInBackground = work =>
        {
            work();
            return Task.CompletedTask;
        };
        game_.g_role_info_k.Add(1, new());
    }

    public void Dispose()
    {
        game_.Dispose();
        // Comes after the game is disposed, and takes along whatever the cache has written.
        Directory.Delete(folder_, true);
    }

    SocialState Login()
    {
        game_.playerState?.SocialState.CacheManager.Dispose();
        var social = game_.Login().SocialState;
        social.CacheManager.Open();
        return social;
    }

    static cs_player_id Player(uint id) => new() { id = id, name = "P" + id, role_id = 1, level = 5 };

    static cs_chat_cast_msg From(uint id, string content) => new() { sender = Player(id), msg = new() { content = content } };

    static string Recent(SocialState social) => string.Join(' ', social.RecentRoles.Values.Select(r => r.PlayerId));

    static string Log(SocialState social, uint partner) => string.Join(' ', social.CacheManager.GetCacheMsgs(partner)?.Select(m => m.Content) ?? ["none"]);

    [Fact]
    public void The_last_five_contacts_and_all_whispers_persist()
    {
        var social = Login();
        List<string> told = [];
        social.OnRecentRoleAdd += r => told.Add("+" + r.PlayerId);
        social.OnRecentRoleRemove += r => told.Add("-" + r.PlayerId);
        foreach (uint id in (uint[])[11, 12, 13, 14, 15, 12, 16]) social.ReceiveWhisper(From(id, "from" + id));
        social.SendWhisper(social.RecentRoles.GetValueOrDefault(16)!, "back", cs_chat_link_type.none, null, (_, _) => { });
        var sent = game_.Requests[^1];
        sent.Answer(cs_error.ok, new cs_chat_cast_msg { sender = Player(7), msg = (cs_chat_msg)sent.Param! });
        // The repeated 12 moves to the end without a second add event, and 16 then pushes out 11,
        // the oldest. That loss raises no remove event.
        Assert.Equal(("13 14 15 12 16", "+11 +12 +13 +14 +15 +16"), (Recent(social), string.Join(' ', told)));

        game_.suspend();
        social = Login();
        // Dropping out of the recent contacts doesn't delete the conversation: 11 is no longer
        // listed, but its whisper is still there.
        Assert.Equal(("13 14 15 12 16", "from16 back", "from11"), (Recent(social), Log(social, 16), Log(social, 11)));

        // The two removals are independent: clearing 16 erases its messages, while emptying the
        // contact list leaves those of 12 on disk.
        social.CacheManager.ClearWhisperCache(social.RecentRoles.GetValueOrDefault(16)!);
        social.RemoveAllRecent();
        social = Login();
        Assert.Equal(("", "none", "from12 from12"), (Recent(social), Log(social, 16), Log(social, 12)));
        Assert.Empty(game_.Lines);
    }

    [Fact]
    public void A_damaged_file_keeps_what_can_be_read_and_a_refused_write_is_tried_again()
    {
        var social = Login();
        social.ReceiveWhisper(From(11, "first"));
        social.ReceiveWhisper(From(11, "second"));
        social.CacheManager.Dispose();
        string file = Directory.GetFiles(folder_, "11.cache", SearchOption.AllDirectories).Single();
        // Without its last byte the second message can't be read, but the first can. Login
        // disposes the old cache once more, and that must not write the lost message back.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^1]);
        social = Login();
        Assert.Equal("first", Log(social, 11));

        social.ReceiveWhisper(From(11, "third"));
        social.ReceiveWhisper(From(12, "blocked"));
        // A directory with the name of the cache file makes the write for 12 fail. The message has
        // to stay pending, so that the Dispose in the next Login can save it once the directory is
        // gone.
        var inTheWay = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(file)!, "12.cache"));
        social.CacheManager.CacheToLocalImmediate();
        inTheWay.Delete();
        social = Login();
        Assert.Equal(("first third", "blocked", "11 12"), (Log(social, 11), Log(social, 12), Recent(social)));
    }

    [Fact]
    public void Unfollowing_ends_the_friendship()
    {
        var social = Login();
        int unfollowed = 0;
        social.OnUnFollowed += _ => unfollowed++;
        social.FollowRole(11, () => { });
        game_.Requests[^1].Answer(cs_error.ok, new cs_related_player { player_info = Player(11), relations = [cs_relation.followed] });
        social.UpdateFriendRelation(new() { playerId = 11, relation = cs_relation.friend });
        var role = social.FollowedRoles.GetValueOrDefault(11)!;
        Assert.Equal(cs_relation.friend, role.FirstRelation);

        social.ShieldRole(11, () => { });
        game_.Requests[^1].Answer(cs_error.ok, new cs_related_player { player_info = Player(11), relations = [cs_relation.shielded] });
        int asked = game_.Requests.Count;
        cs_error? refused = null;
        social.SendWhisper(role, "?", cs_chat_link_type.none, null, (error, _) => refused = error);
        // A whisper to a shielded player is refused locally: the callback gets an error and no
        // request is added.
        Assert.Equal((asked, true), (game_.Requests.Count, refused is { } and not cs_error.ok));

        social.UnFollowRole(11, () => { });
        game_.Requests[^1].Answer(cs_error.invalid_xxx, null);
        // A refused request changes nothing; the follow ends with the successful reply.
        Assert.Equal((0, 1), (unfollowed, social.FollowedRoles.Count));
        social.UnFollowRole(11, () => { });
        game_.Requests[^1].Answer(cs_error.ok, null);
        // The friendship ends together with the follow, but the player is still shielded and so
        // remains in RelationRoles. The role object fetched earlier shows the change too.
        Assert.Equal((1, 0, 1, cs_relation.shielded), (unfollowed, social.FollowedRoles.Count, social.RelationRoles.Count, role.FirstRelation));
    }

    /// <summary>
    /// A player's text is passed on as it is, braces included. The gm message is a key whose text
    /// is formatted with the values, where the doubled braces become {2}. The lucky_round message
    /// raises no event here.
    /// </summary>
    [Theory]
    [InlineData(cs_worldMsg_type.player, false, "barrage raw {0}")]
    [InlineData(cs_worldMsg_type.gm, true, "system Lin and Mei {2}")]
    [InlineData(cs_worldMsg_type.lucky_round, true, "")]
    public void World_messages_reach_the_chat(cs_worldMsg_type type, bool isKey, string line)
    {
        game_.loc_text_k["told"] = new() { chinese = "{0} and {1} {{2}}" };
        string message = "";
        var social = Login();
        social.OnWorldMsgReceive += m => message = $"{m.Type} {m.Content}";
        social.ReceiveWorldMsg(new()
        {
            type = type, content = isKey ? "told" : "raw {0}", need_parse = isKey, values = [new() { value = "Lin" }, new() { value = "Mei" }],
        });
        Assert.Equal(line, message);
    }
}
