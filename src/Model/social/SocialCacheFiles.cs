using System.Buffers.Binary;
using System.Globalization;

namespace Banners;

/// <summary>
/// A player's chats on his disk: one file for each partner, which only grows, and one with the last partners. Each is a row
/// of records, each after its length in two bytes. A damaged file goes; what could be read of it is kept until then.
/// </summary>
sealed class SocialCacheFiles(string folder)
{
    readonly Log log_ = Client.Current.Log;

    string Whispers => Path.Combine(folder, "MsgHistory");
    string Recent => Path.Combine(folder, "recents.cache");

    string FileOf(uint partner) => Path.Combine(Whispers, partner.ToString(CultureInfo.InvariantCulture) + ".cache");

    public List<cs_chat_cast_msg> ReadWhispers()
    {
        List<cs_chat_cast_msg> found = [];
        if (!Directory.Exists(Whispers)) return found;
        foreach (string file in Directory.GetFiles(Whispers))
            if (!Read(file, found, static _ => true)) Log.Message("消息已过期");
        return found;
    }

    public List<cs_related_player> ReadRecent()
    {
        List<cs_related_player> found = [];
        if (File.Exists(Recent) && !Read(Recent, found, IsSound)) Log.Warning("联系人缓存失效");
        return found;
    }

    static bool IsSound(cs_related_player player) =>
        player.player_info is { id: not 0, level: not 0, name.Length: > 0 } && GameMgr.inst.g_role_info_k.ContainsKey(player.player_info.role_id);

    /// <summary>False, and the file is gone, when it does not hold sound records to its end.</summary>
    static bool Read<T>(string file, List<T> found, Func<T, bool> isSound) where T : class, IRecord, new()
    {
        try
        {
            var bytes = File.ReadAllBytes(file);
            for (int at = 0; at < bytes.Length;)
            {
                int length = at + 2 <= bytes.Length ? BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(at)) : int.MaxValue;
                var record = new T();
                if (length > bytes.Length - at - 2 || !record.deserialize(new RecordReader(bytes, at + 2, length)) || !isSound(record))
                {
                    File.Delete(file);
                    return false;
                }
                found.Add(record);
                at += 2 + length;
            }
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} can't be read: {e.Message}");
            return true;
        }
    }

    /// <summary>The work of writing, for any thread. The records are turned into bytes at once.</summary>
    public Action Pass(Dictionary<uint, List<cs_chat_cast_msg>> whispers, List<cs_related_player>? recent)
    {
        var parts = whispers.Select(w => (File: FileOf(w.Key), Bytes: Write(w.Value))).ToList();
        var partners = recent is null ? null : Write(recent);
        return () =>
        {
            try
            {
                Directory.CreateDirectory(Whispers);
                foreach (var (file, bytes) in parts) File.AppendAllBytes(file, bytes);
                if (partners is { Length: 0 }) File.Delete(Recent);
                else if (partners is { }) File.WriteAllBytes(Recent, partners);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                log_.Write(LogKind.Warning, $"The chat can't be kept: {e.Message}");
            }
        };
    }

    /// <summary>A record too long for its length is left out.</summary>
    static byte[] Write<T>(List<T> records) where T : IRecord
    {
        List<byte> all = [];
        foreach (var record in records)
        {
            List<byte> body = [];
            GameMgr.serializeRecord(record, body);
            if (body.Count <= ushort.MaxValue) all.AddRange([(byte)body.Count, (byte)(body.Count >> 8), .. body]);
        }
        return [.. all];
    }

    public bool DeleteWhispers()
    {
        if (!Directory.Exists(Whispers)) return false;
        Directory.Delete(Whispers, true);
        return true;
    }

    public bool DeleteWhispers(uint partner)
    {
        if (!File.Exists(FileOf(partner))) return false;
        File.Delete(FileOf(partner));
        return true;
    }

    public void DeleteRecent()
    {
        if (File.Exists(Recent)) File.Delete(Recent);
    }
}
