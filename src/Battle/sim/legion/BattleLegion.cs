/*
 * Builds a legion from the record and script functions in its BattleLegionData, and answers
 * questions about its health, position and profession. The constructor sorts the legion into a
 * profession, joins it to its lane, places it, sets up stats and display, and then enters the
 * first state, which depends on both profession and lane. Scripts come in through a second step,
 * initScripts, which hands them the finished legion. The static profession tests work on the raw
 * byte of a record, so BattleLegionData can use them before any legion exists.
 */
namespace Banners;

/// <summary>
/// One hero with his soldiers, fighting as one unit. It stays on its lane until no enemy is left there, then seeks enemies over the whole field. Scripts
/// compute hits and skills; this class handles movement and state.
/// </summary>
public sealed partial class BattleLegion : BattleObject
{
    public enum LegionProfession { Infantry = 0, Lancer = 1, Rider = 2, Ranged = 3, Medic = 4 }

    FP.Vector2 pos_, dir_;
    /// <summary>
    /// This function and the skill functions below come from the BattleLegionData, which is shared
    /// by the legions of one record and releases them in its unref. Call initScripts before that
    /// happens.
    /// </summary>
    ScriptFunc? initFunc_legion_;
    IReadOnlyList<ScriptFunc?> skillInitFuncs_;

    public BattlePlayer player { get; }
    public BattleLegionData data { get; }
    public cs_battle_legion_info info { get; }

    /// <summary>The lane that the legion keeps to; null once it has left it.</summary>
    public BattleLine? line { get; private set; }

    public FP.Vector2 spawnPos { get; }
    public bool isReinforcement { get; }
    public LegionProfession legionProfession { get; private set; }
    public bool p_isInfantry { get; private set; }
    public bool p_isLancer { get; private set; }
    public bool p_isRider { get; private set; }
    public bool p_isRanged { get; private set; }
    public bool p_isMedic { get; private set; }

    internal BattleField.LegionInfo statistics { get; } = new();

    public override FP.Vector2 pos2D => pos_;

    public override FP.Vector2 dir2D
    {
        get => dir_;
        // Assigning only logs an error and leaves dir_ as it was. Turn the legion with changeDir,
        // which also tells the display.
        set => BattleDebug.error("BattleLegion set dir!!!");
    }

    public override FP.Number height { get; }
    public override FP.Number radius { get; }

    /// <summary>
    /// Tests for zero or less, so damage beyond the remaining health still counts as dead.
    /// </summary>
    public bool isDead => hp_.raw <= 0;
    public bool isWounded => !isDead && hp_ < getStat(StatID.hp_max);

    public BattleLegion(BattlePlayer player, BattleLegionData data, BattleLine? line, FP.Vector2 spawnPos, bool isReinforcement) : base(player.bf)
    {
        this.player = player;
        this.data = data;
        info = data.info;
        initFunc_legion_ = data.initFunc_legion;
        skillInitFuncs_ = data.skillInitFuncs;
        // Must run before the first state is chosen below, because that choice reads p_isMedic.
        classify();
        // The first skill with a nonzero targetType becomes the active one: target types 0, 0, 2
        // give index 2. FindIndex returns -1 if all are 0 or there are no skills, so check for
        // that before indexing.
        activeSkillIndex = info.skills.FindIndex(s => s.targetType != 0);
        this.line = line;
        line?.addLegion(this);
        this.spawnPos = spawnPos;
        this.isReinforcement = isReinforcement;
        // The target starts equal to the position, so the legion has nowhere to go until a state
        // gives it another target.
        pos_ = targetPos_ = spawnPos;
        changeDir(BattleField.getDir(player.isOffensive));
        radius = new FP.Number(info.hero_info.fp_radius);
        height = new FP.Number(info.hero_info.fp_height);
        initStats();
        createRenderLayer();
        // A medic seeks from the start even when it has a lane, and it has still been added to
        // that lane above. Any other legion marches if it has a lane.
        if (line is null || p_isMedic) switchState(State.Seek, null, false);
        else switchState(State.March, new SwitchState_March(isConstructorContex: !isReinforcement), false);
        hudLayer?.updateHP(getCurrentHpPercent());
        refreshFury(getCurrentFuryPercent());
    }

