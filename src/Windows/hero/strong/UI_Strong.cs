namespace Banners;

/// <summary>Advice on becoming stronger: what each hero still lacks, what features lie ahead, and the player's own progress.</summary>
public sealed class UI_Strong : UiComponent
{
    public UIToggle HeroToggle = null!, StrongToggle = null!, PlayerToggle = null!;
    public UI_Strong_Hero Strong_Hero = null!;
    public UI_Strong_Open Strong_Open = null!;
    public UI_Strong_Player Strong_Player = null!;

    void OnOpen(UI_Strong_OpenParam? data = null)
    {
        HeroToggle.CombineEvent(Show, Strong_Hero.Object);
        StrongToggle.CombineEvent(Show, Strong_Open.Object);
        PlayerToggle.CombineEvent(Show, Strong_Player.Object);
        (data is { isShowHero: true } ? HeroToggle : StrongToggle).SetOn(true);
    }

    void Show(bool isOn, SceneObject panel)
    {
        panel.IsActive = isOn;
        if (isOn) OnForeground();
    }

    /// <summary>Everything that the panels count can change in the windows that they link to.</summary>
    void OnForeground()
    {
        if (Strong_Hero.Object.IsActive) Strong_Hero.Init();
        if (Strong_Open.Object.IsActive) Strong_Open.Init();
        if (Strong_Player.Object.IsActive) Strong_Player.Init();
    }

    public static void GoToNextStage()
    {
        if (HeroUi.Player.getMinStageNoPass(false) is not 0 and var stage) OpenStage(stage);
        else UIDlgMgr.showMessage("ui_battleInfo_stage_isLock");
    }

    public static void OpenStage(byte stage) => UIWindowMgr.open("UI_Story_Battle", new UI_Story_Stage_OpenParam(stage, false, 0));
}

/// <summary>One way to grow, as a bar with a button that leads there.</summary>
public sealed class UI_Strong_Way : UiComponent
{
    public SpriteSet DBButtons = null!;
    public Image WayIcon = null!;
    public UIText WayName = null!;
    public UI_TrainingBar Schedule = null!;
    public SceneObject Btn = null!, Complete = null!;

    Action? go_;

    /// <param name="go">Null if there is nowhere to go; the button is hidden then.</param>
    /// <param name="name">A text key; the feature's name without it.</param>
    public void Init(E_g_function function, int curValue, int maxValue, Action? go, string? name = null)
    {
        go_ = go;
        Object.Name = function.ToString();
        WayIcon.Show(DBButtons, FuncUtil.GetIcon((byte)function));
        WayName.TranslateText = name ?? StringUtil.FuncName(function);
        Schedule.Show(curValue, maxValue);
        Btn.IsActive = curValue < maxValue && go is not null;
        Complete.IsActive = curValue >= maxValue;
    }

    /// <summary>How many pieces of his outfit the player wears, of all that he owns.</summary>
    public void InitFashion()
    {
        int owned = HeroUi.Player.Equips.Values.Count(piece => piece.State is not cs_player_equip_state.notPossess);
        Init(E_g_function.player_info, HeroUi.Player.EquipedEquips.Count, owned, null, "ui_strong_player_fashion");
    }

    public void OnClick() => go_?.Invoke();
}

/// <summary>The player's own level and his collection of heroes.</summary>
public sealed class UI_Strong_Player : UiComponent
{
    public UI_PlayerIcon Icon = null!;
    public UIText PlayerName = null!;
    public UI_PowerShow PowerPanel = null!;
    public UI_Strong_Way Collection = null!, Level = null!;

    public void Init()
    {
        var info = HeroUi.Player.playerInfo;
        Icon.initializeSelf();
        PlayerName.PlainText = info.name;
        PowerPanel.Initialize(info.power, UI_PowerShow.DescType.Power);
        Collection.Init(E_g_function.hero_manual, UI_HeroManual.Collectable.Count(UI_HeroManual.IsCollected), UI_HeroManual.Collectable.Count(),
            static () => UIWindowMgr.open("UI_HeroManual"));
        Level.Init(E_g_function.worldMap, info.level, GameMgr.inst.g_player_level_k.Keys.Max(), UI_Strong.GoToNextStage, "ui_strong_player_level");
    }
}
