/*
 * Sends requests whose contents are drawn by chance, past the checks that the client's own windows
 * would make. Nonsense picks an entry of requests_, has its record made, fills the public fields
 * through reflection with what Value returns for their types, and passes the request to Ask. Value
 * leans towards ids that the player really has and small numbers, so that some requests get past
 * the first checks, and mixes in extremes.
 */
using System.Collections;
using System.Reflection;

namespace Banners.Tools;

sealed partial class PlayerTurn
{
    /// <summary>
    /// Pairs each request with the record it carries. The records come from functions because
    /// Nonsense changes them, so each request needs a fresh one. A request that isn't listed is
    /// never tried here.
    /// </summary>
    static readonly (cs_request_type Type, Func<IRecord> Param)[] requests_ =
    [
        (cs_request_type.hero_add_exp, () => new cs_hero_use_herocard()), (cs_request_type.hero_upgrade_stage, () => new cs_hero_upgrade_stage()),
        (cs_request_type.hero_protect, () => new cs_ulong()), (cs_request_type.hero_disintegrate, () => new cs_hero_disintegrate()),
        (cs_request_type.hero_comprehend, () => new cs_hero_comprehend()), (cs_request_type.hero_destiny_lock, () => new cs_hero_destiny_lock()),
        (cs_request_type.hero_passively_skill_replace, () => new cs_hero_passively_skill_replace()),
        (cs_request_type.hero_passively_skill_levelup, () => new cs_hero_passively_skill_levelup()),
        (cs_request_type.hero_equip_wear, () => new cs_hero_equip_wear()), (cs_request_type.hero_magic_weapon_wear, () => new cs_hero_magic_weapon_wear()),
        (cs_request_type.hero_equip_ghost_wear, () => new cs_ulong()), (cs_request_type.hero_down_ghost_wear, () => new cs_ulong()),
        (cs_request_type.hero_equip_ghost_levelup, () => new cs_hero_equip_ghost_levelup()), (cs_request_type.hero_equip_levelup, () => new cs_hero_equip_levelup()),
        (cs_request_type.hero_equip_inlay, () => new cs_hero_equip_inlay()), (cs_request_type.hero_equip_ghost_inlay, () => new cs_ulong_double()),
        (cs_request_type.hero_equip_cultivate, () => new cs_hero_equip_cultivate()), (cs_request_type.hero_equip_cultivate_save, () => new cs_ulong()),
        (cs_request_type.hero_equip_rebirth, () => new cs_ulong()), (cs_request_type.hero_equip_disintegrate, () => new cs_hero_equip_disintegrate()),
        (cs_request_type.hero_magic_weapon_levelup, () => new cs_hero_magic_weapon_levelup()), (cs_request_type.hero_magic_weapon_upgrade, () => new cs_hero_magic_weapon_upgrade()),
        (cs_request_type.hero_magic_weapon_disintegrate, () => new cs_hero_magic_weapon_disintegrate()),
        (cs_request_type.hero_magic_weapon_compound, () => new cs_hero_magic_weapon_compound()),
        (cs_request_type.profession_promotion_replenish, () => new cs_profession_promotion_replenish()), (cs_request_type.profession_promotion, () => new cs_uint8()),
        (cs_request_type.item_sell, () => new cs_items()), (cs_request_type.itembox_open, () => new cs_itembox()),
        (cs_request_type.mount_ride, () => new cs_mount()), (cs_request_type.title_equip, () => new cs_uint16()), (cs_request_type.change_battleArray, () => new cs_ba()),
    ];

    /// <summary>A request filled by chance, often with things that exist. The server may take it or not, but must stay sound.</summary>
    void Nonsense()
    {
        var (type, make) = Any(requests_);
        var param = make();
        // A field whose type Value doesn't know, such as a nested record, gets its present value
        // back and stays as constructed.
        foreach (var field in param.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            field.SetValue(param, Value(field.FieldType, field.GetValue(param)));
        Ask($"nonsense: {type}", null, cb => game.netRequest(type, param, cb));
    }

    object? Value(Type type, object? now)
    {
        // Guids of heroes, equipment and treasures are mixed, so a request may name a thing of the
        // wrong kind. 0 and 1 are added to them, which also keeps the choice from being empty.
        if (type == typeof(ulong)) return Any(Player.heroStates.Values.Select(h => h.hero_guid).Concat(Player.heroEquipStates.Keys).Concat(Player.heroMagicWeaponStates.Keys).Append(0ul).Append(1ul));
        // Four in five are 0 to 4, the rest anything up to 255.
        if (type == typeof(byte)) return (byte)(random.Next(5) == 0 ? random.Next(256) : random.Next(5));
        // Every ushort gets an item's id, even where the request means something else, such as a
        // title.
        if (type == typeof(ushort)) return Any(Player.itemStates.Keys);
        // One in five is the largest value, with which a sum or product on the server would
        // overflow: adding 1 unchecked gives 0.
        if (type == typeof(uint)) return random.Next(5) == 0 ? uint.MaxValue : (uint)random.Next(5);
        if (type == typeof(bool)) return random.Next(2) == 0;
        // Up to three entries are added to the list that the record already holds. Entries are
        // made without a present value, so for element types unknown to Value the result is null
        // and nothing is added.
        if (now is IList list)
            for (int count = random.Next(4); count > 0; count--)
                if (Value(type.GetGenericArguments()[0], null) is { } entry) list.Add(entry);
        return now;
    }
}
