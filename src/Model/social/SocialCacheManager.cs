/*
 * Sorts chat messages into capped lists in memory and collects the unsaved ones in a pool, which
 * TakePendingWrite hands to SocialCacheFiles as one write pass. Open must run after playerId is
 * known, since it names the folder; without it, or after Dispose, messages are cached in memory
 * only. Because the files allow no other call during a pass, each path that touches them first
 * waits for writing_.
 */
namespace Banners;

/// <summary>
/// Chat history cache. Recent messages are in memory; whispers and recent contacts are also saved to disk, in the background every ten seconds and
/// immediately on suspend or exit.
/// </summary>
public sealed class SocialCacheManager(PlayerState ps, SocialState socialState)
{
    const int MAXCACHEGROUPMSG = 100, MAXCACHEMSGCOUNT = 200;
    const double CacheToLocalInterval = 10;

    readonly List<SocialCastMsg> _cachedGroupMsgs = [];
    readonly Dictionary<uint, List<SocialCastMsg>> _cachedWhisperMsgs = [];

    /// <summary>Unsaved messages by contact.</summary>
    Dictionary<uint, List<cs_chat_cast_msg>> _cacheLocalMsgPool = [];
    bool _cacheRecentDirtyFlag;

    /// <summary>Null before login; other models of the player save nothing.</summary>
    SocialCacheFiles? files_;
    /// <summary>
    /// The latest background pass, or a completed task if there was none, so waiting for it needs
    /// no null check.
    /// </summary>
    Task writing_ = Task.CompletedTask;

    public Action OnAllWhisperCacheCleared = delegate { };
    public Action<SocialRole> OnWhisperCacheCleared = delegate { };

    /// <summary>Loads the saved history and starts periodic saving.</summary>
    public void Open()
    {
        files_ = new(Path.Combine(ClientSettings.Current.DataFolder, "SocialCache", ps.playerId.ToString()));
        // Loaded messages are neither new nor queued for saving; queuing them would append the
        // whole history to the files again at each login.
        foreach (var msg in files_.ReadWhispers()) CacheWhisperMsg(new(msg, false), false);
        // A contact who also has a relation shares that role object instead of getting a second
        // one.
        foreach (var player in files_.ReadRecent())
            socialState.AddRoleToRecent(socialState.RelationRoles.GetValueOrDefault(player.player_info.id) ?? new(player), false);
        Client.Current.Coroutines.Start(LocalCacher(), this);
    }

    IEnumerator<Wait> LocalCacher()
    {
        while (true)
        {
            yield return Wait.Real(CacheToLocalInterval);
            // A slow write delays the next pass, so two never overlap.
            yield return Wait.For(writing_);
            if (TakePendingWrite() is { } pass) writing_ = Client.Current.RunInBackground(pass);
        }
    }

    public void CacheToLocalImmediate()
    {
        writing_.Wait();
        TakePendingWrite()?.Invoke();
    }

    /// <summary>The pending write; null if nothing has changed.</summary>
    Action? TakePendingWrite()
    {
        // HasUnwritten brings back data from a failed write even if no new message has come in.
        if (files_ is not { } files || _cacheLocalMsgPool.Count == 0 && !_cacheRecentDirtyFlag && !files.HasUnwritten) return null;
        var whispers = _cacheLocalMsgPool;
        List<cs_related_player>? recent = _cacheRecentDirtyFlag ? socialState.RecentRoles.Values.ConvertAll(r => r.Record) : null;
        _cacheLocalMsgPool = [];
        // Pool and flag can be reset before the write succeeds, because Pass serializes the data
        // at once and the files object keeps it until it is written.
        _cacheRecentDirtyFlag = false;
        return files.Pass(whispers, recent);
    }

    /// <summary>Flushes pending writes and stops saving.</summary>
    public void Dispose()
    {
        // Stopped first, so that no new background pass can start during or after the final write.
        Client.Current.Coroutines.StopAll(this);
        CacheToLocalImmediate();
        files_ = null;
    }

    public void SetCacheRecentDirty() => _cacheRecentDirtyFlag = true;

    /// <summary>
    /// The cap applies to memory only; the saved file keeps growing.
    /// </summary>
    public void CacheWhisperMsg(SocialCastMsg msg, bool cacheToLocal)
    {
        uint partner = GetOtherPlayerId(msg);
        AddCapped(ListOf(_cachedWhisperMsgs, partner), msg, MAXCACHEMSGCOUNT);
        if (cacheToLocal && files_ is { }) ListOf(_cacheLocalMsgPool, partner).Add(msg.Record);
    }

    public void CacheGroupMsg(SocialCastMsg msg) => AddCapped(_cachedGroupMsgs, msg, MAXCACHEGROUPMSG);

    static void AddCapped(List<SocialCastMsg> msgs, SocialCastMsg msg, int max)
    {
        // At the limit the oldest message makes room: the 201st whisper of a contact removes the
        // first, and 200 remain.
        if (msgs.Count >= max) msgs.RemoveAt(0);
        msgs.Add(msg);
    }

    /// <summary>
    /// A missing list is created and stored in the dictionary, so what the caller adds to it is
    /// kept.
    /// </summary>
    static List<T> ListOf<T>(Dictionary<uint, List<T>> lists, uint partner) =>
        lists.TryGetValue(partner, out var list) ? list : lists[partner] = [];

    /// <summary>The other party of a whisper; 0 if the player is not involved.</summary>
    public uint GetOtherPlayerId(SocialCastMsg msg) =>
        msg.TargetPlayerId == ps.playerId ? msg.Sender.PlayerId : msg.Sender.PlayerId == ps.playerId ? msg.TargetPlayerId : 0;

    public List<SocialCastMsg>? GetCacheMsgs(uint targetPlayerId) => _cachedWhisperMsgs.GetValueOrDefault(targetPlayerId);

    public List<SocialCastMsg> GetGroupCacheMsgs() => _cachedGroupMsgs;

    public void ClearGroupCacheMsgs() => _cachedGroupMsgs.Clear();

    /// <summary>Voice messages are played individually on tap, never in sequence.</summary>
    public List<SocialCastMsg> GetNewVoiceMsgsAfterParamFromWhisper(SocialCastMsg current) => MarkPlayed(current);

    public List<SocialCastMsg> GetNewVoiceMsgsAfterParamFromGroupChat(SocialCastMsg current) => MarkPlayed(current);

    static List<SocialCastMsg> MarkPlayed(SocialCastMsg msg)
    {
        msg.IsNewMsg = false;
        return [msg];
    }

    /// <summary>
    /// The event is raised if there was anything in memory or on disk, so clearing an empty history
    /// stays silent.
    /// </summary>
    public void ClearAllCache()
    {
        bool had = _cachedWhisperMsgs.Count > 0;
        _cachedWhisperMsgs.Clear();
        _cacheLocalMsgPool.Clear();
        writing_.Wait();
        if (files_?.DeleteWhispers() is true || had) OnAllWhisperCacheCleared();
    }

    public void ClearWhisperCache(SocialRole role)
    {
        // Waiting before the deletion keeps a running pass from writing the contact's file again
        // afterwards.
        writing_.Wait();
        _cacheLocalMsgPool.Remove(role.PlayerId);
        bool had = _cachedWhisperMsgs.Remove(role.PlayerId);
        if (files_?.DeleteWhispers(role.PlayerId) is true || had) OnWhisperCacheCleared(role);
    }

    public void ClearRecentCache()
    {
        writing_.Wait();
        // Without this reset, the next pass would write the recent contacts back to disk.
        _cacheRecentDirtyFlag = false;
        files_?.DeleteRecent();
    }
}
