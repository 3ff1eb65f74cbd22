using System.Globalization;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// The battle editor: builds a setup from hand-set heroes, a battle of the tables or a dump file, and plays it without a login, or has the battle-check server
/// fight it again and again.
/// </summary>
public sealed partial class BattleED : Component
{
    /// <summary>Runs the verification loop in place of the battle.</summary>
    public bool verify;

    /// <summary>Shuffles each side; or else, draws each side from the hero table.</summary>
    public bool randomBAFromCurrent, randomBAFromStats;

    /// <summary>The attackers fight against themselves.</summary>
    public bool DefLegionsMirror;

    public E_g_battle_type battleType;

    /// <summary>Other than 0: the defenders, the map and the rules come from that row of g_battle.</summary>
    public int battleId;

    public E_g_battle_win_condition_type win_condition_type = E_g_battle_win_condition_type.kill_all;
    public int win_condition_value;
    public E_g_battle_data_collect_type data_collect_type;
    public int duration = 300;

    /// <summary>Without it the battle's random bytes count from 1 to 100.</summary>
    public bool random;

    public string script = "", map = "", serverAddr = "";
    public bool pvp, isPlayerOff;
    public List<BattleEDHero> mine = [], mine_reinforcement = [], enemy = [], enemy_reinforcement = [], script_legions = [];
    public bool BFInfo_dump, BFInfo_loadFromFile;
    public SceneObject? resourcesUpdatePne;

    /// <summary>No builder reads these two.</summary>
    public byte player_level = 1;
    public List<BattleEDPlayerSkill> playerSkills = [];

    static GameMgr Game => GameMgr.inst;

    public static bool isEdirorContext() => false;

    protected override void Started()
    {
        DeveloperScene.NewGame();
        random_ = new((int)World.Clock.Now.ToUnixTimeSeconds());
        CheckResources();
    }

    void CheckResources()
    {
        ShowProgress(true);
        Log.Message("Start check Resources version.");
        ResourceMgr.Inst.CheckUpdate(result =>
        {
            Log.Message("Check Resources version finish. Result is: " + result);
            if (IsDestroyed) return;
            if (result is ResourceCheckResult.NoNeed) Begin();
            else if (result is ResourceCheckResult.Exception) UIDlgMgr.messageBox(CheckResources, "ui_failTips_disconnect");
            else UIDlgMgr.messageBox(UpdateResources, "ui_login_needUpdateResources", true, PackageMegabytes);
        });
    }

    static string PackageMegabytes => (ResourceMgr.Inst.ResourcesPackageSize / 1024f / 1024).ToString("0.00", CultureInfo.InvariantCulture);

    void UpdateResources()
    {
        Log.Message("Start update resources.");
        ResourceMgr.Inst.UpdateResource(isDone =>
        {
            Log.Message("Update resources result: " + isDone);
            if (IsDestroyed) return;
            if (isDone) Begin();
            else UIDlgMgr.messageBox(UpdateResources, "ui_failTips_disconnect");
        });
    }

    void ShowProgress(bool isShown)
    {
        if (resourcesUpdatePne != null) resourcesUpdatePne.IsActive = isShown;
    }

    void Begin()
    {
        ShowProgress(false);
        if (verify) Run(waitReault());
        else initGame();
    }

    public void initGame() => Game.initBattleEd(this);

    public EmbattleInfo describeBattle() =>
        pvp ? new() { type = E_g_battle_type.battleED, cs_battle_pvp_info = getPVPInfo(), map = map } : DeveloperBattles.Describe(BuildSetup());

    cs_battle_field_info BuildSetup() => battleId != 0 ? getBattleInfo() : getBFInfo();

    /// <summary>Null, with a line in the log, where a table row or the dump is missing or damaged.</summary>
    internal static T? TryBuild<T>(Func<T> build) where T : class
    {
        try
        {
            return build();
        }
        catch (Exception e) when (e is KeyNotFoundException or InvalidDataException or IOException or UnauthorizedAccessException or OverflowException)
        {
            Log.Error(e.Message);
            return null;
        }
    }
}
