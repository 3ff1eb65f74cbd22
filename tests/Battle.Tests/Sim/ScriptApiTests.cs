/*
 * Runs small Lua scene scripts against a real battle and checks what they print and which errors
 * they log. The constructor sets up two attackers and one defender and collects script output in
 * log_. Say stores the script, starts the battle, plays the wanted number of frames and returns
 * that output. Problems inside scripts appear in battle_.Errors instead, so many tests check both
 * lists.
 */
using static Banners.E_g_profession;

namespace Banners.Tests;

/// <summary>The API that battle scripts can call.</summary>
public sealed class ScriptApiTests : IDisposable
{
    readonly TestBattle battle_ = new();
    readonly List<string> log_ = [];

    public ScriptApiTests()
    {
        Client.Current.Log.Written += (text, _, _) =>
        {
            // The prefix separates script output from the other log messages and is cut off, so
            // that expected lines contain only what the script said.
            if (text.StartsWith("script log:")) log_.Add(text["script log:".Length..]);
        };
        battle_.Off(TestBattle.Hero(infantry), TestBattle.Hero(medic, 1, 1, id: 2)).Def(TestBattle.Hero(infantry, id: 11));
        // Selects scene/test.lua, the path under which Say stores its script.
        battle_.Setup.script = "test";
    }

    public void Dispose() => battle_.Dispose();

    /// <summary>Runs a scene script and returns its output. Handles: 1 infantry, 2 medic, 3 their enemy.</summary>
    List<string> Say(string script, uint frames = 0)
    {
        // The helper uses select('#', ...) instead of the length of a table, so nil arguments are
        // counted and printed as "nil". It returns log_ itself, not a copy.
        battle_.Scripts["scene/test.lua"] =
            "local function say(...) local t = {} for i = 1, select('#', ...) do t[i] = tostring((select(i, ...))) end sys_log(table.concat(t, ' ')) end\n"
                + script;
        battle_.Start().Frames(frames);
        return log_;
    }

    /// <summary>Calls every function without arguments, with wrong types, and with handles of every type.</summary>
    [Fact]
    public void No_call_raises_an_error()
    {
        // The names are collected before anything is called, so that no call can disturb the walk
        // through _G. sys_log is left out because its output would mix with the reported failures,
        // and math_sqrt because it is expected to raise an error for -1.
        var history = Say("""
            local count = 0
            local names = {}
            for name, f in pairs(_G) do
              if type(f) == 'function' and (name:match('^%a+_%a') and name ~= 'math_sqrt' and name ~= 'sys_log') then names[#names + 1] = name end
            end
            local dyn = bdo_create(1, 2, 3, 0, 0, 0)
            for _, name in ipairs(names) do
              count = count + 1
              for _, args in ipairs{ {}, {0}, {'x', {}, true}, {1}, {1, 3, 5, 'n'}, {1, 'a', 'b', 'c', 'd', 'e', 'f'},
                  {dyn, 1}, {true, 1, -1, 99}, {99, -5, 1000}, {1, function() end}, {1, 1, 1, 1, function() end} } do
                local ok, e = pcall(_G[name], table.unpack(args))
                if not ok then say(name, e) end
              end
            end
            say(count + 2, pcall(math_sqrt, -1))
            """, 20);
        // A single line means that no pcall failed. Its number is the 117 functions called in the
        // loop plus the two left out, so adding or removing an API function with such a name
        // changes it.
        Assert.StartsWith("119 false", Assert.Single(history));
        // Misuse may log errors here, but none that mentions an exception. The 20 frames also give
        // timers and states started by these calls time to run.
        Assert.All(battle_.Errors, e => Assert.DoesNotContain("Exception", e));
    }

    [Fact]
    public void Arguments_and_results_are_converted_correctly()
    {
        // One string for each say call, in order. Unknown handles and stats give a default instead
        // of an error: bl_getLine(99) is nil, and stats 99 and -1 are both 0. The random functions
        // are reduced to fixed values, since math_range(10, 20) < 21 and 15 prints 15 for any
        // number in range.
        Assert.Equal([
            "true false false", "1 0 -45 0 1", "BattleLegion Unknown", "0 7 0", "true true nil", "2 0 1 1", "0 0 true", "15 37",
            "29 4 3 12", "0 90 0", "45 0 0", "-130 0 -130 -195",
        ], Say("""
            say(bo_isValid(1), bo_isValid(0), bo_isValid(77))
            local x, y = bo_getPos(1)
            local dx, dy = bo_getDir(1)
            say(1, x, y, dx, dy)
            say(bo_getType(1), bo_getType(0))
            bo_setProp(1, 'p', 7)
            say(bo_getProp(1, 'q'), bo_getProp(1, 'p'), bo_getProp(1))
            say(bl_getPlayer(1), bl_getPlayer(99), bl_getLine(99))
            say(bl_getLine(1), bl_getTarget(1), bl_getStartGrid(2))
            say(bl_getStat(1, 99), bl_getStat(1, -1), bl_isMelee(1))
            say(math_range(10, 20) < 21 and 15, math_rand() * 0 + 37)
            say(StatID.Max, BattleStateID.yun, EventType.ActiveSkillClosed, E_g_profession.alchemist)
            say(math_getAxisPosToPos(1, 0, 0, 0, 0, 0))
            say(math_getAxisPosToPos(0, 1, 0, 0, 0, 1))
            local cx, cy = bli_getCenter(0)
            say(cx, cy, bli_getBrokethroughPos(0, false))
            """));
    }

