/*
 * Lets one simulated client play against a server within a rehearsal and compares their views
 * after every turn. Run logs the player in, has PlayerGifts equip him and then takes one
 * PlayerTurn after another, each finished before the next begins. Difference turns both models
 * into lines of text through Describe and looks for lines that only one side has. The first
 * complaint, difference, exception or unanswered turn ends the run and is its result. Gifts and
 * turns share the rehearsal's Random, so the seed determines them.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// A player asks at random for everything that his heroes, his gear and his goods allow, and for much that they don't.
/// After each answer his client's model must equal one built afresh from the server's record, and nothing may be granted
/// that the client has not foreseen.
/// </summary>
public sealed class PlayerSoak : ISoak
{
    const int Steps = 400;

    public string Name => "player";
    public string About => "training, wearing, buying and selling at random, by client and server";
    public int Runs => 5;

    public string? Run(int seed)
    {
        using var rehearsal = new Rehearsal(seed, CompiledContent.Resources());
        var (random, player) = (rehearsal.Random, rehearsal.Join("player"));
        player.LogIn();
        if (!rehearsal.Run(() => player.Place != "")) return "The player can't log in: " + string.Join("\n", rehearsal.Errors);
        var server = rehearsal.Server;
        uint id = player.Game.playerState.playerId;
        // The gifts are made on the server, not asked for by the client, so the rehearsal runs on
        // before the first turn.
        using (server.Client.Enter()) server.Do(() => PlayerGifts.Give(server.Player(id), random));
        rehearsal.Run(1);

        Dictionary<string, int> done = [];
        for (int step = 0; step < Steps; step++)
        {
            var turn = new PlayerTurn(player.Game, random);
            player.Do(turn.Take);
            // Take only starts the turn; the rehearsal must run on for the answer to arrive,
            // within a limit of 30.
            if (!rehearsal.Run(() => turn.IsOver, 30)) return $"{turn.What} was never answered";
            if (turn.Succeeded) done[turn.What] = done.GetValueOrDefault(turn.What) + 1;
            // The models are compared only if the turn itself has nothing to complain about.
            string? difference = turn.Complaint ?? Difference(player, server, id);
            if (difference is not null) return $"step {step}, {turn.What}: {difference}";
            if (rehearsal.Exceptions.Count > 0) return $"step {step}, {turn.What}: {rehearsal.Exceptions[0]}";
        }
        Console.WriteLine($"  {seed}: " + string.Join(", ", done.OrderBy(d => d.Key, StringComparer.Ordinal).Select(d => $"{d.Key} {d.Value}")));
        return null;
    }

    static string? Difference(SimulatedPlayer player, GameServer server, uint id)
    {
        List<string> shown = [], real;
        player.Do(() => shown = [.. Describe(player.Game.playerState)]);
        using (server.Client.Enter()) real = [.. Describe(server.Player(id).Model())];
        // The lines are compared as sets, so order doesn't matter. If the client has "item 7 3"
        // and the server "item 7 2", each side has one line that the other lacks. A thing known to
        // one side only leaves the other text empty.
        string? wrong = shown.Except(real).FirstOrDefault(), missing = real.Except(shown).FirstOrDefault();
        return wrong is null && missing is null ? null : $"the client shows\n    {wrong}\n  instead of\n    {missing}";
    }

    /// <summary>
    /// Only what is written here is compared, so new state needs a line of its own. Each line names
    /// its kind, and its id where there are several, so that equal values of different things don't
    /// pass for each other.
    /// </summary>
    static IEnumerable<string> Describe(PlayerState ps) =>
    [
        $"player {Bytes(ps.playerInfo.raw)} exp {ps.player_exp} vip {ps.vip_exp}",
        .. Enum.GetValues<E_g_res_type>().Select(type => $"{type} {ps.getResourceValue(type)}"),
        .. ps.itemStates.Values.Where(i => i.IsHave).Select(i => $"item {i.id} {i.count}"),
        .. ps.heroStates.Values.Select(h => $"hero {h.hero_guid:x} power {h.power} line-up {h.InBattleArray} {Bytes(h.GetRawData())} {Properties(h)}"),
        .. ps.heroEquipStates.Values.Select(e => $"equipment {e.guid:x} worn by {e.heroGuid:x} {Bytes(e.GetRawData())}"),
        .. ps.heroMagicWeaponStates.Values.Select(w => $"treasure {w.guid:x} worn by {w.heroGuid:x} {(w.isOnHero ? w.Slot : 0)} {Bytes(w.GetRawData())}"),
        .. ps.professionStates.Values.Select(p => $"profession {p.profession} {p.promotionLevel} {string.Join(' ', p.promotionEquipInfoArray)}"),
        .. ps.BAS.Values.OfType<cs_ba>().Select(b => $"line-up {Bytes(b)}"),
        .. ps.mountStates.Values.Where(m => m.had).Select(m => $"mount {m.stat.id} {m.is_ride}"),
        .. ps.Equips.Values.Select(e => $"outfit {e.equipStat.id} {e.State}"),
        .. ps.titleState.titles.Select(t => $"title {t.id} {t.onPlayer}"),
        .. ps.mallState.mall_goods.Values.Select(g => $"mall {g.id} {g.dailyTimes}"),
        .. ps.mails.mails.Values.Select(m => $"mail {m.mailId:x} {m.isRead} {Bytes(m.accessorys)}"),
        $"riding {ps.ridingState.level} {ps.ridingState.exp}",
    ];

    /// <summary>
    /// The format R keeps the full precision, so that even the smallest deviation shows.
    /// </summary>
    static string Properties(HeroState hero) => string.Join(' ', hero.heroPropertyDict.Select(p => $"{p.Key}:{p.Value:R}"));

    /// <summary>
    /// The serialized form takes in all that the record writes, without naming its fields here.
    /// </summary>
    static string Bytes(IRecord record)
    {
        List<byte> bytes = [];
        record.serialize(new RecordWriter(bytes));
        return Convert.ToHexString([.. bytes]);
    }
}
