/*
 * Holds the bots' chat texts against the length limits in the game's tables, then lets time pass
 * in a town until a line with a hero link and a barrage have both come in.
 */
namespace Banners.Tools;

public sealed class BotChatTests
{
    [Fact]
    public void Bots_write_lines_with_links_and_a_barrage_and_every_line_fits_its_limit()
    {
        using var game = Playtest.InTown();
        foreach (var line in GameMgr.inst.loc_text_k.Values.Where(t => t.id.StartsWith("bot_chat_", StringComparison.Ordinal)))
        {
            // The id picks the limit, and the longer of the two languages must fit it.
            var limit = line.id.Contains("barrage") ? E_g_global_var.send_barrage_char_limit : E_g_global_var.chat_char_limit;
            Assert.True(Math.Max(line.chinese.Length, line.english.Length) <= TableUtil.GetGlobalVarInt(limit), line.id);
        }

        bool hasLink = false, hasBarrage = false;
        game.Model.SocialState.OnGroupChatReceive += m => hasLink |= HyperTextUtil.ParseHyperText(m.Content, _ => true, m.LinkBytes)!.Contains("name=\"hero\"");
        game.Model.SocialState.OnWorldMsgReceive += m => hasBarrage |= m.Type is SocialSystemMsg.SystemMsgType.barrage;
        // The flags only ever turn on, so the loop can stop once both are set. A hundred rounds
        // bound the wait, and the final comparison shows which kind was missing.
        for (int i = 0; i < 100 && !(hasLink && hasBarrage); i++)
        {
            game.Skip(TimeSpan.FromMinutes(10));
            // The server plans its bots' work every five seconds.
            game.Wait(6);
        }
        Assert.Equal((true, true), (hasLink, hasBarrage));
    }
}
