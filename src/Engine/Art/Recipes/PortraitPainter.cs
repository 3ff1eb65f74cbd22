/*
 * Turns the words of a portrait line into strokes and colours, then paints them layer by layer.
 * The constructor reads the shape file and collects the common part first and the named parts
 * after it. Draw walks the layers from back to front and passes each matching stroke to Stroke,
 * which builds a path and fills, lines or clips with it. Colours are looked up only while drawing,
 * so a role set by a late word also recolours strokes that were added before it.
 */
using SkiaSharp;
using static Banners.Engine.Art.ShapeFile;

namespace Banners.Engine.Art;

/// <summary>Paints one character from the parts that his line names. The header of <see cref="File"/> describes the format.</summary>
sealed class PortraitPainter
{
    public const string File = "art/portraits.shapes";

    /// <summary>
    /// The painting order, from back to front. A stroke whose first word is not in this list is
    /// never drawn.
    /// </summary>
    static readonly string[] layers_ = ["arms", "behind", "neck", "body", "collar", "head", "face", "hair", "beard", "hat", "hand"];
    static readonly string[] crops_ = ["square", "tile", "circle", "bust", "card"];

    readonly Ink ink_;
    readonly Dictionary<string, SKColor> colors_ = [];
    readonly List<string[]> strokes_ = [];
    readonly float width_ = 1;

    public PortraitPainter(Ink ink, RecipeArguments words)
    {
        ink_ = ink;
        var parts = ShapeFile.Read(ink.Lines(File));
        // The common strokes come first, so within a layer the character's own parts cover them,
        // and his colours replace the defaults.
        Add(parts["everybody"]);
        // Words 0 and 1 are the name and the faction. The rest may be role=colour, width=number, a
        // part or a crop. Crops are skipped because Portrait deals with them, and an unknown word
        // is logged without stopping the portrait.
        for (int i = 2; i < words.Count; i++)
        {
            if (words[i].Split('=') is [var key, var value])
            {
                if (key == "width") width_ = Number(value);
                else colors_[key] = SKColor.Parse(value);
            }
            else if (parts.TryGetValue(words[i], out var part)) Add(part);
            else if (!crops_.Contains(words[i])) Log.Error($"The portrait of {words[0]}: {File} has no part '{words[i]}'.");
        }
    }

    void Add(List<string[]> part)
    {
        foreach (string[] line in part)
        {
            if (line is ["colour", var role, var value]) colors_[role] = SKColor.Parse(value);
            else strokes_.Add(line);
        }
    }

    public void Draw()
    {
        var canvas = ink_.Canvas;
        foreach (string layer in layers_)
        {
            // The saved count lets the end of the layer undo the scaling and also any clip that an
            // 'inside' stroke left open.
            int saved = canvas.Save();
            // Width makes the trunk slimmer or broader, but other layers never go below 0.96, and
            // arms and hands keep their size. With width=0.9 the body is scaled by 0.9 and the
            // head by 0.96; with 1.1 both get 1.1.
            if (layer is not ("arms" or "hand")) canvas.Scale(layer is "body" or "collar" ? width_ : Math.Max(width_, 0.96f), 1);
            foreach (string[] stroke in strokes_.Where(s => s[0] == layer))
            {
                // The word 'both' sits between the layer and the verb, so it is skipped as well.
                // The second copy is drawn through a flipped x axis, and flipping again restores
                // the canvas.
                bool isMirrored = stroke[1] == "both";
                Stroke(stroke[(isMirrored ? 2 : 1)..]);
                if (!isMirrored) continue;
                canvas.Scale(-1, 1);
                Stroke(stroke[2..]);
                canvas.Scale(-1, 1);
            }
            canvas.RestoreToCount(saved);
        }
    }

