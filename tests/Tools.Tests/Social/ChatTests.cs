/*
 * Tests group chat, whispers and the marquee as a player meets them, in one game per test that
 * Dispose ends. Lines arrive in three ways: typed into the window through SocialRoute, sent by
 * players who joined the same game, or built by Forged and handed to the client's SocialState by
 * Receive. What came of them is read from the cells of a message list, reduced to plain text by
 * Shown, or from the data behind a tab. Bots are off so that their talk does not mix with the
 * lines a test counts.
 */
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

public sealed class ChatTests : IDisposable
{
    readonly Playtest game_ = Playtest.InTown(options: new() { HasBots = false, IsEnglish = true });

    public void Dispose() => game_.Dispose();

    /// <summary>
    /// Builds a line of the world channel. Without a link it carries an empty link_obj, not null.
    /// </summary>
    static cs_chat_cast_msg Forged(string content, byte[]? link = null, uint sender = 77, string name = "Mei") => new()
    {
        sender = new() { id = sender, name = name, role_id = 1, level = 20 },
        msg = new() { content = content, param = (uint)cs_groupchat_channel.world, link_obj = link ?? [] },
    };

    /// <summary>Bypasses the server's checks, as another server might.</summary>
    void Receive(cs_chat_cast_msg message) => game_.Model.SocialState.ReceiveGroupMsg(message);

    /// <summary>
    /// Sorted by index because the order of the child objects need not be that of the lines; the
    /// last element is thus the newest line on show. Lines without a cell at the moment are missing
    /// here.
    /// </summary>
    List<UI_Chat_Msg> Cells(string list) => [.. game_.Robot.Find(list).GetAllInChildren<UI_Chat_Msg>().OrderBy(cell => cell.index)];

    static string Shown(UI_Chat_Msg cell) => new RichText(cell.Content.Value, true).Plain;

    [Theory]
    [InlineData(ChatShareType.hero, "UI_HeroDetails")]
    [InlineData(ChatShareType.equip, "UI_HeroEquipmentDetails")]
    [InlineData(ChatShareType.treasure, "UI_HeroEquipmentDetails")]
    [InlineData(ChatShareType.prop, "UITips_Item")]
    public void An_item_shared_in_a_full_length_chat_line_can_be_opened_by_the_receiver(ChatShareType kind, string opened)
    {
        var other = game_.Join("Mei");
        game_.Tap("OpenChat");
        SocialRoute.Share(game_, kind);
        // The hundred characters go out in the same line as the shared item, so the link must
        // survive next to a long text.
        SocialRoute.Say(game_, new string('!', 100));
        other.Do(() =>
        {
            other.Tap("OpenChat");
            SocialRoute.TapLink(other, "WorldMessages");
            other.Robot.Find(opened);
        });
    }

    [Fact]
    public void Lines_fill_the_whole_list_of_a_tall_window()
    {
        game_.Tap("OpenChat");
        // Makes the window 600 units taller than its layout, so the list needs more cells than it
        // would at its usual height.
        game_.Find<UI_GroupChat>().Panel.Rect!.SizeDelta += new System.Numerics.Vector2(0, 600);
        for (int i = 0; i < 40; i++) Receive(Forged("Line " + i));
        game_.Wait(1);
        var list = game_.Robot.Find("WorldMessages").GetInChildren<DBCSRS>()!;
        var cells = Cells("WorldMessages");
        Assert.Equal("Line 39", Shown(cells[^1]));
        // Cells and spacing together must cover the height of the list, or a gap would show. At
        // most 30 percent more is allowed, so making a cell for each of the 40 lines would fail.
        Assert.InRange(cells.Sum(cell => cell.size.Y + list.Spacing), list.Rect.Height, list.Rect.Height * 1.3f);
    }

