/*
 * Tests the bridge between the game and the platform's SDK in both directions. The class plays the
 * platform: what the game calls or tracks is noted as text in calls_, and answers go in as strings
 * through bridge_.receive, whose events are noted in received_. Tests compare these texts whole,
 * so the order and format of arguments are part of what they check.
 */
namespace Banners;

public sealed class PlatformTests : IPlatform, IDisposable
{
    readonly TestGame game_ = new();
    readonly List<string> calls_ = [], received_ = [];
    readonly SDKSystemMessage bridge_;

    /// <summary>
    /// The platform is registered before the bridge is created, and the listeners are attached
    /// before any message can arrive.
    /// </summary>
    public PlatformTests()
    {
        Client.Current.Set<IPlatform>(this);
        bridge_ = SDKSystemMessage.createInstance()!;
        bridge_.loginEvent += (result, uid, token) => received_.Add($"{result} {uid} {token}");
        bridge_.changeAccountEvent += (result, uid, token) => received_.Add($"changed {(int)result} {uid} {token}");
        bridge_.payEvent += (result, desc, info) => received_.Add($"{result} {desc} {info}");
        bridge_.isInstallPakEvent += isThere => received_.Add($"installed {isThere}");
    }

    /// <summary>
    /// The purchase test splits this text at comma and space again, so arguments that contain both
    /// would shift its positions.
    /// </summary>
    void IPlatform.call(string method, object[] args) => calls_.Add($"{method}({string.Join(", ", args)})");

    /// <summary>
    /// The ordered dictionary keeps the values in the order in which they were added, which the
    /// expected texts rely on.
    /// </summary>
    void IPlatform.track(string name, OrderedDictionary<string, string> values) =>
        calls_.Add($"{name}: {string.Join(", ", values.Select(v => $"{v.Key}={v.Value}"))}");

    public void Dispose() => game_.Dispose();

    /// <summary>
    /// Each case starts logged in as u1 with t1, and null means that no event is raised. Uid and
    /// token change together or not at all: a success without a token keeps both old values. A
    /// cancelled login is announced but keeps the account, while an invalid session clears both
    /// values and asks for a new login.
    /// </summary>
    [Theory]
    [InlineData("_login", """{"LoinResult":1,"uid":"u2","token":"t2","msg":""}""", "LOGIN_SUCCESS u2 t2", "u2 t2 False")]
    [InlineData("_login", """{"LoinResult":2,"msg":"no"}""", "LOGIN_CANCEL  ", "u1 t1 False")]
    [InlineData("_login", """{"LoinResult":1,"uid":"u2"}""", null, "u1 t1 False")]
    [InlineData("_login", "garbage", null, "u1 t1 False")]
    [InlineData("_changeAccount", "1|u2|t2", "changed 1 u2 t2", "u2 t2 False")]
    [InlineData("_changeAccount", "3", "changed 3  ", "u1 t1 False")]
    [InlineData("_changeAccount", "1|u2", null, "u1 t1 False")]
    [InlineData("_sessionInvalidListener", "", null, "  True")]
    [InlineData("_isInstallPak", "True", "installed True", "u1 t1 False")]
    [InlineData("_isInstallPak", "maybe", null, "u1 t1 False")]
    [InlineData("_unheardOf", "", null, "u1 t1 False")]
    public void An_answer_changes_the_account_atomically(string message, string argument, string? heard, string account)
    {
        bridge_.receive("_login", """{"LoinResult":1,"uid":"u1","token":"t1","msg":""}""");
        // Drops the event of the first login, so that only the tested message counts.
        received_.Clear();
        bridge_.receive(message, argument);
        Assert.Equal(heard is null ? [] : [heard], received_);
        Assert.Equal(account, $"{bridge_.uid} {bridge_.token} {bridge_.isNeedReLoginSDK}");
    }

