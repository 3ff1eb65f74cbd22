namespace Banners;

/// <summary>A service that records, stores, plays and transcribes voice messages. It answers on the main thread. The game ships without one.</summary>
public interface IVoiceService
{
    /// <summary>Where its files lie.</summary>
    string Folder { get; }

    /// <param name="volumeChanged">Receives the volume of a recording, from 0 to 100.</param>
    /// <param name="done">Gets null, or the reason for the failure.</param>
    void Login(Action<int> volumeChanged, Action<string?> done);

    void Logout();
    void StartRecord();

    /// <param name="recorded">Gets the file's name and its length in milliseconds.</param>
    void StopRecord(Action<string, int> recorded);

    /// <param name="done">Gets the address, or null after a failure.</param>
    void Upload(string path, Action<string?> done);

    /// <summary>The address comes from another player: the service must fetch only its own.</summary>
    void Download(string path, string address, Action<bool> done);

    void Play(string path, Action finished);
    void StopPlay();

    /// <param name="done">Gets null if nothing was recognised.</param>
    void Recognize(string path, Action<string?> done);
}

/// <summary>The game's only access to the voice service. Without one it is invalid, does nothing and never calls back.</summary>
public static class ForVoiceSDK
{
    /// <summary>The longest recording, in seconds.</summary>
    public const int MAXTIME = 59;

    public const string RecognitionFailed = "识别失败";

    const int MaxFileNameLength = 100;

    public sealed class Session
    {
        public Action<int> OnVolumeChanged = delegate { };
        internal bool HasLoginFailed;
    }

    public static Session Current => Client.Current.Get(() => new Session());

    static IVoiceService? Service => Current.HasLoginFailed ? null : Client.Current.Find<IVoiceService>();

    public static bool IsValid => Service is not null;

    /// <summary>File names come from other players: only a plain one may be joined to the folder.</summary>
    public static bool IsSafeFileName(string fileName) => IsValid && fileName is { Length: > 0 and <= MaxFileNameLength } and not ['.', ..]
        && fileName.All(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' or '_');

    static string GenerateVoicePath(string fileName) => $"{Service!.Folder}/{fileName}";

    public static bool VoiceExist(string fileName) => IsSafeFileName(fileName) && File.Exists(GenerateVoicePath(fileName));

    public static void Login() => Service?.Login(volume => Current.OnVolumeChanged(volume), failure =>
    {
        if (failure is null) return;
        Current.HasLoginFailed = true;
        Log.Warning("The voice service refused the login: " + failure);
    });

    public static void Logout() => Service?.Logout();

    public static void StartRecord() => Service?.StartRecord();

    public static void StopRecord(Action<VoiceData> uploaded, bool isCancel) => Service?.StopRecord((fileName, milliseconds) =>
    {
        if (!isCancel) UploadVoice(fileName, milliseconds, uploaded);
    });

    static void UploadVoice(string fileName, int milliseconds, Action<VoiceData> uploaded) => Service?.Upload(GenerateVoicePath(fileName), address =>
    {
        if (address is null) Log.Warning("voice upload faild");
        else uploaded(new(fileName, address, milliseconds / 1000f));
    });

    public static void Play(string fileName, Action finished)
    {
        if (IsSafeFileName(fileName)) Service!.Play(GenerateVoicePath(fileName), finished);
    }

    public static void StopPlay() => Service?.StopPlay();

    public static void DownloadVoice(string fileName, string address, Action<bool> done)
    {
        if (IsSafeFileName(fileName)) Service!.Download(GenerateVoicePath(fileName), address, done);
    }

    public static void V2T(string fileName, Action<string> done)
    {
        if (IsSafeFileName(fileName)) Service!.Recognize(GenerateVoicePath(fileName), words => done(words ?? RecognitionFailed));
    }
}
