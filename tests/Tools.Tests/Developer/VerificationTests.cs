/*
 * Tests the loop that plays battles, has a server check them and stores them, and the tools that
 * replay what was stored. The first test fills a temporary database by that loop, then plays the
 * same record through several scenes and compares each result with a replay without a scene. The
 * others put a function of their own before the simulated web server, to alter answers or to see
 * which address is asked. In each test the database settings or the changed server must be in
 * place before Start is tapped.
 */
using System.Net;

namespace Banners.Tools;

public sealed class VerificationTests
{
    static readonly PlaytestOptions longTimeout_ = new() { Timeout = 400 };

    static List<string> Lines => DeveloperScene.Current.Lines.ConvertAll(line => line.Text);

    static void RunLoop(Playtest game)
    {
        game.Tap("Start");
        // While no BattleED is found the pattern does not match, so the wait goes on.
        game.Robot.WaitUntil(() => game.World.Scenes.Find<BattleED>() is { isVerificationOver: true }, "end of the loop");
    }

    [Fact]
    public void Verified_battles_are_stored_and_every_replay_tool_plays_them_again()
    {
        using var database = new TemporaryDatabase();
        using (var game = Playtest.InScene("verify", longTimeout_))
        {
            Client.Current.Set(database.Settings);
            RunLoop(game);
        }
        // 20 rounds of three battles give 60 rows. COUNT returns a long, hence the suffix.
        Assert.Equal(60L, database.Execute("SELECT COUNT(*) FROM test.replay_info"));
        // The three battles of a round store the same replay, so only 20 of them differ. Row 60 is
        // therefore battle 3 of round 20.
        Assert.Equal(20L, database.Execute("SELECT COUNT(DISTINCT cs_battle_replay_info) FROM test.replay_info"));
        Assert.StartsWith("第20圈，第3场---", (string?)database.Execute("SELECT log_info FROM test.replay_info WHERE id = 60"));
        Assert.Equal(17, ((string)database.Execute("SELECT device_info FROM test.replay_info")!).Split('\n').Length);

        byte[] stored = database.Settings.Read(RecordColumn.VerifiedReplay, "4")!;
        Assert.Equal(database.Execute("SELECT cs_battle_replay_info FROM test.replay_info WHERE id = 4"), stored);
        // Taken as one value, this id matches no row; taken as SQL, it would match every row.
        Assert.Null(database.Settings.Read(RecordColumn.VerifiedReplay, "0 OR 1 = 1"));
        MakeErrorLogs(database, stored);
        // Row 8 holds bytes that are no replay. Read must return them as stored, without decoding
        // them.
        Assert.Equal(new byte[256], database.Settings.Read(RecordColumn.ErrorReplay, "8"));

        Assert.Equal(OnServer(stored), Play(database, "stored-battle", EditorRoute.LeaveFormation, "id=4"));
        Assert.Equal(OnServer(stored), Play(database, "error-log", _ => { }, "id=7"));
        // This row has only the setup of the battle, not the whole replay. Playing it must still
        // lead to the same result.
        database.Execute("""
            CREATE TABLE error_log.battle_error_log (id INT, other1 TEXT, other2 TEXT, other3 TEXT, bf_info BLOB);
            INSERT INTO error_log.battle_error_log (id, bf_info) VALUES (9, @bytes);
            """, DeveloperBattles.Encode(DeveloperBattles.Decode<cs_battle_replay_info>(stored)!.bf_info));
        Assert.Equal(OnServer(stored), Play(database, "stored-battle", EditorRoute.LeaveFormation, "id=9", "isErrorLogDB"));

        // Declared after the database, so it is disposed first and the game never outlives its
        // server.
        using var exported = Playtest.InScene("replay", longTimeout_);
        Client.Current.Set(database.Settings);
        exported.Tap("Export");
        exported.Robot.Type("Number", "12");
        exported.Tap("Start");
        Assert.Equal(OnServer(stored), EditorRoute.Finish(exported));
    }

    /// <summary>
    /// The inserts into the first table name only id and bf_info, so the 26 text columns stay null.
    /// The same replay gets id 7 in one table and 12 in the other, which shows later which table a
    /// tool has read.
    /// </summary>
    static void MakeErrorLogs(TemporaryDatabase database, byte[] replay) => database.Execute($"""
        CREATE DATABASE error_log;
        CREATE TABLE error_log.error_log (id INT, {string.Concat(Enumerable.Range(1, 26).Select(i => $"other{i} TEXT, "))} bf_info BLOB);
        INSERT INTO error_log.error_log (id, bf_info) VALUES (7, @bytes), (8, REPEAT(CHAR(0), 256));
        CREATE DATABASE game;
        CREATE TABLE game.error_log (id INT, bf_info BLOB);
        INSERT INTO game.error_log VALUES (12, @bytes);
        """, replay);

