namespace Banners.Server;

/// <summary>Gift codes, stored in the server's "gift-codes" document. The operator enters a reward set id, an expiry and who may redeem it.</summary>
public sealed class GiftCodes
{
    public sealed class Code
    {
        public uint RewardsId;
        public byte PlayerLevel;
        public DateTime Until = DateTime.MaxValue;

        /// <summary>Single use: only the first player to redeem it gets the gift.</summary>
        public bool IsForOne;
        public HashSet<uint> UsedBy = [];
    }

    /// <summary>The code that the notice board shows.</summary>
    public const string Welcome = "BANNERS";

    const uint WelcomeRewards = 5900;

    public Dictionary<string, Code> Codes = new() { [Welcome] = new() { RewardsId = WelcomeRewards } };

    [HandlesRequest(cs_request_type.exchange, MayRefuse = "only the server knows the codes")]
    static cs_exchange_resp Enter(Player player, cs_string text)
    {
        Refusal.Unless(player.Server.Store.Get<GiftCodes>("gift-codes").Codes.TryGetValue(text.s.Trim().ToUpperInvariant(), out var code),
            cs_error.exchange_not_exist);
        Refusal.If(code.Until < player.Server.Client.Clock.Now.DateTime, cs_error.exchange_timeout);
        // The client learns the required level only from a reply, and treats any reply that names one as a refusal.
        if (player.State.player_info.level < code.PlayerLevel) return new() { need_player_level = code.PlayerLevel };
        Refusal.If(code.IsForOne && code.UsedBy.Count > 0 || !code.UsedBy.Add(player.Id), cs_error.exchange_already_used);
        return new() { rewards = player.Grant(RwdUtil.RwdId2CSRwds(code.RewardsId)) };
    }
}
