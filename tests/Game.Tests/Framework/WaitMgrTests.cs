/*
 * Starts the different waits of WaitMgr side by side and checks after each change of the world
 * which of them have ended. The done list only grows, so its last entry and its length tell what a
 * step released.
 */
namespace Banners;

public sealed class WaitMgrTests
{
    [Fact]
    public void Each_wait_ends_when_its_condition_holds()
    {
        using var game = new TestWorld();
        var done = new List<string>();
        var hidden = new SceneObject("hidden", isActive: false);
        var child = new SceneObject("child", hidden);
        var doomed = new SceneObject("doomed", isActive: false);
        var thread = new Thread(() => { });
        var waits = WaitMgr.inst;
        // Zero frames means at once, inside Run.
        waits.Run(WaitMgr.WaitFrame(() => done.Add("now"), 0));
        waits.Run(WaitMgr.WaitFrame(done.Add, "two frames", 2));
        waits.Run(WaitMgr.WaitStart(child, () => done.Add("shown")));
        // The child itself is active and only its parent is hidden, so WaitEnable ends immediately
        // while WaitStart goes on waiting.
        waits.Run(WaitMgr.WaitEnable(child, () => done.Add("enabled")));
        waits.Run(WaitMgr.WaitStart(doomed, () => done.Add("never")));
        WaitMgr.WaitForTimer(() => done.Add("half a second"), 0.5f);
        WaitMgr.WaitForTimer(() => done.Add("never"), 0.5f, doomed);
        WaitMgr.StopWaiter(WaitMgr.WaitForTimer(() => done.Add("never"), 0.1f));
        WaitMgr.WaitForThread(() => done.Add("thread"), thread);
        Assert.Equal(["now", "enabled"], done);

        game.Run(1);
        Assert.Equal(2, done.Count);
        game.Run(1);
        Assert.Equal("two frames", done[^1]);
        // Destroying the object also ends the waits tied to it, without their callbacks.
        doomed.Destroy();
        hidden.IsActive = true;
        game.Run(1);
        Assert.Equal("shown", done[^1]);
        // Timers follow the scaled clock: at scale 0 sixty frames bring no progress.
        game.World.Clock.Scale = 0;
        game.Run(60);
        Assert.Equal(4, done.Count);
        game.World.Clock.Scale = 1;
        game.Run(20);
        Assert.Equal("half a second", done[^1]);
        thread.Start();
        thread.Join();
        game.Run(1);
        Assert.Equal(["thread"], done[5..]);
    }
}
