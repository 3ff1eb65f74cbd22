/*
 * Shows a loaded sprite or texture on the object's graphic. SetPath in the base class calls
 * ResetState, which empties and hides the graphic, then starts the task from MakeTask. LoadDone
 * takes the result: the subclass puts the asset on the graphic first, and the base then raises
 * OnLoadDone and starts the fade. Set the animation properties before SetPath, because ResetState
 * already reads LoadAnim and ColorFrom.
 */
namespace Banners;

public enum GraphicLoadDoneAnim { None = 0, TweenColor = 1 }

/// <summary>Loads an image for its object's graphic, which stays invisible until then and fades in.</summary>
public abstract class GraphicLoader<T> : ResourceLoader where T : Graphic, new()
{
    public GraphicLoadDoneAnim LoadAnim { get; set; } = GraphicLoadDoneAnim.TweenColor;
    public Color ColorFrom { get; set; } = Color.White.WithAlpha(0);
    public Color ColorTo { get; set; } = Color.White;
    public float AnimDur { get; set; } = 0.15f;

    public T GraphicComp => Object.GetOrAdd<T>();

    public override void LoadDone(object? result)
    {
        // Raises OnLoadDone before the fade starts, so a handler can still change LoadAnim,
        // ColorTo or AnimDur for this load.
        base.LoadDone(result);
        if (LoadAnim is GraphicLoadDoneAnim.TweenColor) PlayLoadDoneAnim();
    }

    public void PlayLoadDoneAnim()
    {
        var graphic = GraphicComp;
        // Stops a fade still running from an earlier load, so that two tweens do not compete for
        // the colour.
        graphic.StopTweens();
        graphic.ColorTo(ColorTo, AnimDur).RealTime();
    }

    public override void ResetState()
    {
        // Uses Get rather than GraphicComp, which would add a missing graphic; this also runs
        // while the object is being destroyed. With LoadAnim None the colour is left as it is.
        if (Object.Get<T>() is not { } graphic || LoadAnim is not GraphicLoadDoneAnim.TweenColor) return;
        graphic.StopTweens();
        graphic.Color = ColorFrom;
    }
}

/// <summary>Loads a sprite from a sprite set. A missing one leaves the image empty.</summary>
public sealed class SpriteLoader : GraphicLoader<Image>
{
    protected override ResourceLoadTask MakeTask(string path) => new ResourceLoadTask<Sprite>(this, path, LoadPriority);

    public override void LoadDone(object? result)
    {
        // A result that is null or not a sprite becomes null here, and the load still counts as
        // done.
        GraphicComp.Sprite = result as Sprite;
        base.LoadDone(result);
    }

    public override void ResetState()
    {
        if (Object.Get<Image>() is { } image) image.Sprite = null;
        base.ResetState();
    }
}

/// <summary>Loads a large texture. A missing one is an error.</summary>
public sealed class TextureLoader : GraphicLoader<TextureImage>
{
    protected override ResourceLoadTask MakeTask(string path) => new ResourceLoadTask<Texture>(this, path, LoadPriority);

    public override void LoadDone(object? result)
    {
        if (result is not Texture texture)
        {
            Log.Error(result is null ? $" loaded resource is null, path : {LoadPath}" : $"{result} is not a texture, path : {LoadPath}");
            OnLoadFailed?.Invoke();
            // Skips the base call, so OnLoadDone is not raised and no fade runs; with TweenColor
            // the graphic keeps ColorFrom.
            return;
        }
        GraphicComp.Texture = texture;
        base.LoadDone(result);
    }

    public override void ResetState()
    {
        if (Object.Get<TextureImage>() is { } image) image.Texture = null;
        base.ResetState();
    }
}
