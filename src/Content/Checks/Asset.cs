namespace Banners.Content;

/// <summary>Anything that can be given, paid or collected: an item, a hero, a currency.</summary>
readonly record struct Asset(E_g_reward_type Type, long Id)
{
    public Asset(byte type, uint id) : this((E_g_reward_type)type, id) { }

    public static Asset Currency(long type) => new(E_g_reward_type.resource, type);
    public static Asset Item(long id) => new(E_g_reward_type.item, id);

    public override string ToString() => Type is E_g_reward_type.resource ? $"{(E_g_res_type)Id}" : $"{Type} {Id}";
}
