namespace Banners;

/// <summary>Sends a mode's start request and begins the battle of its reply. An error goes to the caller instead.</summary>
static class BattleStart
{
    public static void Request(cs_request_type type, IRecord order, Action<cs_error> failed, Action<cs_battle_result>? result) =>
        Request<cs_battle_field_info>(type, order, setup => setup, failed, result);

    public static void Request<TReply>(cs_request_type type, IRecord order, Func<TReply, cs_battle_field_info> setupOf,
        Action<cs_error> failed, Action<cs_battle_result>? result) where TReply : class, IRecord =>
        GameMgr.inst.netRequest<TReply>(type, order, (error, reply) =>
        {
            if (reply is null) failed(error);
            else Client.Current.Find<IBattleLauncher>()?.InitializeRunTimeBattle(setupOf(reply), result);
        });
}
