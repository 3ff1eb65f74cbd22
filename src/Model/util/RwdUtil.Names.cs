/*
 * Finds the name, description and rarity of a reward from its type and id. Describe picks the
 * table for the type and returns all three at once, and each public getter passes on one of them.
 * Texts are returned without being localised here.
 */
namespace Banners;

/// <summary>What a single reward is called, and how rare it is.</summary>
public static partial class RwdUtil
{
    static (string? name, string? desc, byte rarity) Describe(E_g_reward_type type, ushort id)
    {
        var mgr = GameMgr.inst;
        // Each case with a table also requires a row, so an unknown type or id falls through to
        // the default: null texts and rarity 0. Player experience has no table and ignores the id.
        // Titles are keyed by id and tier together.
        return type switch
        {
            E_g_reward_type.item when CollectionUtil.GetValue(mgr.g_item_k, id) is { } r => (r.name, r.desc, r.rarity),
            E_g_reward_type.hero when CollectionUtil.GetValue(mgr.g_hero_k, id) is { } r => (r.name1, StringUtil.GetHeroTipsDesc(id), r.init_rarity),
            E_g_reward_type.resource when CollectionUtil.GetValue(mgr.g_res_type_k, (byte)id) is { } r => (r.name, r.desc, r.rarity),
            E_g_reward_type.player_exp => ("ui_player_exp", "ui_player_exp_desc", 0),
            E_g_reward_type.player_equipment when CollectionUtil.GetValue(mgr.g_player_equipment_k, id) is { } r => (r.name, r.desc, r.rarity),
            E_g_reward_type.hero_equip when CollectionUtil.GetValue(mgr.g_hero_equip_k, id) is { } r => (r.name, r.desc, r.rarity),
            E_g_reward_type.hero_magic_weapon when CollectionUtil.GetValue(mgr.g_hero_magic_weapon_k, id) is { } r => (r.name, r.desc, r.rarity),
            E_g_reward_type.title when CollectionUtil.GetValue(mgr.g_title_k, GameMgr.combineIndex(id, FirstTitle)) is { } r => (r.name, r.desc, 0),
            E_g_reward_type.mount when CollectionUtil.GetValue(mgr.g_mount_k, id) is { } r => (r.name, r.desc, r.rarity),
            _ => default,
        };
    }

    /// <summary>A title reward has no tier, so the first tier is used.</summary>
    public const byte FirstTitle = 1;

    public static string? GetName(byte type, ushort id) => Describe((E_g_reward_type)type, id).name;

    public static string? GetDesc(byte type, ushort id) => Describe((E_g_reward_type)type, id).desc;

    /// <summary>
    /// A result of 0 is ambiguous: titles and player experience have it, and so does a reward that
    /// wasn't found.
    /// </summary>
    public static byte GetRarity(byte type, ushort id) => Describe((E_g_reward_type)type, id).rarity;
}
