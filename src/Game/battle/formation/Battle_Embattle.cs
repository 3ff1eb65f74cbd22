namespace Banners;

/// <summary>
/// The formation screen, where the player places heroes before the battle. The line-up is stored in the battle's <see cref="EmbattleInfo"/>; a slot and its
/// entry there always change together.
/// </summary>
public sealed partial class Battle_Embattle : UiComponent, IBattleSounds
{
    const int NoPlayerMaxCost = 99;

    /// <summary>For the pulse of the marks.</summary>
    public Curve curve = Ease.InOutSine;

    public Battle_Embattle_BoxInfo m_Box = null!;
    public Battle_Embattle_Hero m_EmbattleHero_Local = null!, m_EmbattleHero_Remote = null!;
    public SceneObject m_HeroIconGrid = null!, m_NodeGO = null!, Title = null!, m_PowerObj = null!, m_BarGo = null!, m_Rule = null!, m_NewIcon = null!;

    /// <summary>Blocks input during the intro animation.</summary>
    public SceneObject m_EvenPanel = null!;

    /// <summary>Hidden when there is no enemy.</summary>
    public List<SceneObject> m_EmBattleObjs = [];

    /// <summary>The plates behind the two powers; blue is the attacker's colour.</summary>
    public Image m_ImageStrengthMine = null!, m_ImageStrengthEnemy = null!;

    public SceneObject m_Btn_AutoLegion = null!;
    public UIText m_TitleText = null!, m_TitleDescText = null!, m_RuleText = null!;
    public UIText m_Cost_Left = null!, m_Cost_Right = null!, m_HeroCost_Left = null!, m_HeroCost_Right = null!;
    public Button m_Btn_Close = null!, m_Btn_Start = null!, m_Btn_Explain = null!;

    /// <summary>They open windows, which need a login.</summary>
    public List<SceneObject> m_WindowButtons = [];
    public Battle_EmBattleAnim emBattleAnim = null!;
    public Battle_EmBattle_Tips m_Tips = null!;
    public Battle_EmBattle_Timer m_Timer = null!;
    public Battle_Embattle_Power m_MinePower = null!, m_EnemyPower = null!;
    
    /// <summary>All that the intro hides.</summary>
    public SceneObject m_Interface = null!;

    public SoundSource as_0_9 = null!, as_0_9_bgm = null!;

    readonly List<OpacityGroup> CanvasGroups_ = [];
    SceneObject ground_ = null!;

    public static Battle_Embattle? inst => Client.Current.Find<Battle_Embattle>() is { IsDestroyed: false } found ? found : null;

    static PlayerState? Player => GameMgr.inst.playerState;

    public EmbattleInfo info => BattleMgr.inst!.info;
    BattleMode Mode => info.mode;
    static BattleGuideMgr Guide => BattleMgr.inst!.battleGuideMgr;
    public UIText m_Btn_Start_Desc => m_Btn_Start.Object.GetInChildren<UIText>(hidden: true)!;
    public Camera camera_ => BattleMgr.inst!.battleCamera.cam;

    /// <summary>The steps of each lead-in skill, in table order.</summary>
    public ILookup<uint, g_hero_skill_lead_in> allLeadInSkill => field ??= GameMgr.inst.g_hero_skill_lead_in_k.Values.ToLookup(row => row.id);

    public int currentCost { get; private set; }
    public int currentHeroNum { get; private set; }
    public int maxCost => Player is { } player ? player.GetCurrentMaxCost() : NoPlayerMaxCost;

    /// <summary>Own and lent heroes together.</summary>
    public int maxHeroNum { get; private set; }

    public bool localBoxCanAdd => currentHeroNum < maxHeroNum && currentCost < maxCost;

    protected override void Created()
    {
        Client.Current.Set(this);
        ground_ = new SceneObject("Ground_BoxCollider");
        ground_.Add<BoxCollider>(c => c.Size = new(5000, 0, 5000));
        m_Box.Object.IsActive = m_EmbattleHero_Local.Object.IsActive = m_EmbattleHero_Remote.Object.IsActive = m_Tips.Object.IsActive = false;
        m_NewIcon.IsActive = !isOpenLegionDescription;
    }

    protected override void Destroyed()
    {
        if (Client.Current.Find<Battle_Embattle>() == this) Client.Current.Set<Battle_Embattle>(null);
    }

    public void Initialize()
    {
        Mode.FillLineUps();
        m_Timer.init(GameMgr.inst.g_battle_type_k.RowOrEmpty((byte)info.type).duration);
        BattleMgr.inst!.crowds.vfx.load("BuZhen_fankui");
        MakeBoxes();
        maxHeroNum = Mode.MaxHeroes;
        InitRule();
        InitButtons();
        if (!info.isOffensive) SwapStrengthColors();
        Mode.SetUpScreen();
        FrameBoxes();
        Open();
    }

    /// <summary>Adds a mode's own template above the controls. It fades in and is taken down with them.</summary>
    public T AddPanel<T>(string template) where T : Component => World.Templates.New(template, m_NodeGO).Get<T>()!;

    /// <summary>For arranging a line-up without an enemy.</summary>
    public void ShowOwnSideOnly()
    {
        foreach (var part in m_EmBattleObjs) part.IsActive = false;
        m_Btn_AutoLegion.IsActive = false;
        var plate = m_ImageStrengthMine.Rect;
        plate.AnchoredPosition += new Vector2((plate.Object.Parent!.Rect!.Width - plate.Width) / 2, 0);
    }

    void SwapStrengthColors()
    {
        (m_ImageStrengthMine.Sprite, m_ImageStrengthEnemy.Sprite) = (m_ImageStrengthEnemy.Sprite, m_ImageStrengthMine.Sprite);
    }

    public static List<HeroState?> EmptyLineUp() => [.. new HeroState?[BattleSetup.Boxes]];

    public static List<HeroState?> getMineHeros() =>
        Player is { BAOffensive.heros: { Count: BattleSetup.Boxes } guids } player ? [.. guids.Select(player.heroStates.GetValueOrDefault)] : EmptyLineUp();

    void InitRule()
    {
        string rule = Mode is { ShowsWinCondition: true, Row: { } battle }
            ? GameMgr.inst.g_battle_win_condition_type_k.RowOrEmpty(battle.win_condition_type).desc
            : "";
        m_RuleText.TranslateText = rule != "" ? rule : "battle_win_type_rule_kill_all";
    }

    public void Close() => info.close(false);

    public void MuteAllGameBGM(bool mute) => as_0_9.Volume = as_0_9_bgm.Volume = mute ? 0 : 1;

    public void MuteAllGameVoice(bool mute) { }
}
