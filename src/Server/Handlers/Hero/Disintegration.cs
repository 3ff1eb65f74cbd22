/*
 * Turns heroes, equipment pieces or treasures into rewards. Each handler has the player's model
 * judge the whole list, removes the listed things from the player and grants what the model says
 * they are worth. Heroes go through Consume and player.Grant, while equipment and treasures are
 * removed from their state lists and share the local Grant, which merges the parts into one
 * refund.
 */
namespace Banners.Server;

/// <summary>Dismantling heroes, equipment and treasures. The refund matches the client's preview.</summary>
static class Disintegration
{
    [HandlesRequest(cs_request_type.hero_disintegrate)]
    static cs_rewards Heroes(Player player, cs_hero_disintegrate order)
    {
        var model = player.Model();
        var guids = order.hero_guid_list;
        Refusal.Unless(model.canDisintegrate(guids, order.is_retain_piece) is PlayerState.E_CanDisintegrate.OK);
        // Worked out before Consume, because the calculation needs the states of heroes that are
        // about to go.
        var rewards = model.DisintegrateRewards([.. guids.Select(guid => model.heroStates[guid]!)], order.is_retain_piece);
        if (order.is_retain_piece) player.Pay(E_g_res_type.diamond, model.RetainPiecePrice(guids));
        player.Consume(guids);
        return player.Grant(rewards);
    }

    [HandlesRequest(cs_request_type.hero_equip_disintegrate, MayRefuse = "the server checks every piece")]
    static cs_rewards Equips(Player player, cs_hero_equip_disintegrate order)
    {
        var model = player.Model();
        var guids = order.l;
        Refusal.Unless(AreDifferent(guids) && model.CanDisintegrateHeroEquip(guids) is PlayerState.E_CanDisintegrateHeroEquip.OK);
        player.State.hero_equip_l.RemoveAll(e => guids.Contains(e.guid));
        // Select is lazy: the rewards are computed inside Grant, after the removal, from the model
        // fetched before it.
        return Grant(player, guids.Select(guid => model.heroEquipStates[guid].DisintegrateCSRewards()));
    }

    [HandlesRequest(cs_request_type.hero_magic_weapon_disintegrate, MayRefuse = "the server checks every treasure")]
    static cs_rewards Treasures(Player player, cs_hero_magic_weapon_disintegrate order)
    {
        var model = player.Model();
        var guids = order.guid_l;
        Refusal.Unless(AreDifferent(guids) && model.canDisintegrateWeapons(guids) is PlayerState.E_CanDisintegrateWeapon.OK);
        player.State.hero_magic_weapon_l.RemoveAll(w => guids.Contains(w.guid));
        return Grant(player, guids.Select(guid => model.heroMagicWeaponStates[guid].DisintegrateCSRewards()));
    }

    /// <summary>
    /// An empty list fails too. With a guid listed twice, RemoveAll would remove one piece but the
    /// refund would count it twice.
    /// </summary>
    static bool AreDifferent(List<ulong> guids) => guids.Count > 0 && guids.Distinct().Count() == guids.Count;

    static cs_rewards Grant(Player player, IEnumerable<cs_rewards> parts) => player.Refund(RwdUtil.CombineCSRewards([.. parts]));
}
