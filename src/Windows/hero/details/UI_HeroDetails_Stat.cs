/*
 * Shows one hero's properties, aptitudes and equipment, and opens the windows that train or
 * explain him. Appear hands heroState from the base class to the child panels, while OnUpdate and
 * OnListenPrompt set the destiny button and the hint dot. The aptitude panel and the full property
 * window draw from the hero they are given and follow no events in their own code, so they need a
 * new Initialize or a new opening to show later changes.
 */
namespace Banners;

/// <summary>The hero's main page: properties, aptitudes, what he wears, and the ways to train him.</summary>
public sealed class UI_HeroDetails_Stat : UI_HeroDetails_Base
{
    public UI_HeroInfo HeroInfo = null!;
    public UI_BattleAttr HeroAttr = null!;
    public UI_HeroAptitude HeroAptitude = null!;
    public UI_HeroDetails_Stat_EquipPne EquipPne = null!;
    public SceneObject BtnCultivate = null!, BtnGetWay = null!, BtnDestiny = null!;
    public UI_HintDot Prompt_Cultivate = null!;

    /// <summary>
    /// Matters just for a hero who isn't owned. Appear reads it, so a call to SetGetway while the
    /// page is already showing has no effect until the next Appear.
    /// </summary>
    bool _showGetway;

    public void SetGetway(bool isShown) => _showGetway = isShown;

    protected override void Created() => BtnCultivate.Name = UIForceGuide.getName_HeroInfo_Cultivate();

    protected override void Appear()
    {
        base.Appear();
        HeroInfo.Initialize(heroState, listen: true);
        // These two buttons exclude each other, because both hang on haveOwned with opposite
        // signs; with a hero who isn't owned and _showGetway false, neither shows.
        BtnCultivate.IsActive = heroState.haveOwned;
        BtnGetWay.IsActive = !heroState.haveOwned && _showGetway;
        HeroAttr.Initialize(heroState, UI_BattleAttr.BattleAttrType.HeroStat, listen: true);
        HeroAptitude.Initialize(heroState);
        EquipPne.Initialize(heroState);
    }

    /// <summary>
    /// For an owned hero the function's unlock decides, even if destinyList is empty. For another
    /// hero the list decides, even if the player hasn't unlocked the function.
    /// </summary>
    protected override void OnUpdate() =>
        BtnDestiny.IsActive = heroState.haveOwned ? HeroUi.Player.FuncIsOpen(E_g_function.hero_destiny) : heroState.destinyList.Count > 0;

    protected override void OnListenPrompt() => Prompt_Cultivate.ListenHint(heroHint?.StatTabHint.EducateHint);

    public void OnButtonCultivate()
    {
        // The button is shown to owners whether or not promotion is unlocked, so the lock is
        // checked on the tap and answered with a tip.
        if (!HeroUi.Player.FuncIsOpen(E_g_function.hero_promote)) FuncUtil.FunctionIsCloseTip(E_g_function.hero_promote, true);
        else UIWindowMgr.open("UI_HeroEducate", new UI_HeroEducate_Data(heroState, E_g_function.hero_promote));
    }

    public void OnButtonDestiny() => UIWindowMgr.open("UI_HeroEducate", new UI_HeroEducate_Data(heroState, E_g_function.hero_destiny, hideOtherTab: true));

    public void OnButtonGetWay() => HeroUi.OpenTrace(E_g_trace_type.hero_special, heroState.hero_id);

    public void OnButtonAllStat() => UIWindowMgr.open("UI_HeroAllStat", new UI_HeroAllStat.Data(heroState));

    public void OnButtonGenius() => UIWindowMgr.open("UI_GeniusDetails", new UI_HeroGeniusDetails.Data(heroState));
}

/// <summary>A hero's five inborn aptitudes, each out of a hundred.</summary>
public sealed class UI_HeroAptitude : UiComponent
{
    const float Best = 100;

    public UI_TrainingBar ForceValue = null!, IntelligenceValue = null!, MoralityValue = null!, LeadValue = null!, LuckValue = null!;

    public void Initialize(HeroState h) => Initialize(h.heroStat);

    public void Initialize(g_hero heroStat)
    {
        Show(ForceValue, heroStat.force);
        Show(IntelligenceValue, heroStat.intelligence);
        Show(MoralityValue, heroStat.morality);
        Show(LeadValue, heroStat.lead);
        Show(LuckValue, heroStat.luck);
    }

    /// <summary>
    /// The bar is scaled against Best, but the label is the raw value rounded to a whole number:
    /// 87.6 reads 88.
    /// </summary>
    static void Show(UI_TrainingBar bar, float value) => bar.Show(UI_TrainingBar.Fraction(value, Best), 0, $"{value:0}");
}

/// <summary>All battle properties of a hero, as they are when it opens.</summary>
public sealed class UI_HeroAllStat : UI_HalfScreenWindow
{
    public sealed class Data(HeroState hero) : OpenData
    {
        public readonly HeroState HeroState = hero;
    }

    /// <summary>
    /// The grid receives them in this order, with the flat value of hp, atk, dfn and s_dfn directly
    /// before its percentage.
    /// </summary>
    static readonly E_g_battle_prop[] props_ =
    [
        E_g_battle_prop.hp_max, E_g_battle_prop.hp_max_percent, E_g_battle_prop.atk, E_g_battle_prop.atk_percent,
        E_g_battle_prop.dfn, E_g_battle_prop.dfn_percent, E_g_battle_prop.s_dfn, E_g_battle_prop.s_dfn_percent,
        E_g_battle_prop.critical, E_g_battle_prop.critical_resist, E_g_battle_prop.evade, E_g_battle_prop.evade_resist,
        E_g_battle_prop.damage, E_g_battle_prop.damage_reduce, E_g_battle_prop.cure_promote, E_g_battle_prop.recover,
    ];

    public UI_BattleAttr Grid = null!;

    void OnOpen(Data data) => Grid.InitializeByCustom(props_, data.HeroState.heroPropertyDict, data.HeroState.atkType);
}
