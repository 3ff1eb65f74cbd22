/*
 * Moves the object by a random offset while its graphic fades, then destroys it.
 */
namespace Banners;

/// <summary>A text that floats up, fades and is gone. Nothing uses it.</summary>
public sealed class UI_FloatFont : UiComponent
{
    public float FloatOffsetX = 50, FloatOffsetYMin = 100, FloatOffsetYMax = 200, FloatTotalTime = 0.7f;

    public void Fly()
    {
        var random = World.Client.Random;
        var offset = new Vector2((random.NextSingle() * 2 - 1) * FloatOffsetX, float.Lerp(FloatOffsetYMin, FloatOffsetYMax, random.NextSingle()));
        Object.SlideTo(Rect.AnchoredPosition + offset, FloatTotalTime).Ease(Ease.OutCirc).RealTime();
        // The fade ends together with the movement: with 0.7 seconds in total it waits 0.21 and
        // lasts 0.49. Without a graphic, a timer destroys the object.
        if (Object.Get<Graphic>() is { } graphic) graphic.FadeTo(0, FloatTotalTime * 0.7).Delay(FloatTotalTime * 0.3).RealTime().OnDone(Object.Destroy);
        else World.Tweens.After(FloatTotalTime, Object.Destroy, Object).RealTime();
    }
}
