/*
 * Sets up one trained hero in equipment and the cards and treasures to train others; both methods
 * run after BasicSample, whose lower order numbers put the line-up in place first.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>One well-trained hero who wears a full set, and spare cards and treasures to train with.</summary>
static class HeroSample
{
    [SampleSetup]
    static void Champion(Player player)
    {
        // Box 2 is the first that BasicSample fills, so the best hero within the cost limit stands
        // there.
        ulong guid = player.State.bas.Find(b => b.type is cs_ba_type.offensive)!.heros[2];
        var hero = player.State.heros.Find(h => h.guid == guid)!;
        hero.stage = 4;
        hero.exp = player.Server.Tables.g_hero_level_k[hero.level].need_exp / 3;
        player.Request(cs_request_type.hero_equip_ghost_wear, new cs_ulong { ul = guid });
        // Gives the worn pieces falling levels: 16, 14, 12 and so on.
        foreach (var (i, piece) in player.State.hero_equip_l.Where(e => hero.equip_l.Exists(worn => worn.guid == e.guid)).Index())
            piece.level = (byte)(16 - 2 * i);
    }

    [SampleSetup]
    static void Material(Player player)
    {
        var tables = player.Server.Tables;
        foreach (var card in tables.g_hero_k.Values.Where(h => h.isNPC == 0 && h.type != (byte)E_g_hero_type.normal))
            for (int i = 0; i < 2; i++) player.ReceiveHero(card.id);
        foreach (var treasure in tables.g_hero_magic_weapon_k.Values.Where(w => w.type == (byte)E_g_hero_magic_weapon_type.exp))
            for (int i = 0; i < 2; i++) player.ReceiveTreasure(treasure.id);
    }
}