    [Fact]
    public void Who_changes_his_alliance_reads_the_talk_of_the_new_one_only()
    {
        var other = game_.Join("Mei");
        uint theirs = 0;
        game_.OnServer(player => Membership.Found(player, "Banks"));
        other.OnServer(player => theirs = Membership.Found(player, "Reeds").Id);
        game_.Tap("OpenChat");
        // Sent while the player is still in Banks: he must not see it now, but must find it once
        // he has joined Reeds.
        Say(other, cs_groupchat_channel.union, "theirs");
        Say(game_, cs_groupchat_channel.union, "ours");
        Say(game_, cs_groupchat_channel.world, "to all");
        Assert.Equal(["ours"], Heard(cs_groupchat_channel.union));

        // Leaving has to empty the alliance tab at once. The world tab is checked at the end to
        // show that its line outlives both changes.
        game_.OnServer(player => Membership.Leave(player, Membership.Require(player)));
        Assert.Empty(Heard(cs_groupchat_channel.union));
        game_.OnServer(player => Membership.Join(player, Membership.Alliance(player.Server, theirs), E_g_alliance_rank.member));
        Assert.Equal(["theirs"], Heard(cs_groupchat_channel.union));
        Assert.Equal(["to all"], Heard(cs_groupchat_channel.world));

        IEnumerable<string> Heard(cs_groupchat_channel channel)
        {
            // The wait gives the server's change time to reach the client before the tab's data is
            // read.
            game_.Wait(1);
            return game_.Find<UI_GroupChat>().Tabs.Find(tab => tab.Channel == channel)!.MsgsInst.msgsData.Select(m => m.Content);
        }

        static void Say(Playtest game, cs_groupchat_channel channel, string text)
        {
            game.Do(() => game.Model.SocialState.SendGroupMsg(text, cs_chat_link_type.none, null, channel, () => { }));
            game.Wait(1);
        }
    }

    [Fact]
    public void Hostile_texts_show_as_plain_text()
    {
        game_.Tap("OpenChat");
        // A link of type item whose remaining bytes name no known item; its line must keep the
        // text and lose the link.
        byte[] unknownItem = [(byte)cs_chat_link_type.item, 0xFF, 0xFF];
        // Each case pairs a sent text and link with the plain text expected. Angle brackets turn
        // into look-alikes so that tags have no effect, [N] and a line break become spaces, and
        // braces stay as typed. Of 10,000 letters, 200 remain, followed by an ellipsis.
        foreach (var (sent, link, shown) in (ReadOnlySpan<(string, byte[]?, string)>)[
            ("<size=900><a name=\"AllianceRedPacket\">x</a>", null, "〈size=900〉〈a name=\"AllianceRedPacket\"〉x〈/a〉"),
            ("{0} {1:x} }{", null, "{0} {1:x} }{"),
            ("a[N]b\nc", null, "a b c"),
            ("#[99] #[100]", null, "#[99] #[100]"),
            ("[thing]", unknownItem, "[thing]"),
            ("", [(byte)cs_chat_link_type.union_boss, 1], ""),
            (new string('w', 10_000), null, new string('w', 200) + "…")])
        {
            // The sender's name carries a tag and a format brace too, so each round also tests the
            // name field.
            Receive(Forged(sent, link, name: "<b>{0}"));
            game_.Step();
            var cell = Cells("WorldMessages")[^1];
            Assert.Equal(shown, Shown(cell));
            // The plain text alone would not reveal a tag that took effect, so the spans are
            // searched for links and sizes as well.
            Assert.DoesNotContain(new RichText(cell.Content.Value, true).Spans, span => span.Link is not null || span.Size is not null);
            Assert.EndsWith("〈b〉{0}", cell.PlayerName!.Value);
        }
    }

