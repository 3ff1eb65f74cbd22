namespace Banners.Server;

/// <summary>
/// The bots' part in the war. Their battles among each other are decided by power and chance, not fought: there are thousands a day. One bot moves each minute,
/// and many more while a human player watches the map.
/// </summary>
public sealed partial class CampWar
{
    public const int LongestSeries = 10;
    const int FirstPraisedStreak = 6;
    const double GarrisonChance = 0.3, ChanceAgainstGarrison = 0.75, ProvokeChance = 0.25;

    /// <summary>The time up to which the bots' moves have been simulated.</summary>
    public DateTime Skirmished;

    /// <summary>Both camps get bots of all levels on every battlefield. Every seventh joins later, which produces a news item.</summary>
    void DeployBots(GameServer server)
    {
        Skirmished = Began;
        var camps = Camps(server);
        var fields = Fields(server);
        foreach (var (i, bot) in server.Bots.All.Index())
            if (i % 7 != 6) Fighters[bot.Id] = new() { Camp = camps[(i + Began.Day) % camps.Length], Field = fields[i / camps.Length % fields.Length] };
    }

    void SkirmishUntil(GameServer server, DateTime time)
    {
        if (Skirmished > time) Skirmished = time;
        for (; Skirmished.AddMinutes(1) <= time; Skirmished = Skirmished.AddMinutes(1)) Skirmish(server);
    }

    /// <summary>One bot's move, and the news that it makes, if any.</summary>
    public cs_jueZhan_msg? Skirmish(GameServer server)
    {
        if (server.Bots.All.Count == 0) return null;
        var bot = server.Bots.All[server.Random.Next(server.Bots.All.Count)];
        var random = server.Random;
        if (!Fighters.TryGetValue(bot.Id, out var fighter))
        {
            Fighters[bot.Id] = new() { Camp = Camps(server).MinBy(camp => Fighters.Values.Count(f => f.Camp == camp)) };
            return News(E_g_jueZhan_msg.jueZhan_msg_join_camp, bot);
        }
        if (fighter.Field != 0) return Fight(bot, fighter);
        fighter.Field = random.GetItems(Fields(server), 1)[0];
        fighter.IsProvoking = random.NextDouble() < ProvokeChance;
        return News(E_g_jueZhan_msg.juezhan_msg_jinJun, bot);
    }

    cs_jueZhan_msg? Fight(Player bot, Fighter fighter)
    {
        var server = bot.Server;
        var random = bot.Server.Random;
        var enemies = Fighters.Where(f => Bots.IsBot(f.Key) && f.Value.Field == fighter.Field && f.Value.Camp != fighter.Camp).Select(f => f.Key).ToList();
        var rival = enemies.Count == 0 || random.NextDouble() < GarrisonChance ? null : server.Player(enemies[random.Next(enemies.Count)]);
        bool isWon = random.NextDouble() < (rival is null ? ChanceAgainstGarrison : Strength(bot) / (Strength(bot) + Strength(rival)));

        var worth = server.Tables.g_jueZhan_score_k[(byte)(fighter.Streak + 1)];
        Count(fighter, isWon, !isWon ? 0 : rival is null ? worth.npc_score : worth.player_score);
        var news = isWon || rival is null ? BattleNews(bot, isWon, rival) : News(E_g_jueZhan_msg.jueZhan_msg_beatPlayer, rival, bot);
        if (isWon && fighter.Streak < LongestSeries) return news;

        fighter.Streak = 0;
        bool isLastOfCamp = !Fighters.Any(f => Bots.IsBot(f.Key) && f.Value != fighter && f.Value.Field == fighter.Field && f.Value.Camp == fighter.Camp);
        if (!isLastOfCamp) fighter.Field = 0;
        return news;

        static double Strength(Player player) => Math.Pow(player.Peek.State.player_info.power, 2);
    }

    /// <summary>The news item for a battle that has just been counted, if any. Without a rival it was against a garrison or a mirror.</summary>
    public cs_jueZhan_msg? BattleNews(Player player, bool isWon, Player? rival) => (isWon, rival) switch
    {
        (true, _) when Fighters[player.Id].Streak >= FirstPraisedStreak => News(E_g_jueZhan_msg.jueZhan_msg_lianSheng, player),
        (true, not null) => News(E_g_jueZhan_msg.jueZhan_msg_beatPlayer, player, rival),
        (false, null) => News(E_g_jueZhan_msg.juezhan_msg_defeatedForComputer, player),
        _ => null,
    };

    public cs_jueZhan_msg News(E_g_jueZhan_msg type, Player player, Player? rival = null) => new()
    {
        juezhanId = Id,
        type = (byte)type,
        player_id = player.Peek.State.player_info,
        rival_type = (byte)(rival is null ? cs_juezhan_rival_type.npc : cs_juezhan_rival_type.player),
        rival_id = rival?.Peek.State.player_info ?? new(),
        battlefield_id = Fighters[player.Id].Field,
        camp_id = Fighters[player.Id].Camp,
        win_times = (byte)Fighters[player.Id].Streak,
        ts = player.Server.Now,
    };
}