    /// <summary>Lets the scripts install the legion's attack, listeners and skills.</summary>
    public void initScripts()
    {
        initFunc_legion_?.call(this);
        for (int i = 0; i < skillInitFuncs_.Count; i++)
        {
            // Skills and functions are matched by index. BattleLegionData adds one entry for each
            // skill, null included, so a skill without a function doesn't shift the later ones.
            var skill = info.skills[i];
            // The script receives these values by position. Inserting or reordering one changes
            // what each later parameter of the skill scripts means.
            skillInitFuncs_[i]?.call_n(
            [
                new FP.Number(skill.fp_targetValue1), new FP.Number(skill.fp_targetValue2), this, skill.id, (int)skill.level, (int)skill.rarity,
                new FP.Number(skill.fp_c1), new FP.Number(skill.fp_c2), new FP.Number(skill.fp_c3), new FP.Number(skill.fp_c4), new FP.Number(skill.fp_c5),
                new FP.Number(skill.fp_n1), new FP.Number(skill.fp_n2), new FP.Number(skill.fp_n3),
            ]);
        }
    }

    public void changeDir(FP.Vector2 dir)
    {
        // An unchanged direction returns early, so the display is notified only of real turns.
        if (dir == dir_) return;
        dir_ = dir;
        showLayer?.onDirChanged(dir);
    }

    /// <summary>
    /// Sets exactly one p_is flag and the matching legionProfession. A profession that no test
    /// accepts is logged and leaves all flags false, while legionProfession keeps its zero value,
    /// Infantry.
    /// </summary>
    void classify()
    {
        if (IsRanged(info.prof))
        {
            p_isRanged = true;
            legionProfession = LegionProfession.Ranged;
        }
        else if (IsRider(info.prof))
        {
            p_isRider = true;
            legionProfession = LegionProfession.Rider;
        }
        else if (IsLancer(info.prof))
        {
            p_isLancer = true;
            legionProfession = LegionProfession.Lancer;
        }
        else if (IsMedic(info.prof))
        {
            p_isMedic = true;
            legionProfession = LegionProfession.Medic;
        }
        else if (IsInfantry(info.prof))
        {
            p_isInfantry = true;
            legionProfession = LegionProfession.Infantry;
        }
        else BattleDebug.error($"Profession Error!!! Info: hero id is {info.template_id}, profession is {info.prof}.");
    }

    /// <summary>
    /// Reads the flags set by classify, so it is false for a legion whose profession wasn't
    /// recognised, whatever legionProfession says.
    /// </summary>
    public bool isMelee() => p_isInfantry || p_isLancer || p_isRider;
    // Nothing calls the next two.
    public bool isMedic() => p_isMedic;
    public bool isRanged() => p_isRanged;
    public bool isRider() => p_isRider;
    public bool isLancer() => p_isLancer;
    public bool isInfantry() => p_isInfantry; // Nothing calls it.
    public bool isRangedOrMedic() => p_isRanged || p_isMedic;

    public static bool IsRanged(byte prof) => (E_g_profession)prof is E_g_profession.archer or E_g_profession.trebuchet or E_g_profession.alchemist;
    public static bool IsRider(byte prof) => (E_g_profession)prof is E_g_profession.rider or E_g_profession.elephant or E_g_profession.cavalry;
    public static bool IsLancer(byte prof) => (E_g_profession)prof is E_g_profession.lancer or E_g_profession.siege or E_g_profession.axe;
    public static bool IsMedic(byte prof) => (E_g_profession)prof is E_g_profession.medic;
    public static bool IsInfantry(byte prof) => (E_g_profession)prof is E_g_profession.infantry or E_g_profession.saboteurs;
    /// <summary>
    /// BattleLegionData picks the melee script by this test. A profession added to one of the three
    /// groups therefore gets that script as well.
    /// </summary>
    public static bool IsMelee(byte prof) => IsInfantry(prof) || IsLancer(prof) || IsRider(prof);

    /// <summary>How many melee legions may attack one of that profession at once. Nothing calls it.</summary>
    public static int MaxMeleeCount(byte prof) => IsInfantry(prof) ? 2 : 1;
}
