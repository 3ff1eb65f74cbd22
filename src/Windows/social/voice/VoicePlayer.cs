namespace Banners;

/// <summary>Fetches each voice file once, however many ask for it.</summary>
public sealed class VoiceDownloader
{
    readonly Dictionary<string, List<Action>> _downloadingList = [];
    readonly HashSet<string> _downloadedList = [];

    public static VoiceDownloader Instance => Client.Current.Get(() => new VoiceDownloader());

    public bool IsDownloaded(string fileName) => _downloadedList.Contains(fileName) || ForVoiceSDK.VoiceExist(fileName);

    /// <summary>Calls back after a failure too; the next call then tries again.</summary>
    public void Download(string fileName, string address, Action ended)
    {
        if (IsDownloaded(fileName) || !ForVoiceSDK.IsSafeFileName(fileName)) ended();
        else if (_downloadingList.TryGetValue(fileName, out var waiting)) waiting.Add(ended);
        else
        {
            _downloadingList[fileName] = [ended];
            ForVoiceSDK.DownloadVoice(fileName, address, isOk => Finish(fileName, isOk));
        }
    }

    void Finish(string fileName, bool isOk)
    {
        if (isOk) _downloadedList.Add(fileName);
        if (_downloadingList.Remove(fileName, out var waiting)) waiting.ForEach(ended => ended());
    }
}

/// <summary>Plays voice messages one after another, with the game's sound muted.</summary>
public sealed class VoicePlayer
{
    readonly Queue<VoiceData> _voiceQueue = [];

    /// <summary>Counts the messages begun and the stops, so that a late answer about an earlier message does nothing.</summary>
    int turn_;

    public static VoicePlayer Instance => Client.Current.Get(() => new VoicePlayer());

    /// <summary>The file that is being downloaded or played.</summary>
    public string? curPlay { get; private set; }

    public void Append(VoiceData voice) => AppendRange([voice]);

    public void AppendRange(IEnumerable<VoiceData> voices)
    {
        foreach (var voice in voices.Where(v => ForVoiceSDK.IsSafeFileName(v.FileName))) _voiceQueue.Enqueue(voice);
        if (curPlay is null) PlayNextVoice();
    }

    void PlayNextVoice()
    {
        curPlay = _voiceQueue.TryDequeue(out var voice) ? voice.FileName : null;
        if (voice is null) return;
        int turn = ++turn_;
        VoiceDownloader.Instance.Download(voice.FileName, voice.CloudUrl, () =>
        {
            if (turn != turn_) return;
            if (ForVoiceSDK.IsValid && VoiceDownloader.Instance.IsDownloaded(voice.FileName)) PlayOnce(voice, turn);
            else PlayNextVoice();
        });
    }

    void PlayOnce(VoiceData voice, int turn)
    {
        MuteGame(true);
        ForVoiceSDK.Play(voice.FileName, () =>
        {
            if (turn != turn_) return;
            MuteGame(false);
            PlayNextVoice();
        });
    }

    /// <summary>Stops playing and empties the queue. Downloads go on, since cells may wait for them too.</summary>
    public void Cleanup()
    {
        if (curPlay is null) return;
        turn_++;
        curPlay = null;
        _voiceQueue.Clear();
        ForVoiceSDK.StopPlay();
        MuteGame(false);
    }

    internal static void MuteGame(bool mute) => GameMgr.inst.MuteAllGameSound(mute, MuteType.GameSystem);
}

/// <summary>
/// The game's one link to the voice service: logs in with each player and out again, and plays what others say on the channel chosen in the settings.
/// </summary>
public sealed class VoiceAutoPlayer : Component
{
    SocialState? social_;

    protected override void Started()
    {
        Follow(GameMgr.inst.ui as GameUi, ui => ref ui.PlayerChanged, ReInitialize);
        ReInitialize();
    }

    protected override void Destroyed() => ForVoiceSDK.Logout();

    void ReInitialize()
    {
        if (social_ is not null) ForVoiceSDK.Logout();
        Unfollow(social_);
        social_ = GameMgr.inst.playerState?.SocialState;
        Follow(social_, s => ref s.OnGroupChatReceive, OnMessageReceive);
        ForVoiceSDK.Login();
    }

    static void OnMessageReceive(SocialCastMsg msg)
    {
        if (msg.MsgType is not cs_chat_msg_type.voice || msg.Sender.PlayerId == GameMgr.inst.playerState.playerId || !ForVoiceSDK.IsValid) return;
        if ((byte)msg.Channel != SettingUtil.Get<byte>(SettingUtil.ChatAutoPlayVoiceChannel)) return;
        msg.IsNewMsg = false;
        VoicePlayer.Instance.Append(new(msg.VoiceName, msg.Content));
    }
}
