/*
 * Feeds hand-built byte streams to a RawClient and checks what its GameMgr makes of them, then
 * checks the bytes it sends. A frame is a four-byte big-endian length and a payload, whose first
 * byte is 0 for a reply and 1 for a push. Each test delivers the login answer ahead of its other
 * frames.
 */
using System.Buffers.Binary;
using static Banners.Server.RawClient;

namespace Banners.Server;

/// <summary>How the client parses incoming bytes, however they are split.</summary>
public sealed class FramesTests
{
    [Fact]
    public void A_stream_split_at_any_byte_parses_the_same()
    {
        byte[] stream =
        [
            .. Frame(LoginAnswer()),
            .. Frame([1, 0, 78, .. new cs_resource_list { l = [new() { type = 1, value = 70 }] }.ToBytes()]),
            .. Frame([0, 0, 0, 0, 0, 0, .. new cs_ulong { ul = 42 }.ToBytes()]),
        ];
        // Cuts at 0 and at the full length make one of the two deliveries empty.
        for (int cut = 0; cut <= stream.Length; cut++)
        {
            using var client = new RawClient();
            ulong? order = null;
            // The reply in the stream has 0 as its second byte, the number of a client's first
            // request, so the request must be pending before the bytes arrive.
            client.Game.netRequest<cs_ulong>(cs_request_type.pay_request, new cs_pay_request(), (_, reply) => order = reply?.ul);
            client.Receive(stream[..cut]);
            client.Receive(stream[cut..]);
            Assert.True(order == 42 && client.Game.playerState.playerMoney == 70, $"cut at {cut}: {string.Join("; ", client.Errors)}");
            Assert.Empty(client.Errors);
        }
    }

    [Fact]
    public void An_invalid_frame_is_logged_and_the_next_one_is_processed()
    {
        // The last entry is a well-formed reply whose callback throws; 99 answers no pending
        // request, and the others are cut short, lack a record or have type 65535.
        byte[][] wrong =
        [
            [],
            [0, 1, 2],
            [1, 0],
            [0, 99, 0, 0, 0, 0],
            [1, 0, 47],
            [1, 255, 255],
            [1, 0, 78, 5],
            [0, 0, 0, 0, 0, 0],
        ];
        foreach (var frame in wrong)
        {
            using var client = new RawClient();
            client.Receive(Frame(LoginAnswer()));
            client.Game.netRequest<cs_ulong>(cs_request_type.pay_request, null, (_, _) => throw new InvalidOperationException("A window failed."));
            client.Receive([.. Frame(frame), .. Frame([1, 0, 78, .. new cs_resource_list { l = [new() { type = 1, value = 70 }] }.ToBytes()])]);
            Assert.Equal(70u, client.Game.playerState.playerMoney);
            Assert.NotEmpty(client.Errors);
            Assert.Empty(client.Shown);
        }
    }

    [Theory]
    [InlineData(262140, true)]
    [InlineData(262141, false)]
    public void A_frame_fits_the_buffer_or_ends_the_link(int length, bool fits)
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        // The 9 covers the push head and the one-entry list, so length is the payload size: 262140
        // and the 4 prefix bytes make 262144.
        client.Receive([.. Frame([1, 0, 78, .. new cs_resource_list { l = [new() { type = 1, value = 70 }] }.ToBytes(), .. new byte[length - 9]])]);
        Assert.Equal(fits ? 70u : 0u, client.Game.playerState.playerMoney);
        Assert.Equal(fits ? 0 : 2, client.Errors.Count(e => e.Contains("Msg too long!!!")));
        Assert.Equal(fits ? [] : ["ui_failTips_disconnect"], client.Shown);
    }

    [Fact]
    public void A_link_that_ends_inside_a_frame_is_reported_once()
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        // Nine bytes are announced and one arrives, so the client keeps waiting until the link
        // closes.
        client.Receive([0, 0, 0, 9, 1]);
        Assert.Empty(client.Shown);
        client.Close();
        Assert.Equal(["ui_failTips_disconnect"], client.Shown);
    }

    [Fact]
    public void Requests_are_serialized_to_the_expected_bytes()
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        client.Sent.Clear();
        for (int i = 0; i < 6; i++) client.Game.netRequest<IRecord>(cs_request_type.hero_equip_levelup, null, null);
        client.Game.netPush(cs_c_push_type.ping, null);
        client.Receive([]);
        // The sixth request carries number 5 in its second payload byte, counted from 0; the ping
        // after it has a payload of two bytes.
        Assert.Equal([0, 0, 0, 7, 0, 5, 0, 0, 0, 0, 96, 0, 0, 0, 2, 1, 0], client.Sent[^17..]);
    }

    [Fact]
    public void A_frame_too_large_for_the_send_buffer_is_sent_whole()
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        client.Sent.Clear();
        // Wire.Send takes at most 30,000 bytes a call, so this frame needs at least four calls.
        client.Game.netRequest<IRecord>(cs_request_type.send_world_msg, new cs_send_world_msg { content = new('x', 100_000) }, null);
        client.Receive([]);
        Assert.Equal(BinaryPrimitives.ReadInt32BigEndian([.. client.Sent[..4]]) + 4, client.Sent.Count);
    }
}
