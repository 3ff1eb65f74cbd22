/*
 * Holds the shop's items and timer. A record of the whole shop replaces the timer and all item
 * objects, while a record of one item goes into the existing object, which tells its own
 * listeners.
 */
namespace Banners;

/// <summary>The camp war's shop.</summary>
public sealed class JueZhanShopState
{
    readonly PlayerState ps_;

    public Action eventShopItemsUpdate = delegate { };

    public JueZhanShopState(PlayerState ps, cs_jueZhan_shops shops)
    {
        ps_ = ps;
        // Sets both properties; the event it raises reaches nobody yet, as no one can have
        // subscribed.
        shopItemsUpdate(shops);
    }

    public List<JueZhanShopItemState> shopItems { get; private set; }
    public ServerTimer timer { get; private set; }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(shopItems), nameof(timer))]
    public void shopItemsUpdate(cs_jueZhan_shops s)
    {
        (shopItems, timer) = (s.shops.ConvertAll(i => new JueZhanShopItemState(i)), new(ps_, s.timer));
        eventShopItemsUpdate();
    }

    /// <summary>
    /// An unknown guid is ignored, and eventShopItemsUpdate stays silent.
    /// </summary>
    public void shopItemUpdate(cs_jueZhan_shop s) => shopItems.Find(i => i.guid == s.guid)?.update(s);
}

public sealed class JueZhanShopItemState(cs_jueZhan_shop s)
{
    public Action<JueZhanShopItemState> eventUpdate = delegate { };

    public ulong guid => s.guid;
    public E_g_reward_type reward_type => (E_g_reward_type)s.reward_type;
    public uint reward_id => s.reward_id;
    public uint reward_num => s.reward_num;
    public E_g_res_type need_res_type => (E_g_res_type)s.need_res_type;
    public uint need_res_num => s.need_res_num;
    public bool is_buy => s.is_buy;

    public void update(cs_jueZhan_shop record)
    {
        // The properties read through s, so this one assignment changes them together.
        s = record;
        eventUpdate(this);
    }
}
