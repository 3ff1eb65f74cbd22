namespace Banners.Engine;

/// <summary>
/// Plays the states of a <see cref="StateSet"/> on its object and its descendants. It restarts with the first state whenever it is enabled. Animation events go
/// to all components of the object that have the method.
/// </summary>
public sealed class Animator : Component
{
    readonly Dictionary<Track, IBoundTrack?> bound_ = [];
    readonly Dictionary<string, bool> parameters_ = [];
    readonly HashSet<string> called_ = [];
    State? state_;
    string? asked_;
    float time_;
    long startFrame_;
    int plays_, calls_;
    bool hasEnded_;

    public StateSet? States { get; set; }

    /// <summary>Plays on while the game is paused.</summary>
    public bool UsesRealTime { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The name of the state that plays or has ended last.</summary>
    public string State => state_ is null ? "" : state_.Name;

    /// <summary>Seconds that the current state takes; 0 if there is none.</summary>
    public float Length => state_ is null ? 0 : state_.Length;

    /// <summary>True while a state plays; always true for a looping one.</summary>
    public bool IsPlaying => state_ is not null && !hasEnded_ && IsActiveAndEnabled;

    /// <summary>How much of the current state has passed, from 0 to 1.</summary>
    public float Progress => Length > 0 ? Math.Min(time_ / Length, 1) : 1;

    /// <summary>Plays a state from its start. Its first frame is applied before the call returns.</summary>
    public void Play(string state)
    {
        if (IsActiveAndEnabled) Begin(state);
        else asked_ = state;
    }

    /// <summary>Jumps to the end of the current state, skipping its animation events.</summary>
    public void GoToEnd()
    {
        if (state_ is null) return;
        time_ = state_.Length;
        while (calls_ < state_.Events.Length && state_.Events[calls_].At < time_) calls_++;
        Show();
    }

    /// <summary>Sets a parameter that state transitions test.</summary>
    public void Set(string parameter, bool value = true) => parameters_[parameter] = value;

    protected internal override void Enabled()
    {
        World.Animators.Add(this);
        Begin(asked_ ?? (States is { States: [var first, ..] } ? first.Name : ""));
        asked_ = null;
    }

    protected internal override void Disabled() => World.Animators.Remove(this);

    void Begin(string state)
    {
        state_ = States?.Find(state);
        if (state_ is null && state != "") Log.Warning($"{Object}: the animation '{States?.Name}' has no state '{state}'.");
        time_ = 0;
        calls_ = 0;
        hasEnded_ = false;
        startFrame_ = World.Clock.Frame;
        plays_++;
        called_.Clear();
        Show();
    }

    internal void Step(float seconds)
    {
        TakeTransition();
        if (World.Clock.Frame > startFrame_) time_ += seconds * Speed;
        if (hasEnded_) return;
        if (state_ is { IsLooping: true, Length: > 0 } loop)
            while (time_ >= loop.Length)
            {
                if (!RaiseEvents(loop.Length)) return;
                time_ -= loop.Length;
                calls_ = 0;
            }
        Show();
        if (!RaiseEvents(time_) || time_ < Length || state_ is { IsLooping: true }) return;
        hasEnded_ = true;
        int play = plays_;
        RaiseEnd();
        if (play == plays_ && state_ is { Next: { } next }) Begin(next);
    }

    void TakeTransition()
    {
        if (States is null || parameters_.Count == 0) return;
        foreach (var p in States.Transitions)
        {
            if (p.From is not null && p.From != State || p.To == State) continue;
            if (parameters_.GetValueOrDefault(p.When) != p.Value) continue;
            Begin(p.To);
            return;
        }
    }

    void Show()
    {
        if (state_ is null) return;
        foreach (var track in state_.Tracks)
        {
            if (!bound_.TryGetValue(track, out var bound)) bound_[track] = bound = Bind(track);
            bound?.Apply(Math.Min(time_, state_.Length));
        }
    }

    IBoundTrack? Bind(Track track)
    {
        try
        {
            if ((track.Part == "" ? Object : Object.Child(track.Part)) is not { } part)
                Log.Warning($"{Object}: '{States!.Name}' animates a part '{track.Part}' that does not exist.");
            else if (AnimatedProperty.Bind(part, track) is { } bound) return bound;
            else Log.Warning($"{part}: '{States!.Name}' animates '{track.Property}', which none of its components has.");
        }
        catch (FormatException e)
        {
            Log.Warning($"{Object}: '{States!.Name}': {track.Part} {track.Property}: {e.Message}");
        }
        return null;
    }

    /// <summary>False if an animation event has started another playback.</summary>
    bool RaiseEvents(float until)
    {
        int play = plays_;
        while (play == plays_ && state_ is { } state && calls_ < state.Events.Length && state.Events[calls_].At <= until)
        {
            var call = state.Events[calls_++];
            called_.Add(call.Do.Method);
            foreach (var c in Object.Components.ToArray())
                if (call.Do.Arguments(c.GetType(), World.Assets, Log.Warning) is { } arguments && !c.IsDestroyed) c.Call(call.Do.Method, arguments);
        }
        return play == plays_;
    }

    void RaiseEnd()
    {
        foreach (var c in Object.Components.ToArray())
            foreach (string method in Methods.WithAttribute(c.GetType(), typeof(AtAnimationEndAttribute)))
                if (!called_.Contains(method) && !c.IsDestroyed) c.Call(method);
    }
}
