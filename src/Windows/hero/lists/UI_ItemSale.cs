/*
 * Lets the player choose how many of a stack to sell and shows the unit price and the total.
 * OnOpen looks up the stack, which must exist or the indexer throws. OnChange keeps the total in
 * step with the counter, and OnButtonOK sells the chosen number, closes and shows the rewards.
 */
namespace Banners;

/// <summary>Sells some of a stack of items.</summary>
public sealed class UI_ItemSale : UI_HalfScreenWindow
{
    public UIItem ItemInfo = null!;
    public UIComNumChg CountChg = null!;
    public UI_ComRes SinglePrice = null!, TotalPrice = null!;

    ItemState _istate = null!;

    void OnOpen(UI_ItemSale_Data data)
    {
        _istate = HeroUi.Player.itemStates[data.Id];
        ItemInfo.Setting.ShowTips = false;
        ItemInfo.InitByItem(_istate);
        CountChg.OnNumChange = OnChange;
        CountChg.Initialize(1, 1, _istate.count, 1);
        ShowPrice(SinglePrice, 1);
        OnChange();
    }

    void OnChange() => ShowPrice(TotalPrice, CountChg.CurNum);

    /// <summary>The price comes from the rule by which the server pays.</summary>
    void ShowPrice(UI_ComRes label, uint count)
    {
        var (type, value) = PlayerState.SellPrice(_istate);
        // A unit price of 30 and a count of 4 give 120.
        label.InitByRes(type, value * count);
    }

    public void OnButtonOK() =>
        this.Request<cs_rewards>(answer => HeroUi.Player.SellItems([new() { id = _istate.id, count = CountChg.CurNum }], answer), rewards =>
    {
        close();
        if (!RwdUtil.IsEmpty(rewards)) UI_Loot.Show(rewards);
    });
}
