/*
 * Checks what a player gets on opening a feature: a window, a message that gives the reason, a
 * server request or a web page. Game gives each E_g_function value a row in the function and
 * unlock tables, sets the texts and logs in. The tests then call FuncUtil and read what the game's
 * Ui, requests and log lines have recorded.
 */
namespace Banners;

public sealed class FeatureOpeningTests
{
    static TestGame Game(Action<cs_player_state>? edit = null)
    {
        var game = new TestGame();
        foreach (var func in Enum.GetValues<E_g_function>())
        {
            game.g_function_k.Add((byte)func, new g_function { id = (byte)func });
            game.g_function_unlock_k.Add((byte)func, new g_function_unlock { id = (byte)func });
        }
        // The doubled braces leave a placeholder, so "level" becomes "<level {0}>". The marks show
        // in a finished tip which text was used and with what value.
        foreach (string key in (string[])["vip1", "level", "end", "guide"]) Text("ui_failTips_function_locked_" + key, $"<{key} {{0}}>");
        Text("ui_common_or", " or ");
        Text("ui_vip_3", "three");
        Text("ui_functionName_climb", "Tower");
        Text("ui_functionName_trial", "Trial");
        game.Login(edit);
        return game;

        // The texts are static and outlive a single call, so they are assigned by key: Add would
        // throw on a key that is already there.
        static void Text(string key, string text) => Localization.loc_text[key] = new loc_text { id = key, chinese = text };
    }

    [Fact]
    public void A_locked_feature_reports_its_unlock_condition()
    {
        using var game = Game();
        game.g_function_unlock_k[(byte)E_g_function.trial].unlock_vip = 3;
        game.g_function_unlock_k[(byte)E_g_function.trial].unlock_player_level = 20;
        // As a child of trial, climb is held back by its parent's lock. The tip therefore names
        // trial's conditions, VIP 3 or level 20, and ends with trial's name; climb's own level 5
        // does not appear in it.
        game.g_function_k[(byte)E_g_function.climb].parent = (byte)E_g_function.trial;
        game.g_function_unlock_k[(byte)E_g_function.climb].unlock_player_level = 5;
        game.Login();
        FuncUtil.OpenWindowByFunctionType(E_g_function.climb);
        FuncUtil.FunctionIsCloseTip(E_g_function.climb, false);
        string tip = "<vip1 three> or <level 20><end Trial>";
        Assert.Equal(["UI_SourceTrace", tip, tip], game.Ui.Shown);
    }

    /// <summary>
    /// Null funds stand for a player without an alliance. Red packets are refused at -1 and open at
    /// 0, whereas donating is open even at -1.
    /// </summary>
    [Theory]
    [InlineData(E_g_function.alliance_red_packet, null, "ui_groupchat_nouniontips")]
    [InlineData(E_g_function.alliance_red_packet, -1, "ui_alliance_tips_notEnoughFunds")]
    [InlineData(E_g_function.alliance_donate, -1, "UI_AllianceDonate")]
    [InlineData(E_g_function.alliance_red_packet, 0, "UI_AllianceRedPacket")]
    [InlineData(E_g_function.alliance, null, "UI_AllianceList")]
    [InlineData(E_g_function.jueZhan, null, "ui_juezhan_closeMessage")]
    [InlineData(E_g_function.worldBoss, null, "ui_worldBoss_isopen")]
    public void An_unlocked_feature_opens_its_window_or_reports_what_is_missing(E_g_function func, int? funds, string shown)
    {
        using var game = Game();
        if (funds is { } f) game.playerState.allianceInit(new() { info = { funds = f } });
        FuncUtil.OpenWindowByFunctionType(func);
        Assert.Equal([shown], game.Ui.Shown);
    }

    [Fact]
    public void A_feature_that_asks_the_server_opens_only_when_it_agrees()
    {
        using var game = Game();
        // The refusal comes first and must end the waiting too, but open nothing. The one window
        // in the list below thus belongs to the second answer.
        foreach (var answer in (cs_error[])[cs_error.invalid_xxx, cs_error.ok])
        {
            FuncUtil.OpenWindowByFunctionType(E_g_function.friendinvite);
            Assert.Equal(1, game.Ui.Waiting);
            game.TakeRequest(cs_request_type.invite_get_info).Answer(answer, answer is cs_error.ok ? new cs_invite_info() : null);
            Assert.Equal(0, game.Ui.Waiting);
        }
        Assert.Equal(["UI_FriendInvite"], game.Ui.Shown);
        // A feature that has no way of being opened logs an error with its name and doesn't throw.
        // The message says that the function's opening logic does not exist.
        FuncUtil.OpenWindowByFunctionType(E_g_function.challenge);
        Assert.Equal("Error: 该Function的打开逻辑不存在！！！  challenge", Assert.Single(game.Lines));
    }

    /// <summary>
    /// The https address opens with uid and sign added, the sign being the MD5 of the configured
    /// key here. A file address and a bare program name must leave Page null.
    /// </summary>
    [Theory]
    [InlineData("https://ask.example/q", "https://ask.example/q?uid=&sign=")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("calc.exe", null)]
    public void Only_web_pages_are_opened(string address, string? opened)
    {
        using var game = Game();
        game.g_global_var_k.Add((ushort)E_g_global_var.questionnaire_weburl, new g_global_var { val_string = address });
        game.g_global_var_k.Add((ushort)E_g_global_var.questionnaire_weburl_key, new g_global_var { val_string = "key" });
        FuncUtil.OpenWindowByFunctionType(E_g_function.questionnaire);
        Assert.Equal(opened is null ? null : opened + StringUtil.ToMD5("key"), game.Ui.Page?.ToString());
    }
}
