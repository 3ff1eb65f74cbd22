namespace Banners;

/// <summary>One button sweeps the cleared floors, and buys a sweep when none is left.</summary>
public sealed partial class UI_Climb
{
    public UIComButton m_Sweep = null!;
    public UIText m_SweepText = null!;
    public UI_ComRes m_SweepPrice = null!;
    public SceneObject m_SweepItem = null!;

    (byte Sweeps, byte Purchases, bool HasItem)? shownSweeps_;

    void UpdateSweepPanel()
    {
        var now = (Sweeps: sta.sweepTimes, Purchases: sta.buySweepTimes, HasItem: sta.hasSweepItem);
        if (shownSweeps_ == now) return;
        shownSweeps_ = now;
        m_Sweep.ChangeState(now.Sweeps > 0 || now.Purchases > 0);
        string color = now.Purchases > 0 ? "#226601" : "#cc3335";
        m_SweepText.PlainText = now.Sweeps > 0 ? StringUtil.ToLocal("ui_climb_btn_sweep", now.Sweeps)
            : $"{StringUtil.ToLocal("ui_climb_btn_buySweep")} <color={color}>{now.Purchases}</color>/{sta.buyAllSweepTimes}";

        bool isForSale = now is { Sweeps: 0, Purchases: > 0 };
        m_SweepItem.IsActive = isForSale && now.HasItem;
        m_SweepPrice.Object.IsActive = isForSale && !now.HasItem;
        if (m_SweepPrice.Object.IsActive) m_SweepPrice.InitByRes(sta.buySweepResType, sta.buySweepNeedValue);
    }

    public void OnButtonChallengeQuick()
    {
        switch (sta.canClimbSweep())
        {
            case ClimbState.E_CanClimbSweep.CannotSweepClimb:
                UIDlgMgr.showMessage("ui_climb_fail_notClimbed");
                break;
            case ClimbState.E_CanClimbSweep.NotEnoughTimes:
                BuySweep();
                break;
            case ClimbState.E_CanClimbSweep.OK when HasOffer:
                UIDlgMgr.MessageBoxYNSystem(isYes => { if (isYes) ConfirmSweep(); }, "ui_climbpush_over");
                break;
            default:
                ConfirmSweep();
                break;
        }
    }

    void BuySweep()
    {
        switch (sta.canBuyClimbSweepTimes())
        {
            case ClimbState.E_CanBuyClimbSweepTimes.OK:
                Buy();
                break;
            case ClimbState.E_CanBuyClimbSweepTimes.NotEnoughResource:
                UITools.TryCostByDiamondReal(Buy, DlgTypeWithIgnore.climb_diamondReal, sta.buySweepResType, sta.buySweepNeedValue);
                break;
            default:
                UIDlgMgr.showMessage("ui_climb_fail_notEnoughTimes");
                break;
        }

        void Buy() => this.Request(sta.buyClimbSweepTimes);
    }

    void ConfirmSweep() => UIDlgMgr.messageBoxWithIgnore(Sweep, DlgTypeWithIgnore.climb_sweep_tip, "ui_climb_sweep_tipContent", true, true, 1, sta.climbId);

    void Sweep() => this.Request<cs_rewards_sweep>(sta.ClimbSweep,
        rewards => UIWindowMgr.open("UI_Sweep", new UI_Sweep_Sweepdata { sweepData = rewards, type = UI_Sweep_Sweepdata.SweepType.climb }));
}
