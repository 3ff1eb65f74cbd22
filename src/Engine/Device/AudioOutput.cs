using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Streams the mixer's output to the audio device; without one the game is silent.</summary>
sealed unsafe class AudioOutput : IDisposable
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void FillBuffer(void* buffer, uint frames);

    readonly Mixer mixer_;
    readonly FillBuffer fill_;
    AudioStream stream_;

    public AudioOutput(Mixer mixer)
    {
        mixer_ = mixer;
        fill_ = (buffer, frames) => mixer.Fill(new Span<float>(buffer, (int)frames * 2));
        // Without a sound device, the audio libraries flood the console with errors.
        bool hasSound = !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") is { };
        if (hasSound) Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Message("There is no sound card: the game is silent.");
            return;
        }
        stream_ = Raylib.LoadAudioStream(Mixer.SampleRate, 32, 2);
        Raylib.SetAudioStreamCallback(stream_, (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(fill_));
        mixer.HasOutput = true;
        Raylib.PlayAudioStream(stream_);
    }

    public void Dispose()
    {
        mixer_.HasOutput = false;
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.UnloadAudioStream(stream_);
        Raylib.CloseAudioDevice();
        GC.KeepAlive(fill_);
    }
}
