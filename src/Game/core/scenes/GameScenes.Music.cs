/*
 * Keeps random town music playing through one coroutine, held in bgmloop_, that picks a track,
 * loads it, plays it and waits out its length.
 */
namespace Banners;

public sealed partial class GameScenes
{
    const string PATH_BGM = "Music/TownBGM";

    Coroutine? bgmloop_;

    /// <summary>Plays random tracks one after another.</summary>
    public void PlayBGMLoop()
    {
        StopBGMLoop();
        bgmloop_ = driver_!.Run(Play());

        IEnumerator<Wait> Play()
        {
            var pieces = world_.Assets.List<SoundClip>(PATH_BGM);
            if (pieces.Count == 0) Log.Error("bgm not found");
            while (pieces.Count > 0)
            {
                string piece = pieces[world_.Client.Random.Next(pieces.Count)];
                var load = world_.Assets.LoadAsync<SoundClip>(piece);
                yield return Wait.For(load);
                // Drops the leading folder: Music/TownBGM/a becomes TownBGM/a.
                ui.playSound(UISoundPlayType.Music, piece["Music/".Length..]);
                Log.Message("play bgm : " + piece);
                // A null asset counts as 0 and still waits 1 second, so a clip that didn't load
                // can't make the loop spin.
                yield return Wait.Real(Math.Max(load.Asset?.Length ?? 0, 1));
            }
        }
    }

    /// <summary>The current track plays to its end.</summary>
    public void StopBGMLoop() => world_.Client.Coroutines.Stop(bgmloop_);
}
