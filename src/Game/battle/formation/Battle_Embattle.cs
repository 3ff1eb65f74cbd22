namespace Banners;

/// <summary>
/// The formation screen: the field with both armies before the battle, where the player places his heroes. The line-up
/// lives in the battle's <see cref="EmbattleInfo"/>; a place and its entry there always change together.
/// </summary>
public sealed partial class Battle_Embattle : UiComponent, IBattleSounds
{
    const int NoPlayerMaxCost = 99;

    /// <summary>For the pulse of the marks.</summary>
    public Curve curve = Ease.InOutSine;

    public Battle_Embattle_BoxInfo m_Box = null!;
    public Battle_Embattle_Hero m_EmbattleHero_Local = null!, m_EmbattleHero_Remote = null!;
    public SceneObject m_HeroIconGrid = null!, m_NodeGO = null!, Title = null!, m_PowerObj = null!, m_BarGo = null!, m_Rule = null!, m_NewIcon = null!;

    /// <summary>Takes all touches while the screen appears.</summary>
    public SceneObject m_EvenPanel = null!;

    /// <summary>What arranging the arena's defence does without.</summary>
    public List<SceneObject> m_EmBattleObjs = [];

    public UIText m_TitleText = null!, m_TitleDescText = null!, m_RuleText = null!;
    public UIText m_Cost_Left = null!, m_Cost_Right = null!, m_HeroCost_Left = null!, m_HeroCost_Right = null!;
    public Button m_Btn_Close = null!, m_Btn_Start = null!, m_Btn_Explain = null!;
    public Battle_EmBattle_Tips m_Tips = null!;
    public Battle_EmBattle_Timer m_Timer = null!;
    public Battle_Embattle_Power m_MinePower = null!, m_EnemyPower = null!;
    public SoundSource as_0_9 = null!, as_0_9_bgm = null!;

    readonly List<OpacityGroup> CanvasGroups_ = [];
    SceneObject ground_ = null!;

    public static Battle_Embattle? inst => Client.Current.Find<Battle_Embattle>() is { IsDestroyed: false } found ? found : null;

    static PlayerState? Player => GameMgr.inst.playerState;

    public EmbattleInfo info => BattleMgr.inst!.info;
    public Camera camera_ => BattleMgr.inst!.battleCamera.cam;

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

    /// <param name="cb">Called when the screen has appeared.</param>
    public void Initialize(Action? cb)
    {
        FillLineUps();
        m_Timer.init(GameMgr.inst.g_battle_type_k.RowOrEmpty((byte)info.type).duration);
        BattleMgr.inst!.crowds.vfx.load("BuZhen_fankui");
        MakeBoxes();
        maxHeroNum = info.type switch
        {
            E_g_battle_type.study => 0,
            E_g_battle_type.battleED or E_g_battle_type.pvp => BattleSetup.Boxes + HelpHeroNumber,
            _ => (Player?.heroCnt ?? 0) + HelpHeroNumber,
        };
        InitRule();
        m_BarGo.IsActive = info.type is not (E_g_battle_type.study or E_g_battle_type.pvp);
        Appear(cb);
    }

    /// <summary>Both sides as far as the mode has not given them already.</summary>
    void FillLineUps()
    {
        if (info.isArenaChangeBA)
        {
            var defence = Player!.BADefensive?.heros ?? [];
            info.localHeros = defence.Exists(guid => guid != 0) ? HerosOf(defence) : getMineHeros();
            info.remoteHeros = Nobody();
            foreach (var part in m_EmBattleObjs) part.IsActive = false;
            m_TitleText.TranslateText = "battle_embattle_prepare_title_jjc_emBattle";
            m_TitleDescText.TranslateText = "battle_embattle_prepare_desc_jjc_emBattle";
            return;
        }
        if (info.type is E_g_battle_type.study)
        {
            (info.localHeros, info.remoteHeros) = (info.getStudyHeroStateList(true), info.getStudyHeroStateList(false));
            return;
        }
        if (info is { type: E_g_battle_type.battleED, cs_battle_field_info: { } setup })
            info.localHeros = EmbattleInfo.cs_battle_player_info_to_heroState(setup.off_player);
        else if (info.localHeros.Count == 0) info.localHeros = getMineHeros();
        if (info.remoteHeros.Count == 0) info.remoteHeros = Enemies();
    }

    List<HeroState?> Enemies()
    {
        if (info.battleId != 0) return [.. new BattleData(info.battleId).npcHeros];
        if (info.sbs is { } story) return [.. story.EnemyLegion.npcHeros];
        if (info.cs_battle_field_info is { } setup) return EmbattleInfo.cs_battle_player_info_to_heroState(setup.def_player);
        if (info.remoteExpedition is { } rival) return EmbattleInfo.cs_battle_player_info_to_heroState(rival);
        DebugMgr.Log("无法获得敌方阵容QAQ", "");
        return Nobody();
    }

    static List<HeroState?> Nobody() => [.. new HeroState?[BattleSetup.Boxes]];

    static List<HeroState?> HerosOf(List<ulong> guids) => [.. guids.Select(Player!.heroStates.GetValueOrDefault)];

    public static List<HeroState?> getMineHeros() => Player?.BAOffensive is { heros: { Count: BattleSetup.Boxes } heros } ? HerosOf(heros) : Nobody();

    /// <summary>The row of the battle, where it is one of the game's own.</summary>
    g_battle? gb_ => GameMgr.inst.g_battle_k.GetValueOrDefault(info.sbs?.battle_id ?? info.battleId);

    void InitRule()
    {
        string rule = info.type is E_g_battle_type.story_battle or E_g_battle_type.worldBoss && gb_ is { } battle
            ? GameMgr.inst.g_battle_win_condition_type_k.RowOrEmpty(battle.win_condition_type).desc : "";
        m_RuleText.TranslateText = rule != "" ? rule : "battle_win_type_rule_kill_all";
        m_Rule.IsActive = info.type is not E_g_battle_type.pvp;
    }

    public void Close() => info.close(false);

    public void MuteAllGameBGM(bool mute) => as_0_9.Volume = as_0_9_bgm.Volume = mute ? 0 : 1;

    public void MuteAllGameVoice(bool mute) { }
}
