/*
 * Opening stores the energy type and refuses one that is already full; ShowStock then decides
 * between using held items and buying, and sets the range of the count selector. Each change of
 * the count runs OnChangeByCommon, which rewrites the gain and the price. Update redraws the two
 * timers and runs ShowStock again when the purchases left today go up. The buttons check the
 * current count once more before they send a request, and success closes the window before the
 * loot appears. The type must be set before anything else is read, because every query to the
 * energy state takes it.
 */
namespace Banners;

/// <summary>Refills an energy: with the items that the player holds, or else by the day's purchases at rising prices.</summary>
public sealed class UI_EnergyBuy : UI_HalfScreenWindow
{
    public UIItem ItemDetails = null!;
    public UIText Tittle = null!, RemainTitle = null!, RemainNum = null!, RewardEnergyTitle = null!, RewardEnergyNum = null!;
    public UIComNumChg CountChg = null!;
    public SceneObject BtnUse = null!, BtnBuyAndUse = null!, CostPne = null!, Timers = null!;
    public UI_ComRes Cost = null!;
    public UIText nextEnergyTimer_Desc = null!, nextEnergyTimer_Num = null!, fullEnergyTimer_Desc = null!, fullEnergyTimer_Num = null!;

    E_g_energy_type type_;
    /// <summary>
    /// The purchases left when ShowStock last ran. Update compares the live number with it, so a
    /// purchase, which lowers the number, does not trigger a redraw, while a new day's allowance
    /// does.
    /// </summary>
    int leftToday_;

    static EnergyMgrState Energies => GameMgr.inst.playerState.energyMgrState;

    uint Count => CountChg.CurNum;
    uint Gain => Count * (uint)Energies.affordEnergy(type_);

    void OnOpen(UI_EnergyBuy_EnergyData data)
    {
        type_ = data.Type;
        var row = GameMgr.inst.g_energy_type_k[(byte)type_];
        // A max_real_num of 0 means no cap, so such an energy opens however much of it there is.
        // With a cap of 200, the window closes at 200 or more.
        if (row.max_real_num != 0 && Energies.Energys[type_].energy >= row.max_real_num)
        {
            UIDlgMgr.showMessage("ui_energy_aleadyfull_" + type_);
            close();
            return;
        }
        Tittle.TranslateText = row.name;
        ItemDetails.InitByItem(row.item_id);
        RewardEnergyTitle.TranslateText = "ui_energyUse_getEnergy_" + type_;
        nextEnergyTimer_Desc.format("ui_energyUse_NextDesc_" + type_, true, 1);
        fullEnergyTimer_Desc.TranslateText = "ui_energyUse_FullDesc_" + type_;
        ShowStock(row.item_id);
    }

    /// <summary>
    /// Needs type_ to be set. It also runs from Update while the window is open, and then puts the
    /// selected count back to 1.
    /// </summary>
    void ShowStock(ushort item)
    {
        leftToday_ = Energies.LeftToday(type_);
        uint held = GameMgr.inst.playerState.itemStates.GetValueOrDefault(item)?.count ?? 0;
        // A single held item is enough to rule out buying: the purchase button and price appear
        // only when the stock is 0.
        bool isBuying = held == 0;
        RemainTitle.TranslateText = isBuying ? "ui_energyUse_buycountRemain" : "ui_energyUse_packbackRemain";
        RemainNum.Number = isBuying ? Math.Max(leftToday_, 0) : held;
        BtnBuyAndUse.IsActive = CostPne.IsActive = isBuying;
        BtnUse.IsActive = CountChg.BtnMax!.Object.IsActive = CountChg.BtnMin!.Object.IsActive = !isBuying;
        CountChg.OnNumChange = OnChangeByCommon;
        // Items are limited by the stock and by what the energy can still take: 12 held with room
        // for 5 gives a maximum of 5. The selector never gets a maximum below 1, so with nothing
        // to buy it still shows 1, and the button's own check gives the reason for the refusal.
        long max = isBuying ? Energies.canBuyEnergyCount(type_) : Math.Min(held, Energies.CanUseEnergyCnt(type_));
        CountChg.Initialize(1, 1, (uint)Math.Max(max, 1), 1);
        // Fills in gain and price for the starting count, without relying on Initialize to raise
        // the callback.
        OnChangeByCommon();
    }

