/*
 * Lets a member ask his alliance for an item, another member give it from his own stock, and the
 * wisher withdraw. Wish adds an entry to the alliance's wishing_list and starts the player's
 * cool-down; Grant and Cancel find the entry again by the wisher's id. A granted wish stays in the
 * list, with the donor's id recorded in it.
 */
namespace Banners.Server;

/// <summary>Wishes for hero fragments. A granted fragment is mailed immediately, so cancelling the wish afterwards loses nothing.</summary>
static class Wishes
{
    [HandlesRequest(cs_request_type.alliance_wishing, MayRefuse = "the window checks the cool-down, not the model")]
    static cs_timer Wish(Player player, cs_uint16 item)
    {
        var alliance = Membership.Require(player);
        var seen = alliance.ModelFor(player);
        Refusal.Unless(seen.isWishingReady && seen.CanWishing(item.value));
        Refusal.If(player.Today.alliance_wishing_times >= player.Setting(E_g_global_var.alliance_wishing_times), cs_error.request_too_frequently);
        // The wish and the cool-down get the same length but separate timers, so the cool-down
        // doesn't depend on the wish staying in the list.
        int seconds = player.Setting(E_g_global_var.alliance_wishing_dur);
        alliance.State.wishing_list.Add(new()
        {
            guid = ++alliance.LastGuid, player_id = StateChanges.Copy(player.State.player_info), item_id = item.value, timer = player.TimerFor(seconds),
        });
        player.Today.alliance_wishing_times++;
        alliance.AddLog(player, E_g_alliance_log_type.wishing);
        player.Track(TrackedAction.AllianceWish);
        return player.State.wishing_time = player.TimerFor(seconds);
    }

    /// <summary>The order names the wisher and the item.</summary>
    [HandlesRequest(cs_request_type.alliance_wishing_donate, MayRefuse = "another member may have granted the wish")]
    static void Grant(Player player, cs_uint32_double order)
    {
        var alliance = Membership.Require(player);
        var wish = alliance.State.wishing_list.Find(w => w.player_id.id == order.value1 && w.item_id == order.value2);
        var seen = alliance.ModelFor(player);
        // The null check comes first, as the guid can be read only from a wish that was found.
        Refusal.Unless(wish is not null && seen.CanDonateWishing(wish.guid));

        // The donor gives up one item and the wisher is mailed one, so a donation creates no extra
        // fragments.
        player.PayItem(wish.item_id, 1);
        wish.donate_players.Add(player.Id);
        AllianceMail.Send(player.Server.Player(wish.player_id.id), E_g_mail_type.alliance_wishing, "alliance_wish",
            RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.item, wish.item_id, 1), player.State.player_info.name);
        player.Today.alliance_wish_donate_times++;
        MemberDay.Reward(player, alliance, seen.findWishing(wish.guid)!.alliance_wish_rwd_num);
        MemberDay.Count(player, E_g_alliance_salary_type.wishing);
        alliance.AddLog(player, E_g_alliance_log_type.wish_donate, wish.player_id.name);
    }

    /// <summary>The cooldown keeps running.</summary>
    [HandlesRequest(cs_request_type.alliance_wishing_cancel, MayRefuse = "the wish may have run out")]
    static cs_timer Cancel(Player player)
    {
        var alliance = Membership.Require(player);
        // With funds below zero the right side is not evaluated, so nothing is removed. A count of
        // 0 means that the player had no wish to cancel.
        Refusal.If(alliance.State.info.funds < 0 || alliance.State.wishing_list.RemoveAll(w => w.player_id.id == player.Id) == 0);
        return player.State.wishing_time;
    }
}
