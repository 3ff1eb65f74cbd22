/*
 * Passes shop messages on to the state object of the shop concerned. The mystic shop differs: a
 * new set of items replaces its whole object, so reach it through mysticShopState each time
 * instead of keeping a reference.
 */
namespace Banners;

/// <summary>The shops of the town.</summary>
public sealed partial class PlayerState
{
    public Action eventNewMysticShopItems = delegate { };
    public Action eventSevenDayMallUpdate = delegate { };
    public Action eventSevenDayRecruitShopUpdate = delegate { };

    public OrderedDictionary<byte, ShopState> shopStates { get; } = [];
    public MysticShopState mysticShopState { get; private set; }
    public MallState mallState { get; }
    public RecruitState recruitState { get; }
    public RecruitShopState recruitShopState { get; }

    public void update_mall(cs_mall s) => mallState.update_mall(s);

    /// <summary>A new shop is not announced while the previous one is still open.</summary>
    public void new_mystic_shop_items(cs_mystic_shop_items items)
    {
        // Has to be read before the next line, which replaces the shop and its timer. The refresh
        // count is carried over from the old shop in the same way.
        bool isNews = mysticShopState.timer.isTimeout;
        mysticShopState = new MysticShopState(this, items, mysticShopState.RefreshTimesCurrent);
        if (isNews) mysticShopState.SetMySticShopNewTag();
        eventNewMysticShopItems();
        // Comes last, when the new shop is already in place; outside a town room the lookup yields
        // null and nothing happens.
        Client.Current.Find<ITownRoom>()?.TryCreateMysticNPC();
    }

    public void update_mystic_shop_item(cs_mystic_shop_item item) => mysticShopState.update_mystic_shop_item(item);

    public void MysticShopTimesUpdate(cs_uint8 s) => mysticShopState.UpdateTimes(s);

    public void updateRecruit(cs_recruit_heros heros) => recruitState.updateRecruitHeros(heros);

    public void newRecruitShopItems(cs_recruit_shop_items items) => recruitShopState.newRecruitShopItems(items);

    public void updateRecruitShopItem(cs_recruit_shop_item item) => recruitShopState.update(item);
}
