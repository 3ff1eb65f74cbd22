/*
 * Drives the red dot tree of HintMgr with dots whose state the test controls. CreateInstance takes
 * pairs of a type and a factory, builds the trees and starts checking them from a coroutine, which
 * goes on when the test advances the time and calls Step. Dot counts its checks and notes its
 * change events, so a test can tell how often a dot was looked at from what was reported.
 */
namespace Banners;

public sealed class HintTests
{
    /// <summary>A red dot that the test switches, and that records its checks and change events.</summary>
    sealed class Dot : HintSystem
    {
        public bool IsLit, IsBroken;
        public int Looks;

        public Dot(string name, List<string> told, params HintSystem[] below)
        {
            AddChildSystems(below);
            OnHintStateChange += () => told.Add($"{name} {IsHint} {HintNum}");
        }

        public int Number { set => HintNum = value; }

        protected override bool Check()
        {
            // Counted before the throw, so that a failing check counts as a look too.
            Looks++;
            return IsBroken ? throw new InvalidOperationException("broken") : IsLit;
        }
    }

    [Fact]
    public void Red_dots_propagate_to_their_parents_and_report_only_changes()
    {
        using var game = new TestGame();
        game.g_function_k.Add((byte)E_g_function.mall, new() { id = (byte)E_g_function.mall });
        game.g_function_unlock_k.Add((byte)E_g_function.mall, new() { id = (byte)E_g_function.mall, unlock_player_level = 50 });
        game.Login();
        List<string> told = [];
        Dot leaf = null!, broken = null!, locked = null!, top = null!;
        HintMgr.CreateInstance([(typeof(Dot), () =>
        {
            leaf = new Dot("leaf", told);
            broken = new Dot("broken", told) { IsBroken = true };
            locked = new Dot("locked", told) { IsLit = true };
            locked.SetFunction(E_g_function.mall, checkLock: true);
            return top = new Dot("top", told, leaf, broken, locked);
        })]);
        // The broken dot's exception is contained and the rest of the tree still works. The locked
        // dot is not checked at all, because its feature needs level 50 and the player has 10.
        Assert.Equal((1, 1, 0), (top.Looks, broken.Looks, locked.Looks));
        Assert.Empty(told);
        Assert.Same(locked, HintMgr.Instance!.GetHintSystem(E_g_function.mall));

        leaf.IsLit = true;
        leaf.Number = 3;
        Pass(1.1);
        Pass(1.1);
        leaf.Number = 4;
        Pass(1.1);
        leaf.IsLit = false;
        Pass(1.1);
        // The second pass changes nothing and reports nothing. A new number is reported by the
        // leaf but not by top, whose own number stays -1.
        Assert.Equal(["leaf True 3", "top True -1", "leaf True 4", "leaf False 4", "top False -1"], told);
        Assert.Equal(5, leaf.Looks);

        // A new login leaves the old tree alone.
        HintMgr.CreateInstance([]);
        Pass(3);
        Assert.Equal(5, leaf.Looks);

        void Pass(double seconds)
        {
            // Small steps let the coroutine run as it would frame by frame. A pass of 1.1 seconds
            // gives each dot one new check: 1 at creation and 4 passes make 5.
            for (double t = 0; t < seconds; t += 0.05)
            {
                game.Pass(0.05);
                Client.Current.Coroutines.Step();
            }
        }
    }

    [Fact]
    public void Only_a_few_red_dots_are_checked_per_frame()
    {
        using var game = new TestGame();
        game.Login();
        List<Dot> dots = [];
        // The types serve merely as distinct keys.
        Type[] kinds = [typeof(byte), typeof(short), typeof(int), typeof(long), typeof(float), typeof(double), typeof(char)];
        HintMgr.CreateInstance(kinds.Select(k => (k, (Func<HintSystem>)(() =>
        {
            dots.Add(new Dot(k.Name, []));
            return dots[^1];
        }))));
        List<int> looked = [dots.Sum(d => d.Looks)];
        for (int frame = 0; frame < 3; frame++)
        {
            game.Pass(0.03);
            Client.Current.Coroutines.Step();
            looked.Add(dots.Sum(d => d.Looks));
        }
        // Three of the seven dots are checked at creation and two in each of the next two frames.
        // The last frame has none left to check.
        Assert.Equal([3, 5, 7, 7], looked);
    }
}
