/*
 * Shows an image and its copies together after a delay, animates them from start values to end
 * values, and hides them again after the duration. Started runs Play once, which lets MakeImages
 * prepare the whole set and then calls Animate for each image. The state enums choose per property
 * between no change, the exact configured value and, where offered, a random one. The tweens
 * aren't awaited, so an image vanishes when the duration is over even if a longer tween is still
 * running.
 */
namespace Banners;

/// <summary>A one-time burst of copies of an image, when it is first shown. Nothing uses it.</summary>
public sealed class UI_Particle : UiComponent
{
    public enum StartPosState { Rule = 0, Random = 1 }
    public enum ScaleState { None = 0, Rule = 1, Random = 2 }
    public enum ColorState { None = 0, Rule = 1 }
    public enum RotationState { None = 0, Rule = 1 }
    public enum MoveState { None = 0, Rule = 1, Random = 2 }

    public Graphic img = null!;

    /// <summary>The number of copies, not counting the image itself.</summary>
    public int num;
    public float duration, startDelay, scaleTime, colorTime, rotationTime, moveTime, startPosRadius, endPosRadius;
    public StartPosState startPosState;
    public ScaleState scaleState;
    public ColorState colorState;
    public RotationState rotationState;
    public MoveState moveState;
    public Vector3 startPos, endPos, startRotation, endRotation, startScale = Vector3.One, endScale = Vector3.One;
    public Color startColor = Color.White, endColor = Color.White;

    protected override void Started() => Run(Play());

    IEnumerator<Wait> Play()
    {
        var imgs = MakeImages();
        yield return Wait.Frame;
        yield return Wait.Game(startDelay);
        foreach (var image in imgs)
        {
            image.Object.IsActive = true;
            Animate(image);
        }
        yield return Wait.Game(duration);
        foreach (var image in imgs) image.Object.IsActive = false;
    }

    List<Graphic> MakeImages()
    {
        // The image gets its start look before it is copied. A random start scale is therefore
        // drawn once for the set and not per copy.
        img.Object.IsActive = false;
        if (scaleState is not ScaleState.None) img.Object.LocalScale = scaleState is ScaleState.Rule ? startScale : RandomScale();
        if (colorState is not ColorState.None) img.Color = startColor;
        if (rotationState is not RotationState.None) img.Object.LocalAngles = startRotation;
        // The image itself is the first entry and keeps its own position; only copies are placed
        // around startPos. With num = 3 the list holds four images, with 0 only the image.
        List<Graphic> imgs = [img];
        for (int i = 0; i < num; i++)
        {
            var copy = img.Copy(Object);
            copy.Object.LocalPosition = startPosState is StartPosState.Rule ? startPos : RandomNear(startPos, startPosRadius);
            imgs.Add(copy);
        }
        return imgs;
    }

    void Animate(Graphic image)
    {
        var o = image.Object;
        // A random target is drawn anew for each image, so images that start alike drift apart.
        if (scaleState is not ScaleState.None) o.ScaleTo(scaleState is ScaleState.Rule ? endScale : RandomScale(), scaleTime);
        if (colorState is not ColorState.None) image.ColorTo(endColor, colorTime);
        if (rotationState is not RotationState.None) o.RotateTo(endRotation, rotationTime);
        if (moveState is not MoveState.None) o.MoveLocalTo(moveState is MoveState.Rule ? endPos : RandomNear(endPos, endPosRadius), moveTime);
    }

    /// <summary>
    /// NextSingle is at least 0 and below 1: for a = 2 and b = 4, a draw of 0.5 gives 3. The bounds
    /// may also come in falling order.
    /// </summary>
    float RandomRange(float a, float b) => a + (b - a) * World.Client.Random.NextSingle();

    /// <summary>
    /// Z is fixed at 1, whereas the Rule setting uses the configured Z too.
    /// </summary>
    Vector3 RandomScale() => new(RandomRange(startScale.X, endScale.X), RandomRange(startScale.Y, endScale.Y), 1);

    /// <summary>
    /// The axes are drawn separately, so the points fill a cube and not a ball: with radius 2
    /// around 10, a coordinate lies between 8 and 12.
    /// </summary>
    Vector3 RandomNear(Vector3 p, float radius) =>
        new(RandomRange(p.X - radius, p.X + radius), RandomRange(p.Y - radius, p.Y + radius), RandomRange(p.Z - radius, p.Z + radius));
}
