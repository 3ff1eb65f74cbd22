namespace Banners;

/// <summary>Turns the pages of the VIP levels. It begins at the player's own.</summary>
public sealed class UI_Pay_VipBox : UiComponent
{
    const float SlideDistance = 60;
    const double SlideTime = 0.2;

    public UI_Pay_VipBox_Box box = null!;
    public SceneObject last = null!, next = null!, lastBtn_Vip_Hint = null!, nextBtn_Vip_Hint = null!;
    public Image lastImage = null!, nextImage = null!;
    public SpriteSet DB_VIP = null!;

    byte curShowVipLv;

    protected override void Started()
    {
        var player = GameMgr.inst.playerState;
        Follow(player, p => ref p.eventDiamondRealUpdate, _ => Show(curShowVipLv));
        Follow(player.playerInfo, i => ref i.eventUpdateVip, () => Show(curShowVipLv));
        Show(player.playerInfo.vip);
    }

    void Show(byte level)
    {
        curShowVipLv = level;
        box.init(GameMgr.inst.g_vip_k[level]);
        setVip(level - 1, last, lastBtn_Vip_Hint, lastImage);
        setVip(level + 1, next, nextBtn_Vip_Hint, nextImage);
    }

    static bool Exists(int level) => level >= 0 && GameMgr.inst.g_vip_k.ContainsKey((byte)level);

    void setVip(int level, SceneObject button, SceneObject mark, Image image)
    {
        button.IsActive = Exists(level);
        if (!button.IsActive) return;
        image.Show(DB_VIP, level.ToString());
        mark.IsActive = PayHint.IsNew((byte)level);
    }

    public void OnButtonLast() => TurnPage(-1);

    public void OnButtonNext() => TurnPage(1);

    void TurnPage(int step)
    {
        if (!Exists(curShowVipLv + step)) return;
        Show((byte)(curShowVipLv + step));
        box.Object.StopTweens();
        box.Rect.AnchoredPosition = new(step * SlideDistance, 0);
        box.Object.SlideTo(Vector2.Zero, SlideTime).Ease(Ease.OutCubic);
    }
}

/// <summary>One VIP level: its privileges, and its chest that can be bought once.</summary>
public sealed class UI_Pay_VipBox_Box : UiComponent
{
    public SpriteSet SD = null!;
    public Image vipImage = null!;
    public UIText vipInfo = null!, discount = null!, btnBuyText = null!;
    public UI_ComRes curPrice = null!, hisPrice = null!;
    public SceneObject itemParent = null!, prices = null!, fullPrice = null!, obj_activity = null!;
    public UIItem item = null!;
    public UIComButton btnBuy = null!;

    g_vip sta_ = null!;

    static PlayerState Player => GameMgr.inst.playerState;

    public void init(g_vip row)
    {
        sta_ = row;
        if (PayHint.IsNew(row.level)) PayHint.Look(row.level);
        vipImage.Show(SD, row.level.ToString());
        vipInfo.TranslateText = row.desc;
        itemParent.DestroyChildren();
        foreach (var reward in RwdUtil.ToListingRwd(RwdUtil.Combine(Player.vipBoxCSRewards(row.level)), true, true))
            item.Copy(itemParent, isActive: true).InitByReward(reward);
        uint price = Player.vipBoxPrice(row.level);
        prices.IsActive = price != 0;
        fullPrice.IsActive = obj_activity.IsActive = price != 0 && row.discount != 1;
        curPrice.InitByRes(E_g_res_type.diamond_real, price);
        hisPrice.InitByRes(E_g_res_type.diamond_real, row.need_diamond);
        discount.PlainText = Discounts.Text(row.discount);
        updateButton();
    }

    void updateButton()
    {
        var answer = Player.canBuyVipBox(sta_.level);
        bool isFree = Player.vipBoxPrice(sta_.level) == 0;
        btnBuy.ChangeState(answer is PlayerState.E_CanBuyVipBox.OK or PlayerState.E_CanBuyVipBox.NotEnoughDiamond);
        if (answer is PlayerState.E_CanBuyVipBox.AlreadyBuyBox) btnBuyText.TranslateText = isFree ? "ui_pay_alreadyBtnGet" : "ui_pay_alreadyBuy";
        else btnBuyText.TranslateText = isFree ? "ui_pay_btnGet" : "ui_pay_btnBuy";
    }

    public void OnClick()
    {
        if (Player.canBuyVipBox(sta_.level) is not PlayerState.E_CanBuyVipBox.OK and var reason)
        {
            UIDlgMgr.showMessage("E_CanBuyVipBox_" + reason);
            return;
        }
        this.Request((Action<cs_error, cs_rewards?> done) => Player.buyVipBox(done, sta_.level), rewards =>
        {
            UI_Loot.Show(rewards);
            updateButton();
        });
    }
}
