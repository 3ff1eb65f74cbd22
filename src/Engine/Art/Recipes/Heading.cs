using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>
/// heading icon colour dawn|day|dusk|night seed [width height]: a strip of hills with a large emblem at the right. Towards the left it
/// fades into the colour, so that light text can stand there.
/// </summary>
sealed class Heading : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float width = words.Number(4, 780), height = words.Number(5, 112);
        return new(width, height, ink =>
        {
            var canvas = ink.Canvas;
            var color = words.Color(1, Palette.Seal).Darker(0.45f);
            using var outline = Ink.RoundedRect(ink.Inset(1), 7);
            canvas.Save();
            canvas.ClipPath(outline, antialias: true);
            // A sun would shine through the text like a stain.
            var light = Landscape.Of(words[2]) with { Sun = "00000000" };
            Landscape.Paint(ink, width, height * 1.5f, light, (int)words.Number(3, 1));
            using var fade = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(new(0, 0), new(width, 0),
                    [color, color.Faded(0.86f), color.Faded(0.1f)], [0, 0.55f, 0.95f], SKShaderTileMode.Clamp),
            };
            canvas.DrawRect(ink.Box, fade);

            SKPoint center = new(width - height * 0.68f, height / 2);
            ink.Glow(outline, center, height * 0.8f, color.Faded(0.85f));
            using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 2, 3, 3, SKColors.Black.Faded(0.7f)) };
            canvas.SaveLayer(shadow);
            ink.Icon(words[0], center.X, center.Y, height * 0.8f, Palette.GoldLight.Lighter(0.4f), Palette.Gold);
            canvas.Restore();
            canvas.Restore();
            ink.Metal(outline, 1.5f);
        });
    }
}
