/*
 * Raises a profession's promotion level in two steps: its four places are filled with one item
 * each, then the promotion is paid for. Begin makes sure that a record exists for each profession,
 * which the other handlers rely on when they look it up without a null check. Promote raises the
 * level and empties the places for the next round.
 */
namespace Banners.Server;

/// <summary>The promotion of professions.</summary>
static class Promotions
{
    const int Places = 4;

    /// <summary>
    /// Runs at each login too, so a profession still missing from a player's state is added then;
    /// existing records stay untouched.
    /// </summary>
    [On(PlayerEvent.Created)]
    [On(PlayerEvent.Login)]
    static void Begin(Player player)
    {
        foreach (var profession in Enum.GetValues<E_g_profession>())
            if (!player.State.professions.Exists(p => p.profession == (byte)profession))
                player.State.professions.Add(new() { profession = (byte)profession, promotion_level = 1, promotion_equip_l = [.. new byte[Places]] });
    }

    static ProfessionState Of(Player player, byte profession) =>
        player.Model().professionStates.GetValueOrDefault((E_g_profession)profession) ?? throw new Refusal(cs_error.invalid_xxx);

    [HandlesRequest(cs_request_type.profession_promotion_replenish)]
    static void Replenish(Player player, cs_profession_promotion_replenish order)
    {
        var profession = Of(player, order.profession);
        // The slot is tested first because it counts from 1 and is used below as index slot - 1,
        // so 1 to 4 map to 0 to 3.
        Refusal.Unless(order.slot is >= 1 and <= Places && profession.canPromotionReplenish(order.slot) is ProfessionState.E_CanPromotionReplenish.OK);
        player.PayItem(profession.promotionBeforeNeedItemIdArray[order.slot - 1], 1);
        player.State.professions.Find(p => p.profession == order.profession)!.promotion_equip_l[order.slot - 1] = 1;
    }

    [HandlesRequest(cs_request_type.profession_promotion)]
    static void Promote(Player player, cs_uint8 which)
    {
        var profession = Of(player, which.value);
        Refusal.Unless(profession.canPromotion() is ProfessionState.E_CanPromotion.OK);
        // Both costs belong to the current level, so they are paid before promotion_level rises.
        foreach (var item in profession.itemNeed.deps) player.PayItem(item.state!.id, item.needCount);
        player.Pay((E_g_res_type)profession.promotionStat!.need_res_type, profession.promotionStat.need_res_value);
        var record = player.State.professions.Find(p => p.profession == which.value)!;
        record.promotion_level++;
        record.promotion_equip_l = [.. new byte[Places]];
    }
}
