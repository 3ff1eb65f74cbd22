namespace Banners.Server;

/// <summary>
/// Stored battle replays, by id. Each mode replaces only its own, because a camp war has more battles in an evening than the others in a month.
/// </summary>
public sealed class BattleRecords
{
    /// <summary>The upper half of a replay's id. Older ids have none, so they count as the arena's.</summary>
    public enum Mode { Arena = 0, Contest = 1, CampWar = 2 }

    public const string Folder = "battles/";

    /// <summary>How many replays each mode keeps.</summary>
    public const int Capacity = 200;

    public ulong LastId;

    sealed class Slot
    {
        public ulong Id;
        public byte[] Battle = [];

        /// <summary>A replay runs today's scripts, so it would show another battle after a change.</summary>
        public string ScriptVersion = "";
    }

    /// <summary>A ring of files for each mode, one file per replay: a single file would rewrite a megabyte for every battle.</summary>
    static string SlotOf(ulong id) => $"{Folder}{(id >> 32) * Capacity + (uint)id % Capacity}";

    /// <summary>Stores a replay in place of the mode's oldest.</summary>
    public static ulong Save(GameServer server, Mode mode, cs_battle_replay_info battle)
    {
        ulong id = (ulong)mode << 32 | ++server.Store.Get<BattleRecords>(mode is Mode.Arena ? "battle-records" : $"battle-records-{mode}").LastId;
        var slot = server.Store.Get<Slot>(SlotOf(id));
        slot.Id = id;
        slot.ScriptVersion = server.Tables.ScriptVersion;
        slot.Battle = battle.ToBytes();
        return id;
    }

    [HandlesRequest(cs_request_type.lookup_replay, MayRefuse = "the replay may be gone")]
    static cs_battle_replay_info Show(Player player, cs_ulong id)
    {
        var battle = new cs_battle_replay_info();
        var slot = player.Server.Store.Peek<Slot>(SlotOf(id.ul));
        Refusal.Unless(slot.Id == id.ul && slot.ScriptVersion == player.Server.Tables.ScriptVersion, cs_error.replay_not_exist);
        Refusal.Unless(battle.deserialize(new RecordReader(slot.Battle, 0, slot.Battle.Length)), cs_error.replay_not_exist);
        return battle;
    }
}
