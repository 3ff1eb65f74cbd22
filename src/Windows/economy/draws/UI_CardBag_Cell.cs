namespace Banners;

/// <summary>One card set in the draw window: some of its heroes, its two buttons with their prices, its guarantee and its chest.</summary>
public sealed partial class UI_CardBag_Cell : UiComponent
{
    public Image Bg = null!;

    /// <summary>By the set's id, from 1.</summary>
    public List<Sprite> Backgrounds = [];
    public UIText Title = null!, Desc = null!, Btn_Once_DrawTime = null!, Btn_Times_DrawTime = null!, Btn_Times_Activity_Free = null!;

    /// <summary>The set's rarest heroes. The last poster lies on top and gets the first of them.</summary>
    public List<HeroPoster> Posters = [];
    public SceneObject Btn_Once = null!, Btn_Once_Price = null!, Btn_ShowCards = null!, RedDot = null!, Opened = null!, Closed = null!;
    public UI_ComRes Btn_Once_NeedRes = null!, Btn_Times_NeedRes = null!;
    public UI_DrawCard_RewardBox box = null!;

    CardSet bagSta = null!;
    (bool IsOpen, byte FreeTimes, int Guarantee)? shown_;

    static PlayerState Player => GameMgr.inst.playerState;

    public void Init(CardSet set)
    {
        bagSta = set;
        Object.Name = set.Type.ToString();
        Bg.Sprite = Backgrounds[(int)set.Type - 1];
        Title.TranslateText = set.Type is E_g_card_set.activity ? "ui_realdraw_card_set_name_2" : set.Name;
        ShowPosters();
        Btn_Once_DrawTime.format("ui_drawCard_btn_desc_diamond", true, 1);
        Btn_Times_DrawTime.format("ui_drawCard_btn_desc_diamond", true, CardSet.DrawMoreCnt);
        Btn_Once_NeedRes.InitByRes(set.NeedResType_Once, set.NeedResValue_Once);
        Btn_Times_NeedRes.InitByRes(set.NeedResType_Zehnmal, set.NeedResValue_Zehnmal);
        if (set.Type is not E_g_card_set.activity) Btn_Once.Name = UIForceGuide.getName_Draw_OnceBtn();
        if (set.isDiamondReal) box.Init(set.Type is E_g_card_set.activity ? E_g_card_set_rewards_type.activity : E_g_card_set_rewards_type.diamondReal);
        bool isPaidInCoins = set.NeedResType_Zehnmal == Player.cardSetState.cardSetDict.GetValueOrDefault(E_g_card_set.diamond_real)?.NeedResType_Once;
        if (isPaidInCoins && HintMgr.Instance?.GetHintSystem<TalentHint>() is { } hints) this.ShowRedDot(RedDot, hints.drawCardCall);
        Update();
    }

    /// <summary>The activity's set begins at the other end of the list, so that the two sets side by side show different heroes.</summary>
    void ShowPosters()
    {
        var heroes = bagSta.heroStatL.Where(h => h.isNormal).DistinctBy(h => h.hero_id);
        if (bagSta.Type is E_g_card_set.activity) heroes = heroes.Reverse();
        foreach (var (poster, hero) in Enumerable.Reverse(Posters).Zip(heroes.OrderByDescending(h => h.rarity))) poster.Show(hero);
    }

    protected override void Update()
    {
        if (bagSta is null) return;
        var now = (IsOpen: bagSta.IsStart, bagSta.FreeTimes, Guarantee: Player.Ten_guarante);
        if (now == shown_) return;
        shown_ = now;
        Opened.IsActive = now.IsOpen;
        Closed.IsActive = !now.IsOpen;
        Btn_ShowCards.IsActive = bagSta.isDiamondReal && now.IsOpen;
        Btn_Once_Price.IsActive = now.FreeTimes == 0;
        Btn_Times_Activity_Free.Write(now.FreeTimes == 0 ? null : StringUtil.ToLocal("ui_drawCard_free", now.FreeTimes));

        int left = CardSet.GuaranteeAt - Math.Clamp(now.Guarantee, 0, CardSet.GuaranteeAt);
        if (bagSta.Type is not E_g_card_set.diamond_real) Desc.TranslateText = "ui_drawCard_desc_" + bagSta.Type;
        else Desc.format(left == 0 ? "ui_drawCard_guaranteed" : "ui_drawCard_guaranteeIn", true, left);
    }

    public void OnButtonShowCardList() => UIWindowMgr.open("UI_DrawCardShow", new UI_CardBag_ShowCards_OpenParam(bagSta.heroStatL, true, bagSta.Type));
}

/// <summary>A hero's portrait in the frame of his rarity, without any numbers.</summary>
public sealed class HeroPoster : UiComponent
{
    public TextureLoader Portrait = null!, Frame = null!;

    public void Show(HeroState hero)
    {
        Portrait.SetPath(UI_HeroCard.Portraits + hero.heroStat.icon);
        Frame.SetPath($"{UI_HeroCard.Portraits}general_cardframe_{hero.rarityStat.color}");
    }
}