    [Fact]
    public void A_purchase_goes_to_the_platform_and_its_answer_to_the_server()
    {
        game_.Login();
        string info = """{"order_id":12345678901,"price":600}""";
        ForSDK.pay(ForSDK.getExtendInfoSubmit("-1"),
            new() { orderNo = "12345678901", money = 600, productId = "p", productName = "Gems", count = 1, productUnit = "个", extendInfo = info });
        // Cuts off the four characters up to the opening bracket and the closing one. The JSON has
        // no space after its commas, so it is not split.
        string[] args = Assert.Single(calls_)[4..^1].Split(", ");
        Assert.Equal(["7", "Lin", "10", "0", "0", ""], args[..6]);
        // The order number sent to the platform has a new GUID in front, so only its form can be
        // checked.
        Assert.Matches("^partner-android-[0-9a-f]{8}-([0-9a-f]{4}-){3}[0-9a-f]{12}-12345678901$", args[6]);

        // Neither a failed payment nor an answer without the order's JSON may reach the server.
        foreach (string bad in (string[])["3|failed|" + info, "1|ok"])
        {
            bridge_.receive("_pay", bad);
            Assert.Empty(game_.Requests);
        }
        // A payment that is still waiting is passed on to the server. The order number is larger
        // than 32 bits can hold and must arrive uncut.
        bridge_.receive("_pay", "6|still waiting|" + info);
        var check = (cs_pay_check)game_.TakeRequest(cs_request_type.pay_check).Param!;
        Assert.Equal((12345678901ul, "still waiting"), (check.guid, check.result));
    }

    [Fact]
    public void Levels_and_purchases_are_reported_as_the_service_expects()
    {
        bridge_.serversListResult =
            (System.Text.Json.Nodes.JsonObject)System.Text.Json.Nodes.JsonNode.Parse("""{"servers":[{"id":"3","name":"Peach Garden"}]}""")!;
        game_.g_pay_diamond_real_k.Add(3, new() { id = 3, currency = 5, item_id = "gems", name = "n", desc = "d" });
        game_.loc_text_k.Add("n", new() { chinese = "Gems" });
        var player = game_.Login(s => s.player_info.server_id = 3);
        // The player logs in at level 10, so going to 12 reports 11 and 12 separately.
        player.playerInfo.update(new() { id = 7, name = "Lin", server_id = 3, level = 12 });
        Assert.Equal(["extendInfoSubmit(7, Lin, 11, 0, 3, Peach Garden, levelUp)", "extendInfoSubmit(7, Lin, 12, 0, 3, Peach Garden, levelUp)"], calls_);

        calls_.Clear();
        player.playerInfo.update(new() { id = 7, name = "Lin", server_id = 3, level = 20 });
        Assert.Equal("level: uid=, serverId=3, serverName=Peach Garden, roleId=7, roleName=Lin, roleLevel=20", calls_[^1]);

        calls_.Clear();
        // Server 9 is not in the list, so its name stays empty. The price of 5 becomes a revenue
        // of 0.05, and the description d has no text row, so the placeholder for a missing key is
        // shown.
        ForSDK.extendInfoSubmitSuccessPay("""{"server_id":9,"order_id":5,"price":5,"cs_pay_type":1,"index":3}""");
        Assert.Equal("purchase: uid=, serverId=9, serverName=, orderId=5, price=5, currency=TWD, revenue=0.05, goodsId=gems, goodsName=Gems, "
            + "title=Key \"d\" Not Found", Assert.Single(calls_));

        calls_.Clear();
        ForSDK.extendInfoSubmitSuccessPay("garbage");
        Assert.Empty(calls_);
    }

    /// <summary>
    /// The value is masked up to its real end: past an escaped quote in JSON, but only as far as
    /// the next &amp; in a URL. Spacing is kept, and the bare word session in a sentence is left
    /// alone.
    /// </summary>
    [Theory]
    [InlineData("""{"uid":"7","token":"se\"cret","msg":""}""", """{"uid":"7","token":"***","msg":""}""")]
    [InlineData("""{ "session" : "secret" }""", """{ "session" : "***" }""")]
    [InlineData("http://entry/login_verify?userid=7&session=secret%20x&isdebug=False", "http://entry/login_verify?userid=7&session=***&isdebug=False")]
    [InlineData("the session is over", "the session is over")]
    public void Logs_never_hold_a_token_or_a_session(string text, string masked) => Assert.Equal(masked, Secrets.mask(text));
}
