/*
 * Runs the Lua skill and scene scripts in small battles and checks their effect on hp, fury, stats
 * and state. A test fills a battle with heroes and skills, starts it, advances it by frames of an
 * eighth of a second and then reads the legions. Active skills are cast by filling the caster's
 * fury; passive skills and attributes are judged by comparing two fights that differ only in them.
 * Further tests cover overlapping buffs, unit counters, reinforcements and scripts that fail.
 */
using Banners.FP;
using static Banners.BattleLegion;
using static Banners.E_g_profession;

namespace Banners.Tests;

/// <summary>The real battle scripts do what their skill descriptions say.</summary>
public class BattleScriptTests
{
    /// <summary>
    /// The scripts are read from this folder beside the test assembly, so they must be copied there
    /// by the build.
    /// </summary>
    const string Folder = "scripts";

    /// <summary>
    /// Round stats make the expected values easy to derive: a quarter more attack is 125, and a
    /// quarter more defence is 75.
    /// </summary>
    static cs_battle_legion_info Hero(E_g_profession prof, int line = 2, int row = 0, int id = 1)
    {
        var hero = TestBattle.Hero(prof, line, row, id);
        hero.fp_atk = TestBattle.Raw(100);
        hero.fp_dfn = TestBattle.Raw(60);
        hero.fp_s_dfn = TestBattle.Raw(60);
        hero.atk_type = (byte)E_g_hero_atk_type.atk;
        return hero;
    }

    /// <summary>
    /// Loads the whole script folder, so that a script can also require its shared modules. A test
    /// may add or replace entries before it calls Start.
    /// </summary>
    static TestBattle Battle()
    {
        var battle = new TestBattle();
        string root = Path.Combine(AppContext.BaseDirectory, Folder);
        // Keys are paths relative to the folder with forward slashes, such as skill/bad.lua, so
        // that lookups also work where the system uses backslashes.
        foreach (string file in Directory.GetFiles(root, "*.lua", SearchOption.AllDirectories))
            battle.Scripts[Path.GetRelativePath(root, file).Replace('\\', '/')] = File.ReadAllText(file);
        return battle;
    }

    /// <summary>
    /// The values c1, c2 and n1 mean something different to each script. They pass through float to
    /// the nearest raw value, so 0.25 is exact and 0.01 becomes raw 41.
    /// </summary>
    static cs_battle_skill Skill(string script, double c1, double c2, double n1, E_g_hero_skill_select_target_type target = default) => new()
    {
        script = script + ".lua", targetType = (byte)target, rarity = 3, level = 1, id = 15001,
        fp_c1 = Number.fromFloat((float)c1).raw, fp_c2 = Number.fromFloat((float)c2).raw, fp_n1 = Number.fromFloat((float)n1).raw,
    };

    static Number N(double n) => Number.fromFloat((float)n);

