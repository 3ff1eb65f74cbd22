using System.Buffers.Binary;
using System.Globalization;

namespace Banners;

/// <summary>
/// A player's chat files: one append-only file per contact, and one with the recent contacts. Each is a sequence of records with two-byte length prefixes. A
/// damaged file is rewritten from its readable records. A write pass may run on any thread, but nothing else may be called until it has ended.
/// </summary>
sealed class SocialCacheFiles(string folder)
{
    readonly Log log_ = Client.Current.Log;

    /// <summary>Data not yet written. It stays here while writes fail.</summary>
    readonly Dictionary<uint, byte[]> unwritten_ = [];
    byte[]? unwrittenRecent_;

    public bool HasUnwritten => unwritten_.Count > 0 || unwrittenRecent_ is not null;

    string Whispers => Path.Combine(folder, "MsgHistory");
    string Recent => Path.Combine(folder, "recents.cache");

    string FileOf(uint partner) => Path.Combine(Whispers, partner.ToString(CultureInfo.InvariantCulture) + ".cache");

    public List<cs_chat_cast_msg> ReadWhispers()
    {
        List<cs_chat_cast_msg> found = [];
        if (!Directory.Exists(Whispers)) return found;
        foreach (string file in Directory.GetFiles(Whispers)) found.AddRange(Read<cs_chat_cast_msg>(file, static _ => null));
        return found;
    }

    public List<cs_related_player> ReadRecent() => File.Exists(Recent) ? Read<cs_related_player>(Recent, ValidationError) : [];

    static string? ValidationError(cs_related_player player) => player.player_info switch
    {
        { id: 0 } => "缓存数据错误-01",
        { level: 0 } => "缓存数据错误-02",
        { name: "" } => "缓存数据错误-03",
        var info when !GameMgr.inst.g_role_info_k.ContainsKey(info.role_id) => "缓存数据错误-04",
        _ => null,
    };

    static List<T> Read<T>(string file, Func<T, string?> faultOf) where T : class, IRecord, new()
    {
        List<T> found = [];
        try
        {
            var bytes = File.ReadAllBytes(file);
            string? firstFault = null;
            for (int at = 0, length; at < bytes.Length; at += 2 + length)
            {
                length = at + 2 <= bytes.Length ? BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(at)) : 0;
                var record = new T();
                string? fault = length <= bytes.Length - at - 2 && record.deserialize(new RecordReader(bytes, at + 2, length)) ? faultOf(record) : "缓存数据错误-00";
                if (fault is null) found.Add(record);
                firstFault ??= fault;
            }
            if (firstFault is null) return found;
            Log.Warning($"{Path.GetFileName(file)} was damaged ({firstFault}); {found.Count} entries are kept.");
            File.WriteAllBytes(file, Write(found));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} can't be read: {e.Message}");
        }
        return found;
    }

    /// <summary>Serializes the records now and returns a write action that can run on any thread.</summary>
    public Action Pass(Dictionary<uint, List<cs_chat_cast_msg>> whispers, List<cs_related_player>? recent)
    {
        foreach (var (partner, messages) in whispers) unwritten_[partner] = [.. unwritten_.GetValueOrDefault(partner, []), .. Write(messages)];
        if (recent is not null) unwrittenRecent_ = Write(recent);
        return Flush;
    }

    void Flush()
    {
        try
        {
            Directory.CreateDirectory(Whispers);
            foreach (var (partner, bytes) in unwritten_.ToList())
            {
                Append(FileOf(partner), bytes);
                unwritten_.Remove(partner);
            }
            if (unwrittenRecent_ is []) File.Delete(Recent);
            else if (unwrittenRecent_ is not null) File.WriteAllBytes(Recent, unwrittenRecent_);
            unwrittenRecent_ = null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log_.Write(LogKind.Warning, $"The chat history can't be saved: {e.Message}");
        }
    }

    /// <summary>All or nothing: a partial entry would make the ones appended after it unreadable.</summary>
    static void Append(string path, byte[] bytes)
    {
        using var file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.Write);
        long end = RandomAccess.GetLength(file);
        try
        {
            RandomAccess.Write(file, bytes, end);
        }
        catch (IOException)
        {
            RandomAccess.SetLength(file, end);
            throw;
        }
    }

    /// <summary>Records too large for the length prefix are skipped.</summary>
    static byte[] Write<T>(List<T> records) where T : IRecord
    {
        List<byte> all = [];
        foreach (var record in records)
        {
            byte[] body = record.ToBytes();
            if (body.Length <= ushort.MaxValue) all.AddRange([(byte)body.Length, (byte)(body.Length >> 8), .. body]);
            else Log.Warning($"A chat record of {body.Length} bytes is too long to be saved.");
        }
        return [.. all];
    }

    public bool DeleteWhispers()
    {
        unwritten_.Clear();
        if (!Directory.Exists(Whispers)) return false;
        Directory.Delete(Whispers, true);
        return true;
    }

    public bool DeleteWhispers(uint partner)
    {
        unwritten_.Remove(partner);
        if (!File.Exists(FileOf(partner))) return false;
        File.Delete(FileOf(partner));
        return true;
    }

    public void DeleteRecent()
    {
        unwrittenRecent_ = null;
        if (File.Exists(Recent)) File.Delete(Recent);
    }
}
