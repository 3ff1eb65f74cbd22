/*
 * Spends feed, money or diamonds on the riding skill and shows the result. A button leads to
 * Apply, which asks canLevelup and either names the obstacle or goes on to Excessive for a
 * confirmation; cbRes then sends the request and redraws the window from the changed state.
 * InitRiding must run after _ps is set, because everything here reads it. DebrisExp and _hisLevel
 * keep values from the last refresh that the next training needs.
 */
using static Banners.E_g_riding_levelup_consume_type;

namespace Banners;

/// <summary>Training the riding skill, with feed, money or diamonds.</summary>
public sealed partial class UI_Mount
{
    public UI_MountAddExp addExp = null!;
    public UI_BattleAttr CurAttr = null!, NextAttr = null!;

    /// <summary>The next level and the ways to it; at the highest level, <see cref="LastLevel"/> is shown instead.</summary>
    public SceneObject Limit = null!, Lessons = null!, LastLevel = null!;

    public UI_ComRes Money = null!, Diamond = null!;
    public UIText monenyLimit = null!, Riding_ItemNumber = null!;

    /// <summary>The experience gained floats from one of <see cref="butTf"/> (feed, diamonds, money) to <see cref="expScroll"/>.</summary>
    public UIText Fly = null!;
    public SceneObject expScroll = null!;
    public List<SceneObject> butTf = [];

    /// <summary>
    /// The level at the last UpdateInfo, where the next animation begins to count: with 3 here and
    /// a new level of 5, it flashes for 4 and for 5.
    /// </summary>
    byte _hisLevel;

    /// <summary>What all feed items together are worth.</summary>
    uint DebrisExp;

    static g_riding_levelup_consume_type Way(E_g_riding_levelup_consume_type type) => GameMgr.inst.g_riding_levelup_consume_type_k[(byte)type];

    void InitRiding()
    {
        Money.InitByRes(E_g_res_type.money, Way(money).need_value);
        Diamond.InitByRes(E_g_res_type.diamond, Way(diamond).need_value);
        initDebrisExp();
        UpdateInfo(isAnimated: false);
        Run(KeepTimesCurrent());
    }

    void initDebrisExp()
    {
        // Both sums start again from zero, so this may be called after any change of the items.
        // Holding 3 feeds worth 10 and 2 worth 50 gives a count of 5 and a DebrisExp of 130; a
        // feed without an item state counts as 0.
        uint count = DebrisExp = 0;
        foreach (var feed in GameMgr.inst.g_riding_levelup_consume_item_k.Values)
        {
            uint held = _ps.itemStates.GetValueOrDefault(feed.item_id)?.count ?? 0;
            count += held;
            DebrisExp += held * feed.afford_exp;
        }
        Riding_ItemNumber.format("ui_riding_itemnumber", count);
    }

    void UpdateInfo(bool isAnimated)
    {
        var riding = _ps.ridingState;
        // Must come before _hisLevel is overwritten, or the animation would start at the new level
        // and skip the flashes.
        addExp.init(isAnimated, riding.level, _hisLevel, riding);
        _hisLevel = riding.level;
        var next = riding.NextStat;
        Limit.IsActive = Lessons.IsActive = next is not null;
        LastLevel.IsActive = next is null;
        CurAttr.InitializeByCustom(HeroUi.MainProps, riding.Property, E_g_hero_atk_type.atk);
        // There is no next stat at the highest level, so the current one stands in to give
        // PropertyOf a value.
        NextAttr.InitializeByCustom(HeroUi.MainProps, RidingState.PropertyOf(next ?? riding.levelupStat), E_g_hero_atk_type.atk);
    }

    /// <summary>The day's count falls back at midnight without any event.</summary>
    IEnumerator<Wait> KeepTimesCurrent()
    {
        int max = _ps.ridingState.levelupTimesMaxDaily;
        while (true)
        {
            // The number is compared, not an event awaited, so a training and the fall at midnight
            // both end the wait below and rewrite the label.
            int used = _ps.ridingLevelupTimes, left = max - used;
            monenyLimit.format("ui_todaycan", StringUtil.ToColor(left.ToString(), left == 0 ? "#cc3335" : "#226601"), max);
            yield return Wait.For(() => _ps.ridingLevelupTimes != used);
        }
    }

