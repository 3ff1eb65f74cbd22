namespace Banners.Server;

/// <summary>Invitation codes, and the rewards for the players who enter one and those whose code is entered.</summary>
static class Invitations
{
    const string Prefix = "HB";

    /// <summary>
    /// How many bots accept a player's invitation, and the lowest level at which they began. They pass the rewarded levels as they grow, which they don't do
    /// without limit.
    /// </summary>
    const int BotsToInvite = 5, LowestInvitedBot = 8;

    /// <summary>Whom a player has invited, and how often each reward was taken.</summary>
    sealed class Invited
    {
        public List<uint> Players = [];
        public Dictionary<int, byte> Taken = [];
    }

    [On(PlayerEvent.Created)]
    static void GiveCode(Player player) => player.State.invite_code.code = Prefix + player.Id;

    [HandlesRequest(cs_request_type.invite_get_info)]
    static cs_invite_info Info(Player player)
    {
        var invited = player.Data.Feature<Invited>();
        return new()
        {
            invited_num = ToByte(invited.Players.Count),
            invited_code = player.State.invited_code,
            invites =
            [
                .. player.Server.Tables.g_invite_rewards_k.Values.Select(row => new cs_invite_value
                {
                    invite = new() { type = row.type, index = row.index }, value = ToByte(Reached(player, invited, row)),
                    got_times = invited.Taken.GetValueOrDefault(Key(row)),
                }),
            ],
        };
    }

    /// <summary>How many were invited, or how many of them have reached the level. One whose file is lost has reached none.</summary>
    static int Reached(Player player, Invited invited, g_invite_rewards row) => row.type == (byte)E_g_invite_rewards_type.count
        ? invited.Players.Count
        : invited.Players.Count(id => player.Server.Exists(id) && player.Server.Player(id).Peek.State.player_info.level >= row.need_value);

    static byte ToByte(int count) => (byte)Math.Min(count, byte.MaxValue);

    static int Key(g_invite_rewards row) => row.type << 8 | row.index;

    [HandlesRequest(cs_request_type.invite_invited, Needs = E_g_function.friendinvite, MayRefuse = "only the server knows the codes")]
    static cs_rewards Enter(Player player, cs_invite_code code)
    {
        var model = player.Model().inviteState;
        Refusal.If(model.CanInvited(code.code) is InviteState.E_CanInvited.AlreadyInvited, cs_error.invite_invited);
        Refusal.Unless(model.CanInvited(code.code) is InviteState.E_CanInvited.OK, cs_error.invite_code_error);
        uint id = code.code.StartsWith(Prefix) ? StringUtil.ToUint(code.code[Prefix.Length..]) : 0;
        Refusal.Unless(player.Server.Exists(id) && player.Server.Player(id).State.invite_code.code == code.code, cs_error.invite_code_error);
        player.Server.Player(id).Data.Feature<Invited>().Players.Add(player.Id);
        player.State.invited_code = code;
        return player.Grant(model.rewards);
    }

    /// <summary>A count reward is earned once for every need_value invited players.</summary>
    [HandlesRequest(cs_request_type.invite_get_rewards, Needs = E_g_function.friendinvite)]
    static cs_rewards Take(Player player, cs_invite which)
    {
        Refusal.Unless(player.Server.Tables.g_invite_rewards_k.TryGetValue(GameMgr.combineIndex(which.type, which.index), out var row));
        var invited = player.Data.Feature<Invited>();
        int reached = Reached(player, invited, row), taken = invited.Taken.GetValueOrDefault(Key(row));
        int earned = row.type == (byte)E_g_invite_rewards_type.count ? reached / Math.Max((int)row.need_value, 1) : reached;
        Refusal.If(taken >= Math.Min(earned, row.max_times));
        invited.Taken[Key(row)] = (byte)(taken + 1);
        return player.Grant(RwdUtil.RwdId2CSRwds(row.rewards_id));
    }

    /// <summary>A player who is alone on his server needs somebody's code too.</summary>
    [BotsDaily(Needs = E_g_function.friendinvite)]
    static void PostCode(Player bot, Player person)
    {
        Refusal.If(person.Peek.State.invited_code.code != "");
        string content = StringUtil.ToLocal("bot_says_invite_code", bot.Peek.State.invite_code.code);
        bot.Request(cs_request_type.send_groupchat, new cs_chat_msg { param = (uint)cs_groupchat_channel.world, content = content });
    }

    [BotsEvery(30, Needs = E_g_function.friendinvite)]
    static void AcceptInvitation(Player _, Player person)
    {
        Refusal.If(person.Data.Feature<Invited>().Players.Count(Bots.IsBot) >= BotsToInvite);
        var guest = person.Server.Bots.All.FirstOrDefault(b => b.Peek.State.invited_code.code == "" && BotGrowth.StartingLevel(b) >= LowestInvitedBot);
        guest?.Request(cs_request_type.invite_invited, new cs_invite_code { code = person.State.invite_code.code });
    }
}
