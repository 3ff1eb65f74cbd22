using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Follows the main quest with two new accounts, and tries every battle in two ways with the heroes that they have by then. The first spends its gold on draws:
/// careful play must win all battles, and careless play must lose most of the tests, which are the elite battles and the last of each chapter. The second never
/// draws, and must finish the main quest all the same.
/// </summary>
sealed class StorySoak : ISoak
{
    const double LeastCareful = 0.5;

    /// <summary>Over all tests. It is about a half on average, and up to this for a player who draws well.</summary>
    const double MostCareless = 0.65;

    /// <summary>How far the power that the defeat screen suggests may lie from the one with which the battle is won here, which depends on the draws.</summary>
    const double PowerTolerance = 0.2;

    /// <summary>A player who loses the same battle this often gives up.</summary>
    const int MostDefeats = 20;

    const int MostDays = 14;

    int tries_ = 20;

    /// <summary>The battles to judge, for tuning a few of them; null for all.</summary>
    string[]? judged_;

    public string Name => "story";
    public string Description => "[--tries N] [--battles 2-8,6-8]  plays the story with and without draws, each battle both carefully and carelessly";
    public int Runs => 1;

    public void Configure(string[] args)
    {
        tries_ = args.Number("--tries") ?? tries_;
        judged_ = args.Option("--battles")?.Split(',');
    }

    public string? Run(int seed)
    {
        List<string> faults = [.. Play(seed, draws: true), .. Play(seed, draws: false)];
        return faults.Count == 0 ? null : string.Join("; ", faults);
    }

    List<string> Play(int seed, bool draws)
    {
        using var simulation = new Simulation(seed, CompiledContent.Resources());
        var server = simulation.Server;
        using var _ = server.Client.Enter();
        Localization.lang = Localization.Lang.English;
        var start = server.Today;
        StoryPlayer player = null!;
        List<string> faults = [];
        List<double> careless = [];
        HashSet<string> seen = [];
        bool isStuck = false;
        Do(() => player = new(NewPlayer.Make(server, new() { userid = "story", server_id = 1 }), simulation.Random, draws));

        Console.WriteLine($"{(draws ? "draws   " : "no draws")} day level heroes  power | careful: won stars  s | careless: won stars");
        while (!isStuck && player.Model.storyBattleStates.Values.Any(b => b.star == 0 && (draws || !b.isElite)))
        {
            var model = player.Model;
            var step = player.Model.curGuideState;
            if (model.storyBattleStates.Values.FirstOrDefault(IsDueElite) is { } elite) Win(elite);
            else if (step is not { isEnoughPlayerLevel: true }) Repeat();
            else if (step.type is not E_g_guide_type.battle) Do(() => player.Finish(step));
            else Win(model.storyBattleStates[GameMgr.combineIndex((uint)step.guide.value0, (uint)step.guide.value1)]);
            if (simulation.Errors.Count > 0) return [simulation.Errors[0]];
            if ((server.Today - start).Days > MostDays) return [.. faults, "the story isn't over after two weeks"];
        }
        if (draws) faults.AddRange((judged_ ?? []).Except(seen).Select(name => $"{name} was never fought"));
        if (careless.Count > 0) Console.WriteLine($"Careless play wins {careless.Average():0%} of the tests.");
        if (draws && careless.Count > 0 && careless.Average() > MostCareless) faults.Add("the tests are too easy");
        return faults;

        void Do(Action work)
        {
            if (server.Do(work) is not cs_error.ok and var error)
                throw new InvalidOperationException($"The server answers {error}. {simulation.Errors.FirstOrDefault()}");
        }

        bool IsDueElite(StoryBattleState battle) => battle is { isElite: true, isLock: false, star: 0, isEnoughTimes: true }
            && StoryPace.Level(battle.battle, server.Tables.g_story_battle_k.Values) <= player.Model.playerInfo.level;

        void Rest(StoryBattleState battle)
        {
            while (player.Model.energyMgrState.pveEnergy.energy < battle.battle.need_energy)
            {
                simulation.Time.Advance(3600);
                server.Step(0);
            }
        }

        void Repeat()
        {
            var battle = player.Model.storyBattleStates.Values.Last(b => b is { isElite: false, star: 3 });
            Rest(battle);
            Do(() => player.Sweep(battle));
        }

        // An elite battle allows a few attempts a day, and is fought again on the next.
        void Win(StoryBattleState battle)
        {
            Do(player.Prepare);
            string name = $"{battle.stage_id}-{battle.index}";
            if (judged_?.Contains(name) is not false && seen.Add(name)) Judge(battle, name);
            ulong key = GameMgr.combineIndex(battle.stage_id, battle.index);
            for (int defeats = 0; player.Model.storyBattleStates[key] is { star: 0, isEnoughTimes: true }; defeats++)
            {
                isStuck = defeats == MostDefeats;
                if (isStuck)
                {
                    faults.Add($"{name} can't be won");
                    return;
                }
                Rest(battle);
                Do(() => player.Play(battle));
            }
        }

        // Prints how both ways of playing fare.
        void Judge(StoryBattleState battle, string name)
        {
            var model = player.Model;
            var careful = Outcome.Of(tries_, () => player.Try(battle, isCareful: true));
            var random = Outcome.Of(tries_, () => player.Try(battle, isCareful: false));
            bool isLast = model.storyStageStates[battle.stage_id]!.normalBattles[^1].index == battle.index;
            // The battles with a guest are the tutorial. They are tuned for a player who trains only the one hero that the guide shows him.
            bool isTest = battle.isElite || isLast && !battle.isShowNpcHero;
            if (isTest) careless.Add(random.Won);
            long power = model.OnLegionHeros.Sum(h => h.power);
            uint suggested = battle.battleInfo.power;
            string? fault = draws && careful.Won < LeastCareful ? "too hard"
                : draws && Math.Abs(suggested - power) > PowerTolerance * power ? $"suggested at power {suggested}, but won at {power}"
                : null;
            if (fault is not null) faults.Add($"{name} is {fault}");
            Console.WriteLine($"  {name,-4} {(isTest ? '*' : ' ')} {(server.Today - start).Days + 1,3} {model.playerInfo.level,5} "
                + $"{model.OnLegionHeros.Count}×{model.OnLegionHeros.Average(h => h.level),-4:0} {power,6} | "
                + $"{careful.Won * 100,10:0} % {careful.Stars,5:0.0} {careful.Seconds,3:0}| {random.Won * 100,11:0} % {random.Stars,5:0.0}  "
                + $"{Localization.findLocText(battle.battleInfo.name)}  {fault}".TrimEnd());
        }
    }

    /// <summary>Averages over several tries.</summary>
    readonly record struct Outcome(double Won, double Stars, double Seconds)
    {
        const double FramesPerSecond = 8;

        public static Outcome Of(int tries, Func<cs_battle_result> fight)
        {
            var results = Enumerable.Range(0, tries).Select(_ => fight()).ToList();
            return new(results.Average(r => r.star > 0 ? 1 : 0), results.Average(r => r.star), results.Average(r => r.frame_count) / FramesPerSecond);
        }
    }
}