    [Fact]
    public void Events_come_in_order_and_a_failing_listener_stops_nobody()
    {
        // The amount is really 1000: the first Replace puts it into the script and the second
        // turns it back into 999 in the output. That hit kills, so the following hit of 1 must not
        // raise another Damage event.
        Assert.Equal(["Damage 3 1 999", "Death 3 1", "Kill 1 3", "Destroy 3 3", "end 1"], Say("""
            for _, name in ipairs{'Damage', 'Death', 'Destroy'} do
              bo_addEventListener(3, EventType[name], '', function() error('broken') end)
              bo_addEventListener(3, EventType[name], '', function(...) say(name, ...) end)
            end
            bo_addEventListener(1, EventType.Kill, '', function(...) say('Kill', ...) end)
            sys_addEventListener(EventType.BattleResult, 'r', function(type) say('end', type) end)
            sys_startTimer('t', 0.5, 1, function() bl_takeDamage(1, 3, 999, false, 0) bl_takeDamage(1, 3, 1, false, 0) end)
            """.Replace("999", "1000"), 8).Select(s => s.Replace("1000", "999")));
        // The failing listener is registered first for each of the three events on legion 3, and
        // the one after it still prints its line.
        Assert.Equal(3, battle_.Errors.Count(e => e.Contains("broken")));
    }

    [Fact]
    public void A_reinforcement_fights_and_a_projectile_arrives()
    {
        // Id 50 is known from this list and id 49 is not, so the script gets handle 4 for the
        // first and 0 for the second.
        battle_.Setup.script_legions = [new(), TestBattle.Hero(infantry, id: 50)];
        battle_.Setup.def_player.legions[0].fp_motion = 0;
        var history = Say("""
            sys_addEventListener(EventType.CreateReinforcement, '', function(l) say('came', l, bl_isReinforcement(l)) end)
            return function()
              say(bp_sendReinforcement(true, 49, 2, 0, 0), bp_sendReinforcement(true, 50, 2, 0, 35), bp_findLegionById(true, 50))
              local arrow = bdo_create(0, 0, 5, 1, 0, 0)
              bo_addEventListener(arrow, EventType.Reach, '', function(o) say('arrow', o == arrow, bo_getPos(o)) bdo_destroy(o) end)
              bo_addEventListener(arrow, EventType.Destroy, '', function(o) bdo_destroy(o) end)
              bdo_moveTo(arrow, 10, 0, 0, 20, 1)
            end
            """, 20);
        // "came" precedes the line with the handles because the event is raised inside
        // bp_sendReinforcement, before say has all its arguments.
        Assert.Equal(["came 4 true", "0 4 4", "arrow true 10 0"], history);
        Assert.True(BattleField.inst!.findObject(3) is BattleLegion { hp.raw: < 1000 * FP.Number.FRACTION });
        // Handles 1 to 4 are legions, so the projectile is 5. Its Destroy listener destroys it
        // once more, which must neither recurse nor fail.
        Assert.Null(BattleField.inst!.findObject(5));
        Assert.Empty(battle_.Errors);
    }

    /// <summary>A callback that re-enters its caller must not be called again.</summary>
    [Fact]
    public void The_end_of_a_dance_or_an_ambush_is_reported_once()
    {
        // The dance callback stuns the dancer again and the ambush callback provokes the enemy
        // that was met, so both change states while a state is just ending. The 60 frames leave
        // time for a second report to show up.
        Assert.Equal(["dance", "ambush 3"], Say("""
            return function()
              bl_dance(1, 5, function() say('dance') bl_stun(1, 1, '', '', false) end)
              bl_stun(1, 2, '', '', false)
              bl_ambush(1, 99, function(enemy) say('ambush', enemy) bl_provoke(enemy, 1, 1) end)
            end
            """, 60));
    }

