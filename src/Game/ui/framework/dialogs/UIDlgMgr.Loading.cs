/*
 * Covers the screen while scenes load. ShowLoading picks an image and a tip, starts CheckProgress
 * as a second coroutine and waits for the image, while CheckProgress polls the scene loads every
 * frame. HideLoading ends both: the first by deactivating the Loading object, the second by
 * stopping it.
 */
namespace Banners;

/// <summary>The loading screen: image, tip and progress bar.</summary>
public sealed partial class UIDlgMgr
{
    const int _loadingImgCount = 5;

    public SceneObject Loading = null!, Progress = null!;
    public UIText LoadingTips = null!, ProgressText = null!;
    public TextureLoader LoadingImgLoader = null!;
    public Image ProgressFill = null!;

    Coroutine? _checkProgress;

    public static bool isLoading => Inst is { } inst && inst.Loading.IsActive;

    /// <summary>Ends when the image is on the screen, or is known to be missing.</summary>
    public static IEnumerator<Wait> showLoading(string? forceLoadingImg = null) => Inst is { } inst ? inst.ShowLoading(forceLoadingImg) : None();

    static IEnumerator<Wait> None() { yield break; }

    IEnumerator<Wait> ShowLoading(string? forceLoadingImg)
    {
        // A second call while the screen is up ends at once, without waiting for the image or
        // changing it.
        if (Loading.IsActive) yield break;
        Loading.IsActive = true;
        _checkProgress = Run(CheckProgress());
        var tips = Tips();
        LoadingTips.Object.IsActive = true;
        LoadingTips.text = tips.Count > 0 ? tips[World.Client.Random.Next(tips.Count)].content : "";
        bool isShown = false;
        // Set before SetPath, so that a result during that call is not missed. A failure counts
        // too, or the caller would wait until the screen is hidden.
        LoadingImgLoader.OnLoadDone = LoadingImgLoader.OnLoadFailed = () => isShown = true;
        LoadingImgLoader.SetPath(
            "UI/Loading/" + (string.IsNullOrEmpty(forceLoadingImg) ? $"loading{World.Client.Random.Next(_loadingImgCount) + 1}" : forceLoadingImg));
        while (!isShown && Loading.IsActive) yield return Wait.Frame;
    }

    /// <summary>Loading tips that match the player's progress.</summary>
    static List<g_loading_tips> Tips()
    {
        if (GameMgr.inst is not { } game) return [];
        var all = game.g_loading_tips_l;
        if (game.playerState?.curGuideState is not { } now) return all;
        var known = all.FindAll(t => t.guide_stage <= now.stage && t.guide_index <= now.index);
        // Falls back to the whole list when no tip matches the progress yet.
        return known.Count > 0 ? known : all;
    }

    IEnumerator<Wait> CheckProgress()
    {
        // The bar starts as a sliver of 0.5% while the text says 0%.
        ShowProgress(0, 0.005f);
        while (true)
        {
            if (Client.Current.Find<GameScenes>()?.asyncOperations is { Length: > 0 } loads)
            {
                Progress.IsActive = true;
                // Null entries count as 0: loads at 0.5 and null give 0.25, shown as 25%.
                float mean = loads.Sum(l => l?.Progress ?? 0) / loads.Length;
                ShowProgress(mean, mean);
            }
            yield return Wait.Frame;
        }
    }

    void ShowProgress(float share, float fill)
    {
        ProgressFill.Fill = fill;
        ProgressText.PlainText = (share * 100).ToString("0") + StringUtil.ToSize("%", 14);
    }

    public static void hideLoading() => Do(i => i.HideLoading());

    void HideLoading()
    {
        if (Loading.IsActive)
        {
            LoadingImgLoader.Unload();
            Loading.IsActive = false;
        }
        // CheckProgress loops without an end of its own, so it must be stopped here.
        Stop(_checkProgress);
        _checkProgress = null;
    }
}