    [Theory]
    [InlineData(cs_chat_link_type.hero)]
    [InlineData(cs_chat_link_type.equip)]
    [InlineData(cs_chat_link_type.treasure)]
    public void A_link_with_any_byte_forged_is_no_link_or_opens_without_an_error(cs_chat_link_type type)
    {
        var player = game_.Model;
        IComItemInfo item = type switch
        {
            cs_chat_link_type.hero => player.heroStates.Values.MaxBy(h => h.equipStates.Count)!,
            cs_chat_link_type.equip => player.heroEquipStates.Values.Last(),
            _ => player.heroMagicWeaponStates.Values.First(t => t.stat.type != (byte)E_g_hero_magic_weapon_type.exp),
        };
        // The type comes first and the record after it. The loop starts at 1 to leave the type
        // intact, and stops before 120 to bound the run.
        byte[] sound = [(byte)type, .. ((ISocialShareData)item).GetLinkRecord().ToBytes()];
        game_.Tap("OpenChat");
        int opened = 0;
        int refused = 0;
        for (int at = 1; at < Math.Min(sound.Length, 120); at++)
        {
            byte[] forged = [.. sound];
            forged[at] = 250;
            // Null means that the bytes were refused, which is a valid outcome. Whatever is
            // accepted must go on to open a window when tapped.
            if (ChatLinks.Read(forged) is not { } read)
            {
                refused++;
                continue;
            }
            Receive(Forged($"[{read.GetCommonInfo(CommonInfoType.nameKey)}]", forged));
            game_.Step();
            // Raises the tap on the text itself, so the test does not depend on where the link
            // lies on the screen.
            Cells("WorldMessages")[^1].Content.Object.Get<TextLinks>()!.Tap.Raise(type.ToString());
            game_.Robot.WaitUntil(() => game_.TopWindow is not null, $"window for byte {at}");
            game_.Step();
            // A window left open would satisfy the next round's wait before its own link had
            // opened anything.
            UIWindowMgr.closeAll();
            opened++;
        }
        // Both outcomes must occur; otherwise a reader that refuses all damaged records would pass
        // without a single window being opened.
        Assert.True(opened > 0 && refused > 0, $"{opened} opened, {refused} refused");
    }

