using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>
/// Streams the mixer's output to the audio device; without one the game is silent. A sound server that hangs or has ended can block the calls that open and
/// close the device for good, so they have a thread of their own, which neither the start nor the end of the game waits for.
/// </summary>
public sealed unsafe class AudioOutput : IDisposable
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void FillBuffer(void* buffer, uint frames);

    const string Silent = "There is no sound card: the game is silent.", Latency = "PULSE_LATENCY_MSEC";

    static readonly TimeSpan closingLimit_ = TimeSpan.FromSeconds(0.5);

    /// <summary>Held while the device is in use: the library has only one for all windows of the process.</summary>
    static readonly Lock device_ = new();

    readonly ManualResetEventSlim isClosing_ = new();
    readonly Thread? thread_;

    public AudioOutput(Mixer mixer)
    {
        if (!HasSoundSystem())
        {
            Log.Message(Silent);
            return;
        }
        // PulseAudio's buffer of 25 ms is shorter than a garbage collection, which also stops our callback: one hears a gap.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable(Latency) is null) NativeVariables.Set(Latency, "80");
        var log = Client.Current.Log;
        thread_ = new(() => Play(mixer, log)) { IsBackground = true, Name = "Sound" };
        thread_.Start();
    }

    /// <summary>Without a sound device, the audio libraries flood the console with errors.</summary>
    static bool HasSoundSystem() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") is { }
        || Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { } folder && File.Exists(Path.Combine(folder, "pulse/native"));

    void Play(Mixer mixer, Log log)
    {
        lock (device_)
        {
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
            {
                log.Write(LogKind.Message, Silent);
                return;
            }
            FillBuffer fill = (buffer, frames) => mixer.Fill(new Span<float>(buffer, (int)frames * 2));
            var stream = Raylib.LoadAudioStream(Mixer.SampleRate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(fill));
            Raylib.PlayAudioStream(stream);
            isClosing_.Wait();
            Raylib.UnloadAudioStream(stream);
            Raylib.CloseAudioDevice();
            GC.KeepAlive(fill);
        }
    }

    public void Dispose()
    {
        isClosing_.Set();
        thread_?.Join(closingLimit_);
    }
}
