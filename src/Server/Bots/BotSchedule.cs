using System.Reflection;

namespace Banners.Server;

/// <summary>Finds out which of the methods marked with a <see cref="BotTaskAttribute"/> are due, and runs them one at a time.</summary>
sealed class BotSchedule(GameServer server)
{
    const int SecondsBetweenPlans = 5, RivalsToChooseFrom = 5;

    /// <param name="Run">Takes the bot, and the person if the task is for one.</param>
    sealed record BotTask(string Name, BotTaskAttribute When, bool IsForPerson, Action<Player, Player> Run);

    static readonly BotTask[] tasks_ =
    [
        .. Handlers.Marked<BotTaskAttribute>()
            .OrderBy(m => m.Method.DeclaringType != typeof(Bots))
            .Select(m => Task($"{m.Method.DeclaringType!.Name}.{m.Method.Name}", m.Mark, m.Method)),
    ];

    static BotTask Task(string name, BotTaskAttribute when, MethodInfo method)
    {
        if (method.GetParameters().Length == 2) return new(name, when, true, method.CreateDelegate<Action<Player, Player>>());
        var run = method.CreateDelegate<Action<Player>>();
        return new(name, when, false, (bot, _) => run(bot));
    }

    readonly Queue<(BotTask Task, Player Subject)> due_ = [];
    readonly Dictionary<BotTask, double> nextTimes_ = [];
    double lastPlan_ = double.NegativeInfinity;

    /// <summary>In seconds; not the date, which the computer's owner may change.</summary>
    double Time => server.Client.Clock.RealTime;

    /// <summary>How often each task was done and how often refused since the server started.</summary>
    public SortedDictionary<string, (int Done, int Refused)> Counts { get; } = new(tasks_.ToDictionary(t => t.Name, _ => (0, 0)), StringComparer.Ordinal);

    /// <summary>The task that ran last, so that the soak can name what was slow.</summary>
    public string? LastRun { get; set; }

    /// <summary>Runs at most one task, so that a human player's request never waits for more.</summary>
    public void Step()
    {
        if (due_.Count == 0 && Time - lastPlan_ >= SecondsBetweenPlans) Plan(tasks_);
        if (due_.TryDequeue(out var next)) Run(next.Task, next.Subject);
    }

    /// <summary>Runs all due tasks of one kind now.</summary>
    public void RunAll<T>() where T : BotTaskAttribute
    {
        due_.Clear();
        Plan(tasks_.Where(t => t.When is T));
        while (due_.TryDequeue(out var next))
        {
            Run(next.Task, next.Subject);
            // The battles that the task has begun.
            while (server.DoNextDue()) { }
        }
    }

    void Plan(IEnumerable<BotTask> tasks)
    {
        lastPlan_ = Time;
        foreach (var task in tasks)
            foreach (var subject in DueFor(task))
                due_.Enqueue((task, subject));
    }

    /// <summary>The bots that should run the task now, or the human players it should be run for.</summary>
    IEnumerable<Player> DueFor(BotTask task)
    {
        var subjects = (task.IsForPerson ? server.Online.Where(p => p.HasName) : server.Bots.All).Where(p => HasUnlocked(p, task));
        if (task.When is not BotsEveryAttribute every) return subjects.Where(p => p.Peek.BotTasksDone.GetValueOrDefault(task.Name) != PeriodOf(task));

        bool isPlanned = nextTimes_.TryGetValue(task, out double next);
        if (isPlanned && Time < next) return [];
        nextTimes_[task] = Time + every.Minutes * 60 * (server.Random.NextDouble() + (isPlanned ? 0.5 : 0));
        if (!isPlanned) return [];
        return task.IsForPerson ? subjects : Pick(subjects) is { } bot ? [bot] : [];
    }

    /// <summary>The number of the day on which a daily task last fell due; always 1 for one that runs once.</summary>
    int PeriodOf(BotTask task) =>
        task.When is BotsDailyAttribute daily ? DateOnly.FromDateTime(server.Client.Clock.Now.DateTime.AddHours(-daily.Hour)).DayNumber : 1;

    bool HasUnlocked(Player player, BotTask task) =>
        !server.Tables.g_function_unlock_k.TryGetValue((byte)task.When.Needs, out var row) || player.Peek.State.player_info.level >= row.unlock_player_level;

    Player? Pick(IEnumerable<Player> players) => players.ToList() is { Count: > 0 } list ? list[server.Random.Next(list.Count)] : null;

    void Run(BotTask task, Player subject)
    {
        server.Bots.IsCatchingUp = task is { IsForPerson: false, When: not BotsEveryAttribute };
        var error = server.Do(() =>
        {
            MarkDone();
            if (!task.IsForPerson) task.Run(subject, subject);
            else if (Pick(server.Bots.Near(subject).Where(b => HasUnlocked(b, task)).Take(RivalsToChooseFrom)) is { } bot)
                task.Run(bot, subject);
        });
        server.Bots.IsCatchingUp = false;
        // A refusal has also rolled back the "done" mark, so the task would be retried forever.
        if (error is not cs_error.ok) server.Do(MarkDone);
        LastRun = task.Name;
        var (done, refused) = Counts[task.Name];
        Counts[task.Name] = error is cs_error.ok ? (done + 1, refused) : (done, refused + 1);

        void MarkDone()
        {
            if (task.When is not BotsEveryAttribute) subject.Data.BotTasksDone[task.Name] = PeriodOf(task);
        }
    }
}
