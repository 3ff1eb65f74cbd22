/*
 * Draws lines from a legion to its target, straight or with one corner. createLine rents a line
 * from the matching pool, sets its place, lengths and colour, and starts show, which waits for the
 * growth and then returns the line. pointing_ is shared by both kinds and blocks a legion until
 * its line is done. Setting up must come before doAnim, which grows the images to the lengths
 * stored there.
 */
namespace Banners;

/// <summary>Target lines on the ground. They grow for a second and then disappear.</summary>
public sealed class BattleHUDLine : UiComponent
{
    /// <summary>
    /// Both are templates for the pools and stay hidden; lin2 is also copied for the developers'
    /// line.
    /// </summary>
    public BattleHUDLine2 lin2 = null!;
    public BattleHUDLine3 lin3 = null!;

    ObjectPool<BattleHUDLine2> lin2s_ = null!;
    ObjectPool<BattleHUDLine3> lin3s_ = null!;

    /// <summary>The legions whose line is growing. A legion gets one at a time, because it may waver between two targets in every logic frame.</summary>
    readonly HashSet<BattleLegion> pointing_ = [];

    /// <summary>Lines that are growing.</summary>
    public int activeCount => pointing_.Count;

    protected override void Created()
    {
        lin2.Object.IsActive = lin3.Object.IsActive = false;
        (lin2s_, lin3s_) = (new(lin2, Object), new(lin3, Object));
    }

    public void createLine(Vector3 start, Vector3 end, BattleLegion bl)
    {
        // While the legion's line is growing, a further request is dropped, not queued, even if it
        // is for the other kind of line.
        if (!pointing_.Add(bl)) return;
        var line = lin2s_.Rent(Object);
        line.createLine(start, end, bl.player.isLocal);
        Run(show(line, lin2s_, bl));
    }

    public void createLine(Vector3 start, Vector3 cente, Vector3 end, BattleLegion bl)
    {
        if (!pointing_.Add(bl)) return;
        var line = lin3s_.Rent(Object);
        line.createLine(start, cente, end, bl.player.isLocal);
        Run(show(line, lin3s_, bl));
    }

    /// <summary>A line for developers, which stays for some seconds.</summary>
    public void createLine(Vector3 start, Vector3 end, Color color, float seconds)
    {
        // A copy outside the pool and outside pointing_, so it neither blocks a legion nor counts
        // in activeCount, and it is destroyed at the end.
        var line = lin2.Copy(Object, isActive: true);
        // isLocal: true picks blue, so the wanted colour has to be in that field before createLine
        // reads it.
        line.blue = color;
        line.createLine(start, end, isLocal: true);
        // createLine leaves the height at 0 for the animation, which does not run here, so the
        // full length is set directly.
        line.center.Rect.Height = Vector3.Distance(start, end);
        Run(DestroyLater());

        IEnumerator<Wait> DestroyLater()
        {
            yield return Wait.Game(seconds);
            line.Object.Destroy();
        }
    }

    IEnumerator<Wait> show<T>(T line, ObjectPool<T> pool, BattleLegion bl) where T : BattleGroundLine
    {
        yield return line.Run(line.doAnim());
        // From here on the legion may get its next line.
        pointing_.Remove(bl);
        pool.Return(line);
    }
}

/// <summary>A growing coloured line on the ground; tutorials loop it.</summary>
public abstract class BattleGroundLine : UiComponent
{
    public Color red = Color.Hex("#FF4B28").WithAlpha(60 / 255f), blue = Color.Hex("#287EFF").WithAlpha(60 / 255f);

    protected void place(Vector3 start, Vector3 toward)
    {
        Object.Position = start;
        var delta = toward - start;
        // The -90 lays the image flat and the second angle turns it around the vertical: a target
        // straight along +Z gives 0 degrees, one along +X gives 90. A difference in height does
        // not count.
        Object.Angles = new(-90, MathF.Atan2(delta.X, delta.Z) * 180 / MathF.PI, 0);
    }

    public abstract IEnumerator<Wait> doAnim();

    /// <summary>
    /// Runs until stopAnim. Each round starts from nothing because doAnim sets the height back to
    /// 0.
    /// </summary>
    public IEnumerator<Wait> doLoopAnim()
    {
        while (true)
        {
            yield return Run(doAnim());
            yield return Wait.Game(1);
        }
    }

    public void startLoopAnim() => Run(doLoopAnim());

    /// <summary>
    /// The overrides deal with the tweens of their images before they call this.
    /// </summary>
    public virtual void stopAnim()
    {
        StopAllCoroutines();
        Object.IsActive = false;
    }
}

/// <summary>Straight ahead.</summary>
public sealed class BattleHUDLine2 : BattleGroundLine
{
    public Image center = null!;

    float dist_;

    public void createLine(Vector3 start, Vector3 end, bool isLocal)
    {
        place(start, end);
        dist_ = Vector3.Distance(start, end);
        center.Rect.Height = 0;
        center.Color = isLocal ? blue : red;
    }

    public override IEnumerator<Wait> doAnim()
    {
        center.Rect.Height = 0;
        // The growth takes one second at any length, so a line of 20 grows twice as fast as one of
        // 10.
        yield return Wait.For(center.Object.SizeTo(Only.Y(dist_), 1));
    }

    public override void stopAnim()
    {
        center.Object.StopTweens();
        base.stopAnim();
    }
}

/// <summary>Ahead, then to the side: to a legion on another lane.</summary>
public sealed class BattleHUDLine3 : BattleGroundLine
{
    public Image center1 = null!, center2 = null!;
    public SceneObject turn = null!;

    float dist_, dist_2;

    public void createLine(Vector3 start, Vector3 cente, Vector3 end, bool isLocal)
    {
        place(start, cente);
        (dist_, dist_2) = (Vector3.Distance(start, cente), Vector3.Distance(cente, end));
        center1.Rect.Height = center2.Rect.Height = 0;
        center1.Color = center2.Color = isLocal ? blue : red;
        // Assumes a first part along Z and a second along X. Ahead and right, or back and left,
        // gives 0; the other two cases give 180, because a line that points back has its own left
        // and right swapped.
        bool isAhead = start.Z <= cente.Z, isRight = cente.X < end.X;
        turn.LocalAngles = new(0, isAhead == isRight ? 0 : 180, turn.LocalAngles.Z);
    }

    /// <summary>Both parts grow at one speed, for a second in all.</summary>
    public override IEnumerator<Wait> doAnim()
    {
        center1.Rect.Height = center2.Rect.Height = 0;
        // The minimum avoids a division by zero when all points coincide. Lengths of 6 and 2 take
        // 0.75 and 0.25 seconds.
        float total = Math.Max(dist_ + dist_2, 0.001f);
        yield return Wait.For(center1.Object.SizeTo(Only.Y(dist_), dist_ / total));
        yield return Wait.For(center2.Object.SizeTo(Only.Y(dist_2), dist_2 / total));
    }

    public override void stopAnim()
    {
        center1.Object.FinishTweens();
        center2.Object.FinishTweens();
        base.stopAnim();
    }
}
