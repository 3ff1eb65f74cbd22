namespace Banners;

/// <summary>One entry of a reward set, for display. It references the set's own record.</summary>
public sealed class ListingRwd : IEquatable<ListingRwd>
{
    public readonly E_g_reward_type RwdType;
    public readonly cs_item? CSItem;
    public readonly cs_hero? CSHero;
    public readonly cs_hero_equip? CSHeroEquip;
    public readonly cs_hero_magic_weapon? CSHeroTreasure;
    public readonly cs_resource? CSResource;
    public readonly cs_player_equip? CSPlayerEquip;
    public readonly cs_mount? CSMount;
    public readonly ushort TemplateId;
    public readonly bool HideCount;
    public uint RwdCount;

    ListingRwd(E_g_reward_type type, ushort id, uint count = 0)
    {
        RwdType = type;
        TemplateId = id;
        RwdCount = count;
    }

    public ListingRwd(cs_item item) : this(E_g_reward_type.item, item.id, item.count) => CSItem = item;
    public ListingRwd(cs_hero hero, bool hideCount) : this(E_g_reward_type.hero, hero.id)
    {
        CSHero = hero;
        HideCount = hideCount;
    }
    public ListingRwd(cs_hero_equip heroEquip) : this(E_g_reward_type.hero_equip, heroEquip.id) => CSHeroEquip = heroEquip;
    public ListingRwd(cs_hero_magic_weapon heroTreasure) : this(E_g_reward_type.hero_magic_weapon, heroTreasure.id) => CSHeroTreasure = heroTreasure;
    public ListingRwd(cs_resource res) : this(E_g_reward_type.resource, res.type, res.value) => CSResource = res;
    public ListingRwd(cs_player_equip equip) : this(E_g_reward_type.player_equipment, equip.equip_id) => CSPlayerEquip = equip;
    public ListingRwd(cs_mount mount) : this(E_g_reward_type.mount, mount.id) => CSMount = mount;

    public byte GetRarity() => RwdUtil.GetRarity((byte)RwdType, TemplateId);

    /// <summary>Compares type and id, not the amount.</summary>
    public bool Equals(ListingRwd? other) => other is not null && other.RwdType == RwdType && other.TemplateId == TemplateId;

    public override bool Equals(object? obj) => Equals(obj as ListingRwd);

    public override int GetHashCode() => HashCode.Combine(RwdType, TemplateId);
}