    /// <summary>
    /// The predicates receive the caster, its friend and the enemy one frame after the cast. Caster
    /// and friend start at 500 hp, so healing shows as more than that. Some predicates call Later,
    /// which moves the battle on, so the order of their conditions matters: the burn must hurt
    /// during the first 30 frames and be over in the next 30.
    /// </summary>
    public static TheoryData<string, double, double, double, Func<BattleLegion, BattleLegion, BattleLegion, bool>> Active => new()
    {
        { "damage", 0, 0, 2, (_, _, enemy) => enemy.hp < N(980) },
        { "stun", 2, 0, 1, (_, _, enemy) => enemy.isStuning() && enemy.activeSkillClosedTimer > N(1) && enemy.hp < N(990) },
        { "drain", 0, 0.5, 2, (me, _, _) => me.hp > N(510) },
        { "burn", 3, 0.5, 1, (_, _, enemy) => enemy.hp < N(990) && Later(enemy, 30) && !Later(enemy, 30) },
        { "rally", 5, 0.25, 20, (me, friend, _) => friend.getStat(StatID.atk) == N(125) && me.currentFury == N(20) && friend.currentFury == N(20) },
        { "guard", 5, 0.25, 1, (_, friend, _) => friend.getStat(StatID.dfn) == N(75) && friend.getStat(StatID.s_dfn) == N(75) },
        { "weaken", 5, 0.25, 1, (_, _, enemy) => enemy.getStat(StatID.atk) == N(75) && enemy.hp < N(990) },
        { "break", 5, 0.25, 1, (_, _, enemy) => enemy.getStat(StatID.dfn) == N(45) && enemy.hp < N(990) },
        { "provoke", 5, 0.25, 1, (me, _, enemy) => enemy.provoker == me && me.getStat(StatID.dfn) == N(75) },
        { "charm", 5, 0, 1, (_, _, enemy) => enemy.state == State.Dance && enemy.activeSkillClosedTimer > N(4) },
        { "heal", 0, 0, 2, (_, friend, _) => friend.hp > N(520) },
        { "mend", 4, 0, 4, (_, friend, _) => friend.hp > N(510) && !Later(friend, 30) && friend.hp > N(540) },
        { "nurse", 9, 0.5, 2, (_, friend, _) => friend.hp > N(520) && friend.getStat(StatID.recover) == N(50) },
        { "daunt", 0, 30, 1, (_, _, enemy) => enemy.currentFury == N(20) && enemy.hp < N(990) },
        { "swift", 5, 0.25, 1, (me, _, enemy) => me.getStat(StatID.move_speed) > me.getStatBase(StatID.move_speed) && enemy.hp < N(990) },
        { "cure", 0, 0, 2, (_, friend, _) => friend.hp > N(520) && !friend.isStuning() },
    };

    /// <summary>
    /// Advances the battle and tells whether the legion lost more than 5 hp meanwhile. A second
    /// call therefore looks at a later stretch of time, not at the same one.
    /// </summary>
    static bool Later(BattleLegion legion, uint frames)
    {
        var before = legion.hp;
        legion.bf!.Frames(frames);
        return legion.hp < before - N(5);
    }

    [Theory]
    [MemberData(nameof(Active))]
    public void Active_skills(string script, double c1, double c2, double n1, Func<BattleLegion, BattleLegion, BattleLegion, bool> works)
    {
        using var battle = Battle();
        // These scripts need the caster's own army as target; the others are aimed at the enemies.
        bool isForFriends = script is "rally" or "guard" or "heal" or "mend" or "nurse" or "cure";
        var me = Hero(archer, 0, 2);
        // Below full health, so that healing and draining have room to show.
        me.fp_currentHeroHP = TestBattle.Raw(500);
        me.skills.Add(Skill(script, c1, c2, n1, isForFriends ? E_g_hero_skill_select_target_type.army_all : E_g_hero_skill_select_target_type.enemy_all));
        var friend = Hero(archer, 1, 2, 2);
        friend.fp_currentHeroHP = TestBattle.Raw(500);
        // Out of range of everything except the skill.
        battle.Off(me, friend).Def(Hero(archer, 4, 2, 3));
        var (display, calls) = RecordingDisplay.Create();
        var bf = battle.Start(display);
        while (bf.frameId == 0) bf.update(0.125f);
        var caster = bf.offensive.legions[0];
        var other = bf.offensive.legions[1];
        var enemy = bf.defensive.legions[0];
        // Gives daunt something to take away: 50 less its 30 leaves the 20 that its predicate
        // expects.
        enemy.addFury(N(50));
        // Without this stun the check that the friend is no longer stunned would pass even if cure
        // did nothing.
        if (script == "cure") other.switchState(State.Stun, new SwitchState_Stun(N(9)), true);
        // The cast needs full fury and spends it, which is why rally's caster holds exactly the 20
        // that the skill gives back.
        caster.addFury(Number.N100);
        bf.offensive.uiTryCastLegionActiveSkill(caster);
        bf.update(0.125f);
        // The dialog proves that the skill was cast, so that a change in hp cannot be credited to
        // something else.
        Assert.Contains(calls, c => c.StartsWith("startDialog"));
        Assert.True(works(caster, other, enemy), $"hp {caster.hp} {other.hp} {enemy.hp}");
        // The made-up skill id has no row in the table, and the message about that is the only one
        // tolerated.
        Assert.DoesNotContain(battle.Errors, e => !e.Contains("g_hero_skill not find key"));
    }

