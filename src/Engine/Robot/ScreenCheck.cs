namespace Banners.Engine;

/// <summary>Marks an intended overlap in a template: this object's descendants may cover texts and buttons, be covered by them, or be clipped.</summary>
public sealed class MayOverlap : Component;

/// <summary>
/// Finds visible layout faults. It checks only what is in front: anything behind a full-screen backdrop, such as a window's dimmer, is skipped.
/// </summary>
public sealed partial class ScreenCheck
{
    /// <summary>In design units.</summary>
    const float Tolerance = 1.5f;

    /// <summary>The share of the screen from which a graphic counts as a backdrop, and as a panel.</summary>
    const float Backdrop = 0.95f, Panel = 0.12f;

    readonly World world_;
    readonly ScreenReader reader_;
    readonly Area screen_;

    /// <summary>In the order in which they are drawn.</summary>
    readonly List<SceneObject> objects_;
    readonly List<string> faults_ = [];

    ScreenCheck(World world)
    {
        world_ = world;
        reader_ = new(world);
        screen_ = new(0, 0, world.Device.Width, world.Device.Height);
        var shown = reader_.Visible().OrderBy(o => world.Canvases.IndexOf(o.Rect!.Canvas!)).ToList();
        objects_ = shown[Math.Max(shown.FindLastIndex(o => Covers(o, Backdrop)), 0)..];
    }

    /// <summary>One line for each fault, with the path of its object.</summary>
    public static List<string> Faults(World world)
    {
        var check = new ScreenCheck(world);
        check.CheckTexts();
        check.CheckImages();
        check.CheckClicks();
        return [.. check.faults_.Distinct()];
    }

    void Report(SceneObject o, string fault) => faults_.Add($"{ScreenReader.PathOf(o)}: {fault}");

    float ShareOfScreen(SceneObject o) => reader_.Place(o) is var place ? place.Width * place.Height / (screen_.Width * screen_.Height) : 0;

    /// <summary>An image or dimmer covering at least that fraction of the screen; click-through decorations don't count.</summary>
    bool Covers(SceneObject o, float share) =>
        o.Rect!.Graphic is (Image or TextureImage) and { TakesTouches: true, Color.A: > 0.3f } && ShareOfScreen(o) >= share;

    static bool IsExempt(SceneObject o) => o.GetInParents<MayOverlap>() != null;

    void CheckImages()
    {
        foreach (var o in objects_)
            if (o.Rect!.Graphic is Image { Sprite: null, Material: null } image && image.GetType() == typeof(Image) && image.Color == Color.White
                && !reader_.Place(o).IsEmpty)
                Report(o, "has no sprite and shows as a white square");
    }

    /// <summary>Everything that handles clicks: buttons, but also rows, cards and checkboxes.</summary>
    void CheckClicks()
    {
        foreach (var o in objects_)
        {
            if (!HandlesClicks(o) || IsExempt(o) || IsClickThrough(o) || ShareOfScreen(o) >= Backdrop) continue;
            // A part without a size of its own shows only its children.
            if (reader_.Visible(o).Prepend(o).FirstOrDefault(shown => !shown.Rect!.Area.IsEmpty) is not { } aim) continue;
            var middle = aim.Rect!.Area.Transform(aim.ToWorld).Center;
            if (reader_.Place(aim) is { IsEmpty: false } place && place.Contains(middle)) CheckReach(o, world_.Canvases.HitTest(middle));
        }
    }

    static bool HandlesClicks(SceneObject o) =>
        o.Get<IPointerClick>() is UiComponent { IsActiveAndEnabled: true } and not Control { IsUsable: false };

    void CheckReach(SceneObject part, Graphic? hit)
    {
        if (hit == null) Report(part, "a tap on its middle reaches nothing");
        else if (!hit.Object.IsWithin(part) && !IsExempt(hit.Object) && !IsModal(hit.Object, part) && !HandsOver(part, hit.Object))
            Report(part, $"a tap on its middle reaches {ScreenReader.PathOf(hit.Object)}");
    }

    /// <summary>Something else answers the tap, such as a cover on an item cell, or only a part does, such as the icon beside a description.</summary>
    bool HandsOver(SceneObject part, SceneObject hit) => part.Get<Control>() == null
        && (hit.FindHandler<IPointerClick>() is { } other && ShareOfScreen(other) < Backdrop
            || part.Children.Any(child => child.GetInChildren<IPointerClick>() is not null));

    /// <summary>Another window, a "tap anywhere" in front of this one, or a box that stands on such a backdrop.</summary>
    bool IsModal(SceneObject over, SceneObject button) => !button.IsWithin(over) && over.Rect!.Canvas != button.Rect!.Canvas
        || over.Get<IPointerHandler>() is not null && !button.IsWithin(over) && ShareOfScreen(over) >= Backdrop
        || StandsOnBackdrop(over, button);

    bool StandsOnBackdrop(SceneObject? box, SceneObject button) => box != null && !button.IsWithin(box)
        && (box.Children is [{ IsActive: true, Rect.Graphic.TakesTouches: true } first, ..] && ShareOfScreen(first) >= Backdrop
            || StandsOnBackdrop(box.Parent, button));

    /// <summary>A group that ignores touches does so on purpose.</summary>
    static bool IsClickThrough(SceneObject o)
    {
        for (var at = o; at != null; at = at.Parent)
            if (at.Rect is { Group.BlocksTouches: false }) return true;
        return false;
    }
}
