namespace Banners.Server;

/// <summary>
/// The bots: ordinary players without a login, one for each text "bot_name_N". Features give them work with a <see cref="BotTaskAttribute"/> or
/// <see cref="GameServer.After"/>; see docs/server.md.
/// </summary>
public sealed class Bots(GameServer server)
{
    /// <summary>Bot ids are below those of all human players.</summary>
    const uint FirstId = 1001;

    const int LowestLevel = 5, HighestLevel = 45, StrollerSpacing = 10, HoursOnline = 10;

    /// <summary>How long a bot stays who has come online outside his hours.</summary>
    const int VisitSeconds = 5 * 60;

    /// <summary>A bot's last time online outside his hours.</summary>
    sealed class ExtraVisit
    {
        public cs_timer Timer = new();
    }

    readonly List<Player> all_ = [];

    internal BotSchedule Schedule { get; } = new(server);

    /// <summary>The bots are growing or doing their work of the day, for all the time that has passed.</summary>
    internal bool IsCatchingUp { get; set; }

    /// <summary>From the lowest starting level to the highest; empty on a server that has not started them.</summary>
    public IReadOnlyList<Player> All => all_;

    /// <summary>Those who walk about in the town.</summary>
    public IEnumerable<Player> Strollers => all_.Where(IsStroller);

    public static bool IsBot(uint id) => id is >= FirstId and <= Accounts.FirstId;

    static bool IsStroller(Player bot) => (bot.Id - FirstId) % StrollerSpacing == 2;

    /// <summary>All of them, those closest to the player's level first.</summary>
    public IEnumerable<Player> Near(Player player) =>
        all_.Where(b => b != player).OrderBy(b => Math.Abs(b.Peek.State.player_info.level - player.Peek.State.player_info.level));

    /// <summary>
    /// Each bot is online at certain hours of the day; the strollers always are. Whoever acts at another time is online for a few minutes, or as long as he is
    /// in a boss team.
    /// </summary>
    internal bool AppearsOnline(Player bot) => IsInHisHours(bot) || !bot.IsOver(bot.Peek.Feature<ExtraVisit>().Timer) || IsInBossTeam(bot);

    static bool IsInBossTeam(Player bot) =>
        bot.Peek.State.alliance_boss_team is { team_id: not 0, status: not cs_alliance_boss_team_status.final } team && !bot.IsOver(team.timer);

    /// <summary>When a bot who appears offline went.</summary>
    internal uint OfflineSince(Player bot)
    {
        const uint Hour = 3600;
        var visit = bot.Peek.Feature<ExtraVisit>().Timer;
        return Math.Max(server.Now / Hour * Hour - (HourOf(bot) - HoursOnline) * Hour, visit.ts + visit.dur);
    }

    /// <summary>
    /// Whoever acts outside his hours comes online for it. When he catches up he goes again at once, or all bots would be online at the start of the day.
    /// </summary>
    internal void NoteAct(Player bot)
    {
        if (IsInHisHours(bot)) return;
        bool isNewVisit = bot.IsOver(bot.Peek.Feature<ExtraVisit>().Timer);
        if (isNewVisit || !IsCatchingUp) bot.Data.Feature<ExtraVisit>().Timer = bot.TimerFor(IsCatchingUp ? 0 : VisitSeconds);
        if (isNewVisit && !IsCatchingUp) Membership.Refresh(bot);
    }

    bool IsInHisHours(Player bot) => IsStroller(bot) || HourOf(bot) < HoursOnline;

    /// <summary>
    /// The hour of the bot's own day, which begins when he comes online. The ids of an alliance's first members are 7 apart, and the factor spreads their days
    /// evenly.
    /// </summary>
    uint HourOf(Player bot) => ((uint)server.Client.Clock.Now.Hour + bot.Id * 2) % 24;

    /// <summary>A bot's name is taken in both languages, since it changes with the server's.</summary>
    internal bool HasName(string name) => all_.Exists(b => NameOf(b.Id) is { } text && (text.chinese == name || text.english == name));

    loc_text? NameOf(uint id) => server.Tables.loc_text_k.GetValueOrDefault($"bot_name_{id - FirstId + 1}");

    /// <summary>Creates the bots that the save lacks, names them in the server's language and grows them by the days that have passed.</summary>
    public void Start()
    {
        using var _ = server.Client.Enter();
        uint count = 0;
        while (NameOf(FirstId + count) is { }) count++;
        List<Player> bots = [];
        IsCatchingUp = true;
        var error = server.Do(() =>
        {
            for (uint index = 0; index < count; index++)
            {
                var bot = server.Exists(FirstId + index) ? server.Player(FirstId + index) : Make(index, count);
                Name(bot);
                BotGrowth.CatchUp(bot);
                bots.Add(bot);
            }
        });
        IsCatchingUp = false;
        all_.Clear();
        if (error is not cs_error.ok) return;
        all_.AddRange(bots);
        Schedule.RunAll<BotsOnceAttribute>();
    }

    /// <summary>Does all the daily work that is due at once, instead of one task a step. For tests that have moved the clock.</summary>
    public void CatchUp()
    {
        using var _ = server.Client.Enter();
        Schedule.RunAll<BotsDailyAttribute>();
    }

    Player Make(uint index, uint count)
    {
        const ushort ServerId = 1;
        var bot = NewPlayer.Make(server, FirstId + index, ServerId);
        // Every third name in content/texts/bots.tsv is a woman's.
        int gender = index % 3 == 2 ? 1 : 0;
        var roles = server.Tables.g_role_info_k.Values.Where(r => r.gender == gender).ToList();
        bot.State.player_info.role_id = roles[server.Random.Next(roles.Count)].id;
        BotGrowth.Begin(bot, (int)(LowestLevel + (HighestLevel - LowestLevel) * index / Math.Max(count - 1, 1)));
        return bot;
    }

    void Name(Player bot)
    {
        string name = Localization.findLocText(NameOf(bot.Id)!.id);
        var info = bot.State.player_info;
        var names = server.Accounts.ByName;
        if (info.name == name) return;
        // A human player in a save from before this bot may have the name.
        while (names.GetValueOrDefault(name, bot.Id) != bot.Id) name += "·";
        names.Remove(info.name);
        names[name] = bot.Id;
        info.name = name;
    }

    /// <summary>Once a day a bot goes through the login events, so that features keep its state as current as a human player's.</summary>
    [BotsDaily]
    static void Visit(Player bot)
    {
        BotGrowth.CatchUp(bot);
        bot.State.mails.mails.Clear();
        bot.Data.LastLogin = bot.Server.Now;
        PlayerEvents.Run(PlayerEvent.Login, bot);
        PlayerEvents.Run(PlayerEvent.Minute, bot);
    }

    /// <summary>The first visit comes before all one-time bot tasks.</summary>
    [BotsOnce]
    static void FirstVisit(Player bot) => Visit(bot);
}
