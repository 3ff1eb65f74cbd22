/*
 * Tests the Monkey, which plays at random and reports faults, by giving it windows with one known
 * fault each. The first two tests plant a fault by name, let the monkey act inside CollectFaults
 * and look for the matching complaint; their "none" case makes sure that a sound window draws no
 * complaint. The last one compares the histories of two runs with the same seed.
 */
using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Injects each type of fault that the monkey should find into an otherwise correct window.</summary>
public sealed class MonkeyTests
{
    /// <summary>
    /// Adds nothing to BackKeyEvent. On the window it leaves the cover's button as the way out,
    /// which the trap then takes away.
    /// </summary>
    sealed class BackKeyBlocker : BackKeyEvent;

    [Theory]
    [InlineData("none", null)]
    [InlineData("error", "planted error")]
    [InlineData("overlay", UIDlgMgr_Waiting.TimedOut)]
    [InlineData("trap", "No way leads back to the town from UI_Rule")]
    public void The_monkey_finds_a_planted_fault(string fault, string? complaint)
    {
        using var game = Playtest.InTown(options: new() { Timeout = 60, HasBots = false });
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        var window = game.Find<UI_Rule>().Object;
        window.Add<BackKeyBlocker>();
        // Only the trap keeps the window open on a click. The overlay case does close it, but
        // leaves the waiting sign up until that times out.
        Cover(window).Click.Add(() =>
        {
            if (fault == "error") Log.Error("planted error");
            if (fault == "overlay") UIDlgMgr.showWaiting();
            if (fault != "trap") UIWindowMgr.close(window);
        });

        var monkey = new Monkey(game, new(1));
        string? failure = monkey.CollectFaults(monkey.GoHome);

        if (complaint is null) Assert.Null(failure);
        else Assert.Contains(complaint, failure);
    }

    static Button Cover(SceneObject window)
    {
        // The cover is a sibling of the window, stretched over their common parent, and not a part
        // of the window itself.
        var cover = new SceneObject("Cover", window.Parent).Add<TouchArea>();
        cover.Rect.Stretch();
        return cover.Object.Add<Button>();
    }

    [Theory]
    [InlineData("none", null)]
    [InlineData("closes on any release", "closes UI_Rule")]
    [InlineData("repeats a message", "repeats a message: planted")]
    [InlineData("leaps", "when the finger moves by")]
    public void The_monkey_finds_a_control_that_misunderstands_a_gesture(string fault, string? complaint)
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        // Shows the message after each step during which a finger is down, so one held gesture
        // repeats it many times.
        if (fault == "repeats a message") game.Stepped += _ => { if (game.World.Input.IsHeld()) UIDlgMgr.showMessage("planted", false); };
        var monkey = new Monkey(game, new(1));
        string? failure = monkey.CollectFaults(() =>
        {
            for (int i = 0; i < 60; i++)
            {
                // A gesture may close the window rightly, so it is opened again, with its fault,
                // to give the next gesture a target.
                if (game.TopWindow is null) Open();
                monkey.Gesture();
            }
        });

        if (complaint is null) Assert.Null(failure);
        else Assert.Contains(complaint, failure);

        void Open()
        {
            // Sixty lines make the text long enough to scroll.
            game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", string.Join('\n', Enumerable.Range(1, 60)), false));
            var list = game.Find<UI_Rule>().Object.GetInChildren<ScrollView>()!;
            // Each scroll event shifts the content by another 40 units, so it no longer moves as
            // far as the finger.
            if (fault == "leaps") list.Scroll.Add(_ => list.Content!.AnchoredPosition += new Vector2(0, 40));
            // Up also comes at the end of a drag, where a window should not close.
            if (fault == "closes on any release") list.Object.GetOrAdd<PointerSignals>().Up.Add(_ => list.closeWindow());
        }
    }

    [Fact]
    public void The_same_seed_plays_the_same_run()
    {
        Assert.Equal(Play(), Play());

        static List<string> Play()
        {
            using var game = Playtest.InTown(options: new() { Timeout = 60 });
            var monkey = new Monkey(game, new(7));
            // Reporting faults is the soak's job; here they only have to occur at the same point.
            monkey.CollectFaults(() => monkey.Play(80));
            // Two empty histories would be equal as well and prove nothing.
            Assert.NotEmpty(monkey.History);
            return monkey.History;
        }
    }
}
