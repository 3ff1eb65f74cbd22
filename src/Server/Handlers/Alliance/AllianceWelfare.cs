/*
 * Handles what a member can collect from his alliance day by day. SignIn adds to his activity,
 * while OpenBox and DrawSalary pay out a chest or a salary. For these two the client's model
 * decides whether the reward is due, and the claim is then marked in the player's state.
 */
namespace Banners.Server;

/// <summary>The daily sign-in, the activity chests and the salaries.</summary>
static class AllianceWelfare
{
    [HandlesRequest(cs_request_type.alliance_sign)]
    static void SignIn(Player player)
    {
        var alliance = Membership.Require(player);
        // A count above 0 means that he has signed in already. Funds of exactly 0 still allow it;
        // only a debt does not.
        Refusal.If(player.TakenToday.alliance_sign_times > 0 || alliance.State.info.funds < 0);
        player.TakenToday.alliance_sign_times = 1;
        MemberDay.Count(player, alliance, E_g_alliance_active.sign);
    }

    [HandlesRequest(cs_request_type.alliance_active_box, MayRefuse = "the model sends for a box that is claimed already")]
    static cs_rewards OpenBox(Player player, cs_uint8 id)
    {
        var box = player.Model(Membership.Require(player)).allianceMemberData.activeBoxes.GetValueOrDefault(id.value);
        // Also refuses an unknown id, which gives null, and a box without a reward row, which is
        // read below.
        Refusal.Unless(box is { CanGetBox: true, boxState: RewardBoxState.Open, gBoxRwd: not null });
        player.State.alliance_data.actives.First(a => a.box_id == id.value).times = 1;
        return player.Grant(RwdUtil.RwdId2CSRwds(box.gBoxRwd.reward_id));
    }

    [HandlesRequest(cs_request_type.alliance_get_salary_rwd)]
    static void DrawSalary(Player player, cs_uint8 type)
    {
        var alliance = Membership.Require(player);
        var salary = player.Model(alliance).allianceMemberData.salaries.GetValueOrDefault(type.value);
        Refusal.Unless(salary is { CanGetRwd: true });
        player.State.alliance_data.salarys.First(s => s.type == type.value).is_get = true;
        player.Grant(salary.rewards);
        alliance.AddLog(player, E_g_alliance_log_type.salary, type.value);
    }
}
