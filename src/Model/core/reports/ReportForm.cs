using System.Globalization;
using System.Text;

namespace Banners;

public sealed partial class ReportManager
{
    /// <summary>Keys and values in their order, as the log server reads them: nothing is escaped.</summary>
    public sealed class Form
    {
        readonly StringBuilder text_ = new();

        public void AddField(string key, string value)
        {
            if (text_.Length > 0) text_.Append('&');
            text_.Append(key).Append('=').Append(value);
        }

        public void AddField<T>(string key, T number) where T : struct, IFormattable =>
            AddField(key, number.ToString(null, CultureInfo.InvariantCulture));

        /// <summary>Adds the running battle's replay, if there is one.</summary>
        public void AddField(string key, BattleField? battle) =>
            AddField(key, battle is null ? "" : Convert.ToBase64String(new BFReplayInfo_Binary(battle).data));

        public override string ToString() => text_.ToString();
    }
}

/// <summary>A serialized battle replay.</summary>
public sealed class BFReplayInfo_Binary(byte[] data)
{
    public readonly byte[] data = data;

    public BFReplayInfo_Binary(BattleField battle) : this(encode(battle)) { }

    static byte[] encode(BattleField battle)
    {
        // A battle that is still loading has no sides yet, and its errors are reported too.
        byte[] bytes = new cs_battle_replay_info
        {
            bf_info = battle.info,
            off_input_logs = battle.getOffPlayer(true)?.inputLogs ?? new(),
            def_input_logs = battle.getOffPlayer(false)?.inputLogs ?? new(),
        }.ToBytes();
        if (battle.isReplay || (E_g_battle_type)battle.info.battle_type is not E_g_battle_type.juezhan) return bytes;

        // A replay of this type casts for both sides, instead of repeating the player's orders. The arena's differs in nothing else.
        var replay = new cs_battle_replay_info();
        replay.deserialize(new RecordReader(bytes, 0, bytes.Length));
        replay.bf_info.battle_type = (byte)E_g_battle_type.arena;
        return replay.ToBytes();
    }
}
