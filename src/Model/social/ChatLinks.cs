namespace Banners;

/// <summary>Parses the link in a chat message. The bytes come from another player's client, so nothing in them is trusted.</summary>
public static class ChatLinks
{
    static GameMgr Tables => GameMgr.inst;

    /// <summary>Null if the bytes can't be read, or describe something that the tables don't allow.</summary>
    public static IComItemInfo? Read(byte[] bytes)
    {
        try
        {
            return (cs_chat_link_type)bytes.FirstOrDefault() switch
            {
                cs_chat_link_type.hero when Parse<cs_hero_full_info>(bytes) is { } hero && IsValid(hero) => new HeroState(hero),
                cs_chat_link_type.item when Parse<cs_uint16>(bytes) is { } item && Tables.g_item_k.ContainsKey(item.value) => new ItemState(null, item.value),
                cs_chat_link_type.equip when Parse<cs_hero_equip>(bytes) is { } equip && IsValid(equip) => new HeroEquipState(null, equip),
                cs_chat_link_type.treasure when Parse<cs_hero_magic_weapon>(bytes) is { } weapon && IsValid(weapon) =>
                    new HeroMagicWeaponState(null, weapon),
                _ => null,
            };
        }
        catch (Exception e) when (e is KeyNotFoundException or ArgumentException or InvalidOperationException or IndexOutOfRangeException)
        {
            // The models look up many rows by levels, stages and gems; a forged record may miss any of them.
            return null;
        }
    }

    static T? Parse<T>(byte[] bytes) where T : class, IRecord, new() => HyperTextUtil.ParseLinkData<T>(bytes, 1);

    static bool IsValid(cs_hero_full_info info) =>
        Tables.g_hero_k.ContainsKey(info.hero.id) && info.equips.TrueForAll(IsValid) && info.weapons.TrueForAll(w => w.guid == 0 || IsValid(w));

    static bool IsValid(cs_hero_equip equip) => Tables.g_hero_equip_k.ContainsKey(equip.id);

    static bool IsValid(cs_hero_magic_weapon weapon) => Tables.g_hero_magic_weapon_k.ContainsKey(weapon.id);
}
