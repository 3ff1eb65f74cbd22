using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>
/// The running camp war: who fights for which camp, and each one's score per day and battlefield. At midnight the camp with the lower score loses the day on a
/// battlefield; after the last day the next war begins.
/// </summary>
public sealed partial class CampWar
{
    const string Document = "camp-war";

    /// <summary>The client takes news and battle results for this war only.</summary>
    public const byte Id = 1;

    /// <summary>A camp that has lost a battlefield on this many days is driven from it.</summary>
    const int Lines = 3;

    public sealed class Fighter
    {
        public byte Camp;

        /// <summary>The battlefield that he is on; 0 for none.</summary>
        public byte Field;

        public bool IsProvoking;
        public uint Streak, Wins, Battles;
        public List<Score> Scores = [];

        public uint Sum(int? day = null, int? field = null) =>
            (uint)Scores.Where(s => s.Day == (day ?? s.Day) && s.Field == (field ?? s.Field)).Sum(s => s.Points);
    }

    public sealed record Score(byte Day, byte Field, uint Points);

    public sealed record Defeat(byte Day, byte Field, byte Camp);

    public DateTime Began;

    /// <summary>From 1; 0 before the first war.</summary>
    public byte Day;

    public SortedDictionary<uint, Fighter> Fighters = [];
    public List<Defeat> Defeats = [];

    public DateTime EndOfDay => Began.AddDays(Day);

    static g_jueZhan Row(GameServer server) => server.Tables.g_jueZhan_k.GetValueOrDefault(Id) ?? throw new Refusal(cs_error.function_not_open);

    public static byte[] Camps(GameServer server) => Row(server) is var row ? [row.camp1_id, row.camp2_id] : [];

    public static byte[] Fields(GameServer server) =>
        Row(server) is var row ? [row.battlefield1_id, row.battlefield2_id, row.battlefield3_id] : [];

    public static byte Enemy(GameServer server, byte camp) => Camps(server).First(other => other != camp);

    /// <summary>The current war, caught up to the current time.</summary>
    public static CampWar Of(GameServer server)
    {
        var war = server.Store.Get<CampWar>(Document);
        // The war has come this far while the clock was ahead.
        if (war.Day > 0 && server.Today < war.Began.AddDays(war.Day - 1)) war.Began = server.Today.AddDays(1 - war.Day);
        while (war.Day == 0 || server.Today >= war.EndOfDay)
        {
            if (war.Day > 0) war.CloseDay(server);
            if (war.Day > 0 && war.Day < TableUtil.GetGlobalVarInt(jueZhan_longest_duration)) war.Day++;
            else war.BeginNext(server);
        }
        war.SkirmishUntil(server, server.Client.Clock.Now.DateTime);
        return war;
    }

    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost) => server.Store.Get<CampWar>(Document).Fighters.RemoveAll(isLost);

    void CloseDay(GameServer server)
    {
        SkirmishUntil(server, EndOfDay);
        foreach (byte field in Fields(server))
        {
            var ranking = Camps(server).OrderBy(camp => CampScore(camp, Day, field)).ToList();
            if (CampScore(ranking[0], Day, field) < CampScore(ranking[1], Day, field)) Defeats.Add(new(Day, field, ranking[0]));
        }
    }

    void BeginNext(GameServer server)
    {
        byte winner = Camps(server).OrderBy(camp => Defeats.Count(d => d.Camp == camp)).ThenByDescending(camp => CampScore(camp)).First();
        var prize = (uint)TableUtil.GetGlobalVarInt(juezhan_win_camp_reward);
        foreach (var (id, fighter) in Fighters)
        {
            if (Bots.IsBot(id)) continue;
            if (fighter.Camp == winner && fighter.Battles > 0)
                Mailbox.Send(server.Player(id), E_g_mail_type.jueZhan, "mail_juezhan_won_title", "mail_juezhan_won_content", RwdUtil.RwdId2CSRwds(prize));
            if (fighter.Field != 0) CampWarSeries.Of(server.Player(id)).LostDays = (byte)Fails(fighter.Camp, fighter.Field, beforeDay: Day);
        }

        Began = server.Today;
        Day = 1;
        Fighters = [];
        Defeats = [];
        DeployBots(server);
    }

    uint CampScore(byte camp, int? day = null, int? field = null) => (uint)Fighters.Values.Where(f => f.Camp == camp).Sum(f => f.Sum(day, field));

    public int Fails(byte camp, byte field, int beforeDay = int.MaxValue) => Defeats.Count(d => d.Camp == camp && d.Field == field && d.Day < beforeDay);

    /// <summary>Counts a battle of this fighter on his battlefield.</summary>
    public void Count(Fighter fighter, bool isWon, uint points)
    {
        fighter.Battles++;
        fighter.Wins += isWon ? 1u : 0;
        fighter.Streak = isWon ? fighter.Streak + 1 : 0;
        if (points > 0) fighter.Scores.Put(new(Day, fighter.Field, fighter.Sum(Day, fighter.Field) + points), s => s.Day == Day && s.Field == fighter.Field);
    }

    /// <summary>Open all day but for a truce before midnight. The record stays the same within a phase, for every change of it is pushed.</summary>
    public cs_jueZhan_mgr Phase(Player player)
    {
        const uint DaySeconds = 24 * 3600;
        uint now = player.Server.Now, midnight = now + player.TimerUntil(EndOfDay).dur, truce = midnight - (uint)player.Setting(jueZhan_daily_truce_time);
        var timer = now < truce
            ? new cs_timer { ts = midnight - DaySeconds, dur = DaySeconds - (midnight - truce) }
            : new() { ts = truce, dur = midnight - truce };
        return new() { state = now < truce ? cs_jueZhan_state.open : cs_jueZhan_state.truce, timer = timer, cur_day = Day, id_list = [Id] };
    }

    public cs_jueZhan_battlefield Battlefield(GameServer server, byte field) => new()
    {
        id = field,
        state = Camps(server).Any(camp => Fails(camp, field) >= Lines) ? cs_jueZhan_state.close : cs_jueZhan_state.open,
        last_camp_id = Defeats.FindLast(d => d.Field == field)?.Camp ?? 0,
        camps_info =
        [
            .. from camp in Camps(server)
               let present = Fighters.Values.Where(f => f.Camp == camp && f.Field == field).ToList()
               select new cs_jueZhan_battlefield_camp
               {
                   camp_id = camp,
                   join_num = (uint)present.Count,
                   provoked_num = (uint)present.Count(f => f.IsProvoking),
                   score = CampScore(camp, Day, field),
                   win_times = (byte)Fails(Enemy(server, camp), field),
                   fail_times = (byte)Fails(camp, field),
               },
        ],
    };

    /// <summary>The best of a camp, over the whole war or on one day and battlefield.</summary>
    public List<cs_jueZhan_player_rank> Ranking(GameServer server, byte camp, int max, int? day = null, int? field = null) =>
    [
        .. Fighters.Select(f => (Id: f.Key, Fighter: f.Value, Points: f.Value.Sum(day, field)))
            .Where(f => f.Fighter.Camp == camp && f.Points > 0).OrderByDescending(f => f.Points).Take(max)
            .Select((f, i) => new cs_jueZhan_player_rank
            {
                player_id = server.Player(f.Id).Peek.State.player_info,
                rank = (byte)(i + 1), score = f.Points, win_times = f.Fighter.Wins, total_times = f.Fighter.Battles,
            }),
    ];
}
