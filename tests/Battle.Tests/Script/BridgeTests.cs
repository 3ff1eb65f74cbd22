/*
 * Tests the layer between battle objects and the Lua machine: the conversion of values in both
 * directions, references to script functions, event listeners and timers. A fixture runs source
 * text and collects printed lines and errors, which most tests then compare. Script functions come
 * from Function, and host functions that scripts can call are set up with Register. Since xunit
 * creates a new instance for each test, machine and battle are not shared between tests.
 */
using Banners.FPLua;
using EventType = Banners.BattleField.EventType;

namespace Banners.Tests;

/// <summary>How battle values, callbacks, events and timers pass between the battle and its scripts.</summary>
public class BridgeTests : IDisposable
{
    readonly ScriptFixture machine_ = new();
    /// <summary>
    /// No script files are needed here, so the loader finds nothing; the tests supply their own
    /// source text.
    /// </summary>
    readonly BattleField battle_ = new(new StaticTables(), _ => null);

    IScriptState L => machine_.L;

    public void Dispose() => machine_.Dispose();

    /// <summary>Runs the source text and returns the function that it returns.</summary>
    ScriptFunc Function(string text)
    {
        machine_.Run("return " + text);
        var f = ScriptStackOp.get_ScriptFunc(L, battle_, -1)!;
        // The function keeps its own reference in the registry, so its stack slot can go. Leaving
        // it there would shift the absolute indexes that the conversion test reads.
        L.Pop(1);
        return f;
    }

    /// <summary>
    /// The new object is registered with the battle, so scripts can refer to it by its guid.
    /// </summary>
    BattleDynObj Object() => new(battle_, default, default, default, default);

    [Fact]
    public void Values_are_converted_to_their_script_types()
    {
        var o = Object();
        Function("function(...) print(...) end")
            .call_n(5, FP.Number.N05, true, "text", (string?)null, o, (BattleObject?)null, (BattleLine?)null, EventType.Reach);
        // Objects travel as their guid and a missing one as 0, while a missing string or line
        // becomes nil. Events travel as their number.
        Assert.Equal($"5\t0.5\ttrue\ttext\tnil\t{o.guid}\t0\tnil\t12", Assert.Single(machine_.Lines));

        // Run leaves these eight values on the stack, where they are read below as indexes 1 to 8.
        machine_.Run($"return -0.5, '7', {{}}, {o.guid}, 0, 99, print, 3");
        // Numbers round down, so -0.5 gives -1; numeric text is parsed, and a table counts as 0.
        Assert.Equal((-1, 7, 0), (ScriptStackOp.get_int(L, battle_, 1), ScriptStackOp.get_int(L, battle_, 2), ScriptStackOp.get_int(L, battle_, 3)));
        Assert.Equal("-0.5", ScriptStackOp.get_string(L, battle_, 1));
        Assert.Same(o, ScriptStackOp.get_BattleDynObj(L, battle_, 4));
        // A guid of the wrong kind of object gives null instead of a failed cast, as do 0 and
        // unknown numbers below.
        Assert.Null(ScriptStackOp.get_BattleLegion(L, battle_, 4));
        Assert.Null(ScriptStackOp.get_BattleObject(L, battle_, 5));
        Assert.Null(ScriptStackOp.get_BattleObject(L, battle_, 6));
        Assert.Null(ScriptStackOp.get_ScriptFunc(L, battle_, 1));
        Assert.NotNull(ScriptStackOp.get_ScriptFunc(L, battle_, 7));
        Assert.Null(ScriptStackOp.get_BattleLine(L, battle_, 6));
    }

    [Fact]
    public void A_failing_callback_logs_one_error_and_affects_nothing_else()
    {
        var broken = Function("function() error('broken') end");
        // Compared at the end, since a failed call that left something on the stack would let it
        // grow with every error.
        int top = L.GetTop();
        broken.call();
        Assert.Equal("test:1:broken", Assert.Single(machine_.Errors));
        // The error value is a table without a text, and it must still produce one log entry.
        Function("function() error({}) end").call();
        Assert.Equal(2, machine_.Errors.Count);

        L.PushHostFunction(_ => throw new InvalidDataException("not a script's fault"));
        L.SetGlobal("fail");
        // An exception from host code must pass through pcall, so that a script cannot swallow it
        // and carry on.
        Function("function() pcall(fail) print('never') end").call();
        Assert.Contains("not a script's fault", machine_.Errors[2]);
        Function("function(a) print(a) end").call_n(1);
        Assert.Equal("1", Assert.Single(machine_.Lines));
        Assert.Equal(top, L.GetTop());
    }

    [Fact]
    public void A_released_function_is_not_called()
    {
        ScriptFunc? f = Function("function() print('called') end");
        var same = f;
        ScriptFunc.unref(ref f);
        // Both variables refer to the same object, so the second release must do nothing.
        // Otherwise it could free a slot that already belongs to another function.
        same.unref();
        same.call();
        Assert.Null(f);
        Assert.False(same.isValid());
        Assert.Empty(machine_.Lines);
        // Its registry slot is reused.
        Function("function() print('next') end").call();
        Assert.Equal("next", Assert.Single(machine_.Lines));
    }

