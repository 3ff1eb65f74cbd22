/*
 * Works out what a piece gives back: its own dismantling resource, the money spent on levels, the
 * inlay value as gems, and the cultivation cost. DisintegrateCSRewards collects these into a fresh
 * cs_rewards from table rows and the current record, and changes nothing on the piece.
 */
namespace Banners;

/// <summary>The refund for dismantling the piece. The server grants exactly this.</summary>
public sealed partial class HeroEquipState
{
    public cs_rewards DisintegrateCSRewards()
    {
        var rewards = new cs_rewards();
        rewards.resources.Add(new()
        {
            type = heroEquipStat.piece_disintegrate_res_type, value = heroEquipStat.piece_disintegrate_res_value * heroEquipStat.piece_item_cnt,
        });
        rewards.resources.Add(new() { type = (byte)E_g_res_type.money, value = LevelMoney });
        rewards.items.AddRange(Gems(InlayTotal));
        AddCultivationCosts(rewards);
        return rewards;
    }

    uint LevelMoney
    {
        get
        {
            // Row lv holds the price of the step from lv to lv + 1, so level 3 sums rows 0, 1 and
            // 2. A missing row adds nothing.
            uint sum = 0;
            for (byte lv = 0; lv < level; lv++) sum += levelupConditionStat(lv)?.need_money ?? 0;
            return sum;
        }
    }

    uint InlayTotal
    {
        get
        {
            // Starts from the stored value, not inlayValue, so an open preview can't raise the
            // refund.
            uint sum = equip_.inlay_value;
            for (byte lv = 0; lv < inlayLevel; lv++) sum += InlayNeed(lv);
            return sum;
        }
    }

    /// <summary>The value in gems, the biggest first.</summary>
    static IEnumerable<cs_item> Gems(uint value)
    {
        // Greedy change: with gems worth 100 and 10, a value of 230 gives 2 and 3. A remainder is
        // logged, not refunded.
        foreach (var gem in InlayItems.OrderByDescending(g => g.Index))
        {
            if (gem.Value == 0 || gem.Value > value) continue;
            yield return new cs_item { id = gem.ItemId, count = value / gem.Value };
            value %= gem.Value;
        }
        if (value != 0) Log.Error("出错了，镶嵌消耗的道具列表提供的值不是倍数关系!!");
    }

    /// <summary>Adds the total cultivation cost, which is also the refund for a rebirth.</summary>
    public void AddCultivationCosts(cs_rewards rewards)
    {
        foreach (var type in Enum.GetValues<E_g_hero_equip_cultivate_consume_type>())
        {
            uint times = CultivateConsumeCount(type);
            if (times == 0) continue;
            var price = GameMgr.inst.g_hero_equip_cultivate_consume_type_k[(byte)type];
            rewards.items.Add(new() { id = CultivateConsumeItemId, count = times * price.need_item_cnt });
            rewards.resources.Add(new() { type = price.need_res_type, value = times * price.need_res_value });
        }
    }
}
