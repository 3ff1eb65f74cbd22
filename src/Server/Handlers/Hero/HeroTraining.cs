/*
 * Raises a hero by consuming other heroes, and switches his protection. Feed turns the consumed
 * heroes into experience and levels for money, and BreakThrough turns them into stage experience.
 * A breakthrough may take several requests, since stage_exp stays in the hero's record between
 * them.
 */
namespace Banners.Server;

/// <summary>A hero's level, stage and protection.</summary>
static class HeroTraining
{
    [HandlesRequest(cs_request_type.hero_add_exp)]
    static void Feed(Player player, cs_hero_use_herocard order)
    {
        var model = player.Model();
        var guids = order.hero_guid_list;
        var hero = model.heroStates.GetValueOrDefault(order.guid);
        Refusal.Unless(hero?.canUseExpItem(guids) is HeroState.E_CanAddExp.OK);
        // Summed before Consume, while the states of the consumed heroes can still be looked up.
        uint gain = guids.Aggregate(0u, (sum, guid) => sum + model.heroStates[guid]!.GetHeroExp());
        player.Pay(E_g_res_type.money, hero.AddExpPrice(gain));
        player.Consume(guids);
        var record = hero.GetRawData();
        (record.level, record.exp) = hero.AfterGaining(gain);
    }

    /// <summary>Consumed heroes add breakthrough experience. Once it is full, the items are paid and the stage rises.</summary>
    [HandlesRequest(cs_request_type.hero_upgrade_stage, MayRefuse = "the server checks every consumed hero")]
    static void BreakThrough(Player player, cs_hero_upgrade_stage order)
    {
        var hero = player.Hero(order.guid);
        var guids = order.use_guid_l;
        Refusal.Unless(hero.canStageUpgrade(guids) is HeroState.E_CanUpgradeStage.OK);
        Refusal.If(hero.UpgradeNeedCards && guids.Count == 0);
        var record = hero.GetRawData();
        var need = hero.stageConditionStat!;
        var items = hero.stageItemNeeds;
        record.stage_exp += hero.HerosAffordStageExp(guids);
        player.Consume(guids);
        // Asked again now that the experience is added. If it still falls short, the request ends
        // with the progress kept and no items paid.
        if (hero.UpgradeNeedCards) return;
        foreach (var item in items.deps) player.PayItem(item.state!.id, item.needCount);
        // The surplus carries over: 130 gathered against a need of 100 leaves 30 for the next
        // stage.
        record.stage_exp -= need.need_exp;
        record.stage++;
    }

    [HandlesRequest(cs_request_type.hero_protect)]
    static void Protect(Player player, cs_ulong guid)
    {
        var record = player.Hero(guid.ul).GetRawData();
        record.is_protect = record.is_protect == 1 ? (byte)0 : (byte)1;
    }
}
