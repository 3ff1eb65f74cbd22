/*
 * Fills a player's record on the server at random, so that later turns find something to work on.
 * Give writes some things straight into the state and hands out others through the player's
 * Receive methods, passing each new hero to Train. All draws come from one Random, so their order
 * decides what a seed yields.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Makes a new player someone who has much to train: some of everything, and all features open.</summary>
static class PlayerGifts
{
    const int Heroes = 50, Pieces = 60, Letters = 10;

    public static void Give(Player player, Random random)
    {
        var (state, tables) = (player.State, player.Server.Tables);
        state.player_info.level = (byte)random.Next(20, 61);
        state.guide.current_index = new();
        foreach (var type in (E_g_res_type[])[E_g_res_type.money, E_g_res_type.diamond, E_g_res_type.diamond_real]) player.Receive(type, random.Next(1_000_000));
        // About two thirds of the items are given, 1 to 299 of each.
        foreach (ushort item in tables.g_item_k.Keys)
            if (random.Next(3) > 0) player.ReceiveItem(item, (uint)random.Next(1, 300));
        ushort[] heroes = [.. tables.g_hero_k.Values.Where(h => h.isNPC == 0).Select(h => h.id)], equips = [.. tables.g_hero_equip_k.Keys], treasures = [.. tables.g_hero_magic_weapon_k.Keys];
        // Several rows may share a title's id, and the player gets each title once.
        foreach (ushort title in tables.g_title_k.Values.Select(t => t.id).Distinct()) state.titles.Add(new() { id = title, index = 1 });
        foreach (ushort mount in tables.g_mount_k.Keys.Take(3)) state.mounts.Add(new() { id = mount });
        for (int i = 0; i < Letters; i++)
        {
            ushort attached = tables.g_item_k.GetAt(random.Next(tables.g_item_k.Count)).Key;
            state.mails.mails.Add(new() { guid = player.NewGuid(), accessory = { items = [new() { id = attached, count = 1 }] }, end_timer = player.For(1_000_000) });
        }
        // Few kinds, so that there are several of the same.
        heroes = [.. heroes.OrderBy(_ => random.Next()).Take(15), .. tables.g_hero_k.Values.Where(h => h.type != (byte)E_g_hero_type.normal).Select(h => h.id)];
        for (int i = 0; i < Heroes; i++) Train(player.ReceiveHero(heroes[random.Next(heroes.Length)]), random);
        for (int i = 0; i < Pieces; i++) player.ReceiveEquip(equips[random.Next(equips.Length)]);
        // Only the first six kinds at most, so 60 pieces make about ten of each.
        for (int i = 0; i < Pieces; i++) player.ReceiveTreasure(treasures[random.Next(Math.Min(6, treasures.Length))]);
    }

    static void Train(cs_hero hero, Random random)
    {
        // A third of the heroes stay as received. The others get a level of 1 to 49 and a stage of
        // 0 to 8, drawn independently of each other.
        if (random.Next(3) == 0) return;
        hero.level = (byte)random.Next(1, 50);
        hero.stage = (byte)random.Next(9);
    }
}
