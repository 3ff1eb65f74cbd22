namespace Banners.Engine;

/// <summary>The audio of a world: its sources and the listener for positional ones.</summary>
public sealed class Sounds(World world)
{
    readonly List<SoundSource> sources_ = [];
    readonly List<SoundListener> listeners_ = [];
    double time_;

    public Mixer Mixer { get; } = new();

    /// <summary>The most recently enabled listener, or null; only one is active at a time.</summary>
    public SoundListener? Listener => listeners_.Count > 0 ? listeners_[^1] : null;

    internal void Add(SoundSource source) => sources_.Add(source);
    internal void Remove(SoundSource source) => sources_.Remove(source);
    internal void Add(SoundListener listener) => listeners_.Add(listener);
    internal void Remove(SoundListener listener) => listeners_.Remove(listener);

    /// <summary>Updates the positional sources. Sound runs on real time, regardless of the game speed.</summary>
    internal void Step()
    {
        for (int i = 0; i < sources_.Count; i++) sources_[i].UpdateVoices();
        double passed = world.Clock.RealTime - time_;
        time_ = world.Clock.RealTime;
        Mixer.Pass(passed);
    }
}
