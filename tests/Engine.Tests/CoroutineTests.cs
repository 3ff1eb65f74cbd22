/*
 * Runs small iterators through a client's coroutines and compares the order of their log lines.
 * Inner waits one frame, Outer waits for another coroutine, and Bad throws after a frame; the
 * tests combine them with owners that are deactivated or destroyed. Time passes only in
 * World.Step, so what is logged before the first step ran inside Start or Run.
 */
namespace Banners.Engine.Tests;

public class CoroutineTests
{
    readonly World world_ = new(new Client());
    readonly List<string> log_ = [];

    [Fact]
    public void The_first_step_runs_immediately_and_a_waiter_resumes_in_the_step_that_ends_the_other()
    {
        using var _ = world_.Client.Enter();
        var inner = world_.Client.Coroutines.Start(Inner());
        world_.Client.Coroutines.Start(Outer(inner));
        Assert.Equal(["inner 1", "outer 1"], log_);

        world_.Step(0.1);
        Assert.Equal(["inner 1", "outer 1", "inner 2", "outer 2"], log_);
    }

    IEnumerator<Wait> Inner()
    {
        log_.Add("inner 1");
        yield return Wait.Frame;
        log_.Add("inner 2");
    }

    IEnumerator<Wait> Outer(Coroutine inner)
    {
        log_.Add("outer 1");
        yield return inner;
        log_.Add("outer 2");
    }

    [Fact]
    public void An_exception_ends_the_coroutine_and_its_waiters_and_is_logged_once()
    {
        using var _ = world_.Client.Enter();
        int logged = 0;
        // Other kinds of log entries don't count, so the 1 below stands for exceptions alone.
        world_.Client.Log.Written += (_, _, kind) => logged += kind is LogKind.Exception ? 1 : 0;
        var bad = world_.Client.Coroutines.Start(Bad());
        var waiting = world_.Client.Coroutines.Start(Outer(bad));
        world_.Step(0.1);
        Assert.True(bad.IsDone && waiting.IsDone);
        // No "outer 2": the waiter is ended with the routine it waits for, not resumed.
        Assert.Equal(["outer 1"], log_);
        Assert.Equal(1, logged);
    }

    sealed class Owner : Component;

    [Fact]
    public void Deactivating_stops_nested_routines_without_resuming_them()
    {
        using var _ = world_.Client.Enter();
        var parent = new SceneObject("parent");
        // b sits on the child, which is switched off only through its parent.
        Owner a = parent.Add<Owner>(), b = new SceneObject("child", parent).Add<Owner>();
        var inner = a.Run(Inner());
        // Both wait for the same routine of a, one of them from another object.
        var outers = new[] { a.Run(Outer(inner)), b.Run(Outer(inner)) };
        parent.IsActive = false;
        world_.Step(0.1);
        Assert.All(outers, o => Assert.True(o.IsDone));
        Assert.Equal(["inner 1", "outer 1", "outer 1"], log_);
        Assert.Equal(0, world_.Client.Coroutines.Count);
    }

    [Fact]
    public void A_sequence_that_must_end_waits_while_its_object_is_inactive_and_is_gone_with_it()
    {
        using var _ = world_.Client.Enter();
        var parent = new SceneObject("parent");
        var owner = parent.Add<Owner>();
        // Only the outer routine must end. The inner one comes from Run and is stopped by the
        // deactivation, so "outer 2" follows without "inner 2" once the object is active again.
        owner.RunToEnd(Outer(owner.Run(Inner())));
        parent.IsActive = false;
        // Started while inactive, it logs nothing until the object is active and a step runs.
        var late = owner.RunToEnd(Inner());
        world_.Step(0.1);
        Assert.Equal(["inner 1", "outer 1"], log_);

        parent.IsActive = true;
        world_.Step(0.1);
        Assert.Equal(["inner 1", "outer 1", "outer 2", "inner 1"], log_);
        parent.Destroy();
        world_.Step(0.1);
        Assert.True(late.IsDone);
        // Destroying the object ended the late routine at its Wait.Frame, so no "inner 2" becomes
        // a fifth entry.
        Assert.Equal(4, log_.Count);
    }

    [Fact]
    public void Work_posted_from_another_thread_runs_in_the_next_step()
    {
        // The posted action compares the current client when it runs, so "True" shows that the
        // step made the client current for it.
        var thread = new Thread(() => world_.Client.Coroutines.Post(() => log_.Add($"{Client.Current == world_.Client}")));
        thread.Start();
        thread.Join();
        Assert.Empty(log_);
        world_.Step(0.1);
        Assert.Equal(["True"], log_);
    }

    static IEnumerator<Wait> Bad()
    {
        // The first step must succeed, so that a waiter is already attached when the exception
        // comes.
        yield return Wait.Frame;
        throw new InvalidDataException("broken");
    }
}
