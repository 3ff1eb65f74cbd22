/*
 * Checks the order and lifetime of the events that a UIScene queues. Make installs a Guide as the
 * window manager's force guide and adds a scene to the framework world. The guide only records the
 * names it is asked to start, so an event stays current until the test calls setEventFinished or
 * hides the scene.
 */
namespace Banners;

public class TownQueueTests
{
    /// <summary>A scene whose events last until the test ends them.</summary>
    sealed class Guide : Component, IForceGuide
    {
        public readonly List<string> Shown = [];
        public bool isProcessing => false;
        public void start(string methodName) => Shown.Add(methodName);
        public void stop() { }
    }

    static (UIScene Scene, Guide Guide) Make(FrameworkWorld game)
    {
        var guide = new SceneObject("Guide").Add<Guide>();
        game.Windows.forceGuideMgr = guide;
        return (new SceneObject("Scene", game.Windows.Scenes).Add<UIScene>(), guide);
    }

    /// <summary>
    /// Events added before show are sorted by type, and equal types keep their order: feature, a,
    /// b, mount. Once feature runs, "late" goes to the end although its type sorted first before,
    /// while the true flag puts "next" directly behind the current event.
    /// </summary>
    [Fact]
    public void Waiting_events_are_sorted_and_later_ones_come_last()
    {
        using var game = new FrameworkWorld();
        var (scene, guide) = Make(game);
        scene.addEvent(false, UISceneEventType.mount_first, "mount");
        scene.addEvent(false, UISceneEventType.guide_force, "a");
        scene.addEvent(false, UISceneEventType.function_unlocked_guide, "feature");
        scene.addEvent(false, UISceneEventType.guide_force, "b");
        scene.show();
        scene.addEvent(false, UISceneEventType.function_unlocked_guide, "late");
        scene.addEvent(true, UISceneEventType.mount_first, "next");
        // Nine calls for six events also check that finishing with an empty queue does no harm.
        for (int i = 0; i < 9; i++) scene.setEventFinished(false);
        Assert.Equal(["feature", "next", "a", "b", "mount", "late"], guide.Shown);
        Assert.Empty(scene.events);
    }

    [Fact]
    public void An_event_that_cannot_be_shown_ends_at_once()
    {
        using var game = new FrameworkWorld();
        var (scene, guide) = Make(game);
        // Each type is paired with a parameter that it can't show, and 99 is no named type. All
        // must end by themselves, so that the mount event behind them starts without a call to
        // setEventFinished.
        foreach (var (type, param) in new (UISceneEventType, object?)[]
        {
            (UISceneEventType.title_new, "no title"), (UISceneEventType.function_unlocked, null),
            (UISceneEventType.guide_new_guide, null), (UISceneEventType.pay_push, null),
            (UISceneEventType.go_to_mysteryShop, (ushort)7), ((UISceneEventType)99, null),
        }) scene.addEvent(false, type, param);
        scene.addEvent(false, UISceneEventType.mount_first, "mount");
        scene.show();
        Assert.Equal(["mount"], guide.Shown);
        scene.setEventFinished(false);
        Assert.Empty(scene.events);
    }

    [Fact]
    public void Another_scene_drops_the_event_that_it_interrupts_and_keeps_the_rest()
    {
        using var game = new FrameworkWorld();
        var (scene, guide) = Make(game);
        scene.addEvent(false, UISceneEventType.guide_force, "first");
        scene.addEvent(false, UISceneEventType.guide_force, "second");
        scene.show();
        scene.hide(false);
        // Clears the queue while the scene is hidden, so "second" never starts and "third" is the
        // next to be shown.
        scene.removeAll(_ => true);
        scene.addEvent(false, UISceneEventType.guide_force, "third");
        scene.show();
        // Hidden with true, the scene keeps "third" as its one event, and the next show doesn't
        // start it again, so the guide records it once.
        scene.hide(true);
        Assert.Single(scene.events);
        scene.show();
        Assert.Equal(["first", "third"], guide.Shown);
    }
}
