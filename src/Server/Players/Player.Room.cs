/*
 * Gives things out while their bag has room and otherwise lists them in the temporary backpack,
 * where one timer covers all entries.
 */
namespace Banners.Server;

/// <summary>Things that find no room wait in the temporary backpack.</summary>
public sealed partial class Player
{
    const int WeekOfSeconds = 7 * 24 * 3600;

    bool HasRoomFor(E_g_reward_type type) => type switch
    {
        E_g_reward_type.hero => State.heros.Count < Setting(E_g_global_var.max_card_num, int.MaxValue),
        E_g_reward_type.hero_equip => State.hero_equip_l.Count < Setting(E_g_global_var.max_hero_equip_cnt, int.MaxValue),
        E_g_reward_type.hero_magic_weapon => State.hero_magic_weapon_l.Count < Setting(E_g_global_var.max_hero_magic_weapon_cnt, int.MaxValue),
        _ => true,
    };

    /// <summary>Gives each thing, or sets it aside.</summary>
    List<T> GiveEach<T>(List<T> things, E_g_reward_type type, Func<T, ushort> id, Func<T, T> give) => things.ConvertAll(thing =>
    {
        // Asked again for each thing, since giving one can fill the bag: with 98 of 100 held, the
        // third of three is set aside.
        if (HasRoomFor(type)) return give(thing);
        // Expired entries must go first, or the new timer below would make them valid again.
        if (IsOver(State.temp.timer)) State.temp.items.Clear();
        State.temp.items.Add(new() { guid = ++Data.LastGuid, type = (byte)type, id = id(thing) });
        State.temp.timer = For(Setting(E_g_global_var.temp_dur, WeekOfSeconds));
        return thing;
    });
}
