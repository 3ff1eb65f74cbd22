namespace Banners;

/// <summary>The loot window's data: one section per page type.</summary>
public sealed partial class Loots : OpenData
{
    readonly Dictionary<LootType, Rewards_Loot> dic_rewards = [];

    /// <summary>Runs once the window has closed.</summary>
    public Action? ShowEndCllback;

    public Loots(Action? showEndCllback = null) => ShowEndCllback = showEndCllback;

    /// <summary>One kind of reward, count times unit of it.</summary>
    public Loots(E_g_reward_type type_, ushort id_, uint count_, uint uint_)
    {
        uint num = count_ * uint_;
        if (type_ is E_g_reward_type.item) InitBy_Item(new cs_item { id = id_, count = num });
        else if (type_ is E_g_reward_type.resource) InitBy_Resource(new cs_resource { type = (byte)id_, value = num });
        else if (type_ is E_g_reward_type.hero or E_g_reward_type.player_equipment or E_g_reward_type.hero_equip or E_g_reward_type.hero_magic_weapon)
            AddListed(type_, Enumerable.Repeat(id_, (int)num));
    }

    /// <summary>Replaces any existing section of the same type.</summary>
    public void AddShowType(Rewards_Loot lootType) => dic_rewards[lootType.lootType] = lootType;

    /// <summary>The section of this kind, if it has anything to show.</summary>
    public Rewards_Loot? Find(LootType type_) => dic_rewards.GetValueOrDefault(type_) is { HasSomethingToShow: true } section ? section : null;
}