    [Theory]
    [InlineData("charm")]
    [InlineData("provoke")]
    [InlineData("burn")]
    [InlineData("stun")]
    public void A_cure_ends_what_an_enemy_skill_has_done(string ailment)
    {
        using var battle = Battle();
        cs_battle_legion_info healer = Hero(archer, 0, 2), friend = Hero(archer, 1, 2, 2), enemy = Hero(archer, 4, 2, 3);
        // The tiny healing factor keeps the cure from hiding a burn that goes on.
        healer.skills.Add(Skill("cure", 0, 0, 0.01, E_g_hero_skill_select_target_type.army_all));
        // The ailment lasts 60 seconds, far longer than the test, so only the cure can end it. It
        // seeks the enemy with the greatest share of hp lost, which is the friend set to half
        // health below.
        var harm = Skill(ailment, 60, 0.5, 0.01, E_g_hero_skill_select_target_type.enemy_most_loss_hp_percent);
        harm.fp_targetValue1 = TestBattle.Raw(1);
        enemy.skills.Add(harm);
        friend.fp_currentHeroHP = TestBattle.Raw(500);
        var bf = battle.Off(healer, friend).Def(enemy).Start().Frames(1);
        var (caster, patient) = (bf.offensive.legions[0], bf.offensive.legions[1]);
        // The defending side casts by itself once its fury is full, while the attacker's cast
        // below has to be requested.
        bf.defensive.legions[0].addFury(Number.N100);
        bf.Frames(1);
        // Makes sure that the ailment took hold; otherwise the final check would prove nothing.
        Assert.True(Suffers());

        caster.addFury(Number.N100);
        bf.offensive.uiTryCastLegionActiveSkill(caster);
        bf.Frames(2);
        Assert.False(Suffers());
        Assert.DoesNotContain(battle.Errors, e => !e.Contains("g_hero_skill not find key"));

        // Only for burn does this advance the battle: 9 frames are just over a second, enough for
        // the fire to do damage.
        bool Suffers() => patient.state is State.Dance or State.Stun || patient.isProvoked() || ailment is "burn" && Later(patient, 9);
    }

    /// <summary>
    /// The measure must be greater with the skill than without it, so effects that lower something
    /// on the enemy are negated. The two professions are the hero's own and its opponent's, since
    /// some skills depend on them, such as brace for a lancer against a rider.
    /// </summary>
    public static TheoryData<string, double, double, double, E_g_profession, E_g_profession, Func<BattleLegion, BattleLegion, Number>> Passive => new()
    {
        { "stat", 2, 0, 0.5, infantry, infantry, (me, _) => me.getStat(StatID.dfn) },
        { "find_gap", 0, 0, 0.9, archer, infantry, (_, enemy) => -enemy.hp },
        { "stat", 13, 0, 40, infantry, infantry, (me, _) => me.getStat(StatID.critical) },
        { "foresight", 0, 0, 25, infantry, infantry, (me, _) => me.currentFury },
        { "inspire", 60, 0, 0.5, infantry, infantry, (me, _) => me.getStat(StatID.atk) },
        { "lead_rally", 60, 0, 0.5, infantry, infantry, (me, _) => me.getStat(StatID.atk) },
        { "lead_strike", 0, 0, 5, infantry, infantry, (_, enemy) => -enemy.hp },
        { "charge", 60, 0, 0.5, rider, infantry, (me, _) => me.getStat(StatID.atk) },
        { "heavy_blow", 0, 1, 1, infantry, infantry, (_, enemy) => -enemy.hp },
        { "brace", 0, 0, 0.9, lancer, rider, (me, _) => me.hp },
        { "kindle", 9, 0, 0.9, infantry, infantry, (_, enemy) => -enemy.hp },
        { "ambush", 60, 0, 9, infantry, infantry, (_, enemy) => -enemy.hp },
        { "iron_bones", 0, 1, 0.9, infantry, infantry, (me, _) => me.hp },
        { "gentle_hands", 0, 0, 9, medic, infantry, (me, _) => me.hp },
        { "allure", 60, 0, 0.5, infantry, infantry, (_, enemy) => -enemy.getStat(StatID.atk) },
        { "counterblow", 0, 1, 2, infantry, infantry, (_, enemy) => -enemy.hp },
        { "last_stand", 99, 0.99, 0.5, infantry, infantry, (me, _) => me.getStat(StatID.atk) },
        { "thirst", 0, 0, 0.9, infantry, infantry, (me, _) => me.hp },
        { "shoulder", 90, 0, 0.9, infantry, infantry, (me, _) => me.hp },
        { "break_spirit", 0, 0, 9, infantry, infantry, (_, enemy) => -enemy.currentFury },
        { "scouts", 0, 0, 0.5, infantry, infantry, (me, _) => me.getStat(StatID.dfn) },
    };