    public void DebrirsBtn() => Apply(item);

    public void MoneyBtn() => Apply(money);

    public void DiamondBtn() => Apply(diamond);

    void Apply(E_g_riding_levelup_consume_type type)
    {
        var answer = _ps.ridingState.canLevelup(type, false);
        switch (answer)
        {
            case RidingState.E_CanLevelup.OK: Excessive(type); break;
            // This guarded case has to precede the general one, which offers a payment through
            // TryCostByDiamondReal and then continues with Excessive.
            case RidingState.E_CanLevelup.NotEnoughRes when type is money: UITools.NotEnoughTipsRes(E_g_res_type.money); break;
            case RidingState.E_CanLevelup.NotEnoughRes:
                UITools.TryCostByDiamondReal(() => Excessive(type), DlgTypeWithIgnore.mount_diamondReal, E_g_res_type.diamond, Way(type).need_value);
                break;
            case RidingState.E_CanLevelup.NotEnoughItem: UIDlgMgr.showMessage("ui_NotEnoughPiece"); break;
            // The name of the enum member is part of the message key, so renaming a member changes
            // the text that is looked up.
            default: UIDlgMgr.showMessage("ui_" + answer); break;
        }
    }

    /// <summary>Asks before anything is spent.</summary>
    void Excessive(E_g_riding_levelup_consume_type type)
    {
        if (type is item) UIDlgMgr.messageBoxWithIgnore(() => cbRes(type), DlgTypeWithIgnore.mount_debris_lift, "ui_debrislift");
        else if (type is money) Ask(DlgTypeWithIgnore.mount_money_lift, E_g_res_type.money, "ui_low", "");
        else Ask(DlgTypeWithIgnore.mount_diamond_lift, E_g_res_type.diamond, "ui_medium", StringUtil.ToLocal("ui_instead"));

        void Ask(DlgTypeWithIgnore kind, E_g_res_type currency, string chance, string end) =>
            UIDlgMgr.messageBoxWithIgnore(() => cbRes(type), kind, "ui_reslift", true, true,
                HeroUi.WithIcon(Way(type).need_value, currency), Way(type).afford_exp, StringUtil.ToLocal(chance), end);
    }

    void cbRes(E_g_riding_levelup_consume_type type)
    {
        // Taken before the request, while the old values still hold; Show closes the pair once the
        // reply has been applied.
        PowerCacher.Cache();
        this.Request<cs_riding_levelup_resp>(answer => _ps.ridingState.levelup(type, answer), reply =>
        {
            bool isCritical = reply.is_critical != 0;
            // DebrisExp still holds the worth of the feed before this training, since
            // initDebrisExp runs only further down. The critical factor enters the number for
            // money and diamonds, not the one for feed.
            uint gained = type is item ? DebrisExp : Way(type).afford_exp * (isCritical ? RidingState.CriticalFactor : 1);
            Flying(butTf[type switch { item => 0, diamond => 1, _ => 2 }], gained);
            // Has to be set before UpdateInfo, whose animation reads it to decide on the label for
            // a critical training.
            addExp.show(isCritical);
            UpdateInfo(isAnimated: true);
            // A higher riding level can make the mount on display rideable.
            LookMount();
            initDebrisExp();
            PowerCacher.Show();
        });
    }

    void Flying(SceneObject from, uint experience)
    {
        // Each training gets its own copy, so several can float at once; the template stays as it
        // is and the copy is destroyed at the end.
        var label = Fly.Copy(Object, isActive: true);
        label.format("ui_rideexp", experience);
        label.Color = label.Color.WithAlpha(0);
        label.Object.Position = from.Position;
        World.Tweens.Sequence(label)
            .Append(label.Object.MoveLocalTo(label.Object.LocalPosition + new Vector3(0, 50, 0), 0.4))
            .Join(label.FadeTo(1, 0.5))
            .Wait(0.4)
            .Append(label.Object.MoveTo(expScroll.Position, 0.4))
            .Join(label.FadeTo(0, 2))
            .RealTime()
            .OnDone(label.Object.Destroy);
    }
}
