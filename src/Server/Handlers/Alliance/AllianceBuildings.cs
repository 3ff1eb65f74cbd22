/*
 * Looks up the table rows of an alliance's buildings and handles the two requests here that change
 * its funds: Upgrade spends them, Donate adds to them in return for a player's resources. A row is
 * found by building type and stored level, with level 0 for a building the state does not list.
 * The hall's row also supplies the alliance's level, capacity and daily upkeep, so ApplyHall has
 * to run after a level change.
 */
namespace Banners.Server;

/// <summary>The alliance's buildings, and the donations that pay for them.</summary>
static class AllianceBuildings
{
    /// <summary>The level row of one of the alliance's buildings.</summary>
    public static g_alliance_building_level Building(this AllianceData alliance, GameServer server, E_g_alliance_building_type type) =>
        server.Tables.g_alliance_building_level_k.RowOrEmpty(
            GameMgr.combineIndex((uint)type, alliance.State.buildings.Find(b => b.building_id == (byte)type)?.level ?? 0));

    /// <summary>The funds that each day costs.</summary>
    public static long Upkeep(this AllianceData alliance, GameServer server) => alliance.Building(server, E_g_alliance_building_type.juyitang).change_value1;

    /// <summary>The alliance's level and capacity are those of its hall.</summary>
    public static void ApplyHall(GameServer server, AllianceData alliance)
    {
        var hall = alliance.Building(server, E_g_alliance_building_type.juyitang);
        alliance.State.info.level = hall.level;
        alliance.State.info.member_max = (byte)hall.change_value0;
    }

    [HandlesRequest(cs_request_type.alliance_building_upgrade)]
    static void Upgrade(Player player, cs_uint8 type)
    {
        var alliance = Membership.RequireRight(player, rank => rank.upgrade_building);
        var seen = alliance.ModelFor(player).findBuilding((E_g_alliance_building_type)type.value);
        // A type for which the model has no building gives null, which fails the pattern and is
        // refused too. The lines below rely on that.
        Refusal.Unless(seen is { isMaxLevel: false, CanUpgrade: client_error.none });
        // The price stands in the row of the level being left: going from 3 to 4 costs the
        // need_funds of level 3.
        alliance.AddFunds(-seen.curLvl!.need_funds);
        var building = alliance.State.buildings.First(b => b.building_id == type.value);
        building.level++;
        // Runs whichever building was raised. For one other than the hall it reads the same hall
        // row as before.
        ApplyHall(player.Server, alliance);
        alliance.AddLog(player.Server, E_g_alliance_log_type.building, $"{building.building_id}", $"{building.level}");
    }

    [HandlesRequest(cs_request_type.alliance_donate, MayRefuse = "the model does not ask for an alliance")]
    static void Donate(Player player, cs_uint8 id)
    {
        var alliance = Membership.Require(player);
        Refusal.Unless(player.Server.Tables.g_alliance_donate_k.TryGetValue(id.value, out var donation));
        // The count is compared before it is raised: with a limit of 3, counts 0 to 2 pass and 3
        // is refused.
        Refusal.If(player.Today.alliance_donate_times >= player.Setting(E_g_global_var.alliance_donate_times_max_daily));
        player.Pay((E_g_res_type)donation.need_res_type, donation.need_res_num);
        player.Today.alliance_donate_times++;
        alliance.AddFunds(donation.reward_funds);
        MemberDay.Reward(player, alliance, donation.reward_coin_num);
        MemberDay.Count(player, alliance, E_g_alliance_active.donate);
        alliance.AddLog(player, E_g_alliance_log_type.donation, donation.id);
        player.Track(TrackedAction.AllianceDonation);
    }
}
