/*
 * Cleans a broadcast while it is typed, shows what sending costs, and sends it. OnOpen reads the
 * character limit first because OnInputChange counts against it, then follows the cost item so
 * that the tip keeps up with its count. OnButtonSend sends directly if the player's state allows
 * it, and otherwise passes the same request to the resource payment.
 */
namespace Banners;

/// <summary>Writes a broadcast that flies over everybody's screen. It costs a barrage item, or else a resource.</summary>
public sealed class UI_BarrgeSender : UI_HalfScreenWindow
{
    const int MaxRemainingShown = 50;

    public InputField ContentInput = null!;
    public UIText RemainCanInput = null!, SendCostTips = null!;

    int _charlimit;

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen()
    {
        ContentInput.MaxLength = _charlimit = TableUtil.GetGlobalVarInt(E_g_global_var.send_barrage_char_limit);
        ContentInput.Focus();
        OnInputChange("");
        var item = Player.itemStates[Player.CostItemId];
        Follow(item, i => ref i.eventUpdate, OnItemUpdate);
        OnItemUpdate(item);
    }

    public void OnInputChange(string text)
    {
        ContentInput.Value = text = UI_ChatInput.Sanitize(text).Replace(" ", StringUtil.NoBreakSpace);
        // The number shown stops at 50: with a limit of 120 and 30 characters typed, 90 are left
        // but 50 appears; at 100 typed it shows 20.
        RemainCanInput.format("ui_barrge_remain_can_input", Math.Clamp(_charlimit - text.Length, 0, MaxRemainingShown), _charlimit);
    }

    void OnItemUpdate(ItemState item) => SendCostTips.format("ui_barrge_send_cost",
        1, GameMgr.inst.g_res_type_k[(byte)Player.sendWorldMsgNeedResType].icon, Player.sendWorldMsgNeedResValue, item.count);

    public void OnButtonSend()
    {
        if (string.IsNullOrWhiteSpace(ContentInput.Value)) return;
        if (ContentInput.Value.Length > _charlimit) UIDlgMgr.showMessage("ui_failTips_chatcontentoverflow", true, _charlimit);
        else if (Player.canSendWorldMsg is PlayerState.E_CanSendWorldMsg.OK) RequestSendWorldMsg();
        else UITools.TryCostByDiamondReal(RequestSendWorldMsg, DlgTypeWithIgnore.danMu_diamondReal,
            Player.sendWorldMsgNeedResType, Player.sendWorldMsgNeedResValue);
    }

    /// <summary>
    /// The field is emptied in the follow-up and not before, because the request reads its text
    /// from there.
    /// </summary>
    void RequestSendWorldMsg() => this.Request(answer => Player.sendWorldMsg(ContentInput.Value, answer), () => ContentInput.Value = "");
}
