using System.Text.RegularExpressions;

namespace Banners.Engine;

public sealed partial class ScreenCheck
{
    /// <param name="Own">The lines in the text's own space.</param>
    /// <param name="Lines">In pixels of the screen, as far as masks leave them.</param>
    sealed record Label(SceneObject Object, int Index, string Words, Area[] Own, Area[] Lines);

    /// <summary>Matches the missing-key marker, an untranslated key, or an unfilled format placeholder.</summary>
    [GeneratedRegex("""Key ".*" Not Found|\bui_\w+_\w+|\{\d\}""")]
    private static partial Regex UnfinishedText();

    void CheckTexts()
    {
        List<Label> labels = [];
        foreach (var (index, o) in objects_.Index())
        {
            if (o.Rect!.Graphic is not Text { Color.A: > 0.05f } text || ScreenReader.TextOn(o) is not { Length: > 0 } words) continue;
            string quoted = $"\"{(words.Length > 40 ? words[..40] + "…" : words).ReplaceLineEndings(" ")}\"";
            var own = text.LineAreas();
            var lines = Array.ConvertAll(own, line => line.Transform(o.ToWorld));
            var clip = reader_.Clip(o);
            if (UnfinishedText().Match(words) is { Success: true } unfinished) Report(o, $"shows {unfinished.Value}");
            if (!Array.Exists(lines, clip.Overlaps)) continue;
            CheckSize(text, quoted);
            if (IsExempt(o)) continue;
            CheckBox(text, own, quoted);
            if (Array.Exists(lines, line => IsClipped(o, line))) Report(o, $"{quoted} is cut off");
            labels.Add(new(o, index, quoted, own, Array.ConvertAll(lines, clip.Intersect)));
        }
        foreach (var (i, upper) in labels.Index())
            foreach (var lower in labels.Take(i).Where(lower => Overlaps(upper, lower)))
                Report(upper.Object, $"{upper.Words} lies over {lower.Words} ({ScreenReader.PathOf(lower.Object)})");
    }

    void CheckSize(Text text, string quoted)
    {
        float scale = Vector2.TransformNormal(Vector2.UnitY, text.Object.ToWorld).Length() / text.Rect.Canvas!.PixelsPerUnit;
        float size = text.ShownSize * scale;
        if (size < Text.LegibleSize - 0.1f) Report(text.Object, $"{quoted} is drawn in size {size:0.#}, below {Text.LegibleSize}");
    }

    /// <summary>A box without width or height is only an anchor in that direction.</summary>
    void CheckBox(Text text, Area[] lines, string quoted)
    {
        var room = text.Rect.Size;
        var needed = new Vector2(lines.Max(line => line.Width), lines[0].Top - lines[^1].Y);
        if (room.X > 0 && needed.X > room.X + Tolerance || room.Y > 0 && needed.Y > room.Y + Tolerance)
            Report(text.Object, $"{quoted} needs {needed.X:0} x {needed.Y:0} and leaves its box of {room.X:0} x {room.Y:0}");
    }

    /// <summary>Clipping is intended for a list in its scroll direction, and for text that overflows an input field.</summary>
    bool IsClipped(SceneObject o, Area line)
    {
        for (var at = o.Parent; at != null; at = at.Parent)
        {
            if (at.Get<Mask>() is not { IsEnabled: true } mask) continue;
            var window = mask.Rect.Area.Transform(at.ToWorld);
            var list = at.GetInParents<ScrollView>();
            bool isField = at.GetInParents<InputField>() != null;
            if (!isField && Overflows(line, window, list is not { ScrollsX: true }, list is not { ScrollsY: true })) return true;
            line = line.Intersect(window);
            if (line.IsEmpty) return false;
        }
        return Overflows(line, screen_, true, true);
    }

    static bool Overflows(Area inner, Area outer, bool inX, bool inY) =>
        inX && (inner.X < outer.X - Tolerance || inner.Right > outer.Right + Tolerance)
        || inY && (inner.Y < outer.Y - Tolerance || inner.Top > outer.Top + Tolerance);

    /// <summary>Identical texts are two states of one label, as on a tab. A panel between two texts hides the lower one.</summary>
    bool Overlaps(Label upper, Label lower)
    {
        if (upper.Object.Rect!.Canvas != lower.Object.Rect!.Canvas) return false;
        // The axis-aligned bounds of rotated texts overlap even if the texts don't.
        if (!Matrix4x4.Invert(lower.Object.ToWorld, out var toLower)) return false;
        var inLower = upper.Own.Select(line => line.Transform(upper.Object.ToWorld * toLower));
        if (!inLower.Any(a => lower.Own.Any(b => a.Intersect(b) is { Width: > Tolerance, Height: > Tolerance }))) return false;
        foreach (var a in upper.Lines)
            foreach (var b in lower.Lines)
            {
                if (a.Intersect(b) is not { IsEmpty: false } both) continue;
                if (upper.Words == lower.Words && Vector2.Distance(a.Center, b.Center) < 4) continue;
                if (!objects_[lower.Index..upper.Index].Exists(o => Covers(o, Panel) && reader_.Place(o).Contains(both))) return true;
            }
        return false;
    }
}
