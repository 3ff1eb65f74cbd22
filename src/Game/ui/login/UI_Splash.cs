namespace Banners;

/// <summary>Expansion files that some app stores deliver separately. Without them, all data ships with the program.</summary>
public interface IExpansionFiles
{
    /// <summary>Where the main package lies; null while it is missing.</summary>
    string? Main { get; }

    /// <summary>Begins the download on a screen of the store's own.</summary>
    void Fetch();
}

/// <summary>Background work that runs while the logos show, and that the login has to wait for.</summary>
public sealed record StartupWork(Task Task);

/// <summary>The splash screen with the logos. Login follows once all packages are present.</summary>
public sealed class UI_Splash : UiComponent
{
    public SceneObject LogoContainer = null!;
    public float time_show = 1, time_remain = 1, time_fade = 1;

    bool splashFinished;

    protected override void Created()
    {
        Localization.loc_text = BuiltInTexts.Read(World.Assets);
        Run(TryEnterGameC());
    }

    protected override void Started()
    {
        var sequence = World.Tweens.Sequence(this);
        foreach (var (i, logo) in LogoContainer.Children.Index())
        {
            var group = logo.GetOrAdd<OpacityGroup>();
            group.Alpha = 0;
            sequence.Call(i * (time_show + time_remain + time_fade), () => logo.IsActive = true);
            sequence.Append(group.FadeTo(1, time_show)).Wait(time_remain).Append(group.FadeTo(0, time_fade));
        }
        sequence.Call(OnSplashFinish);
    }

    protected override void Update()
    {
        if (splashFinished && World.Input.IsReleased(Key.Escape) && !World.Input.HasLostFocus) World.Desktop.Quit();
    }

    public void OnSplashFinish() => splashFinished = true;

    IEnumerator<Wait> TryEnterGameC()
    {
        // The title music loads while the logos show.
        var music = World.Assets.LoadAsync<SoundClip>("Music/BGM_Login");
        yield return Wait.For(() => splashFinished);
        yield return Wait.For(music);
        if (World.Client.Find<StartupWork>() is { } work) yield return Wait.For(work.Task);
        TryEnterGame();
    }

    public void TryEnterGame()
    {
        Log.Warning("TryEnterGame");
        if (World.Client.Find<IExpansionFiles>() is { Main: null } store) store.Fetch();
        else FinishExpansionDownload();
    }

    /// <summary>The player is back from the store's own screen.</summary>
    public void Expansion_OnForeground()
    {
        Log.Warning("Expansion_OnForeground");
        if (splashFinished) TryEnterGame();
        else Log.Warning("sequence return");
    }

    void FinishExpansionDownload()
    {
        Log.Warning("FinishExpansionDownload");
        World.Scenes.Load("login");
    }
}
