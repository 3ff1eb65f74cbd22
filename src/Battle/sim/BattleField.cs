using Banners.FPLua;

namespace Banners;

/// <summary>
/// One running battle: two sides on five lanes, stepped in logic frames of 0.125 s on fixed-point numbers, so that the same setup, random bytes and inputs give
/// the same result everywhere. What is seen and heard goes to the display.
/// </summary>
public sealed partial class BattleField
{
    public enum BattleType
    {
        /// <summary>The player's orders come from the UI.</summary>
        pve = 0,
        /// <summary>Both players' orders travel through <see cref="BattleNetwork"/>.</summary>
        pvp = 1,
        /// <summary>All orders come from recorded logs.</summary>
        replay = 2,
    }

    /// <summary>Events that scripts can listen to, under the names that scripts use.</summary>
    public enum EventType
    {
        CreateReinforcement = 0,
        StartStun = 1,
        StopStun = 2,
        ActiveSkillClosed = 3,
        StopActiveSkillClosed = 4,
        EvadeDamag = 5,
        Destroy = 6,
        NormalAttack = 7,
        Damage = 8,
        Heal = 9,
        Death = 10,
        Kill = 11,
        Reach = 12,
        SeekEnemy = 13,
        Attacked = 14,
        AttackedCancle = 15,
        NormalAttackStart = 16,
        NormalAttackCancel = 17,
        CastActiveSkill = 18,
        BattleResult = 19,
    }

    public const int LENGTH = 90;
    public const int LINE_NUM = 5;
    public const int LINE_SPACE = 65;
    public const int LEGION_INIT_SPACE = 50;
    public const int LEGION_INIT_MAX_ROW = 3;

    /// <summary>The logic step: eight frames a second.</summary>
    public FP.Number deltaTime { get; } = new(512);

    readonly List<BattleLine> lines_ = [];
    readonly List<BattleLegionData?> scriptLegions_ = [];
    readonly cs_battle_result result_ = new();

    /// <summary>The battle that runs in this client, or none.</summary>
    public static BattleField? inst => Client.CurrentOrNull?.Find<BattleField>();

    public IBattleDisplay display { get; }
    public StaticTables tables { get; }

    /// <summary>Sends an order or an answer to the other player of a real-time battle.</summary>
    public Action<cs_c_push_type, IRecord?> netPush { get; set; } = (_, _) => { };

    public cs_battle_field_info info { get; private set; } = new();
    public BattleType battleType { get; private set; }
    public bool isReplay => battleType is BattleType.replay;
    public bool isRTSPVP => battleType is BattleType.pvp;

    /// <summary>The link to the other player; only real-time battles have one.</summary>
    public BattleNetwork? netWork { get; private set; }

    /// <summary>The battle's only random source. The number and order of its draws affect the outcome.</summary>
    public RandomNumPool rnPool { get; private set; } = new([]);

    public ScriptTimer timer { get; } = new();
    public IReadOnlyList<BattleLine> lines => lines_;
    public IReadOnlyList<BattleLegion> legions => legions_;
    public BattlePlayer offensive { get; private set; } = null!;
    public BattlePlayer defensive { get; private set; } = null!;

    /// <summary>True until the opening cutscene has ended.</summary>
    public bool isBattleCryStage { get; private set; } = true;

    /// <summary>The logic frame under way; 0 before the first.</summary>
    public uint frameId { get; private set; }

    public uint frameId_lastExecuted { get; private set; }
    public FP.Number duration { get; private set; }
    public FP.Number timeLeft { get; private set; }
    public FP.Number expendTimer => duration - timeLeft;
    /// <summary>Borrowed by whatever stops the simulation: cutscenes, tutorials, aiming a skill, sharing.</summary>
    public Borrowable<bool> pause { get; } = new(false);

    public bool isPause => pause.Value;

    /// <summary>Set when the player leaves the first battle, which ends it.</summary>
    public bool isReplayExit { get; set; }

    /// <summary>Set by the scene script of a battle that only the script can end.</summary>
    public bool isUltraBattleEnd { get; set; }

    /// <summary>The outcome, once the battle is over and the result screen closed.</summary>
    public cs_battle_result? result => stateUpdate_ is null && isStarted_ ? result_ : null;

    public BattleField(StaticTables tables, ScriptSource scripts, IBattleDisplay? display = null)
    {
        this.tables = tables;
        this.display = display ?? new NoBattleDisplay();
        scripts_ = scripts;
        files_ = new LuaFile(scripts);
    }

    public BattlePlayer getOffPlayer(bool isOffensive) => isOffensive ? offensive : defensive;
    public BattlePlayer getLocalPlayer(bool isLocal) => offensive.isLocal == isLocal ? offensive : defensive;

    /// <summary>The direction in which a side advances.</summary>
    public static FP.Vector2 getDir(bool isOffensive) => isOffensive ? FP.Vector2.up : -FP.Vector2.up;

    public static FP.Vector2 getRightDir(bool isOffensive) => isOffensive ? FP.Vector2.right : -FP.Vector2.right; // Nothing calls it.

    /// <summary>The scene is torn down: the battle is no longer the client's current one.</summary>
    public void destroy()
    {
        if (inst == this) Client.Current.Set<BattleField>(null);
        display.destroy();
    }
}