    void OnChangeByCommon()
    {
        RewardEnergyNum.Number = Gain;
        // The price covers the whole count, not one purchase, since prices rise from one purchase
        // to the next. It must be asked for again at each change instead of being multiplied.
        var price = Energies.get_current_times(type_, Count);
        // Beyond the last purchase that any VIP level allows there is no price.
        if (price.res_type == 0) CostPne.IsActive = false;
        else Cost.InitByRes((E_g_res_type)price.res_type, price.sum);
    }

    protected override void Update()
    {
        // Without a pool for this type there is nothing to count down, so the frame is skipped.
        if (!Energies.Energys.TryGetValue(type_, out var pool)) return;
        // Midnight brings new purchases at the first price.
        if (Energies.LeftToday(type_) > leftToday_) ShowStock(GameMgr.inst.g_energy_type_k[(byte)type_].item_id);
        Timers.IsActive = pool.energy < pool.energyMax;
        // Both timers ask for the time to reach an amount: at 7 of 10, this one asks for 8 and the
        // next one for 10. They are shown only below the maximum.
        nextEnergyTimer_Num.PlainText = StringUtil.TimeDurationStr((uint)pool.timeValue.intervalS((uint)pool.energy + 1));
        fullEnergyTimer_Num.PlainText = StringUtil.TimeDurationStr((uint)pool.timeValue.intervalS((uint)pool.energyMax));
    }

    public void OnButtonUse()
    {
        switch (Energies.canUseEnergy(type_, Count))
        {
            case EnergyMgrState.E_CanUseEnergy.OK:
                var loots = new Loots();
                // Filled before the request goes out, so the loot window reports the gain for the
                // count selected at the press.
                loots.InitBy_Energy(Gain, type_);
                this.Request((Action<bool> done) => Energies.useEnergy(done, type_, Count), () =>
                {
                    close();
                    UIWindowMgr.openWithoutFade("UI_Loot", loots);
                });
                break;
            case EnergyMgrState.E_CanUseEnergy.AlreadyEnergyMax:
                UIDlgMgr.showMessage("ui_failTips_common_energyOverflow");
                break;
            case EnergyMgrState.E_CanUseEnergy.NotEnoughItem:
                UIDlgMgr.showMessage("ui_failTips_common_NotEnoughItem");
                break;
        }
    }

    public void OnButtonBuyAndUse()
    {
        switch (Energies.canBuyEnergy(type_, Count))
        {
            case EnergyMgrState.E_CanBuyEnergy.OK:
                RequestBuyEnergy();
                break;
            case EnergyMgrState.E_CanBuyEnergy.notEnoughRes:
                var price = Energies.get_current_times(type_, Count);
                // A shortage of the currency is not yet a refusal: the same purchase is handed on
                // as a callback, with the missing currency and the total price for the selected
                // count.
                UITools.TryCostByDiamondReal(RequestBuyEnergy, DlgTypeWithIgnore.buyEnergy_diamondReal, (E_g_res_type)price.res_type, price.sum);
                break;
            case EnergyMgrState.E_CanBuyEnergy.notEnoughCnt:
                UIDlgMgr.showMessage("ui_failTips_common_moreThanPurchaseNumber");
                break;
            case EnergyMgrState.E_CanBuyEnergy.energyOverflow:
                UIDlgMgr.showMessage("ui_failTips_common_energyOverflow");
                break;
        }
    }

    /// <summary>
    /// Reached directly when the check passes, or as the callback of the diamond_real route. The
    /// last argument is the text for a failed answer.
    /// </summary>
    void RequestBuyEnergy() => this.Request<cs_rewards>(done => Energies.BuyEnergy(type_, Count, done), rewards =>
    {
        close();
        UI_Loot.Show(rewards);
    }, "server resp not ok of buy energy");
}
