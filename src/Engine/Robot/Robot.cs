namespace Banners.Engine;

/// <summary>The robot could not perform an action.</summary>
public class RobotException(string message) : Exception(message);

/// <summary>UI automation: finds controls by name or text and operates them with pointer and keys only, waiting for each to appear.</summary>
/// <param name="step">One frame of the world, with or without a window.</param>
public sealed class Robot(World world, Action step)
{
    const int MaxSwipes = 40;

    /// <summary>In pixels: less might count as a tap.</summary>
    const float MinSwipe = 40;

    const double StillTime = 0.2;

    public ScreenReader Screen { get; } = new(world);

    /// <summary>Timeout in seconds. It is counted in the game's frames, so a slow machine gets longer.</summary>
    public double Timeout { get; set; } = 20;

    /// <summary>A robot that steps a world by itself, in frames of the same length.</summary>
    public static Robot For(World world, double frame = 1 / 30.0) => new(world, () => world.Step(frame));

    public bool Sees(string what) => Screen.Find(what) != null;

    public SceneObject Find(string what)
    {
        WaitUntil(() => Sees(what), $"'{what}'");
        return Screen.Find(what)!;
    }

    public string Read(string what) => Screen.Read(Find(what));

    public void Wait(double seconds)
    {
        for (double waited = 0; waited < seconds; waited += world.Clock.RealDelta) step();
    }

    /// <param name="what">What is awaited, for the error message.</param>
    public void WaitUntil(Func<bool> condition, string what) => WaitUntil(condition, () => what);

    void WaitUntil(Func<bool> condition, Func<string> what)
    {
        for (double waited = 0; !condition(); waited += world.Clock.RealDelta)
        {
            if (waited >= Timeout) throw new RobotException($"After {Timeout:0} s there is no {what()}. On the screen:{Screen.Describe()}");
            step();
        }
    }

    /// <summary>Waits until a point on the screen has stopped moving, such as one under a camera that flies in.</summary>
    public Vector2 WaitUntilStill(Func<Vector2> point, string what)
    {
        var last = point();
        double since = world.Clock.RealTime;
        WaitUntil(() =>
        {
            var now = point();
            if (Vector2.Distance(now, last) > 1)
            {
                last = now;
                since = world.Clock.RealTime;
            }
            return world.Clock.RealTime - since >= StillTime;
        }, $"rest of {what}");
        return last;
    }

    public void Tap(string what, double seconds = 0) => Tap(PointOn(what), seconds);

    /// <summary>For one of several objects that share a name.</summary>
    public void Tap(SceneObject target) => Tap(PointOn(() => target, target.Name));

    /// <summary>Taps it if it can be touched at this moment.</summary>
    public bool TryTap(string what)
    {
        if (Screen.Find(what) is not { } target || FindPoint(target, out _) is not { } point) return false;
        Tap(point);
        return true;
    }

    public void Tap(Vector2 pixel, double seconds = 0)
    {
        Press(pixel);
        Wait(seconds);
        Release();
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        Press(from);
        for (int i = 1; i <= 8; i++) MoveTo(Vector2.Lerp(from, to, i / 8f));
        step();
        Release();
    }

    public void MoveTo(Vector2 pixel)
    {
        world.Input.Move(pixel);
        step();
    }

    public void Press(Vector2 pixel, PointerButton button = PointerButton.Left)
    {
        MoveTo(pixel);
        world.Input.Down(pixel, button);
        step();
    }

    public void Release(PointerButton button = PointerButton.Left)
    {
        world.Input.Up(world.Input.Position, button);
        step();
    }

    public void Press(Key key)
    {
        world.Input.Press(key);
        step();
        world.Input.Release(key);
        step();
    }

    /// <summary>Types into a field, after what is in it.</summary>
    public void Type(string field, string text)
    {
        Tap(field);
        world.Input.Type(text);
        step();
    }

    /// <summary>
    /// A screen point at which the object can be tapped, scrolling it into view if needed. Waits while something covers it, such as a closing window, and until
    /// the pointer takes a click there again.
    /// </summary>
    Vector2 PointOn(string what) => PointOn(() => Screen.Find(what), what);

    Vector2 PointOn(Func<SceneObject?> find, string what)
    {
        Vector2? point = null;
        string over = "";
        WaitUntil(() =>
        {
            if (find() is not { } target) return false;
            ScrollTo(target);
            point = FindPoint(target, out over);
            return point is { } found && !world.Pointers.IsTooSoon(found);
        }, () => $"'{what}' to touch{over}");
        return point!.Value;
    }

    /// <summary>Where the object can be touched at this moment, if anywhere.</summary>
    public Vector2? PointOn(SceneObject target) => FindPoint(target, out _);

    Vector2? FindPoint(SceneObject target, out string over)
    {
        over = "";
        var place = Screen.Place(target);
        if (place.IsEmpty) return null;
        var receiver = target.FindHandler<IPointerHandler>();
        foreach (var share in new Vector2[]
        {
            new(0.5f), new(0.5f, 0.25f), new(0.5f, 0.75f), new(0.25f, 0.5f), new(0.75f, 0.5f), new(0.1f), new(0.9f), new(0.1f, 0.9f), new(0.9f, 0.1f),
        })
        {
            var point = place.Min + place.Size * share;
            if (world.Canvases.HitTest(point) is not { } hit) continue;
            if (hit.Object.IsWithin(target) || receiver != null && hit.Object.FindHandler<IPointerHandler>() == receiver) return point;
            over = $" (under '{ScreenReader.PathOf(hit.Object)}')";
        }
        return null;
    }

    /// <summary>The mask is a list's own, or lies around the list.</summary>
    static bool IsInList(SceneObject target, Mask mask) =>
        mask.Object.FindHandler<IDrag>() != null || target.GetInParents<ScrollView>() is { } list && list.Object.IsWithin(mask.Object);

    /// <summary>Swipes the list around the object until its middle is in view.</summary>
    void ScrollTo(SceneObject target)
    {
        for (int swipes = 0; swipes < MaxSwipes && target != null && target.GetInParents<Mask>() is { } mask && IsInList(target, mask); swipes++)
        {
            Area view = Screen.Place(mask.Object), place = target.Rect!.Area.Transform(target.ToWorld);
            var away = place.Center - Vector2.Clamp(place.Center, view.Min, view.Max);
            if (view.IsEmpty || away.Length() < 1) return;
            var swipe = Vector2.Clamp(-away, -view.Size * 0.4f, view.Size * 0.4f);
            if (swipe.Length() < MinSwipe) swipe *= MinSwipe / swipe.Length();
            Drag(view.Center - swipe / 2, view.Center + swipe / 2);
            Wait(0.3);
        }
    }
}
