/*
 * Forwards invitation and auction messages to their state objects, keeps the mute flag, and
 * decides whether a server-wide message can be paid for. Its costs are read from the global table
 * at each use and not stored.
 */
namespace Banners;

/// <summary>Mail, chat, invitations and the auction house.</summary>
public sealed partial class PlayerState
{
    public enum E_CanSendWorldMsg { OK, NotEnoughRes }

    public Mails mails { get; }
    [Transient("chat history comes from the local cache")]
    public SocialState SocialState { get; }
    public AuctionState AuctionState { get; }
    public InviteState inviteState { get; }

    /// <summary>The player is muted in group chat.</summary>
    public bool isMute { get; private set; }

    /// <summary>
    /// Only the value 1 mutes; 0 or any other number lifts the mute.
    /// </summary>
    public void updateMute(cs_uint8 s) => isMute = s.value == 1;

    public void inviteNewCode(cs_string s) => inviteState.NewCode(s);

    public void createAuctionSellState(cs_auction_sell s) => AuctionState.AddMineSell(s, true);
    public void destroyAuctionSellState(cs_auction_sell s) => AuctionState.DelMineSell(s);
    public void updateGoods(cs_auction_sell s) => AuctionState.UpdateMineSellStatus(s);

    /// <summary>A server-wide message costs an item, or else a resource.</summary>
    public E_g_res_type sendWorldMsgNeedResType => (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.send_world_msg_need_res_tyep);
    public uint sendWorldMsgNeedResValue => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.send_world_msg_need_res_value);
    public ushort CostItemId => (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.send_barrage_need_item_id);

    /// <summary>
    /// Leaves paid diamonds out, whereas sendWorldMsg accepts them. At a price of 10 diamonds, a
    /// player with 5 and 20 paid ones gets NotEnoughRes here, yet sendWorldMsg would let the
    /// message through.
    /// </summary>
    public E_CanSendWorldMsg canSendWorldMsg => CanPayWorldMsg(false) ? E_CanSendWorldMsg.OK : E_CanSendWorldMsg.NotEnoughRes;

    bool CanPayWorldMsg(bool useDiamondReal) =>
        itemStates.GetValueOrDefault(CostItemId) is { IsHave: true } || isEnoughResource(sendWorldMsgNeedResType, sendWorldMsgNeedResValue, useDiamondReal);

    public void sendWorldMsg(string content, Action<bool> cb) =>
        mgr_.netRequestIf(CanPayWorldMsg(true), cs_request_type.send_world_msg, new cs_send_world_msg { content = content }, cb);
}