    /// <summary>
    /// Gives the expected summary by replaying the record without a scene.
    /// </summary>
    static string OnServer(byte[] replay)
    {
        using var world = new BattleWorld();
        return DeveloperBattles.Summary(HeadlessBattle.replay(world, world.Script, DeveloperBattles.Decode<cs_battle_replay_info>(replay)!)!);
    }

    /// <summary>
    /// The client exists only once the scene is open, so the settings are passed between opening it
    /// and tapping Start. The callback then does what the scene needs before its battle begins,
    /// such as leaving the formation.
    /// </summary>
    static string Play(TemporaryDatabase database, string scene, Action<Playtest> begin, params string[] settings)
    {
        using var game = Playtest.InScene(scene, longTimeout_, settings);
        Client.Current.Set(database.Settings);
        game.Tap("Start");
        begin(game);
        return EditorRoute.Finish(game);
    }

    [Fact]
    public void A_differing_answer_is_reported_and_failures_end_only_their_cycle()
    {
        using var game = Playtest.InScene("verify", longTimeout_, "cycle=4");
        // Nothing listens on this port, so storing must fail. The loop has to report that once and
        // go on.
        Client.Current.Set(new DeveloperDatabase("127.0.0.1", TemporaryDatabase.FreePort(), "nobody", ""));
        game.ExpectError("");
        var server = game.Simulation.Network.Web!;
        int checks = 0;
        // Only requests for a check are counted; others pass through. Check 2 gets a wrong result,
        // check 5 a server error and check 6 a body that cannot be decoded.
        game.Simulation.Network.Web = request => !request.RequestUri!.AbsolutePath.EndsWith("battle_check") ? server(request) : ++checks switch
        {
            2 => OneFrameLonger(server(request)),
            5 => new(HttpStatusCode.InternalServerError),
            6 => new(HttpStatusCode.OK) { Content = new ByteArrayContent([1]) },
            _ => server(request),
        };
        RunLoop(game);

        // Round 1 makes all three checks, since a differing answer does not end it. Round 2 ends
        // at its second check (number 5), round 3 at its first (number 6), and round 4 makes three
        // again: 9 in all.
        Assert.Equal(3 + 2 + 1 + 3, checks);
        Assert.Single(Lines, "Not Consistent!!!");
        Assert.Single(Lines, "deserialize failed!!!");
        Assert.Single(Lines, line => line.StartsWith("No developer database"));
        Assert.Matches("^第4圈，第3场---.* httpError:2;", Lines[^1]);
    }

    /// <summary>
    /// A bare host gets the scheme http and port 30009, and a given port is kept. An entry with a
    /// scheme or a space is refused, so null is expected.
    /// </summary>
    [Theory]
    [InlineData("server", "http://server:30009")]
    [InlineData("server:80", "http://server:80")]
    [InlineData("http://server", null)]
    [InlineData("the server", null)]
    public void Only_an_address_is_asked_to_check(string address, string? asked)
    {
        using var game = Playtest.InScene("verify", longTimeout_, "ServerVerifyWriteDB=False", "cycle=1", "battleCheckServerAddr=" + address);
        if (asked is null) game.ExpectError($"'{address}' is not the address of a server.");
        var server = game.Simulation.Network.Web!;
        Uri? last = null;
        // Notes the address, then passes a copy of the request to the simulated server, so no real
        // host is contacted.
        game.Simulation.Network.Web = request => server(new(request.Method, last = request.RequestUri) { Content = request.Content });
        RunLoop(game);
        // If the address was refused, the last request must have been for something else. At least
        // one request is needed in every case, as last must not be null here.
        Assert.Equal(asked is null ? null : new Uri(asked + "/battle_server/battle_check"), last!.AbsolutePath.EndsWith("battle_check") ? last : null);
    }

    /// <summary>
    /// Changes the result by a single frame, the smallest difference the comparison has to notice.
    /// The body is decoded and encoded again, so the answer stays readable and only its content
    /// disagrees.
    /// </summary>
    static HttpResponseMessage OneFrameLonger(HttpResponseMessage answer)
    {
        using var body = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(body);
        var result = DeveloperBattles.Decode<cs_battle_result>(body.ToArray())!;
        result.frame_count++;
        answer.Content = new ByteArrayContent(DeveloperBattles.Encode(result));
        return answer;
    }
}