    /// <summary>The same fight with the skill and without.</summary>
    [Theory]
    [MemberData(nameof(Passive))]
    public void Passive_skills(string script, double c1, double c2, double n1, E_g_profession own,
        E_g_profession other, Func<BattleLegion, BattleLegion, Number> measure)
    {
        // Builds a new battle for each run, so nothing carries over from one fight to the other.
        Number Fight(bool hasSkill)
        {
            using var battle = Battle();
            var me = Hero(own);
            // Starting at 600 hp leaves room for skills that heal.
            me.fp_currentHeroHP = TestBattle.Raw(600);
            if (hasSkill) me.skills.Add(Skill(script, c1, c2, n1));
            // The two companions are present in both fights, so they do not account for a
            // difference.
            battle.Off(me, Hero(archer, 0, 2, 4), Hero(infantry, 2, 0, 5)).Def(Hero(other, id: 2));
            var bf = battle.Start().Frames(120);
            // A script that fails is switched off and logged, so an error here explains a missing
            // effect better than the comparison would.
            Assert.Empty(battle.Errors);
            return measure(bf.offensive.legions[0], bf.defensive.legions[0]);
        }
        // The comparison is strict, so a skill without effect gives equal values and fails.
        Assert.True(Fight(true) > Fight(false));
    }

    /// <summary>
    /// Intelligence needs a hero with the s_atk attack type and morality needs a medic, because
    /// only there does the measured value depend on them.
    /// </summary>
    public static TheoryData<string, Action<cs_battle_legion_info>, Func<BattleLegion, BattleLegion, Number>> Attributes => new()
    {
        { "force", hero => hero.force = 100, (_, enemy) => -enemy.hp },
        {
            "intelligence", hero =>
            {
                hero.intelligence = 100;
                hero.atk_type = (byte)E_g_hero_atk_type.s_atk;
            }, (_, enemy) => -enemy.hp
        },
        {
            "morality", hero =>
            {
                hero.morality = 100;
                hero.prof = (byte)medic;
            }, (me, _) => me.hp
        },
        { "lead", hero => hero.lead = 100, (me, _) => me.hp },
    };

    /// <summary>The hero window shows them. The fifth, luck, only changes what is left to chance.</summary>
    [Theory]
    [MemberData(nameof(Attributes))]
    public void An_attribute_helps_its_hero(string name, Action<cs_battle_legion_info> set, Func<BattleLegion, BattleLegion, Number> measure)
    {
        Number Fight(bool isHigh)
        {
            using var battle = Battle();
            var me = Hero(infantry);
            set(me);
            // Comes after set on purpose: the changed profession or attack type stays in both
            // fights, and only the attributes are cleared for the low one.
            if (!isHigh) me.force = me.intelligence = me.morality = me.lead = 0;
            var bf = battle.Off(me).Def(Hero(infantry, id: 2)).Start().Frames(160);
            return measure(bf.offensive.legions[0], bf.defensive.legions[0]);
        }
        Assert.True(Fight(true) > Fight(false), name);
    }

