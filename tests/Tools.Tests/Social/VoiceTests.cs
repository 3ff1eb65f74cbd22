/*
 * Checks hearing and sending voice messages with a fake voice service whose downloads and
 * playbacks finish only when the test calls their stored callbacks. The fake must be set on the
 * client before messages arrive or the chat opens. Entries in its two lists appear in the order of
 * the calls, so they serve both as handles for finishing a step and as a record of what the player
 * asked for.
 */
using System.Numerics;

namespace Banners.Tools;

public sealed class VoiceTests : IDisposable
{
    /// <summary>Downloads and playback end when the test says so.</summary>
    sealed class FakeVoiceService : IVoiceService
    {
        public readonly List<(string File, Action<bool> End)> Downloads = [];
        public readonly List<(string File, Action End)> Played = [];

        public string Folder => "voices";

        /// <summary>
        /// The members without a list answer at once, so only downloading and playing need
        /// steering.
        /// </summary>
        public void Login(Action<int> volumeChanged, Action<string?> done) => done(null);
        public void Logout() { }
        public void StartRecord() { }
        public void StopRecord(Action<string, int> recorded) => recorded("own.amr", 2500);
        public void Upload(string path, Action<string?> done) => done("cloud/" + path);
        /// <summary>
        /// Keeps only the file name, so a download of a forged path would still show up in the
        /// list.
        /// </summary>
        public void Download(string path, string address, Action<bool> done) => Downloads.Add((Path.GetFileName(path), done));
        public void Play(string path, Action finished) => Played.Add((Path.GetFileName(path), finished));
        public void StopPlay() { }
        public void Recognize(string path, Action<string?> done) => done("words of " + Path.GetFileName(path));
    }

    readonly Playtest game_ = Playtest.InTown(options: new() { HasBots = false, IsEnglish = true });
    readonly FakeVoiceService service_ = new();

    public void Dispose() => game_.Dispose();

    /// <summary>
    /// Delivers a received voice message in the alliance's channel, as if another player had sent
    /// it.
    /// </summary>
    void Hear(string file) => game_.Model.SocialState.ReceiveGroupMsg(new()
    {
        sender = new() { id = 77, name = "Mei", role_id = 1, level = 20 },
        msg = new() { msg_type = cs_chat_msg_type.voice, voice_fileName = file, content = "cloud", voice_dur = 3, param = (uint)cs_groupchat_channel.union },
    });

    [Fact]
    public void Without_a_service_no_button_shows_and_nothing_plays()
    {
        Hear("a.amr");
        game_.Tap("OpenChat", "Channels/union", "UnionMessages/Play", "Channels/world");
        Assert.Null(VoicePlayer.Instance.curPlay);
        Assert.DoesNotContain((string[])["Chat/Talk", "TalkToWorld", "TalkToAlliance"], game_.Sees);
    }

    [Fact]
    public void Messages_play_in_turn_past_a_failed_download_and_a_forged_name()
    {
        Client.Current.Set<IVoiceService>(service_);
        foreach (string file in (string[])["a.amr", "../account.json", "b.amr", "c.amr"]) Hear(file);
        // Download a fails, so b is fetched next. The name with a path in it is passed over
        // without a download. Once b has been played, c is requested.
        service_.Downloads[0].End(false);
        service_.Downloads[1].End(true);
        service_.Played[0].End();
        Assert.Equal(["a.amr", "b.amr", "c.amr"], service_.Downloads.Select(d => d.File));

        // The cells ask for the texts: a's failed download is tried again, c's running one is shared and outlives the tap on b.
        game_.Tap("OpenChat", "Channels/union");
        game_.Robot.Find("words of b.amr").GetInParents<UI_Chat_Msg>()!.OnClickVoice();
        // This completes c's only download. Its text appears, but it is not played, because the
        // tap on b has taken over the playback.
        service_.Downloads[2].End(true);
        game_.Robot.Find("words of c.amr");
        Assert.Equal(["a.amr", "b.amr", "c.amr", "a.amr"], service_.Downloads.Select(d => d.File));
        Assert.Equal(["b.amr", "b.amr"], service_.Played.Select(p => p.File));
        service_.Played[1].End();
        Assert.Null(VoicePlayer.Instance.curPlay);
    }

    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(2, 0, false, true)]
    [InlineData(0.5, 0, false)]
    [InlineData(2, 120, false)]
    [InlineData(61, 0, true)]
    public void Holding_the_button_sends_unless_too_short_or_cancelled_by_sliding(double seconds, float up, bool isSent, bool losesFocus = false)
    {
        Client.Current.Set<IVoiceService>(service_);
        game_.Tap("OpenChat");
        var button = game_.Robot.Find("Chat").GetInChildren<UI_TalkController>(true)!.Object;
        // The search includes inactive objects, and the button is switched on by hand before its
        // place on the screen is asked for.
        button.IsActive = true;
        game_.Step();
        var point = game_.Robot.PointOn(button)!.Value;
        game_.Robot.Press(point);
        game_.Wait(seconds);
        // After 61 seconds the limit has already ended the recording, though the button is still
        // held. The message is sent all the same.
        Assert.Equal(seconds < ForVoiceSDK.MAXTIME, game_.Sees("Recording"));
        // Slides in four moves, so 120 passes through 30, 60 and 90 like a real finger.
        for (int i = 1; i <= 4; i++) game_.Robot.MoveTo(point + new Vector2(0, up * i / 4));
        if (losesFocus) game_.World.Input.LoseFocus();
        game_.Robot.Release();
        game_.Settle();
        Assert.False(game_.Sees("Recording"));
        // The content is the address from Upload: the prefix, the service's folder and the
        // recorded file.
        Assert.Equal(isSent ? ["cloud/voices/own.amr"] : [], game_.Model.SocialState.CacheManager.GetGroupCacheMsgs().Select(m => m.Content));
    }
}
