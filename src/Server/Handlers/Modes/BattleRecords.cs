namespace Banners.Server;

/// <summary>Battles that can be watched again, by their numbers.</summary>
public sealed class BattleRecords
{
    const int Kept = 200;

    public ulong LastId;
    public SortedDictionary<ulong, byte[]> Battles = [];

    static BattleRecords Of(GameServer server) => server.Store.Get<BattleRecords>("battle-records");

    /// <summary>Keeps a battle, and forgets the oldest when there are too many.</summary>
    public static ulong Keep(GameServer server, cs_battle_replay_info battle)
    {
        var records = Of(server);
        records.Battles.Add(++records.LastId, [.. StateChanges.Bytes(battle)]);
        if (records.Battles.Count > Kept) records.Battles.Remove(records.Battles.Keys.First());
        return records.LastId;
    }

    [Answers(cs_request_type.lookup_replay, MayRefuse = "the replay may be gone")]
    static cs_battle_replay_info Show(Player player, cs_ulong id)
    {
        var battle = new cs_battle_replay_info();
        Refusal.Unless(Of(player.Server).Battles.TryGetValue(id.ul, out byte[]? bytes) && battle.deserialize(new RecordReader(bytes, 0, bytes.Length)));
        return battle;
    }
}
