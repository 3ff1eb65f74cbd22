/*
 * Simulates a month of server days and judges the world after each. Run makes a Month, whose Play
 * logs one person in and then calls PlayDay for each day that is not off. PlayDay restarts the
 * server, moves the clock, steps server and client together, records times and sizes, and runs the
 * checks. The first failure ends the run; otherwise Report prints the figures and Play compares
 * the sizes near two thirds of the run with the last ones.
 */
using System.Diagnostics;
using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// A month of the bots and one idle human player. The server is started again each day, runs for some hours and stays off on some days; on one day the clock
/// is a year ahead. Nothing may log an error, every <see cref="IWorldCheck"/> must hold, and the save must stop growing.
/// </summary>
sealed class WorldSoak : ISoak
{
    /// <summary>
    /// Three hours at a stride of 2 seconds make 5400 steps a day.
    /// </summary>
    const int Days = 30, HoursPerDay = 3, PersonLevel = 30;

    /// <summary>Seconds that pass in one step. The heartbeat goes by the clock, so this must stay well below its timeout.</summary>
    const double Stride = 2;

    /// <summary>How much larger the save and the login answer may be at the end than after two thirds of the run.</summary>
    const double MaxGrowth = 1.25;

    /// <summary>
    /// Must not be one of the days off, or the clock would never be ahead.
    /// </summary>
    const int DayWithTheClockAhead = 12;

    /// <summary>
    /// Leaves 26 days to play, with one gap of a single day and one of three.
    /// </summary>
    static readonly int[] daysOff_ = [9, 17, 18, 19];

    public string Name => "world";
    public string Description => $"{Days} days of the bots and one idle player, with restarts";
    public int Runs => 1;

    public string? Run(int seed) => new Month(seed).Play();

    sealed class Month(int seed)
    {
        readonly Simulation simulation_ = new(seed, CompiledContent.Resources(), hasBots: true);
        /// <summary>
        /// Sorted by name, so that the checks, which change the world, run in the same order each
        /// time.
        /// </summary>
        readonly List<IWorldCheck> checks_ = [.. Discovery.All<IWorldCheck>().OrderBy(c => c.GetType().Name, StringComparer.Ordinal)];
        readonly SortedDictionary<string, (int Done, int Refused)> tasks_ = new(StringComparer.Ordinal);
        /// <summary>
        /// The task is null for a step in which the schedule ran none.
        /// </summary>
        readonly List<(double Milliseconds, string? Task)> steps_ = [];
        readonly List<(long Save, int Login)> sizes_ = [];
        SimulatedPlayer client_ = null!;
        uint personId_;
        double longestStart_;
        long replayBytes_;

        /// <summary>
        /// Looked up at each use, because the server is started again every day and a kept Player
        /// would belong to an earlier one.
        /// </summary>
        Player Person => simulation_.Server.Player(personId_);

        public string? Play()
        {
            // Disposes the simulation at the end, so a Month can be played only once.
            using var _ = simulation_;
            string? failure = LogIn() ? null : "the person did not get into the town";
            var firstDay = simulation_.Time.GetUtcNow().Date;
            // A day off is just skipped: the next PlayDay moves the clock over the gap. A logged
            // error fails the day even if PlayDay found nothing.
            for (int day = 1; day <= Days && failure is null; day++)
                if (!daysOff_.Contains(day) && (PlayDay(firstDay.AddDays(day), day) ?? simulation_.Errors.FirstOrDefault()) is { } error)
                    failure = $"day {day}: {error}";
            if (failure is { }) return failure;
            Report();
            // With 26 played days this is index 17, which is day 22.
            var earlier = sizes_[sizes_.Count * 2 / 3];
            var last = sizes_[^1];
            return last.Save > earlier.Save * MaxGrowth ? $"the save keeps growing: from {earlier.Save} to {last.Save} bytes"
                : last.Login > earlier.Login * MaxGrowth + 4096 ? $"the login answer keeps growing: from {earlier.Login} to {last.Login} bytes"
                : null;
        }

        bool LogIn()
        {
            client_ = simulation_.Join("idler");
            client_.LogIn();
            if (!simulation_.Run(() => client_.Location != "")) return false;
            personId_ = client_.Game.playerState.playerId;
            // The person needs his role and level before the checks prepare him, since they may
            // join or fight with him.
            OnServer(() =>
            {
                Person.Request(cs_request_type.create_role, new cs_create_role { name = "Idler", role_id = 1 });
                BotGrowth.Begin(Person, PersonLevel);
                BotGrowth.CatchUp(Person);
                foreach (var check in checks_) check.Prepare(Person);
            });
            return Person.HasName;
        }

