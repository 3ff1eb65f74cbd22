using System.Globalization;
using System.Text.Json.Nodes;

namespace Banners;

/// <summary>Purchases: the platform takes the money, the game server checks it and confirms with a push.</summary>
public partial class GameMgr
{
    /// <summary>The preference with the order and the platform's answer of a payment that the server has not confirmed yet.</summary>
    string unconfirmedPaymentKey => $"{playerState.playerInfo.ServerID}|{playerState.playerId}~UnconfirmedPayment";

    public void CheckPayOrder()
    {
        ForSDK.checkUnfinishOrders();
        if (IPreferences.Current.Get(unconfirmedPaymentKey)?.Split('|', 2) is [var id, var result] && ulong.TryParse(id, out ulong order))
            start(resumePayment(order, result));
    }

    /// <summary>
    /// Goes on with a purchase that a lost link or the end of the program has interrupted, once its rewards can be shown. The server credits each order once.
    /// </summary>
    IEnumerator<Wait> resumePayment(ulong order, string result)
    {
        yield return Wait.For(() => ui.hasScene);
        if (isConnected) confirmPayment(order, result);
    }

    /// <summary>The platform's answer to a payment. The waiting overlay stays until the server confirms.</summary>
    internal void payEvent(SDKEnums.PayResult result, string resultDesc, string extInfo)
    {
        Log.Message($"payEvent result:{result}");
        Log.Message("payEvent resultDesc:" + resultDesc);
        Log.Message("payEvent extInfo:" + extInfo);
        if (result is SDKEnums.PayResult.PAY_CANCEL or SDKEnums.PayResult.PAY_FAIL)
        {
            ui.hideWaiting();
            return;
        }
        confirmPayment(orderId(extInfo), resultDesc);
    }

    void confirmPayment(ulong order, string result)
    {
        string key = unconfirmedPaymentKey;
        IPreferences.Current.Set(key, $"{order}|{result}");
        playerState.payCheck((error, _) =>
        {
            IPreferences.Current.Delete(key);
            if (error is not cs_error.ok) ui.hideWaiting();
        }, order, result);
    }

    /// <summary>The server's order number in the payment's payload; 0 if there is none.</summary>
    static ulong orderId(string extInfo)
    {
        try
        {
            return JsonNode.Parse(extInfo)?["order_id"] is { } id ? ulong.Parse(id.ToString(), CultureInfo.InvariantCulture) : 0;
        }
        catch (Exception e)
        {
            Log.Error($"The payment payload is not JSON: {e.Message} \r\n{extInfo}");
            return 0;
        }
    }

    void payFinished(cs_pay_finished s)
    {
        ui.hideWaiting();
        if (SDKSystemMessage.inst is { currentPayInfo: { Length: > 0 } info }) ForSDK.extendInfoSubmitSuccessPay(info.Replace("\\", ""));
        if (s.type is cs_pay_type.diamond && g_pay_diamond_real_k.TryGetValue(s.id, out var pack)) playerState.PayDiamondrealNumAdd(pack.diamond_real);
        if (!ui.isReady || RwdUtil.IsEmpty(s.rewards)) return;
        var loots = new Loots();
        loots.InitBy_Rewards(s.rewards, true, false);
        ui.open("UI_Loot", loots);
    }
}
