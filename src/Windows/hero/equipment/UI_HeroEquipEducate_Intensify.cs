/*
 * Runs the intensify tab and the floating labels that announce its gains. OnUpdate draws the
 * levels, the property and the prices, while coin and player level events refresh only the buttons
 * and the price for many levels. A press is checked with canLevelup, then a coroutine plays the
 * strike, waits, and sends either one level-up or ghostLevelup. Both answers lead to ShowStep,
 * which plays a sound and sends up a label.
 */
namespace Banners;

/// <summary>The intensify tab: levels for money, one at a time or as many as possible.</summary>
public sealed class UI_HeroEquipEducate_Intensify : UI_HeroEquipEducate_Base
{
    /// <summary>The request is sent when the hammer strikes.</summary>
    const float StrikeTime = 0.4f;

    /// <summary>
    /// The pause between the labels of successive steps in one answer.
    /// </summary>
    const float IntervalTime = 0.3f;

    public UI_LevelStep Level = null!;
    public UI_EducateBattleAttrContainer BattleAttr = null!;
    public UIItem Workpiece = null!;
    public UI_ComRes OnceNeedRes = null!, MaxNeedRes = null!;
    public UIComButton ButtonOnce = null!, ButtonMulti = null!;
    public SceneObject Buttons = null!;
    public Animator IntensifyAnim = null!;
    public UI_FloatingGain Result = null!;

    bool _upgrading;

    /// <summary>Coroutines run on the window, so that switching tabs doesn't cut them off.</summary>
    UI_HeroEquipEducate Mgr => Object.GetInParents<UI_HeroEquipEducate>()!;

    protected override void Created() => ButtonMulti.Object.Name = UIForceGuide.getName_HeroEquipmentLevelup_LevelupBtn();

    protected override void Appear()
    {
        base.Appear();
        // What canLevelup answers depends on the player's money and level too, and these can
        // change while the piece does not.
        Follow(HeroUi.Player, p => ref p.eventPlayerCoinUpdate, UpdateButtonState);
        Follow(HeroUi.Player.playerInfo, i => ref i.eventUpdateLevel, UpdateButtonState);
        Workpiece.Setting.ShowTips = false;
        Workpiece.InitByHeroEquip(state);
    }

    protected override void OnUpdate()
    {
        // Null at the highest level, which hides the buttons.
        var next = state.getLevelupStat((byte)(state.level + 1));
        byte prop = state.heroEquipStat.intensify_prop0_type;
        Level.Show(state.level, next?.level ?? 0, "+");
        BattleAttr.Show(state.atkType, (prop, state.propertyLevelup.GetValueOrDefault((E_g_battle_prop)prop), next?.prop_value));
        OnceNeedRes.InitByRes(E_g_res_type.money, state.heroEquipLevelupConditionStat?.need_money ?? 0);
        Buttons.IsActive = next is not null;
        UpdateButtonState();
    }

    void UpdateButtonState()
    {
        // Only lack of money changes the buttons. Too low a player level or a piece at its highest
        // level leaves them as they are, and OnButtonIntensify gives the reason when pressed.
        bool canPay = state.canLevelup(1) is not HeroEquipState.E_CanLevelUp.NotEnoughMoney;
        ButtonOnce.ChangeState(canPay);
        ButtonMulti.ChangeState(canPay);
        MaxNeedRes.ShowEnhancePrice(heroState, state.guid);
    }

    public void OnButtonIntensify(bool isAuto)
    {
        if (_upgrading) return;
        switch (state.canLevelup(1))
        {
            // The piece is handed over as an argument, so the request goes to the one that was
            // pressed even if the tab shows another after the strike.
            case HeroEquipState.E_CanLevelUp.OK: Mgr.RunToEnd(IntensifyAndAnim(state, isAuto)); break;
            case HeroEquipState.E_CanLevelUp.NotEnoughPlayerLevel: HeroUi.PlayerLevelTooLow(); break;
            case HeroEquipState.E_CanLevelUp.NotEnoughMoney: UITools.NotEnoughTipsRes(E_g_res_type.money); break;
            default: UIDlgMgr.showMessage("ui_failTips_Hero_Equip_Intensify_LevelMax"); break;
        }
    }

    IEnumerator<Wait> IntensifyAndAnim(HeroEquipState piece, bool isAuto)
    {
        _upgrading = true;
        IntensifyAnim.Play("Strike");
        yield return Wait.Game(StrikeTime);
        _upgrading = false;
        // Read before the request, so that the callback can work out the gain: 12 here and 17
        // afterwards shows 5 levels.
        byte before = piece.level;
        if (isAuto)
            this.RequestAndShowPower(answer => heroState.ghostLevelup(answer, piece.guid), () => ShowStep("ui_heroequip_levels_gained", piece.level - before));
        else IntensifyOnce(piece);
    }

    void IntensifyOnce(HeroEquipState piece)
    {
        // Has to come before the request, since the power may already have changed when the answer
        // arrives.
        PowerCacher.Cache();
        this.Request<cs_hero_equip_levelup_resp>(piece.levelup, result =>
        {
            // Not waited for, so the power is shown while the labels are still appearing.
            Mgr.Run(ShowIntensifySuccessEffect(result));
            PowerCacher.Show();
        });
    }

    IEnumerator<Wait> ShowIntensifySuccessEffect(cs_hero_equip_levelup_resp result)
    {
        // Steps count from 1, as they do in doub_l: a count of 3 with doub_l holding 2 shows a
        // normal, a doubled and a normal label.
        for (int step = 1; step <= result.count; step++)
        {
            bool isDoubled = result.doub_l.Contains((byte)step);
            ShowStep(isDoubled ? "ui_heroequip_level_doubled" : "ui_heroequip_levels_gained", 1, isDoubled);
            yield return Wait.Game(IntervalTime);
        }
    }

    void ShowStep(string text, int levels, bool isDoubled = false)
    {
        Result.Fly(StringUtil.ToLocal(text, levels));
        HeroUi.PlaySound(isDoubled ? "ui_Com_forge_1stclass" : "ui_Com_forge_2ndclass");
    }
}

/// <summary>Lets copies of a hidden label rise and fade.</summary>
public sealed class UI_FloatingGain : UiComponent
{
    public UIText Label = null!;
    public float FlyDis = 100, FlyDuration = 0.5f, Scatter;

    public void Fly(string text)
    {
        var label = Label.Copy(Object, isActive: true);
        label.PlainText = text;
        // The random factor runs from -1 to just under 1, so a Scatter of 20 drifts up to 20 to
        // either side, and 0 goes straight up.
        var delta = new Vector2((World.Client.Random.NextSingle() * 2 - 1) * Scatter, FlyDis);
        label.Object.SlideTo(label.Rect.AnchoredPosition + delta, FlyDuration);
        // The delay and the fade add up to FlyDuration: at 0.5 the label stays opaque for 0.3 and
        // fades for 0.2, then the copy is destroyed.
        label.Object.GetOrAdd<OpacityGroup>().FadeTo(0, FlyDuration * 0.4).Delay(FlyDuration * 0.6).OnDone(label.Object.Destroy);
    }
}