    [Fact]
    public void Listeners_are_called_in_order_and_removed_by_name()
    {
        var events = new ScriptEventTrigger();
        events.removeListener(EventType.Heal, "unknown");
        events.addListener(EventType.Heal, "a", Function("function() print('first') end"));
        events.addListener(EventType.Heal, "a", Function("function() print('second') end"));
        events.addListener(EventType.Heal, null, Function("function() print('third') end"));
        events.trigger(EventType.Heal, null);
        // Removes only one listener of that name, the latest: after this, first still prints and
        // second does not.
        events.removeListener(EventType.Heal, "a");
        events.trigger(EventType.Heal, null);
        events.trigger(EventType.Kill, null);
        events.clear();
        events.trigger(EventType.Heal, null);
        Assert.Equal(["first", "second", "third", "first", "third"], machine_.Lines);
    }

    [Fact]
    public void Listeners_may_be_added_and_removed_during_dispatch()
    {
        var listeners = new ScriptEvent();
        Register("add", L =>
        {
            // A listener added during a dispatch still runs in that same dispatch, which is why
            // new is expected in the output.
            listeners.addListener(null, ScriptStackOp.get_ScriptFunc(L, battle_, 1));
            return 0;
        });
        Register("remove", L =>
        {
            listeners.removeListener(L.ToString(1));
            return 0;
        });
        listeners.addListener("a", Function("function() print('a') end"));
        listeners.addListener("b", Function("function() print('b') remove('a') end"));
        listeners.addListener("c", Function("function() print('c') end"));
        listeners.addListener("d", Function("function() print('d') add(function() print('new') end) end"));
        listeners.trigger(null);
        // c moved into the slot that b freed, so it was skipped.
        Assert.Equal(["a", "b", "d", "new"], machine_.Lines);

        listeners.clear();
        // The listener adds itself again whenever it runs, so the dispatch would never end without
        // its limit.
        listeners.addListener(null, Function("(function() local function again() add(again) end return again end)()"));
        listeners.trigger(null);
        Assert.Contains("10000", Assert.Single(machine_.Errors));
    }

    /// <summary>
    /// Makes a host function callable as a global. The number it returns tells Lua how many results
    /// it has pushed.
    /// </summary>
    void Register(string name, HostFunctionDelegate f)
    {
        L.PushHostFunction(f);
        L.SetGlobal(name);
    }

    /// <summary>
    /// A frame is raw 512. Raw 1228 is about 2.4 frames and fires on the third; the excess is
    /// dropped, so it fires on 6 and 9, not on 5 and 8. A duration of 0 fires every frame, and a
    /// count of 0 has no limit.
    /// </summary>
    [Theory]
    [InlineData(2048, 2, "4 8")]
    [InlineData(1228, 3, "3 6 9")]
    [InlineData(0, 0, "1 2 3 4 5 6 7 8 9 10 11 12")]
    public void Timers_run_on_battle_time(long duration, int times, string frames)
    {
        var timer = new ScriptTimer();
        timer.start("t", new(duration), times, Function("function() print(frame) end"));
        for (int frame = 1; frame <= 12; frame++)
        {
            // Set before exec, so that the callback prints the frame in which it ran.
            L.PushInteger(frame);
            L.SetGlobal("frame");
            timer.exec(battle_.deltaTime, null);
        }
        Assert.Equal(frames, string.Join(' ', machine_.Lines));
    }

    [Fact]
    public void Timers_may_start_and_cancel_others()
    {
        var timer = new ScriptTimer();
        Register("start", L =>
        {
            timer.start(L.ToString(1), L.ToNumber(2), L.ToInteger(3), ScriptStackOp.get_ScriptFunc(L, battle_, 4));
            return 0;
        });
        Register("cancel", L =>
        {
            timer.cancel(L.ToString(1));
            return 0;
        });
        Register("cancelAll", _ =>
        {
            timer.cancelAll();
            return 0;
        });
        // Here own cancels itself while running and starts a child. Cancelling twin removes both
        // timers of that name, unlike listeners, so neither prints in the second exec.
        machine_.Run("""
            start("own", 0, 0, function() print("own") cancel("own") start("child", 0, 1, function() print("child") end) end)
            start("twin", 0, 0, function() print("twin 1") end)
            start("twin", 0, 0, function() print("twin 2") cancelAll() cancel("twin") end)
            """);
        timer.exec(battle_.deltaTime, null);
        timer.exec(battle_.deltaTime, null);
        Assert.Equal(["own", "twin 1", "twin 2", "child"], machine_.Lines);
        // Cancelling everything is refused and logged while timers are running, which is why child
        // still gets its turn.
        Assert.Equal("BattleScriptTimer.cancelAll: Timers is executing.", Assert.Single(machine_.Errors));
        timer.cancel("");
        Assert.Equal("cancel name is Empty!", machine_.Errors[1]);

        // A timer started during exec may run in the same exec, so one that keeps restarting
        // itself has to be stopped by a limit.
        machine_.Run("local function again() start('x', 0, 1, again) end again()");
        timer.exec(battle_.deltaTime, null);
        Assert.Contains("10000", machine_.Errors[2]);
    }

    [Fact]
    public void A_destroyed_owner_ends_its_timers()
    {
        var o = Object();
        Register("destroy", L =>
        {
            battle_.findObject(L.ToInteger(1))!.destroy();
            return 0;
        });
        // The callback receives its owner's guid and destroys the owner. Timer b is due in the
        // same frame and must not run any more, nor may either run in the next.
        o.startTimer("a", default, 0, Function("function(o) print('a') destroy(o) end"));
        o.startTimer("b", default, 0, Function("function() print('b') end"));
        o.updateFrame();
        o.updateFrame();
        Assert.Equal("a", Assert.Single(machine_.Lines));
    }
}
