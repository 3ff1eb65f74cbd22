namespace Banners.Server;

/// <summary>Drawing cards, and the chests that a number of draws opens.</summary>
static class CardDraws
{
    const byte GoldRarity = 5;

    /// <summary>The first cards of a set are fixed, because the tutorial goes on with them.</summary>
    static readonly Dictionary<E_g_card_set, E_g_global_var[]> firstHeroes_ = new()
    {
        [E_g_card_set.diamond_real] = [E_g_global_var.guide_draw_hero_id0],
        [E_g_card_set.permanent] = [E_g_global_var.guide_draw_hero_id1, E_g_global_var.guide_draw_hero_id2],
    };

    internal sealed class CardsDrawn
    {
        public Dictionary<E_g_card_set, int> BySet = [];
    }

    /// <summary>Clients learn which series of chests there are only from the login record.</summary>
    [On(PlayerEvent.Created)]
    [On(PlayerEvent.Login)]
    static void AddBoxSeries(Player player)
    {
        var all = player.State.activity_card_set_box_l;
        foreach (var series in Enum.GetValues<E_g_card_set_rewards_type>())
            if (!all.Exists(b => b.type == (byte)series)) all.Add(new() { type = (byte)series });
    }

    [HandlesRequest(cs_request_type.draw_card)]
    static cs_draw_rewards Draw(Player player, cs_draw order)
    {
        var model = player.Model();
        Refusal.Unless(model.cardSetState.cardSetDict.TryGetValue((E_g_card_set)order.type, out var set));
        Pay(player, set, order.is_more);
        uint count = order.is_more ? CardSet.DrawMoreCnt : 1u;
        CountForBoxes(player, model, set, count);
        player.Track(TrackedAction.CardDraw, count);

        // Cards are not merged: the reward window shows each by itself.
        var cards = new cs_rewards();
        for (int i = 0; i < count; i++)
        {
            var card = DrawOne(player, set);
            RwdUtil.AddReward(cards, card.reward_type, card.reward_id, card.reward_num, card.reward_set_lock);
        }
        foreach (var hero in cards.heros.Select(h => player.Server.Tables.g_hero_k[h.id]).Where(IsGoldHero).Distinct())
            WorldMessages.AnnounceRareGain(player, cs_worldMsg_type.draw, "ui_worldMsg_draw", hero.name1);
        return new() { rewards = player.Grant(cards), draw_guaranteed = player.State.draw_guarante_value };
    }

    static bool IsGoldHero(g_hero hero) => hero is { type: (byte)E_g_hero_type.normal, init_rarity: >= GoldRarity };

    static void Pay(Player player, CardSet set, bool isMore)
    {
        var can = set.CanDraw(isMore);
        Refusal.If(can is CardSet.E_CanDraw.NotOpen, cs_error.activity_not_start);
        Refusal.If(can is CardSet.E_CanDraw.FullHero);
        if (can is CardSet.E_CanDraw.NotEnoughRes && set.CanPayByDiamondReal(isMore)) player.Pay(E_g_res_type.diamond_real, set.drawCoinOneNeedDiamondReal);
        else if (isMore) player.Pay(set.NeedResType_Zehnmal, set.NeedResValue_Zehnmal);
        else if (set.FreeTimes > 0) player.Today.card_set_permanent_used_free_times++;
        else player.Pay(set.NeedResType_Once, set.NeedResValue_Once);
    }

    static g_rewards_groupedRandom_items DrawOne(Player player, CardSet set)
    {
        var drawn = player.Data.Feature<CardsDrawn>().BySet;
        int before = drawn.GetValueOrDefault(set.Type);
        drawn[set.Type] = before + 1;

        bool hasCounter = set.Type is E_g_card_set.diamond_real;
        ushort rareGroup = set.Stat.draw_contain_golden_group;
        var card = hasCounter && player.State.draw_guarante_value >= CardSet.GuaranteeAt ? Draws.FromGroup(player, rareGroup)
            : FirstHero(player, set.Type, before) ?? Draws.From(player, set.Stat.system_id);
        if (hasCounter) player.State.draw_guarante_value = card.group_id == rareGroup ? (byte)0 : (byte)(player.State.draw_guarante_value + 1);
        return card;
    }

    static g_rewards_groupedRandom_items? FirstHero(Player player, E_g_card_set set, int drawnBefore) =>
        firstHeroes_.TryGetValue(set, out var settings) && drawnBefore < settings.Length && player.Setting(settings[drawnBefore]) is not 0 and var hero
            ? new() { reward_type = (byte)E_g_reward_type.hero, reward_id = (uint)hero, reward_num = 1, reward_set_lock = 1 }
            : null;

    static void CountForBoxes(Player player, PlayerState model, CardSet set, uint count)
    {
        if (!set.isDiamondReal) return;
        var series = set.Type is E_g_card_set.activity ? E_g_card_set_rewards_type.activity : E_g_card_set_rewards_type.diamondReal;
        if (model.ActivityCardSetBoxStates[series] is { IsStart: true } boxes)
            Record(player, series).draw = new() { times = boxes.DrawTimes + count, ts = player.Server.Now };
    }

    static cs_activity_card_set_box Record(Player player, E_g_card_set_rewards_type series) =>
        player.State.activity_card_set_box_l.Find(b => b.type == (byte)series)!;

    [HandlesRequest(cs_request_type.get_card_set_rewards, MayRefuse = "the client only checks that the activity runs")]
    static cs_rewards TakeBox(Player player, cs_activity_card_set_request order)
    {
        var series = (E_g_card_set_rewards_type)order.type;
        var boxes = player.Model().ActivityCardSetBoxStates.GetValueOrDefault(series);
        var box = boxes?.OpenBox;
        Refusal.If(boxes is null || box is null);
        Record(player, series).got = new() { rewards = [.. boxes.GotTimes, box.times], ts = player.Server.Now };
        return player.Grant(RwdUtil.RwdId2CSRwds(box.rewards_id));
    }

    [HandlesRequest(cs_request_type.buy_draw_coin)]
    static cs_rewards BuyCoins(Player player, cs_uint32 count) =>
        ShopAndMall.BuyInMall(player, (byte)player.Setting(E_g_global_var.draw_coin_mall_id), count.value);
}
