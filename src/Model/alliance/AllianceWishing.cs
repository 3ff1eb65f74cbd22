/*
 * Wraps the server's record of one wish. The properties read through to that record, so update
 * only has to swap it before raising eventUpdate, and listeners then see the new donors and
 * isGranted. Cancel goes through GameMgr and restarts the player's wishing cooldown from the
 * reply.
 */
namespace Banners;

/// <summary>A member's wish for a hero fragment. Whoever grants it earns alliance coins.</summary>
public sealed class AllianceWishing(PlayerState ps, cs_alliance_wishing s)
{
    public readonly uint maxDonateTimes = 1;
    public Action<AllianceWishing> eventUpdate = delegate { };

    public uint guid => s.guid;

    /// <summary>The wisher.</summary>
    public PlayerInfo playerId => new(s.player_id);
    public bool isMine => s.player_id.id == ps.playerId;
    public ushort itemId => s.item_id;
    public ServerTimer timer { get; } = new(ps, s.timer);
    public List<uint> donatePlayers => s.donate_players;
    public int donateTimes => donatePlayers.Count;
    /// <summary>
    /// One donor is enough: an empty donor list gives 0 &gt;= 1, false; the first entry makes it
    /// true.
    /// </summary>
    public bool isGranted => donateTimes >= maxDonateTimes;

    public E_g_res_type alliance_wish_rwd_res_type => E_g_res_type.alliance_coin;

    public uint alliance_wish_rwd_num =>
        GameMgr.inst.g_item_rarity_k.RowOrEmpty(GameMgr.inst.g_item_k.RowOrEmpty(itemId).rarity).alliance_wish_rwd_alliance_coin;

    public bool CanCancel() => isMine && ps.isAllianceSolvent;

    /// <summary>
    /// A null reply stands for refusal or failure. If CanCancel is false, cb gets false before this
    /// method returns.
    /// </summary>
    public void Cancel(Action<bool> cb) => GameMgr.inst.netRequestIf(CanCancel(), cs_request_type.alliance_wishing_cancel, null, (cs_timer? coolDown) =>
    {
        if (coolDown is not null) ps.wishingTimer.update(coolDown);
        cb(coolDown is not null);
    });

    public void update(cs_alliance_wishing record)
    {
        s = record;
        eventUpdate(this);
    }
}
