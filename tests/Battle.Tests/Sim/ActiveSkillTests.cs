/*
 * Checks when the results of an active skill reach the display. Cast writes a skill script from
 * the logic and show code of the test, starts a battle of one caster against two enemies, and
 * requests the cast. The request takes effect only in the next frame, so the tests advance the
 * battle before they look at the recorded calls, which Shown narrows to a few kinds.
 */
using static Banners.E_g_profession;

namespace Banners.Tests;

/// <summary>A skill's logic runs immediately; its visible results are deferred to its cutscene.</summary>
public sealed class ActiveSkillTests : IDisposable
{
    readonly TestBattle battle_ = new();

    public void Dispose() => battle_.Dispose();

    (BattleField bf, List<string> calls) Cast(string logic, string show)
    {
        battle_.Scripts["skill/s.lua"] = $$"""
            return function(v1, v2, me)
              bo_addEventListener(me, EventType.CastActiveSkill, '', function(caster, isOne, target) {{logic}} end)
              bl_setActiveSkillShowLayerFunc(me, function(caster, isOne, target) {{show}} end)
            end
            """;
        var caster = TestBattle.Hero(archer, 0, 3);
        caster.fp_currentFury = TestBattle.Raw(100);
        caster.skills.Add(new cs_battle_skill
        {
            script = "s.lua", targetType = (byte)E_g_hero_skill_select_target_type.nearest_enemy, fp_targetValue1 = TestBattle.Raw(1),
        });
        battle_.Off(caster).Def(TestBattle.Hero(archer, 4, 3, id: 2), TestBattle.Hero(archer, 4, 3, id: 3));
        var (display, calls) = RecordingDisplay.Create();
        var bf = battle_.Start(display);
        while (bf.frameId == 0) bf.update(0.125f);
        calls.Clear();
        bf.offensive.uiTryCastLegionActiveSkill(bf.offensive.legions[0]);
        return (bf, calls);
    }

    static IEnumerable<string> Shown(List<string> calls) =>
        calls.Where(c => c.Split(' ')[0] is "createText" or "updateFury" or "addIcon" or "startDialog" or "CreateCanvasEvade" or "startDie");

    [Fact]
    public void Deferred_results_appear_grouped_by_type_when_the_cutscene_ends()
    {
        var (bf,
            calls) =
                Cast(
                    "sys_beginCache() bl_takeDamage(caster, target, 30, false, 1) bl_addFury(target, 10) bl_evadeDamage(caster, target) sys_endCache() "
                    + "bl_addIcon(target, 'now')",
                    "dlg_start('s')");
        bf.update(0.125f);
        // The script deals damage, adds fury and evades in that order, yet the display gets evade,
        // fury, damage, and only after startDialog. The icon is added after sys_endCache, so it is
        // not held back. Fury is shown as a share of 100, so 10 gives 0.1.
        Assert.Equal(["updateFury 0", "addIcon now", "startDialog s", "CreateCanvasEvade #2", "updateFury 0.1", "createText 1 30 #2 False"], Shown(calls));
        Assert.Empty(battle_.Errors);
    }

    /// <summary>A legion killed by a skill is dead before the next frame, so it cannot strike back.</summary>
    [Fact]
    public void Killed_legions_die_when_the_cutscene_ends()
    {
        var (bf, calls) = Cast("bl_takeDamage(caster, target, 9999, false, 1)", "dlg_start('s')");
        var victim = (BattleLegion)bf.findObject(2)!;
        bf.update(0.125f);
        // At the end of this frame the victim is destroyed but still listed in legions.
        Assert.Equal((true, true), (victim.isDestroyed, bf.legions.Contains(victim)));
        Assert.Equal("startDie", Shown(calls).Last());
        Assert.Equal(2u, bf.frameId);
    }

    [Fact]
    public void An_unclosed_deferred_section_does_not_affect_the_next_skill()
    {
        // The script global done outlives the first cast, so only that cast opens a section, which
        // it leaves open.
        var (bf, calls) = Cast("if not done then done = true sys_beginCache() end bl_takeDamage(caster, target, 30, false, 1)", "dlg_start('s')");
        bf.update(0.125f);
        calls.Clear();
        bf.offensive.legions[0].addFury(FP.Number.N100);
        bf.offensive.uiTryCastLegionActiveSkill(bf.offensive.legions[0]);
        bf.update(0.125f);
        // The refill shows 1 and the cast 0. The damage text precedes startDialog because the
        // second cast opened no section.
        Assert.Equal(["updateFury 1", "updateFury 0", "createText 1 30 #2 False", "startDialog s"], Shown(calls));
        Assert.Empty(battle_.Errors);
    }

    [Fact]
    public void A_blocked_skill_becomes_usable_again()
    {
        var (bf, _) = Cast("bl_takeDamage(caster, target, 30, false, 1)", "");
        var caster = bf.offensive.legions[0];
        caster.setActiveSkillClosedTimer(FP.Number.N2);
        // The shorter time must not replace the longer one: after 15 frames of 0.125 seconds,
        // 1.875 in all, the timer still runs.
        caster.setActiveSkillClosedTimer(FP.Number.N1);
        bf.Frames(1);
        // The blocked request is logged as input but costs no fury.
        Assert.Equal((FP.Number.N100, 1), (caster.currentFury, bf.offensive.inputLogs.logs.Count));
        bf.Frames(14);
        // Requested while still blocked. The timer runs out in the 16th frame, at 2 seconds, and
        // the cast goes through in that same frame.
        bf.offensive.uiTryCastLegionActiveSkill(caster);
        Assert.True(caster.activeSkillClosedTimer > FP.Number.N0);
        bf.Frames(1);
        Assert.Equal(FP.Number.N0, caster.currentFury);
    }
}
