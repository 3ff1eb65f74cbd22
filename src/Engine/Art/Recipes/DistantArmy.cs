/*
 * Draws a silhouetted army along a ridge given as a list of points. Draw walks the ridge three
 * times from left to right, for banners, then soldiers, then riders, so later figures paint over
 * earlier ones. The three walks share one random generator, so an extra random call in one changes
 * all that follows. Soldier and Banner build their outlines up from a foot point, with y growing
 * downwards.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>An army against the sky: ranks of spears, riders, and a hundred banners in the wind.</summary>
static class DistantArmy
{
    const string Names = "汉魏蜀吴袁曹刘孙关张赵马";

    public static void Draw(Ink ink, List<SKPoint> crest, SKColor dark)
    {
        // Seeding from the crest itself gives the same army whenever the same crest is drawn
        // again. The list must not be empty, since crest[0] and crest[^1] would throw.
        var random = new Random(crest.Count + (int)crest[0].Y);
        float last = crest[^1].X;
        // Takes the crest to hold one point per 4 units of x, so x = 90 reads index 22; the clamp
        // keeps both ends in range.
        SKPoint At(float x) => crest[Math.Clamp((int)(x / 4), 0, crest.Count - 1)];

        for (float x = 12; x < last; x += 46 + random.NextSingle() * 52)
            Banner(ink, At(x), 74 + random.NextSingle() * 44, dark, Names[random.Next(Names.Length)].ToString());
        // The sine leaves gaps in the ranks: it stays below -0.72 for about 73 units in each 299,
        // first from x of about 188 to 261.
        for (float x = 4; x < last; x += 8 + random.NextSingle() * 6)
            if (MathF.Sin(x * 0.021f) > -0.72f) Soldier(ink.Canvas, At(x), random.NextSingle(), dark);
        for (float x = 90; x < last; x += 210 + random.NextSingle() * 160) ink.Icon("mounted-knight", At(x).X, At(x).Y - 20, 54, dark);
    }

    /// <summary>A helmet with its plume, a cloak, a spear.</summary>
    static void Soldier(SKCanvas canvas, SKPoint foot, float chance, SKColor dark)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = dark, StrokeWidth = 1.3f };
        float head = foot.Y - 15 - chance * 3;
        var path = new SKPathBuilder();
        path.MoveTo(foot.X - 1.6f, head + 2);
        path.QuadTo(foot.X - 5, head + 5, foot.X - 5.4f, foot.Y + 6);
        path.LineTo(foot.X + 5.4f, foot.Y + 6);
        path.QuadTo(foot.X + 5, head + 5, foot.X + 1.6f, head + 2);
        path.Close();
        using var cloak = path.Detach();
        canvas.DrawPath(cloak, paint);
        canvas.DrawCircle(foot.X, head, 2.5f, paint);
        canvas.DrawLine(foot.X, head, foot.X, head - 5, paint);
        canvas.DrawLine(foot.X + 5, foot.Y, foot.X + 7 + chance * 3, foot.Y - 36 - chance * 9, paint);
    }

    static void Banner(Ink ink, SKPoint foot, float height, SKColor dark, string name)
    {
        // The cloth's size follows the pole: a height of 100 gives a cloth 30 wide and 44 high.
        float top = foot.Y - height, wide = height * 0.3f, high = height * 0.44f;
        using var pole = new SKPaint { IsAntialias = true, Color = dark, StrokeWidth = 2 };
        ink.Canvas.DrawLine(foot.X, foot.Y + 4, foot.X, top - 7, pole);
        var path = new SKPathBuilder();
        path.MoveTo(foot.X, top);
        path.CubicTo(foot.X + wide * 0.4f, top - 5, foot.X + wide * 0.6f, top + 5, foot.X + wide, top);
        path.LineTo(foot.X + wide * 0.86f, top + high * 0.5f);
        path.LineTo(foot.X + wide * 1.04f, top + high);
        path.CubicTo(foot.X + wide * 0.6f, top + high + 5, foot.X + wide * 0.4f, top + high - 5, foot.X, top + high);
        path.Close();
        using var cloth = path.Detach();
        var red = Palette.Seal.Mix(dark, 0.34f);
        ink.Draw(cloth, new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(foot.X, 0), new(foot.X + wide, 0),
                [red.Darker(0.25f), red.Lighter(0.06f), red.Darker(0.2f)], SKShaderTileMode.Clamp),
        });
        ink.Write(name, foot.X + wide * 0.48f, top + high * 0.5f, wide * 0.66f, Palette.GoldLight.Faded(0.72f));
    }
}