    [Fact]
    public void A_message_flood_keeps_the_last_lines_in_few_objects_and_preserves_the_scroll_position()
    {
        game_.Tap("OpenChat");
        var list = game_.Robot.Find("WorldMessages").Get<UI_GroupChat_NormalMsgs>()!;
        Flood(0, 100);
        // Hidden cells count too, so an equal number after 900 more lines shows that cells are
        // reused and not merely switched off.
        int objects = CountObjects();
        Flood(100, 1000);
        Assert.Equal(objects, CountObjects());
        // The data is capped by local_msg, and the check after it shows that the newest lines are
        // the ones kept.
        Assert.Equal(TableUtil.GetGlobalVarInt(E_g_global_var.local_msg), list.msgsData.Count);
        Assert.Equal("line 999", Shown(Cells("WorldMessages")[^1]));

        // A line that arrives on a hidden tab must not keep the list from locking afterwards.
        game_.Tap("Channels/system");
        Flood(1000, 1001);
        game_.Tap("Channels/world");
        var middle = game_.Robot.Screen.Place(list.Object).Center;
        // Dragging moves the list away from its end, which is what makes it hold its place when
        // lines arrive. The wait lets the movement die down before a position is noted.
        game_.Robot.Drag(middle, middle - new System.Numerics.Vector2(0, 250));
        game_.Wait(4);
        // The fourth cell serves as the mark. It is looked up by its text again later, because a
        // reused cell may by then show another line.
        var read = game_.Robot.Screen.Place(game_.Robot.Find("WorldMessages/" + Shown(Cells("WorldMessages")[3])));
        string line = Shown(Cells("WorldMessages")[3]);
        Flood(1001, 1004);
        Assert.Equal(read.Center.Y, game_.Robot.Screen.Place(game_.Robot.Find("WorldMessages/" + line)).Center.Y, 0.5f);
        game_.Tap(game_.Text("ui_groupchat_unreadtips", 3));
        Assert.Equal("line 1003", Shown(Cells("WorldMessages")[^1]));
        Assert.False(list.LockToggle.IsOn);

        int CountObjects() => game_.World.Scenes.FindAll<UI_Chat_Msg>(hidden: true).Count;

        void Flood(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                Receive(Forged($"line {i}"));
                game_.Step();
            }
        }
    }

    [Fact]
    public void Whispers_stay_in_their_own_conversation_and_count_from_the_first()
    {
        var mei = game_.Join("Mei");
        var lin = game_.Join("Lin");
        // Opens the window on the conversation with Mei. Her lines therefore count as read, while
        // Lin's single whisper shows as "1" on her contact.
        game_.Open("UI_Social", new UI_Social_WhisperData(new(mei.Model.playerInfo.raw)));
        SocialRoute.Say(game_, "hello");
        Whisper(lin, "psst");
        Whisper(mei, "hi");
        Assert.Equal(["hello", "hi"], Cells("Whisper").Select(Shown));
        Assert.Equal("1", game_.Read($"Contact{lin.Model.playerId}/Unread"));
        Assert.False(game_.Sees($"Contact{mei.Model.playerId}/Unread"));

        // Clears the conversation with Mei only: her next line stands alone, and Lin's earlier one
        // is still there afterwards.
        game_.Tap("Whisper/Clear", "Yes");
        Whisper(mei, "again");
        Assert.Equal(["again"], Cells("Whisper").Select(Shown));
        game_.Tap($"Contact{lin.Model.playerId}");
        Assert.Equal(["psst"], Cells("Whisper").Select(Shown));

        // Once Lin has blocked the player, his reply must bring up the tip and add no cell, so
        // "psst" remains the only line.
        lin.Do(() => lin.Model.SocialState.ShieldRole(game_.Model.playerId, () => { }));
        SocialRoute.Say(game_, "why?");
        Assert.True(game_.Sees(game_.Text("ui_failTips_social_targetshieldyou")));
        Assert.Single(Cells("Whisper"));

        void Whisper(Playtest from, string text)
        {
            from.Do(() => from.Model.SocialState.SendWhisper(new(game_.Model.playerInfo.raw), text, cs_chat_link_type.none, null, (_, _) => { }));
            game_.Settle();
        }
    }

    [Fact]
    public void A_refused_line_stays_typed_and_can_be_sent_later()
    {
        game_.Tap("OpenChat");
        // The mute is set on the client's model, and an empty value lifts it again. The refused
        // "hello" stays in the field, so typing "!" sends "hello!" as one line.
        game_.Model.updateMute(new() { value = 1 });
        SocialRoute.Say(game_, "hello");
        Assert.Empty(Cells("WorldMessages"));
        game_.Model.updateMute(new());
        SocialRoute.Say(game_, "!");
        Assert.Equal("hello!", Shown(Assert.Single(Cells("WorldMessages"))));
    }

    [Fact]
    public void The_chat_works_over_a_full_window_and_after_a_lost_link()
    {
        game_.Open(E_g_function.mount);
        // Shows the chat on top of the mount window, so that the second Back has to close the chat
        // and leave the window beneath it open.
        Client.Current.Find<IGroupChat>()!.Show(cs_groupchat_channel.world);
        game_.Wait(1);
        SocialRoute.Say(game_, "before");
        game_.Back(); // leaves the text field
        game_.Back();
        Assert.Equal(("UI_mount", false), (game_.TopWindow, Client.Current.Find<IGroupChat>()!.isShowing));

        // A new login brings a new model, so keeping the old one lets the wait below tell the two
        // apart; a null in between does not count.
        var before = game_.Model;
        game_.Simulation.Network.DisconnectAll();
        game_.Robot.WaitUntil(() => UIDlgMgr.isOpenMessageBox, "message about the link");
        game_.Robot.Tap("OK");
        game_.Robot.WaitUntil(() => game_.Model is { } now && now != before, "new login");
        game_.Settle();
        game_.Tap("OpenChat");
        SocialRoute.Say(game_, "after");
        // The line from before the break must appear once, neither lost nor doubled by the new
        // login.
        Assert.Equal(["before", "after"], Cells("WorldMessages").Select(Shown));
        Assert.Contains("after", game_.Read("ChatStrip"));
    }

    [Fact]
    public void The_marquee_survives_a_malformed_broadcast()
    {
        game_.OnServer(player =>
        {
            // The text asks to be filled in, but its single value does not fit, so the marquee
            // shows the unfilled text. The next broadcast must still get its turn.
            WorldMessages.Broadcast(player.Server, new() { content = "ui_worldMsg_draw", need_parse = true, values = [new() { value = "one" }] });
            WorldMessages.Broadcast(player.Server, new() { type = cs_worldMsg_type.gm, content = "next" });
        });
        Assert.Equal(game_.Text("ui_worldMsg_draw"), game_.Read("Marquee/Running"));
        game_.Robot.Find("Marquee/next");
        game_.Robot.WaitUntil(() => !game_.Sees("Marquee/Bar"), "end of the marquee");
    }
}
