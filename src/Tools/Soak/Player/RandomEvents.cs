/*
 * Changes a player's state directly on the server, to give the client something to work with and
 * to react to. Enrich fills an account with levels, resources, items, titles, mounts and troops,
 * and adds the gift codes to the server's store. Trigger makes one of seven changes, drawn evenly,
 * through the mailbox, the mystic shop, grants or the state itself. All draws come from the Random
 * that the caller passes.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Random server-side events for a player: resources, mail, visitors.</summary>
static class RandomEvents
{
    public const string GiftCode = "GIFT";
    public const int Codes = 20;

    /// <summary>A random level, all features unlocked, and some of everything.</summary>
    public static void Enrich(Player player, Random random)
    {
        var state = player.State;
        var tables = player.Server.Tables;
        state.guide.current_index = new();
        player.ReceiveExperience((uint)random.Next(2_000_000));
        player.ReceiveVipExperience(random.Next(100_000));
        // Types for which Balance gives null are passed over, as the player has no balance to add
        // to.
        foreach (var type in Enum.GetValues<E_g_res_type>())
            if (Player.Balance(state, type) is { }) player.Receive(type, random.Next(1_000_000));
        // About two items in three are given, each 1 to 299 times.
        foreach (ushort item in tables.g_item_k.Keys)
            if (random.Next(3) > 0) player.ReceiveItem(item, (uint)random.Next(1, 300));
        // Several rows of the table may share an id, and Distinct keeps a title from being added
        // once per row.
        foreach (ushort title in tables.g_title_k.Values.Select(t => t.id).Distinct()) state.titles.Add(new() { id = title, index = 1 });
        foreach (ushort mount in tables.g_mount_k.Keys.Take(3)) state.mounts.Add(new() { id = mount });
        ReceiveTroops(player, random);
        state.activities.Add(new() { type = (ushort)E_g_activity_type.open_pay_box, end_timer = player.TimerFor(7 * 24 * 3600) });
        var codes = player.Server.Store.Get<GiftCodes>("gift-codes").Codes;
        // The codes are GIFT0 to GIFT19. They belong to the server's store, and TryAdd leaves
        // existing ones alone, so enriching a second player does no harm.
        for (int i = 0; i < Codes; i++) codes.TryAdd(GiftCode + i, new() { RewardsId = (uint)player.Setting(E_g_global_var.init_mail_rewards_id) });
    }

    /// <summary>Few kinds, so that there are several of the same.</summary>
    static void ReceiveTroops(Player player, Random random)
    {
        const int Heroes = 50, Pieces = 60;
        var tables = player.Server.Tables;
        // Treasures come from the first 6 kinds only, so 60 draws give about 10 of each.
        ushort[] equips = [.. tables.g_hero_equip_k.Keys], treasures = [.. tables.g_hero_magic_weapon_k.Keys.Take(6)];
        // Sorting by random keys shuffles the heroes, and Take(15) then keeps 15 different ones.
        ushort[] fighters = [.. tables.g_hero_k.Values.Where(h => h.isNPC == 0).Select(h => h.id).OrderBy(_ => random.Next()).Take(15)];
        ushort[] heroes = [.. fighters, .. tables.g_hero_k.Values.Where(h => h.type != (byte)E_g_hero_type.normal).Select(h => h.id)];
        for (int i = 0; i < Heroes; i++)
        {
            var hero = player.ReceiveHero(heroes[random.Next(heroes.Length)]);
            // A third of the heroes stay as received; the others get level 1 to 49 and stage 0 to
            // 8.
            if (random.Next(3) > 0)
            {
                hero.level = (byte)random.Next(1, 50);
                hero.stage = (byte)random.Next(9);
            }
        }
        for (int i = 0; i < Pieces; i++)
        {
            player.ReceiveEquip(equips[random.Next(equips.Length)]);
            player.ReceiveTreasure(treasures[random.Next(treasures.Length)]);
        }
    }

    public static void Trigger(Player player, Random random)
    {
        var tables = player.Server.Tables;
        switch (random.Next(7))
        {
            case 0:
                Mailbox.Send(player, E_g_mail_type.init, "mail_welcome_title", "mail_welcome_content",
                    RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.money, 5));
                // Half of the mails get a global guid as well. The index ^1 relies on Send having
                // put the new mail last.
                if (random.Next(2) == 0) player.State.mails.mails[^1].global_mail_guid = player.NewGuid();
                break;
            case 1: MysticShop.TrySpawn(player); break;
            case 2:
                var title = Pick(tables.g_title_k.Values);
                player.Grant(new() { title = new() { id = title.id, index = title.index } });
                break;
            case 3:
                for (int i = 0; i < 40; i++) player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.hero_equip, Pick(tables.g_hero_equip_k.Keys), 1));
                break;
            // Each piece has a 1 in 10 chance to vanish, but not while a hero's slot holds its
            // guid, which would then point to nothing.
            case 4: player.State.hero_equip_l.RemoveAll(e =>
                random.Next(10) == 0 && !player.State.heros.Exists(h => h.equip_l.Exists(slot => slot.guid == e.guid))); break;
            case 5: player.Receive(Pick(Enum.GetValues<E_g_res_type>().Where(t => Player.Balance(player.State, t) is { })), 100_000); break;
            case 6: player.ReceiveItem(Pick(tables.g_item_k.Keys), (uint)random.Next(1, 100)); break;
        }

        // The var pattern matches whatever it gets, so the default is not reached; an empty
        // sequence throws at the index instead.
        T Pick<T>(IEnumerable<T> from) => from.ToList() is var all ? all[random.Next(all.Count)] : default!;
    }
}
