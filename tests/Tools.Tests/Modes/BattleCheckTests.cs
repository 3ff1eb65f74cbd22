/*
 * Checks that a battle computed again from its record ends in the same way, byte for byte. One
 * test sends a record to the server's battle check over an HTTP request and compares the answer
 * with a local replay, then sends records that must be refused. The other fights a battle, encodes
 * it as an error report, decodes that and replays it.
 */
using System.Net;
using Banners.Server;

namespace Banners.Tools;

public sealed class BattleCheckTests
{
    [Fact]
    public void The_server_fights_a_battle_again_with_the_same_result()
    {
        var tables = new ServerTables(CompiledContent.Resources());
        var client = new Client();
        using var _ = client.Enter();
        client.Set<GameMgr>(tables);
        // Needs a row that has hero legions, because they also form the attacking side below.
        var row = tables.g_battle_k.Values.First(b => BattleSetup.Group(b.hero_legions_id, false).Count > 0);
        var setup = BattleSetup.Make(row, E_g_battle_type.juezhan, new Random(1));
        setup.off_player = BattleSetup.Side("off", "");
        setup.off_player.legions = BattleSetup.Group(row.hero_legions_id, false);
        var replay = new cs_battle_replay_info { bf_info = setup };

        using var request = new HttpRequestMessage(HttpMethod.Post, "http://server/battle_server/battle_check")
        {
            Content = new ByteArrayContent(replay.ToBytes()),
        };
        var check = new BattleCheckService(tables);
        using var answer = check.Answer(request);
        using var body = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(body);
        Assert.Equal(tables.Replay(replay)!.ToBytes(), body.ToArray());
        // Two battles that never ran would be equal as well, so at least one frame must have been
        // fought.
        Assert.NotEqual(0, tables.Replay(replay)!.frame_count);

        request.Content = new ByteArrayContent([1, 2, 3]);
        Assert.Equal(HttpStatusCode.BadRequest, check.Answer(request).StatusCode);

        setup.duration = 1_000_000;
        // The replay refers to the same setup, so it has to be turned into bytes again after each
        // change.
        request.Content = new ByteArrayContent(replay.ToBytes());
        Assert.Equal(HttpStatusCode.BadRequest, check.Answer(request).StatusCode);
        // The duration is small again, so the refusal can only come from the 1000 legions.
        setup.duration = 1;
        setup.script_legions = [.. Enumerable.Repeat(setup.off_player.legions[0], 1000)];
        request.Content = new ByteArrayContent(replay.ToBytes());
        Assert.Equal(HttpStatusCode.BadRequest, check.Answer(request).StatusCode);
    }

    [Fact]
    public void The_error_report_of_a_camp_war_battle_replays_it()
    {
        using var world = new BattleWorld();
        var fought = new BattleField(world, world.Script);
        fought.Initialize(world.Battle(world.Army(5, 20, new(1)), world.Army(5, 20, new(2)), new(3)).bf_info);
        var result = HeadlessBattle.run(fought)!;
        // The report is made after the battle has run, from the same BattleField, and must still
        // lead to the same result from the start.
        var report = DeveloperBattles.Decode<cs_battle_replay_info>(new BFReplayInfo_Binary(fought).data)!;
        Assert.Equal(result.ToBytes(), HeadlessBattle.replay(world, world.Script, report)!.ToBytes());
    }
}
