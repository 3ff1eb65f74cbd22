namespace Banners;

/// <summary>
/// Remembers what was said. The last messages are in memory; all whispers and the last partners are also kept on the
/// player's disk. What is new is written every ten seconds beside the frame, and at once when the program is paused or ends.
/// </summary>
public sealed class SocialCacheManager(PlayerState ps, SocialState socialState)
{
    const int MAXCACHEGROUPMSG = 100, MAXCACHEMSGCOUNT = 200;
    const double CacheToLocalInterval = 10;

    readonly List<SocialCastMsg> _cachedGroupMsgs = [];
    readonly Dictionary<uint, List<SocialCastMsg>> _cachedWhisperMsgs = [];

    /// <summary>What is still to be written, for each partner.</summary>
    Dictionary<uint, List<cs_chat_cast_msg>> _cacheLocalMsgPool = [];
    bool _cacheRecentDirtyFlag;

    /// <summary>None until the player has logged in: other models of him keep nothing.</summary>
    SocialCacheFiles? files_;
    Task writing_ = Task.CompletedTask;

    public Action OnAllWhisperCacheCleared = delegate { };
    public Action<SocialRole> OnWhisperCacheCleared = delegate { };

    /// <summary>Reads what earlier runs have left, and begins to write.</summary>
    public void Open()
    {
        files_ = new(Path.Combine(ClientSettings.Current.DataFolder, "SocialCache", ps.playerId.ToString()));
        foreach (var msg in files_.ReadWhispers()) CacheWhisperMsg(new(msg, false), false);
        foreach (var player in files_.ReadRecent())
            socialState.AddRoleToRecent(socialState.RelationRoles.GetValueOrDefault(player.player_info.id) ?? new(player), false);
        Client.Current.Routines.Start(LocalCacher(), this);
    }

    IEnumerator<Wait> LocalCacher()
    {
        while (true)
        {
            yield return Wait.Real(CacheToLocalInterval);
            yield return Wait.For(writing_);
            if (TakePass() is { } pass) writing_ = Client.Current.Aside(pass);
        }
    }

    public void CacheToLocalImmediate()
    {
        writing_.Wait();
        TakePass()?.Invoke();
    }

    /// <summary>What has to be written now; none when nothing is new.</summary>
    Action? TakePass()
    {
        if (files_ is not { } files || _cacheLocalMsgPool.Count == 0 && !_cacheRecentDirtyFlag && !files.HasUnwritten) return null;
        var whispers = _cacheLocalMsgPool;
        List<cs_related_player>? recent = _cacheRecentDirtyFlag ? socialState.RecentRoles.Values.ConvertAll(r => r.Record) : null;
        _cacheLocalMsgPool = [];
        _cacheRecentDirtyFlag = false;
        return files.Pass(whispers, recent);
    }

    /// <summary>Writes what is left; nothing is kept afterwards.</summary>
    public void Dispose()
    {
        Client.Current.Routines.StopAll(this);
        CacheToLocalImmediate();
        files_ = null;
    }

    public void SetCacheRecentDirty() => _cacheRecentDirtyFlag = true;

    public void CacheWhisperMsg(SocialCastMsg msg, bool cacheToLocal)
    {
        uint partner = GetOtherPlayerId(msg);
        Keep(ListOf(_cachedWhisperMsgs, partner), msg, MAXCACHEMSGCOUNT);
        if (cacheToLocal && files_ is { }) ListOf(_cacheLocalMsgPool, partner).Add(msg.Record);
    }

    public void CacheGroupMsg(SocialCastMsg msg) => Keep(_cachedGroupMsgs, msg, MAXCACHEGROUPMSG);

    static void Keep(List<SocialCastMsg> msgs, SocialCastMsg msg, int most)
    {
        if (msgs.Count >= most) msgs.RemoveAt(0);
        msgs.Add(msg);
    }

    static List<T> ListOf<T>(Dictionary<uint, List<T>> lists, uint partner) =>
        lists.TryGetValue(partner, out var list) ? list : lists[partner] = [];

    /// <summary>With whom the player whispers here; 0 for a talk that is not his.</summary>
    public uint GetOtherPlayerId(SocialCastMsg msg) =>
        msg.TargetPlayerId == ps.playerId ? msg.Sender.PlayerId : msg.Sender.PlayerId == ps.playerId ? msg.TargetPlayerId : 0;

    public List<SocialCastMsg>? GetCacheMsgs(uint targetPlayerId) => _cachedWhisperMsgs.GetValueOrDefault(targetPlayerId);

    public List<SocialCastMsg> GetGroupCacheMsgs() => _cachedGroupMsgs;

    public void ClearGroupCacheMsgs() => _cachedGroupMsgs.Clear();

    /// <summary>Voices are played one by one, each when it is touched.</summary>
    public List<SocialCastMsg> GetNewVoiceMsgsAfterParamFromWhisper(SocialCastMsg current) => Played(current);

    public List<SocialCastMsg> GetNewVoiceMsgsAfterParamFromGroupChat(SocialCastMsg current) => Played(current);

    static List<SocialCastMsg> Played(SocialCastMsg msg)
    {
        msg.IsNewMsg = false;
        return [msg];
    }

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
        writing_.Wait();
        _cacheLocalMsgPool.Remove(role.PlayerId);
        bool had = _cachedWhisperMsgs.Remove(role.PlayerId);
        if (files_?.DeleteWhispers(role.PlayerId) is true || had) OnWhisperCacheCleared(role);
    }

    public void ClearRecentCache()
    {
        writing_.Wait();
        _cacheRecentDirtyFlag = false;
        files_?.DeleteRecent();
    }
}
