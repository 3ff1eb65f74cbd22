namespace Banners.Server;

/// <summary>
/// Rerolls the secondary properties of equipment. A single roll stays pending until the player saves it; in a batch, the rolls that improve the piece by the
/// player's criteria accumulate as pending.
/// </summary>
static class Cultivation
{
    const int LowestRoll = -1, HighestRoll = 2;

    /// <summary>Rolls used to come in halves, which the windows can't show.</summary>
    [On(PlayerEvent.Login)]
    static void RoundUp(Player player)
    {
        foreach (var cultivated in player.State.hero_equip_l.Select(equip => equip.cultivate))
        {
            cultivated.critical = MathF.Ceiling(cultivated.critical);
            cultivated.critical_resist = MathF.Ceiling(cultivated.critical_resist);
            cultivated.evade = MathF.Ceiling(cultivated.evade);
            cultivated.evade_resist = MathF.Ceiling(cultivated.evade_resist);
            SetPending(cultivated, Array.ConvertAll(
                [cultivated.unsave_critical, cultivated.unsave_critical_resist, cultivated.unsave_evade, cultivated.unsave_evade_resist], MathF.Ceiling));
        }
    }

    [HandlesRequest(cs_request_type.hero_equip_cultivate, MayRefuse = "the server checks the unlock level")]
    static cs_hero_equip_cultivate_result Cultivate(Player player, cs_hero_equip_cultivate order)
    {
        var tables = player.Server.Tables;
        var equip = player.Equip(order.guid);
        Refusal.Unless(tables.g_hero_equip_cultivate_times_k.TryGetValue(order.count, out var count));
        Refusal.Unless(tables.g_hero_equip_cultivate_consume_type_k.TryGetValue(order.type, out var price));
        Refusal.Unless(player.Model().FuncIsOpen(count.unlock_function));
        Refusal.If(equip.CanCultivate(order.count, order.type) is HeroEquipState.HeroCanCultivate.AllAttrIsFull);
        player.PayItem(HeroEquipState.CultivateConsumeItemId, (long)price.need_item_cnt * count.times);
        if (price.need_res_value > 0) player.PayWithFallback((E_g_res_type)price.need_res_type, (long)price.need_res_value * count.times);

        var result = equip.GetRawData().cultivate;
        // Only the piece refined last keeps its rolls: with those of all pieces the record would outgrow its limit.
        player.State.hero_equip_l.ForEach(piece => piece.cultivate.multiResults.Clear());
        SetPending(result, [0, 0, 0, 0]);
        for (int i = 0; i < count.times; i++)
        {
            float[] change = RollAttempt(equip, player.Server.Random);
            bool isKept = count.times == 1 || IsBetter(equip, change, order);
            result.multiResults.Add(new() { critical = change[0], critical_resist = change[1], evade = change[2], evade_resist = change[3], isSave = isKept });
            if (isKept) SetPending(result, [.. Pending(equip).Zip(change, (a, b) => a + b)]);
        }
        Count((E_g_hero_equip_cultivate_consume_type)order.type, result, count.times);
        player.Track(TrackedAction.EquipCultivate, count.times);
        return result;
    }

    static float[] Pending(HeroEquipState equip) => [.. equip.propertyCultivateUnsave.Values];

    static void SetPending(cs_hero_equip_cultivate_result r, float[] v)
    {
        r.unsave_critical = v[0];
        r.unsave_critical_resist = v[1];
        r.unsave_evade = v[2];
        r.unsave_evade_resist = v[3];
    }

    /// <summary>Each property moves by a few whole points, more often up than down, and stays between 0 and its ceiling.</summary>
    static float[] RollAttempt(HeroEquipState equip, Random random) => [.. HeroEquipState.CultivateProps.Select(prop =>
    {
        float now = WithPending(equip, prop), max = Math.Max(equip.GetCultivateMaxAttr(prop), now);
        return Math.Clamp(now + random.Next(LowestRoll, HighestRoll + 1), 0, max) - now;
    })];

    static float WithPending(HeroEquipState equip, E_g_battle_prop prop) => equip.propertyCultivate[prop] + equip.propertyCultivateUnsave[prop];

    /// <summary>
    /// Compares by power, or by the player's chosen properties, none of which may fall. Once they are all at their ceiling, power decides too.
    /// </summary>
    static bool IsBetter(HeroEquipState equip, float[] change, cs_hero_equip_cultivate order)
    {
        bool raisesPower = HeroUtil.SecondaryPower(change[0], change[1], change[2], change[3]) > 0;
        if (order.isPowerup_save) return raisesPower;
        var chosen = HeroEquipState.CultivateProps.Zip(change).Where(p => order.attrsShouldbeSave.Contains((byte)p.First)).ToList();
        return chosen.TrueForAll(p => p.Second >= 0)
            && (chosen.Exists(p => p.Second > 0) || raisesPower && chosen.TrueForAll(p => WithPending(equip, p.First) >= equip.GetCultivateMaxAttr(p.First)));
    }

    static uint Count(E_g_hero_equip_cultivate_consume_type type, cs_hero_equip_cultivate_result result, uint times) => type switch
    {
        E_g_hero_equip_cultivate_consume_type.all_item => result.consume1_times += times,
        E_g_hero_equip_cultivate_consume_type.item_and_money => result.consume2_times += times,
        E_g_hero_equip_cultivate_consume_type.item_and_diamond => result.consume3_times += times,
        _ => throw new Refusal(cs_error.invalid_xxx),
    };

    [HandlesRequest(cs_request_type.hero_equip_cultivate_save, MayRefuse = "there may be no pending result")]
    static cs_hero_equip_cultivate_result Save(Player player, cs_ulong guid)
    {
        var equip = player.Equip(guid.ul);
        Refusal.Unless(equip.IsUnsave);
        var result = equip.GetRawData().cultivate;
        float[] sum = [.. equip.propertyCultivate.Values.Zip(Pending(equip), (a, b) => a + b)];
        result.critical = sum[0];
        result.critical_resist = sum[1];
        result.evade = sum[2];
        result.evade_resist = sum[3];
        SetPending(result, [0, 0, 0, 0]);
        result.multiResults.Clear();
        return result;
    }

    [HandlesRequest(cs_request_type.hero_equip_rebirth, MayRefuse = "the returned items may not fit")]
    static cs_rewards Undo(Player player, cs_ulong guid)
    {
        var equip = player.Equip(guid.ul);
        Refusal.Unless(equip.HasCultivate);
        player.Pay((E_g_res_type)player.Setting(E_g_global_var.hero_foster_rebirth_need_res_type),
            player.Setting(E_g_global_var.hero_foster_rebirth_need_res_value));
        var refund = new cs_rewards();
        equip.AddCultivationCosts(refund);
        equip.GetRawData().cultivate = new();
        return player.Refund(refund);
    }
}
