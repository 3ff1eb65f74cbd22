namespace Banners;

/// <summary>Choosing a bid for one lot. A bid that reaches the fixed price becomes a purchase.</summary>
public sealed class UI_AllianceAuction_Bid : UI_HalfScreenWindow
{
    public sealed class Data(AllianceBossAuctionGoods lot, Action refresh) : OpenData
    {
        public readonly AllianceBossAuctionGoods g = lot;
        public readonly Action refreshAction = refresh;
        public cs_alliance_boss_auction_buy_type type = cs_alliance_boss_auction_buy_type.bid;
    }

    public UI_PlayerState ResourcesState = null!;
    public UIText m_Title = null!, m_ItemName = null!, m_ItemDesc = null!;
    public UI_HeroCard m_HeroCard = null!;
    public UI_HeroInfo m_HeroInfo = null!;
    public UI_Hero_PassivelySkills m_PassivelySkills = null!;
    public SceneObject m_ItemInfo = null!;
    public UIItem m_Item = null!;
    public UI_ComRes m_Amount = null!;
    public InputField m_Input = null!;

    /// <summary>The controls of the amount, which a purchase at the fixed price has no use for.</summary>
    public List<SceneObject> m_Objes = [];

    Data data = null!;
    uint c;

    uint max => data.g.fixPrice;
    uint min => Math.Min(AllianceBossAuctionGoods.stepUp(data.g.bidPrice), max);
    HeroState Hero => new(GameMgr.inst.g_hero_k[(ushort)data.g.rewardId], GameMgr.inst.playerState);

    void OnOpen(Data opened)
    {
        var lot = opened.g;
        if (lot.type is cs_alliance_boss_auction_type.alliance && this.EnterAlliance() is null) return;
        bool isBid = opened.type is cs_alliance_boss_auction_buy_type.bid, isHero = lot.rewardType is E_g_reward_type.hero;
        data = opened;
        SpoilsPurchase.ShowCurrencies(ResourcesState);
        m_Title.TranslateText = isBid ? "UI_AllianceAuction_BidButton" : "UI_AllianceAuction_FixButton";
        m_HeroInfo.Object.IsActive = isHero;
        m_ItemInfo.IsActive = !isHero;
        if (isHero) ShowHero(Hero);
        else ShowItem(lot);
        m_Objes.ForEach(control => control.IsActive = isBid);
        m_Input.EndEdit.Add(ReadBidInput);
        Choose(isBid ? min : max);
    }

    void ShowHero(HeroState hero)
    {
        m_HeroInfo.Initialize(hero.heroStat);
        m_HeroCard.Initialize(hero, true, true);
        m_PassivelySkills.Initialize(hero);
    }

    void ShowItem(AllianceBossAuctionGoods lot)
    {
        m_Item.InitByReward(lot.rewardType, (ushort)lot.rewardId, lot.rewardNum);
        m_ItemName.TranslateText = RwdUtil.GetName((byte)lot.rewardType, (ushort)lot.rewardId) ?? "";
        m_ItemDesc.TranslateText = RwdUtil.GetDesc((byte)lot.rewardType, (ushort)lot.rewardId) ?? "";
    }

    void Choose(uint amount)
    {
        c = Math.Min(amount, max);
        m_Amount.InitByRes(SpoilsPurchase.Currency, c);
    }

    public void OnButtonMin() => Choose(min);
    public void OnButtonMax() => Choose(max);
    public void OnButtonAdd() => Choose(AllianceBossAuctionGoods.stepUp(c));
    public void OnButtonMinus() => Choose(Math.Max(AllianceBossAuctionGoods.stepDown(c), min));

    /// <summary>A typed bid need only be above the current one.</summary>
    void ReadBidInput(string text)
    {
        if (uint.TryParse(text, out uint typed)) Choose(Math.Max(typed, data.g.bidPrice + 1));
        m_Input.Value = "";
    }

    public void OnButttonAuction()
    {
        if (!SpoilsPurchase.CanAfford(c)) return;
        if (c < max) Send(data.type);
        else UIDlgMgr.Confirm("ui_zajinzhu_diamondFixBuy_tips", () => Send(cs_alliance_boss_auction_buy_type.fix));
    }

    /// <summary>Whatever the answer, the dialog's lot is out of date afterwards.</summary>
    void Send(cs_alliance_boss_auction_buy_type type) => this.Buy(data.g, type, c, () =>
    {
        close();
        data.refreshAction();
    });

    public void OnOpenHeroDetails() => UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(Hero, UI_HeroDetails_Data.HeroDetailsTab.Stat, true));
}
