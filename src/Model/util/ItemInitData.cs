namespace Banners;

/// <summary>The data of one item icon; with a required amount it shows owned/required.</summary>
public record ItemInitData(E_g_reward_type Type, ushort Id, uint Count, uint NeedCount = 0, bool HideCount = false)
{
    public ItemInitData() : this(default(E_g_reward_type), 0, 0) { }
    public ItemInitData(byte type, ushort id, uint count, bool hideCount = false) : this((E_g_reward_type)type, id, count, 0, hideCount) { }
    public ItemInitData(ListingRwd rwd) : this(rwd.RwdType, rwd.TemplateId, rwd.RwdCount, 0, rwd.HideCount) { }
}
