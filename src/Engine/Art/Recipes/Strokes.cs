/*
 * Builds a brush sweep from many overlapping bristle lines, then scatters small drops over its dry
 * end. Make reads colour and size from the words, and the callback it hands to the Picture paints
 * with them. The fixed seed repeats the same random values, so equal words give the same stroke;
 * adding or reordering a random call shifts the values of those after it.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>stroke [colour] [width height]: one sweep of a broad brush, wet at its beginning and dry at its end.</summary>
sealed class Stroke : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var (color, width, height) = (words.Color(0, Palette.Ink), words.Number(1, 560), words.Number(2, 120));
        return new(width, height, ink =>
        {
            var random = new Random(3);
            int bristles = (int)(height * 0.7f);
            for (int i = 0; i < bristles; i++)
            {
                // y runs from almost -1 at the top bristle to almost 1 at the bottom one. edge is
                // near 1 in the middle and near 0 outside, so outer bristles start later and end
                // sooner, which rounds the sweep.
                float y = (i + 0.5f) / bristles * 2 - 1, edge = 1 - y * y;
                float left = width * (0.02f + 0.07f * (1 - edge) + random.NextSingle() * 0.025f),
                    right = width * (0.99f - 0.16f * (1 - edge) - random.NextSingle() * 0.12f);
                float at = height * (0.5f + y * 0.42f), bend = height * 0.07f * (random.NextSingle() - 0.2f),
                    thick = height / bristles * (1.5f + random.NextSingle() * 1.6f);
                // May lie beyond right, such as 0.98 against 0.71 of the width; the clamp below
                // keeps the gradient stops in order.
                float dry = width * (0.62f + random.NextSingle() * 0.36f);
                var path = new SKPathBuilder();
                path.MoveTo(left, at + bend);
                path.QuadTo(width * 0.4f, at - bend * 2, right, at + bend * 0.6f);
                using var line = path.Detach();
                ink.Draw(line, new SKPaint
                {
                    Style = SKPaintStyle.Stroke, StrokeWidth = thick, StrokeCap = SKStrokeCap.Round,
                    Shader = SKShader.CreateLinearGradient(new(left, 0), new(right, 0),
                        [color.Darker(random.NextSingle() * 0.2f), color, color.Faded(0.15f + random.NextSingle() * 0.5f)],
                        [0, Math.Clamp((dry - left) / (right - left), 0.1f, 0.95f), 1], SKShaderTileMode.Clamp),
                });
            }
            for (int i = 0; i < 26; i++)
            {
                // Multiplying two random values favours small drops: at height 120 the result is
                // 0.6 to 4.8.
                float size = random.NextSingle() * random.NextSingle() * height * 0.035f + 0.6f;
                using var drop = Ink.RoundedRect(SKRect.Create(width * (0.7f + random.NextSingle() * 0.29f),
                    height * random.NextSingle(), size * 2, size * 1.6f),
                    size);
                ink.Fill(drop, color.Faded(0.7f));
            }
        });
    }
}
