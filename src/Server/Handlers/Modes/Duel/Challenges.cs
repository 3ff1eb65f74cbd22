namespace Banners.Server;

/// <summary>
/// Duels between players who meet in town: one asks, the other accepts or declines. They are fought in a <see cref="DuelRoom"/>, for no score.
/// </summary>
static class Challenges
{
    const double BotAcceptChance = 0.85, BotThinkingSeconds = 1.5;

    /// <summary>A challenge without an answer is declined then.</summary>
    const double SecondsToAnswer = 30;

    /// <summary>The object distinguishes a challenge from the challenger's next.</summary>
    sealed class Pending(uint challenger)
    {
        public uint Challenger => challenger;
    }

    /// <summary>By challenged player.</summary>
    sealed class PendingChallenges : Dictionary<uint, Pending>;

    [HandlesRequest(cs_request_type.request_challenge, MayRefuse = "the other player may be busy, gone or not want it")]
    static void Challenge(Player player, cs_uint32 target)
    {
        var server = player.Server;
        var other = player.Server.Player(target.value);
        Refusal.If(other == player);
        Refusal.If(Relations.HasBlocked(other, player.Id), cs_error.target_player_shieldedyou);
        Refusal.Unless(IsInTown(player, of: player) && IsInTown(other, of: player), cs_error.not_online);
        Refusal.If(DuelMatching.IsBusy(player) || DuelMatching.IsBusy(other), cs_error.pvp_isPlaying);
        var pending = server.Memory<PendingChallenges>();
        // The question to the challenged player replaces the one that he hasn't answered.
        if (pending.TryGetValue(other.Id, out var earlier) && earlier.Challenger != player.Id) Decline(other);
        var challenge = pending[other.Id] = new(player.Id);
        server.After(SecondsToAnswer, () =>
        {
            if (pending.GetValueOrDefault(other.Id) == challenge) Decline(other);
        });
        other.Push(cs_s_push_type.challenge_request, player.State.player_info);
        if (other.IsBot)
            server.After(BotThinkingSeconds, () => other.Request(cs_request_type.response_challenge,
                new cs_challenge_response { id = new() { id = player.Id }, accept = server.Random.NextDouble() < BotAcceptChance }));
    }

    /// <summary>Players can also be challenged from rank lists, the chat and the world map. Bots come to town when they are needed.</summary>
    static bool IsInTown(Player player, Player of) => player.IsBot || Rooms.IsInSameTown(of, player.Id);

    [HandlesRequest(cs_request_type.response_challenge, MayRefuse = "the challenge may have expired")]
    static cs_battle_pvp_info Answer(Player player, cs_challenge_response answer)
    {
        if (answer.accept) return Accept(player, answer.id.id);
        Refuse(player, answer.id.id);
        return new();
    }

    /// <summary>If both had asked each other, neither challenge stands any more. A No to one that has expired is no error.</summary>
    static void Refuse(Player player, uint other)
    {
        var pending = player.Server.Memory<PendingChallenges>();
        if (pending.GetValueOrDefault(player.Id)?.Challenger == other) Decline(player);
        if (pending.GetValueOrDefault(other)?.Challenger == player.Id) pending.Remove(other);
    }

    /// <summary>
    /// The challenger must get the setup before the answer, on which he enters the battle scene. If the duel can't begin, the challenge is left to run out, so
    /// that he gets an answer too.
    /// </summary>
    static cs_battle_pvp_info Accept(Player player, uint challengerId)
    {
        var pending = player.Server.Memory<PendingChallenges>();
        // Both had asked each other, and the other's yes came first. The client shows no message for this error.
        Refusal.If(DuelRoom.AreRivals(player, challengerId), cs_error.invalid_xxx);
        Refusal.Unless(pending.TryGetValue(player.Id, out var challenge) && challenge.Challenger == challengerId, cs_error.challenge_invalid);
        var challenger = player.Server.Player(challengerId);
        Refusal.Unless(IsInTown(challenger, of: challenger), cs_error.not_online);
        Refusal.If(DuelMatching.IsBusy(player) || DuelMatching.IsBusy(challenger), cs_error.pvp_isPlaying);
        DuelRoom.Open(challenger, player, isRanked: false);
        challenger.Push(cs_s_push_type.challenge_start, Invitation(isOff: true));
        // The duel closes the question that he himself had open.
        if (pending.Remove(challenger.Id, out var other) && other.Challenger != player.Id)
            Reply(player.Server.Player(other.Challenger), challenger, isAccepted: false);
        pending.Remove(player.Id);
        Reply(challenger, player, isAccepted: true);
        return Invitation(isOff: false);

        // Only the map and the side: the armies are picked in the room.
        cs_battle_pvp_info Invitation(bool isOff) => new()
        {
            bf_info = new() { map = Rivalry.Field(player.Server, E_g_global_var.pvp_battle_id).map, isPlayerOff = isOff },
            off_player_id = challenger.Id,
            def_player_id = player.Id,
        };
    }

    /// <summary>His client forgets the question, so nobody would ever answer the challenger.</summary>
    [On(PlayerEvent.Logout)]
    static void Forget(Player player) => Decline(player, cs_error.not_online);

    static void Decline(Player challenged, cs_error reason = cs_error.ok)
    {
        if (challenged.Server.Memory<PendingChallenges>().Remove(challenged.Id, out var challenge))
            Reply(challenged.Server.Player(challenge.Challenger), challenged, isAccepted: false, reason);
    }

    static void Reply(Player challenger, Player challenged, bool isAccepted, cs_error reason = cs_error.ok) =>
        challenger.Push(cs_s_push_type.challenge_response,
            new cs_challenge_response { id = challenged.State.player_info, accept = isAccepted, reason = reason });

    /// <summary>The room has already decided the result, unless the player couldn't enter it.</summary>
    [HandlesRequest(cs_request_type.challenge_battle_result)]
    static void Finish(Player player) => DuelMatching.Of(player).Rooms.GetValueOrDefault(player)?.Leave(player);

    /// <summary>Rarely, and only for a player in town who has unlocked duels. Not during a boss team battle, which a duel would cost him.</summary>
    [BotsEvery(120, Needs = E_g_function.pvp)]
    static void ChallengePerson(Player bot, Player person)
    {
        Refusal.Unless(Rooms.IsInSameTown(person, person.Id) && person.Peek.State.alliance_boss_team.team_id == 0);
        bot.Request(cs_request_type.request_challenge, new cs_uint32 { value = person.Id });
    }
}