    /// <summary>
    /// Takes the verb, the colour and then the verb's own arguments. The colour is resolved for
    /// every verb, so 'inside' and 'outside' need a valid colour word too, although they paint
    /// nothing.
    /// </summary>
    void Stroke(string[] words)
    {
        string verb = words[0];
        var color = Color(words[1]);
        using var path = verb switch
        {
            "disc" => Disc(Number(words[2]), Number(words[3]), Number(words[4])),
            "line" or "dash" => Parse(words[3..]),
            "half" or "inside" => Mirrored(words[2..]),
            _ => Parse(words[2..]),
        };
        switch (verb)
        {
            case "flat":
                ink_.Fill(path, color);
                break;
            case "blur":
                ink_.Draw(path, new() { Color = color, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.2f) });
                break;
            case "line":
                ink_.Draw(path, new() { Color = color, IsStroke = true, StrokeWidth = Number(words[2]), StrokeCap = SKStrokeCap.Round });
                break;
            case "dash":
                ink_.Draw(path, new() { Color = color, IsStroke = true, StrokeWidth = Number(words[2]), PathEffect = SKPathEffect.CreateDash([3, 3], 0) });
                break;
            // Saves the canvas and clips it to this shape, so the strokes that follow stay within
            // it until 'outside' restores the canvas.
            case "inside":
                ink_.Canvas.Save();
                ink_.Canvas.ClipPath(path, antialias: true);
                break;
            case "outside":
                ink_.Canvas.Restore();
                break;
            default:
                Shade(path, color);
                break;
        }
    }

    /// <summary>Draws a drop shadow, the fill, a shaded band along the lower right edge, and the ink outline.</summary>
    void Shade(SKPath path, SKColor color)
    {
        // The shorter side decides how much detail a shape can bear: small ones get no shadow and
        // a thinner outline.
        float size = Math.Min(path.Bounds.Width, path.Bounds.Height);
        if (size > 14) ink_.Shadow(path, 1.6f, 0.28f, 2);
        ink_.Fill(path, color.Lighter(0.1f), color.Darker(0.08f));
        // The band grows with the shape up to 7 units: a size of 40 gives 4.4, and the limit is
        // reached at about 64.
        float depth = Math.Min(size * 0.11f, 7);
        // The mirrored copy of a shape is lit from the same side as the shape.
        float side = Math.Sign(ink_.Canvas.TotalMatrix.ScaleX);
        using var lit = new SKPath(path);
        lit.Transform(SKMatrix.CreateTranslation(-depth * side, -depth * 0.35f));
        // Subtracting the copy that was moved up and left leaves only a strip along the lower
        // right edge.
        using var band = path.Op(lit, SKPathOp.Difference);
        if (band is not null) ink_.Fill(band, new SKColor(60, 20, 20, 44));
        ink_.Line(path, colors_["ink"], size > 8 ? 1.1f : 0.6f);
    }

    /// <summary>#RRGGBB, #RRGGBBAA, or a role with percent of light added or taken: cloth-25.</summary>
    SKColor Color(string word)
    {
        // SKColor.Parse expects alpha in front, so the last two digits move there: #11223380
        // becomes #80112233.
        if (word[0] == '#') return SKColor.Parse(word.Length == 9 ? $"#{word[7..]}{word[1..7]}" : word);
        // The first sign splits role and percentage, so a role name cannot contain + or -. For
        // cloth-25 the share is 0.25, and the cloth colour is darkened by it.
        int sign = word.IndexOfAny(['+', '-']);
        if (sign < 0) return colors_[word];
        float share = Number(word[(sign + 1)..]) / 100;
        return word[sign] == '+' ? colors_[word[..sign]].Lighter(share) : colors_[word[..sign]].Darker(share);
    }

    /// <summary>
    /// Builds a symmetric shape from its right half. The mirrored copy maps x to 0.2 - x, so the
    /// two halves share 0.2 units around the axis.
    /// </summary>
    static SKPath Mirrored(string[] words)
    {
        using SKPath right = Parse(words), left = Parse(words);
        // The halves overlap a little, or the union keeps a seam.
        left.Transform(SKMatrix.CreateScaleTranslation(-1, 1, 0.2f, 0));
        return right.Op(left, SKPathOp.Union);
    }
}
