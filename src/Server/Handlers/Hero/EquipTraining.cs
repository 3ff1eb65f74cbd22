namespace Banners.Server;

/// <summary>Levels and gems of equipment.</summary>
static class EquipTraining
{
    [HandlesRequest(cs_request_type.hero_equip_levelup)]
    static cs_hero_equip_levelup_resp LevelUp(Player player, cs_hero_equip_levelup order)
    {
        var equip = player.Equip(order.guid);
        Refusal.Unless(order.count > 0 && equip.canLevelup(order.count) is HeroEquipState.E_CanLevelUp.OK);
        var reply = new cs_hero_equip_levelup_resp();
        // A doubled step may reach a limit, or more expensive levels, before all steps are done.
        while (reply.count < order.count && Raise(player, equip))
        {
            reply.count++;
            if (TryDouble(player, equip)) reply.doub_l.Add(reply.count);
        }
        Refusal.If(reply.count == 0);
        return reply;
    }

    /// <summary>A second level for free, by the chance of the player's VIP level. It obeys every limit but the price.</summary>
    static bool TryDouble(Player player, HeroEquipState equip)
    {
        if (equip.canLevelup(1) is not (HeroEquipState.E_CanLevelUp.OK or HeroEquipState.E_CanLevelUp.NotEnoughMoney)) return false;
        float chance = player.Server.Tables.g_vip_k[player.State.player_info.vip].hero_equip_levelup_doub_prop;
        if (player.Server.Random.NextDouble() >= chance) return false;
        equip.GetRawData().level++;
        return true;
    }

    /// <summary>One level, if it is allowed and can still be paid.</summary>
    static bool Raise(Player player, HeroEquipState equip)
    {
        if (equip.canLevelup(1) is not HeroEquipState.E_CanLevelUp.OK || equip.heroEquipLevelupConditionStat!.need_money > player.Balance(E_g_res_type.money))
            return false;
        player.Pay(E_g_res_type.money, equip.heroEquipLevelupConditionStat.need_money);
        equip.GetRawData().level++;
        player.Track(TrackedAction.EquipLevelUp);
        return true;
    }

    [HandlesRequest(cs_request_type.hero_equip_ghost_levelup)]
    static void LevelUpAll(Player player, cs_hero_equip_ghost_levelup order)
    {
        var hero = player.Hero(order.hero_guid);
        Refusal.Unless(hero.canGhostLevelup(order.equip_guid) is HeroState.E_CanGhostLevelup.OK);
        foreach (var (piece, _) in hero.GhostLevels(order.equip_guid)) Raise(player, piece);
    }

    [HandlesRequest(cs_request_type.hero_equip_inlay)]
    static void Inlay(Player player, cs_hero_equip_inlay order)
    {
        var equip = player.Equip(order.guid);
        var gem = HeroEquipState.InlayItems.Find(g => g.ItemId == order.item_id);
        Refusal.Unless(order.count > 0 && gem is { } && equip.canInaly(gem) is HeroEquipState.E_CanInlay.OK);
        UseGems(player, equip, gem, order.count);
    }

    static void UseGems(Player player, HeroEquipState equip, HeroEquipState.InlayGam gem, uint count)
    {
        player.PayItem(gem.ItemId, count);
        ulong value = equip.inlayValue + (ulong)gem.Value * count;
        Refusal.If(value > uint.MaxValue);
        equip.GetRawData().inlay_value = (uint)value;
        player.Track(TrackedAction.EquipInlay);
        ApplyInlayLevels(equip);
    }

    /// <summary>What lies beyond the limit of the player's level waits until that rises.</summary>
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.LevelUp)]
    static void ApplyInlayLevels(Player player)
    {
        if (!player.State.hero_equip_l.Exists(piece => piece.inlay_value > 0)) return;
        foreach (var piece in player.Model().heroEquipStates.Values) ApplyInlayLevels(piece);
    }

    /// <summary>Turns the value into levels, as far as the player's own level allows.</summary>
    static void ApplyInlayLevels(HeroEquipState equip)
    {
        var record = equip.GetRawData();
        while (equip.InlayLimit is HeroEquipState.E_CanInlay.OK && record.inlay_value >= equip.InlayNeed(record.inlay_level))
            record.inlay_value -= equip.InlayNeed(record.inlay_level++);
    }

    /// <summary>Picks gems for a number of inlay levels: large ones first, overshooting with a small one rather than a large one.</summary>
    [HandlesRequest(cs_request_type.hero_equip_ghost_inlay, MayRefuse = "there may be nothing to inlay")]
    static void InlayAll(Player player, cs_ulong_double order)
    {
        var equip = player.Equip(order.value1);
        Refusal.Unless(order.value2 > 0 && equip.canGhostInaly() is HeroEquipState.E_CanInlay.OK);
        byte from = equip.inlayLevel;
        while (equip.CanInlayLimit() is HeroEquipState.E_CanInlay.OK && equip.inlayLevel - from < (int)Math.Min(order.value2, byte.MaxValue))
        {
            uint missing = equip.InlayNeed(equip.inlayLevel) - equip.inlayValue;
            var held = HeroEquipState.InlayItems.FindAll(g => g.Value > 0 && player.CountOf(g.ItemId) > 0);
            if (held.Count == 0) return;
            if (held.Where(g => g.Value <= missing).MaxBy(g => g.Value) is { } fits)
                UseGems(player, equip, fits, Math.Min(missing / fits.Value, player.CountOf(fits.ItemId)));
            else UseGems(player, equip, held.MinBy(g => g.Value)!, 1);
        }
    }
}
