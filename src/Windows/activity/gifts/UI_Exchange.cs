namespace Banners;

/// <summary>Takes a gift code. The server decides everything.</summary>
public sealed class UI_Exchange : UI_HalfScreenWindow
{
    public InputField input = null!;

    void OnOpen() => input.Focus();

    public void OnButtonExchange() =>
        this.Await<cs_error, cs_exchange_resp?>(answer => GameMgr.inst.playerState.exchangeCDK(input.Value, answer), OnReply);

    static void OnReply(cs_error error, cs_exchange_resp? reply)
    {
        if (reply is { need_player_level: not 0 })
        {
            UIDlgMgr.showMessage("ui_failTips_exchange_not_enough_level", true, reply.need_player_level);
            UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.player_exp));
        }
        else if (reply is not null) UI_Loot.Show(reply.rewards);
        else if (MessageOf(error) is { } key) UIDlgMgr.showMessage(key);
    }

    static string? MessageOf(cs_error error) => error switch
    {
        cs_error.exchange_already_used_same => "ui_failTips_exchange_usedSame",
        cs_error.exchange_already_discarded or cs_error.exchange_already_used or cs_error.exchange_timeout or cs_error.exchange_channel_invalid
            or cs_error.exchange_not_exist => $"ui_failTips_{error}",
        _ => null,
    };
}