    [Fact]
    public void A_weaker_buff_does_not_displace_a_stronger_one()
    {
        using var battle = Battle();
        var me = Hero(infantry);
        me.skills.AddRange([Skill("inspire", 60, 0, 0.5), Skill("lead_rally", 60, 0, 0.25)]);
        battle.Off(me).Def(Hero(infantry, id: 2));
        // Only the stronger buff counts: 100 * 1.5 = 150, where adding both would give 175.
        Assert.Equal(N(150), battle.Start().Frames(2).offensive.legions[0].getStat(StatID.atk));
    }

    /// <summary>
    /// Both orders are tried, because the outcome must not depend on which buff was applied first.
    /// </summary>
    [Theory]
    [InlineData("inspire", "lead_rally")]
    [InlineData("lead_rally", "inspire")]
    public void A_weaker_buff_outlasts_a_stronger_one(string strong, string weak)
    {
        using var battle = Battle();
        var me = Hero(infantry);
        // The strong buff lasts 2 seconds, which is 16 frames, and the weak one 4 seconds, which
        // is 32.
        me.skills.AddRange([Skill(strong, 2, 0, 0.5), Skill(weak, 4, 0, 0.25)]);
        var (display, calls) = RecordingDisplay.Create();
        var legion = battle.Off(me).Def(Hero(infantry, id: 2)).Start(display).Frames(2).offensive.legions[0];
        Assert.Equal(N(150), legion.getStat(StatID.atk));
        // Drops the calls made when the buffs first appeared, so that only the change to the
        // weaker one is left to count.
        calls.Clear();
        // Each element advances the battle by 20 frames as it is evaluated. At frame 22 only the
        // weak buff is left, giving 125, and at frame 42 neither is, giving 100.
        Assert.Equal([N(125), N(100)], new uint[] { 20, 20 }.Select(frames => legion.bf!.Frames(frames).offensive.legions[0].getStat(StatID.atk)));
        // Without a text, so that no line says that the attack has risen.
        Assert.Equal("changeBuff True wu True ", Assert.Single(calls, call => call.StartsWith("changeBuff True")));
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void A_small_fire_outlasts_a_hotter_one()
    {
        using var battle = Battle();
        // The last two arguments are strength and seconds: a weak fire for 4 seconds and a hotter
        // one for 2. Scene scripts are found under scene/, although the setup below names only the
        // file.
        battle.Scripts["scene/fires.lua"] = """
            local states = require("common.states")
            return function()
              states.burn(1, 2, 1, 4)
              states.burn(1, 2, 3, 2)
            end
            """;
        battle.Setup.script = "fires.lua";
        // Out of each other's range.
        var enemy = battle.Off(Hero(archer, 0, 2)).Def(Hero(archer, 4, 2, 2)).Start().defensive.legions[0];
        List<Number> burnt = [];
        for (int second = 0; second < 5; second++)
        {
            var before = enemy.hp;
            // Eight frames make one second. The extra frame at the start lines the windows up with
            // the fire's damage.
            enemy.bf!.Frames(second == 0 ? 9u : 8);
            burnt.Add(before - enemy.hp);
        }
        // The hotter fire burns for two seconds, the weaker one for the two that remain, and in
        // the fifth nothing burns.
        Assert.Equal([burnt[0], burnt[0], burnt[3], burnt[3], N(0)], burnt);
        Assert.True(burnt[0] > burnt[3] && burnt[3] > N(0));
    }

    [Fact]
    public void A_counterattack_is_not_answered_with_another()
    {
        using var battle = Battle();
        var (me, enemy) = (Hero(infantry), Hero(infantry, id: 2));
        foreach (var hero in (cs_battle_legion_info[])[me, enemy]) hero.skills.Add(Skill("counterblow", 0, 1, 2));
        battle.Off(me).Def(enemy);
        var bf = battle.Start();
        var (off, def) = (bf.offensive.legions[0], bf.defensive.legions[0]);
        // Called directly, without running a frame, so that no ordinary attack can blur the
        // result. The attacker loses 1 hp and strikes back; if the defender answered that blow,
        // the attacker would fall below 999.
        off.takeDamage(def, N(1), false, 0);
        Assert.Equal((true, N(999)), (def.hp < N(1000), off.hp));
    }

    [Fact]
    public void Dead_legions_make_a_peerless_hero_stronger()
    {
        using var battle = Battle();
        var me = Hero(infantry);
        me.skills.Add(Skill("peerless", 0, 0, 0.5));
        var weak = Hero(infantry, id: 2);
        // With 1 hp this enemy dies early. The distant archer keeps its side from being beaten
        // with that death.
        weak.fp_currentHeroHP = TestBattle.Raw(1);
        battle.Off(me).Def(weak, Hero(archer, 4, 2, 3));
        // One death adds half of the attack once: 100 * 1.5 = 150.
        Assert.Equal(N(150), battle.Start().Frames(200).offensive.legions[0].getStat(StatID.atk));
    }

    [Theory]
    [InlineData(lancer, rider)]
    [InlineData(rider, archer)]
    [InlineData(infantry, lancer)]
    [InlineData(infantry, archer)]
    public void Each_unit_type_beats_the_one_it_counters(E_g_profession hunter, E_g_profession prey)
    {
        // Each pair fights from both sides, so that an advantage of attacking or defending cannot
        // pass for the counter.
        foreach (bool isAttacker in (bool[])[true, false])
        {
            using var battle = Battle();
            var (off, def) = isAttacker ? (hunter, prey) : (prey, hunter);
            battle.Off(Hero(off)).Def(Hero(def, id: 2));
            // 5000 frames are 625 seconds of battle, a generous limit for reaching a result.
            var bf = battle.Start().Frames(5000);
            Assert.Equal(isAttacker ? cs_battle_result_type.off_win : cs_battle_result_type.def_win, bf.result!.type);
        }
    }

    [Fact]
    public void Reinforcements_arrive()
    {
        using var battle = Battle();
        battle.Setup.script = "reinforcements.lua";
        // These legions are not placed at the start; the scene script brings them in.
        battle.Setup.script_legions.Add(Hero(rider, id: 50003));
        battle.Off(Hero(medic, 0, 2)).Def(Hero(medic, 4, 2, 2));
        var bf = battle.Start().Frames(300);
        // The defender starts with one legion, so index 1 exists only once the newcomer has
        // arrived.
        Assert.Equal(50003, bf.defensive.legions[1].info.template_id);
        Assert.Empty(battle.Errors);
    }

    /// <summary>
    /// The cases fail at different stages: while parsing, while the file itself runs, and when the
    /// returned function is called. Assigning me.hp fails because scripts receive a legion as a
    /// number, not as a table.
    /// </summary>
    [Theory]
    [InlineData("return function(", "skill/bad.lua:1: <name> expected near <eof>")]
    [InlineData("return function(_, _, me) local function f() return 1 + f() end f() end", "skill/bad.lua:1: stack overflow")]
    [InlineData("return function(_, _, me) me.hp = 5 end", "skill/bad.lua:1: attempt to index local 'me' (a number value)")]
    [InlineData("return function(_, _, me) require('missing') end", "Failed to load file missing.lua")]
    [InlineData("bp_getGender(true)", "NullReferenceException: Object reference not set to an instance of an object.")]
    [InlineData("return function(_, _, me) print(#_G.math .. nil) end", "skill/bad.lua:1: attempt to concatenate a nil value")]
    public void A_broken_script_disables_its_skill_and_logs_one_error(string script, string line)
    {
        using var battle = Battle();
        battle.Scripts["skill/bad.lua"] = script;
        var me = Hero(infantry);
        me.skills.Add(Skill("bad", 0, 0, 1));
        battle.Off(me).Def(Hero(infantry, id: 2));
        // The battle must still reach a result despite the failing skill.
        Assert.NotNull(battle.Start().Frames(5000).result);
        Assert.Equal(line, battle.Errors[0]);
        // Stack traces must not reach the log, where an error takes one line.
        Assert.All(battle.Errors, e => Assert.DoesNotContain('\n', e));
    }
}
