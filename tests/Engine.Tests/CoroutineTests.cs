namespace Banners.Engine.Tests;

public class CoroutineTests
{
    readonly World world_ = new(new Client());
    readonly List<string> said_ = [];

    [Fact]
    public void The_first_step_runs_at_once_and_a_waiting_routine_resumes_in_the_step_that_ends_the_other()
    {
        using var _ = world_.Client.Enter();
        var inner = world_.Client.Coroutines.Start(Inner());
        world_.Client.Coroutines.Start(Outer(inner));
        Assert.Equal(["inner 1", "outer 1"], said_);

        world_.Step(0.1);
        Assert.Equal(["inner 1", "outer 1", "inner 2", "outer 2"], said_);
    }

    IEnumerator<Wait> Inner()
    {
        said_.Add("inner 1");
        yield return Wait.Frame;
        said_.Add("inner 2");
    }

    IEnumerator<Wait> Outer(Coroutine inner)
    {
        said_.Add("outer 1");
        yield return inner;
        said_.Add("outer 2");
    }

    [Fact]
    public void A_failure_ends_the_routine_and_those_that_wait_for_it_and_is_logged_once()
    {
        using var _ = world_.Client.Enter();
        int logged = 0;
        world_.Client.Log.Written += (_, _, kind) => logged += kind is LogKind.Exception ? 1 : 0;
        var bad = world_.Client.Coroutines.Start(Bad());
        var waiting = world_.Client.Coroutines.Start(Outer(bad));
        world_.Step(0.1);
        Assert.True(bad.IsDone && waiting.IsDone);
        Assert.Equal(["outer 1"], said_);
        Assert.Equal(1, logged);
    }

    sealed class Owner : Component;

    [Fact]
    public void Deactivating_stops_nested_routines_without_resuming_them()
    {
        using var _ = world_.Client.Enter();
        var parent = new SceneObject("parent");
        Owner a = parent.Add<Owner>(), b = new SceneObject("child", parent).Add<Owner>();
        var inner = a.Run(Inner());
        var outers = new[] { a.Run(Outer(inner)), b.Run(Outer(inner)) };
        parent.IsActive = false;
        world_.Step(0.1);
        Assert.All(outers, o => Assert.True(o.IsDone));
        Assert.Equal(["inner 1", "outer 1", "outer 1"], said_);
        Assert.Equal(0, world_.Client.Coroutines.Count);
    }

    [Fact]
    public void Work_posted_from_another_thread_runs_in_the_next_step()
    {
        var thread = new Thread(() => world_.Client.Coroutines.Post(() => said_.Add($"{Client.Current == world_.Client}")));
        thread.Start();
        thread.Join();
        Assert.Empty(said_);
        world_.Step(0.1);
        Assert.Equal(["True"], said_);
    }

    static IEnumerator<Wait> Bad()
    {
        yield return Wait.Frame;
        throw new InvalidDataException("broken");
    }
}