    [Fact]
    public void A_destroyed_object_releases_its_script_functions()
    {
        battle_.Start();
        var L = FPLua.ScriptMachine.NewState(_ => null);
        L.PushHostFunction(_ => 0);
        // Both refer to the same host function in a separate Lua state, but each holds a reference
        // of its own that has to be released.
        ScriptFunc listener = new(L, -1), callback = new(L, -1);
        var arrow = new BattleDynObj(BattleField.inst!, default, default, default, default);
        arrow.destroy();
        // A destroyed object will not raise events or run timers any more, so it has to release
        // the functions it is given at once instead of keeping them.
        arrow.addEventListener(BattleField.EventType.Reach, "", listener);
        arrow.startTimer("", FP.Number.N1, 1, callback);
        Assert.False(listener.isValid() || callback.isValid());
    }

    /// <summary>While all states are being removed, one state's end callback may remove or add others.</summary>
    [Fact]
    public void All_buffs_are_removed_even_if_their_end_callbacks_change_others()
    {
        // Ending "first" removes "weak" while the removal is under way, and ending "second" adds
        // "after". All four must be gone, including the one that did not exist when the removal
        // began.
        Assert.Equal(["false false false false"], Say("""
            local function tags() return bl_getTag(1, 'weak'), bl_getTag(1, 'first'), bl_getTag(1, 'second'), bl_getTag(1, 'after') end
            bl_addDebuff(1, 0, '', 1, 'weak', 99, StatID.Max, 0, 'weak')
            bl_addBuff(1, 1, '', 1, 'first', 99, StatID.Max, 0, 'first', function() bl_removeDebuff(1, 'weak') end)
            bl_addBuff(1, 2, '', 1, 'second', 99, StatID.Max, 0, 'second', function() bl_addBuff(1, 3, '', 1, 'after', 99, StatID.Max, 0, 'after') end)
            bl_removeBuffs(1)
            say(tags())
            """));
    }

    [Theory]
    [InlineData("")]
    [InlineData("bl_removeBuffs(1)")]
    public void A_state_that_renews_itself_cannot_hang_the_battle(string then)
    {
        // The end callback of the buff is the function that adds it, so each removal creates the
        // next buff. One frame is enough to reach the limit, both by expiry and by an explicit
        // removal.
        Say("local function aura() bl_addBuff(1, 1, '', 1, 'aura', 0.1, StatID.Max, 0, 'aura', aura) end aura() " + then, frames: 1);
        Assert.Contains(battle_.Errors, e => e.StartsWith("BattleState: stopped after", StringComparison.Ordinal));
    }

    /// <summary>
    /// The recursive case returns 1 + f() on purpose: a plain return f() is a tail call in Lua,
    /// which uses no stack and would loop forever.
    /// </summary>
    [Theory]
    [InlineData("bl_addBuff(1, 5, '', 1, 'b', 1, 0, 0)", "bl_addBuff: battleStateId is invalid. 5")]
    [InlineData("bl_addDebuff(9, 1, '', 1, 'b', 1, 0, 0)", "bl_addDebuff: bl is invalid.")]
    [InlineData("bl_addBuff(1, 1, '', 1, 'b', 1, 70, 9)", "bl_addBuff: there is no stat 70.")]
    [InlineData("bl_removeBuff(1, '')", "Remove buff name is Empty!", "Hero id is:1")]
    [InlineData("bl_takeDamage(0, 1, 50, false, 0)", "BattleError bl_takeDamage")]
    [InlineData("bl_provoke(1, 0, 5)", "bl_provoke")]
    [InlineData("bo_getPos(0)", "BattleError bo_getPos")]
    [InlineData("bli_legionsForeach(5, true, function() end)", "There is no line 5.")]
    [InlineData("sys_beginCache()", "BattleField.beginShowRecord isCastingActiveSkill is false!!!")]
    [InlineData("local function f() return 1 + f() end f()", "stack overflow")]
    [InlineData("x = = 1", "unexpected symbol")]
    [InlineData("require('no.such')", "Failed to load module no/such.lua")]
    public void Misuse_logs_an_error_and_the_battle_continues(string call, params string[] errors)
    {
        Assert.Empty(Say(call, 3));
        // The count is exact, so an additional error fails the test too. Messages about files that
        // could not be loaded are left out of it.
        Assert.Equal(errors.Length, battle_.Errors.Count(e => !e.StartsWith("Failed to load file")));
        Assert.All(errors, expected => Assert.Contains(battle_.Errors, e => e.Contains(expected)));
    }
}
