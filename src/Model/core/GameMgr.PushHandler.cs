namespace Banners;

public partial class GameMgr
{
    /// <summary>A push's record type (null for some) and its handler.</summary>
    internal sealed record NetPushHandler(cs_s_push_type type, Type? paramType, Action<GameMgr, IRecord> handle);

    internal static NetPushHandler? findPushHandler(cs_s_push_type msgType) => svrPushHandlers_.GetValueOrDefault(msgType);

    static NetPushHandler on(cs_s_push_type type, Action<GameMgr> handle) => new(type, null, (mgr, _) => handle(mgr));

    static NetPushHandler on<T>(cs_s_push_type type, Action<GameMgr, T> handle) where T : class, IRecord =>
        new(type, typeof(T), (mgr, record) => handle(mgr, (T)record));

    static NetPushHandler player(cs_s_push_type type, Action<PlayerState> handle) => on(type, mgr => handle(mgr.playerState));

    static NetPushHandler player<T>(cs_s_push_type type, Action<PlayerState, T> handle) where T : class, IRecord =>
        on<T>(type, (mgr, record) => handle(mgr.playerState, record));

    /// <summary>A handler for the player's alliance; ignored without one.</summary>
    static NetPushHandler alliance<T>(cs_s_push_type type, Action<AllianceState, T> handle) where T : class, IRecord =>
        player<T>(type, (player, record) => { if (player.allianceState is { } alliance) handle(alliance, record); });

    /// <summary>A handler for the town; ignored in other scenes.</summary>
    static NetPushHandler townHandler<T>(cs_s_push_type type, Action<ITownRoom, T> handle) where T : class, IRecord =>
        on<T>(type, (_, record) => { if (Client.Current.Find<ITownRoom>() is { } room) handle(room, record); });

    /// <summary>A handler for the opponent's side of the running battle; ignored outside a battle.</summary>
    static NetPushHandler battle(cs_s_push_type type, Action<BattleNetwork> handle) =>
        on(type, _ => { if (BattleField.inst?.netWork is { } net) handle(net); });

    static NetPushHandler battle<T>(cs_s_push_type type, Action<BattleNetwork, T> handle) where T : class, IRecord =>
        on<T>(type, (_, record) => { if (BattleField.inst?.netWork is { } net) handle(net, record); });
}
