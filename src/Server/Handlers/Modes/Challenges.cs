namespace Banners.Server;

/// <summary>Sparring between players who meet in a town: one asks, the other accepts or declines, and both watch the same bout.</summary>
static class Challenges
{
    /// <summary>Who has challenged whom, by the one who has to answer.</summary>
    sealed class Asked : Dictionary<uint, uint>;

    [Answers(cs_request_type.request_challenge, MayRefuse = "the other player may be busy or gone")]
    static void Challenge(Player player, cs_uint32 whom)
    {
        Refusal.If(whom.value == player.Id);
        if (Bots.IsBot(whom.value))
        {
            // peaceful people
            player.Push(cs_s_push_type.challenge_response, new cs_challenge_response { id = player.Server.Player(whom.value).State.player_info });
            return;
        }
        Refusal.Unless(Rooms.IsThere(player, whom.value), cs_error.not_online);
        player.Server.Memory<Asked>()[whom.value] = player.Id;
        player.Server.Player(whom.value).Push(cs_s_push_type.challenge_request, player.State.player_info);
    }

    [Answers(cs_request_type.response_challenge, MayRefuse = "the challenge may have expired")]
    static cs_battle_pvp_info Answer(Player player, cs_challenge_response answer)
    {
        Refusal.Unless(player.Server.Memory<Asked>().Remove(player.Id, out uint asker) && asker == answer.id.id);
        Refusal.Unless(Rooms.IsThere(player, asker), cs_error.not_online);
        var challenger = player.Server.Player(asker);
        var bout = new cs_battle_pvp_info();
        if (answer.accept)
        {
            bout = Bout(challenger, player);
            challenger.Push(cs_s_push_type.challenge_start, bout);
            bout = StateChanges.Copy(bout);
            bout.bf_info.isPlayerOff = false;
        }
        challenger.Push(cs_s_push_type.challenge_response, new cs_challenge_response { id = player.State.player_info, accept = answer.accept });
        return bout;
    }

    /// <summary>It is for honour alone: nothing is won, so nothing is checked.</summary>
    [Answers(cs_request_type.challenge_battle_result, MayRefuse = "the challenge may have expired")]
    static void Finish(Player player) { }

    static cs_battle_pvp_info Bout(Player off, Player def)
    {
        var server = off.Server;
        var field = server.Tables.g_battle_k.Values.First(b => b.type == (byte)E_g_battle_type.pvp);
        var setup = BattleSetup.Make(field, E_g_battle_type.pvp, server.Random);
        (setup.off_player, setup.def_player) = (Side(off), Side(def));
        return new() { bf_info = setup, server_addr = "", off_player_id = off.Id, def_player_id = def.Id };
    }

    static cs_battle_player_info Side(Player player)
    {
        var model = player.Model();
        var side = BattleSetup.PlayerSide(model, model.BAOffensive ?? new() { type = cs_ba_type.offensive, heros = [] });
        Refusal.If(side.legions.Count == 0);
        return side;
    }
}