        string? PlayDay(DateTime date, int day)
        {
            simulation_.KillServer();
            // Starts between 3 and 22 o'clock. A session from 22 ends at about 1 the next day,
            // still before the earliest next start.
            var start = date.AddYears(day == DayWithTheClockAhead ? 1 : 0).AddHours(simulation_.Random.Next(3, 23));
            // Negative on the day after the one that is a year ahead, which sets the clock back.
            simulation_.Time.Advance((start - simulation_.Time.GetUtcNow().DateTime).TotalSeconds);
            long began = Stopwatch.GetTimestamp();
            simulation_.StartServer();
            longestStart_ = Math.Max(longestStart_, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            client_.Do(client_.relogin);
            if (!simulation_.Run(() => client_.Location == "town")) return "the person could not log in";

            var schedule = simulation_.Server.Bots.Schedule;
            for (int i = 0; i < HoursPerDay * 3600 / Stride; i++)
            {
                simulation_.Time.Advance(Stride);
                // Cleared before each step, so that a name found afterwards belongs to this step
                // and not to an earlier one.
                schedule.LastRun = null;
                began = Stopwatch.GetTimestamp();
                simulation_.Server.Step(Stride);
                steps_.Add((Stopwatch.GetElapsedTime(began).TotalMilliseconds, schedule.LastRun));
                client_.Step(Stride);
            }
            if (!Person.IsOnline) return "the person lost his connection";
            // Adds this session's counts to those of the days before; a new name starts from
            // zeros.
            foreach (var (name, count) in schedule.Counts)
                tasks_[name] = (tasks_.GetValueOrDefault(name).Done + count.Done, tasks_.GetValueOrDefault(name).Refused + count.Refused);
            // Written out first, so that the sizes below include the latest state.
            simulation_.Disk.FlushAll();
            // Key true holds the replays, key false the rest, which counts as the save.
            var files = simulation_.Disk.Files.ToLookup(f => f.Key.StartsWith(BattleRecords.Folder, StringComparison.Ordinal), f => (long)f.Value.Length);
            // Replays fill their slots, each a file and its backup, for weeks; they are bounded by number.
            if (files[true].Count() > 2 * BattleRecords.Capacity * Enum.GetValues<BattleRecords.Mode>().Length) return "too many replays are kept";
            replayBytes_ = files[true].Sum();
            sizes_.Add((files[false].Sum(), Person.Peek.State.ToBytes().Length));
            // Evaluated lazily: after the first failing check the others do not run.
            return checks_.Select(check => RunCheck(check, day)).FirstOrDefault(error => error is { });
        }

        string? RunCheck(IWorldCheck check, int day)
        {
            string? wrong = null;
            // A refused transaction replaces whatever the check itself has returned.
            if (OnServer(() => wrong = check.Check(Person, day)) is not cs_error.ok and var error) wrong = $"refused with {error}";
            return wrong is null ? null : $"{check.GetType().Name}: {wrong} {simulation_.Errors.FirstOrDefault()}";
        }

        cs_error OnServer(Action work)
        {
            using var _ = simulation_.Server.Client.Enter();
            return simulation_.Server.Do(work);
        }

        void Report()
        {
            // The last entry must be the longest step for the summary below.
            steps_.Sort((a, b) => a.Milliseconds.CompareTo(b.Milliseconds));
            var times = steps_.ToLookup(s => s.Task, s => s.Milliseconds);
            // Leaves out tasks that were never a step's last run, as they have no times for a
            // median.
            foreach (var (name, (done, refused)) in tasks_.Where(t => times.Contains(t.Key)))
                Console.WriteLine($"  {name,-40}{done,6} done{refused,6} refused; median {FrameComparison.Median([.. times[name]]),5:F1} ms");
            Console.WriteLine($"  server step: longest {steps_[^1].Milliseconds:F1} ms ({steps_[^1].Task ?? "no task"}), "
                + $"{steps_.Count(s => s.Milliseconds > 1000 / 30.0)} of {steps_.Count} longer than a frame; longest start {longestStart_:F0} ms");
            Console.WriteLine($"  save: {sizes_[0].Save / 1024} KB after the first day, {sizes_[^1].Save / 1024} KB at the end, "
                + $"and {replayBytes_ / 1024} KB of replays; "
                + $"login answer: {sizes_[0].Login} and {sizes_[^1].Login} bytes");
        }
    }
}
