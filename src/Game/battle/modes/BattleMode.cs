using System.Reflection;

namespace Banners;

/// <summary>Marks the <see cref="BattleMode"/> that serves these battle types.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class BattleModeForAttribute(params E_g_battle_type[] types) : Attribute
{
    public E_g_battle_type[] Types => types;
}

/// <summary>
/// What a game mode changes about the formation screen and the launch of its battle. A mode is one class in this folder,
/// marked <see cref="BattleModeForAttribute"/>, that overrides what it needs. There is one instance for each battle.
/// </summary>
public class BattleMode
{
    static readonly Dictionary<E_g_battle_type, Type> classes_ = (
        from type in typeof(BattleMode).Assembly.GetTypes()
        from battleType in type.GetCustomAttribute<BattleModeForAttribute>()?.Types ?? []
        select (battleType, type)).ToDictionary();

    protected EmbattleInfo Info { get; private set; } = null!;

    protected static PlayerState Player => GameMgr.inst.playerState;
    protected static BattleMgr Manager => BattleMgr.inst!;
    protected static Battle_Embattle Screen => Manager.battle_EmBattle;

    internal static BattleMode For(EmbattleInfo info)
    {
        var mode = info switch
        {
            { isArenaChangeBA: true } => new ArenaDefenceMode(),
            { cs_battle_pvp_info: not null } => new TownDuelMode(),
            _ => (BattleMode)Activator.CreateInstance(classes_.GetValueOrDefault(info.type, typeof(BattleMode)))!,
        };
        mode.Info = info;
        return mode;
    }

    // Setting up the formation screen

    /// <summary>False if nothing is left to arrange: the battle starts as soon as its scene is loaded.</summary>
    public virtual bool HasFormation => true;

    /// <summary>The battle's table row. It gives the default enemies, the boss frames and the intro's talk.</summary>
    public virtual g_battle? Row => GameMgr.inst.g_battle_k.GetValueOrDefault(Info.battleId);

    /// <summary>Whether the rule text is the win condition of <see cref="Row"/> instead of "defeat every enemy".</summary>
    public virtual bool ShowsWinCondition => false;

    /// <summary>Whether the armies march in before the screen appears. Asked once for each battle.</summary>
    public virtual bool ShouldPlayIntro() => Row is not { skip_embattle_anim: 1 };

    /// <summary>How many heroes the player's side may have, lent ones included.</summary>
    public virtual int MaxHeroes => (GameMgr.inst.playerState?.heroCnt ?? 0) + Screen.HelpHeroNumber;

    /// <summary>Whether only the three middle lanes are used, as for beginners.</summary>
    public virtual bool LocksOuterLanes => GameMgr.inst.playerState?.curGuideState is { stage: < 2 };

    /// <summary>Fills both sides of <see cref="Info"/>, as far as the mode's window has left them empty.</summary>
    public virtual void FillLineUps()
    {
        if (Info.localHeros.Count == 0) Info.localHeros = Battle_Embattle.getMineHeros();
        if (Info.remoteHeros.Count == 0) Info.remoteHeros = DefaultEnemies();
    }

    List<HeroState?> DefaultEnemies()
    {
        if (Row is { hero_legions_id: not 0 } row) return [.. new BattleData(row.id).npcHeros];
        if ((Info.cs_battle_field_info?.def_player ?? Info.remoteExpedition) is { } side) return EmbattleInfo.cs_battle_player_info_to_heroState(side);
        DebugMgr.Log("无法获得敌方阵容QAQ", "");
        return Battle_Embattle.EmptyLineUp();
    }

    /// <summary>The slots exist, the screen is not visible yet: hide its parts, or add the mode's own with <see cref="Battle_Embattle.AddPanel"/>.</summary>
    public virtual void SetUpScreen() { }

    /// <summary>The screen has faded in.</summary>
    public virtual void OnScreenShown() { }

    /// <summary>Whether the input blocker <see cref="Battle_Embattle.m_EvenPanel"/> is left to the mode after the fade.</summary>
    public virtual bool ControlsInputBlocker => false;

    /// <summary>The bars on the card of the slot's hero: health from 0 to 1, fury from 0 to 100.</summary>
    public virtual (float Hp, float Fury) CardBars(Battle_Embattle_BoxInfo box, HeroState hero) => (1, 0);

    /// <summary>The fury that luck gives a hero in modes that carry health and fury from battle to battle.</summary>
    protected static float LuckFury(HeroState hero) => MathF.Round(5 * MathF.Sqrt(hero.heroLuck));

    // Arranging

    /// <summary>A tap on a slot of either side.</summary>
    public virtual void OnTap(Battle_Embattle_BoxInfo box)
    {
        if (!box.isLocal) Screen.showRemoteHeroInfo(box);
        else if (box.hero is { isMineNpcHero: false } || box.isCanAdd) Screen.onSelectBox(box);
    }

    /// <summary>Opens the hero selection window for a slot.</summary>
    public virtual void OpenHeroSelect(UI_HeroSelect.SelectOptions options) => UIWindowMgr.open("UI_HeroSelect", options);

    /// <summary>Whether the selection window hides other variants of a general who is placed already.</summary>
    public virtual bool HidesVariants => true;

    /// <summary>The mode's own condition for listing a hero in the selection window.</summary>
    public virtual bool IsListed(HeroState hero) => true;

    /// <summary>The mode's own condition for picking a listed hero, checked before the cost. It shows its reason itself.</summary>
    public virtual bool CanSelect(HeroState hero) => true;

    /// <summary>Whether this hero could still be placed, cost and slots aside. If so, the player is asked before he starts with an empty slot.</summary>
    public virtual bool CanFight(HeroState hero) => true;

    /// <summary>The picked hero (null: nobody) is about to replace the one in the slot; false refuses.</summary>
    public virtual bool OnPlacing(Battle_Embattle_BoxInfo box, HeroState? hero) => true;

    /// <summary>Whether a placed hero may be dragged or swapped.</summary>
    public virtual bool CanMove(HeroState hero) => true;

    // Starting and leaving

    public virtual void OnStartButton() => Screen.start();
    public virtual void OnCloseButton() => Screen.Close();

    /// <summary>The mode's check of the line-up while the screen can still be used. It shows its reason itself.</summary>
    public virtual bool CanStart() => true;

    /// <summary>False if <see cref="Start"/> begins no battle, so the screen is not taken down for it.</summary>
    public virtual bool StartsBattle => true;

    /// <summary>Sends the mode's start request; its reply goes to <see cref="IBattleLauncher.InitializeRunTimeBattle"/>.</summary>
    public virtual void Start(bool isFully)
    {
        Log.Error("缺少战斗开始逻辑!" + Info.type);
        Info.close(true);
    }

    /// <summary>
    /// Whether a battle whose link breaks is fought to its end before the player is told. The server waits for its result until soon after the next login.
    /// </summary>
    public virtual bool OutlivesLink => true;

    /// <summary>The player has confirmed that he quits the running battle; <paramref name="leave"/> changes the scene.</summary>
    public virtual void Quit(Action leave) => leave();
}
