using Banners.Server;

namespace Banners.Tools;

/// <summary>What all features of the sample player build on. Except for his heroes it follows the tables, so new content needs no change here.</summary>
static class BasicSample
{
    const int First = -100;

    /// <summary>Heroes of all rarities, the best first. Tests and routes rely on them.</summary>
    static readonly ushort[] heroes_ =
    [
        15001, 15002, 15004, 15006, 14001, 14003, 14005, 14006, 14008, 14010, 14011,
        13002, 13004, 13005, 13009, 13048, 12002, 12004,
    ];

    /// <summary>The formation slots in the order in which they are filled.</summary>
    static readonly int[] places_ = [2, 1, 3, 7, 6, 8, 0, 4, 12, 5, 9, 11, 13, 10, 14];

    [SampleSetup(First)]
    static void Progress(Player player)
    {
        var state = player.State;
        var tables = player.Server.Tables;
        state.player_info.level = SamplePlayer.Level;
        state.player_exp = tables.g_player_level_k[SamplePlayer.Level].need_exp / 3;
        state.guide.current_index = new();
        byte vip = tables.g_function_unlock_k.Values.Max(row => row.unlock_vip);
        player.ReceiveVipExperience(tables.g_vip_k[vip].exp);
    }

    /// <summary>Every ordinary battle is won, a few with two stars; the elite battles of the last chapter are still to be fought.</summary>
    [SampleSetup(First)]
    static void Story(Player player)
    {
        var battles = player.Server.Tables.g_story_battle_k.Values;
        byte lastChapter = battles.Max(b => b.stage_id);
        foreach (var battle in battles.Where(b => b.isElite == 0 || b.stage_id < lastChapter))
            player.State.story_battls.Add(new()
            {
                battle_index = new() { stage_id = battle.stage_id, index = battle.index },
                star = (byte)(battle.index % 4 == 0 ? 2 : 3),
            });
    }

    [SampleSetup(First)]
    static void Inventory(Player player)
    {
        var tables = player.Server.Tables;
        foreach (var type in Enum.GetValues<E_g_res_type>().Where(type => Player.Balance(player.State, type) is not null))
            player.Receive(type, type is E_g_res_type.money ? 2_400_000 : 12_000);
        foreach (ushort item in tables.g_item_k.Keys) player.ReceiveItem(item, 20u + item % 7u * 15);
        foreach (ushort equip in tables.g_hero_equip_k.Keys.Take(40)) player.ReceiveEquip(equip);
        foreach (ushort treasure in tables.g_hero_magic_weapon_k.Keys.Take(12)) player.ReceiveTreasure(treasure);
    }

    /// <summary>The best that the cost limit allows stand in a full line-up at level 30; the others are untrained.</summary>
    [SampleSetup(First + 1)]
    static void Heroes(Player player)
    {
        var tables = player.Server.Tables;
        var heroes = heroes_.Select(player.ReceiveHero).ToList();
        var lineUp = new cs_ba { type = cs_ba_type.offensive, heros = [.. new ulong[BattleSetup.Boxes]] };
        var limits = tables.g_player_level_k[SamplePlayer.Level];
        int Cost(cs_hero hero) => tables.g_hero_k[hero.id].hero_cost;
        int budget = limits.hero_cost_max;
        for (int i = 0; i < limits.hero_cnt; i++)
        {
            int reserved = heroes.TakeLast(limits.hero_cnt - i - 1).Sum(Cost);
            var hero = heroes.First(h => !lineUp.heros.Contains(h.guid) && Cost(h) + reserved <= budget);
            budget -= Cost(hero);
            hero.level = 30;
            hero.stage = 2;
            lineUp.heros[places_[i]] = hero.guid;
        }
        player.State.bas.Put(lineUp, b => b.type == lineUp.type);
    }
}
