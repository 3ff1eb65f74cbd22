/*
 * Sends the typed code to the server when the button is tapped and turns the single answer into a
 * message, the loot window or the general failure notice.
 */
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
        // Tested before the rewards, because a reply with a level requirement is not null either
        // and would otherwise open the loot window.
        if (reply is { need_player_level: not 0 })
        {
            UIDlgMgr.showMessage("ui_failTips_exchange_not_enough_level", true, reply.need_player_level);
            UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.player_exp));
        }
        else if (reply is not null) UI_Loot.Show(reply.rewards);
        else if (error is cs_error.exchange_already_used_same) UIDlgMgr.showMessage("ui_failTips_exchange_usedSame");
        else Requests.ShowFailure();
    }
}
