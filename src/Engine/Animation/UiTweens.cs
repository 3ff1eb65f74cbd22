/*
 * Pairs a getter and a setter for each animated UI property and passes them to the Make of the
 * object's world, which reads the start value only when the tween begins.
 */
namespace Banners.Engine;

/// <summary>The tweens of UI objects.</summary>
public static class UiTweens
{
    /// <summary>
    /// The getters call MakeRect and supply the start value before anything is set, so the setters
    /// can use Rect without a null check.
    /// </summary>
    extension(SceneObject o)
    {
        /// <param name="position">Omit the axes that should not be animated: Only.Y(20).</param>
        public Tween SlideTo(Vector2 position, double seconds) =>
            o.World.Tweens.Make(o, static o => o.MakeRect().AnchoredPosition,
                static (o, v) => o.Rect!.AnchoredPosition = Only.Over(o.Rect.AnchoredPosition, v), position, seconds);

        public Tween SizeTo(Vector2 size, double seconds) =>
            o.World.Tweens.Make(o, static o => o.MakeRect().Size, static (o, v) => o.Rect!.Size = Only.Over(o.Rect.Size, v), size, seconds);
    }

    extension(OpacityGroup group)
    {
        public Tween FadeTo(float alpha, double seconds) =>
            group.World.Tweens.Make(group, static g => g.Alpha, static (g, v) => g.Alpha = v, alpha, seconds);
    }

    extension(Graphic graphic)
    {
        // Each step replaces only the alpha of the current colour, so red, green and blue set
        // meanwhile by other code are kept.
        public Tween FadeTo(float alpha, double seconds) =>
            graphic.World.Tweens.Make(graphic, static g => g.Color.A, static (g, v) => g.Color = g.Color.WithAlpha(v), alpha, seconds);

        // Writes alpha too, so beside a running FadeTo the one that ticks later decides it.
        public Tween ColorTo(Color color, double seconds) =>
            graphic.World.Tweens.Make(graphic, static g => g.Color, static (g, v) => g.Color = v, color, seconds);
    }

    extension(Image image)
    {
        public Tween FillTo(float share, double seconds) =>
            image.World.Tweens.Make(image, static i => i.Fill, static (i, v) => i.Fill = v, share, seconds);
    }
}
