/*
 * Sends one RawClient a push of each type in cs_s_push_type and checks that just the listed ones
 * lack a handler and that none causes an exception. The same client takes them all, so each push
 * meets the state that the earlier ones left.
 */
using static Banners.Server.RawClient;

namespace Banners.Server;

public sealed class PushesTests
{
    /// <summary>Pushes that this client version has no handler for.</summary>
    static readonly cs_s_push_type[] unbound_ =
    [
        cs_s_push_type.alliance_mb_data_update, cs_s_push_type.alliance_chat_msg, cs_s_push_type.local_msg, cs_s_push_type.local_msg_init,
        cs_s_push_type.update_currency, cs_s_push_type.arena_highest_rank_upgrade, cs_s_push_type.activity_power_rank_state_update,
        cs_s_push_type.new_climb_recommend_equip,
    ];

    /// <summary>A server of another version may send records that refer to nothing the player has.</summary>
    [Fact]
    public void Every_push_is_handled_even_with_unknown_ids()
    {
        using var client = new RawClient { IsReady = true };
        client.Receive(Frame(LoginAnswer()));
        var refused = new List<cs_s_push_type>();
        foreach (var type in Enum.GetValues<cs_s_push_type>())
        {
            client.Errors.Clear();
            // A handler with a parameter gets a newly created record of that type; otherwise the
            // push has no body.
            var record = GameMgr.findPushHandler(type)?.paramType is { } kind ? Records.Create(kind).ToBytes() : [];
            // The type follows as two bytes, high byte first.
            client.Receive(Frame([1, (byte)((int)type >> 8), (byte)type, .. record]));
            if (client.Errors.Exists(e => e.StartsWith("No handler"))) refused.Add(type);
            Assert.DoesNotContain(client.Errors, e => e.Contains("FATAL ERROR") || e.Contains("Exception: "));
        }
        // The order counts too: unbound_ must list its types by ascending enum value, as GetValues
        // returns them.
        Assert.Equal(unbound_, refused);
        Assert.Empty(client.Shown);
    }
}
