/*
 * Encodes the first word as a QR code and draws one dark square for each set module on a rounded
 * sheet of paper.
 */
using QRCoder;
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>qr-code address [size]: the QR code of a URL, on paper.</summary>
sealed class QrCode : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        using var generator = new QRCodeGenerator();
        using var code = generator.CreateQrCode(words[0], QRCodeGenerator.ECCLevel.M);
        // The callback needs only this list, because the generator and the code are disposed when
        // Make returns.
        var rows = code.ModuleMatrix;
        float size = words.Number(1, 128), square = size / rows.Count;
        return new(size, size, ink =>
        {
            using var paper = Ink.RoundedRect(ink.Box, square * 2);
            ink.Fill(paper, Palette.Paper);
            // Without antialiasing, neighbouring squares meet without pale seams, even where their
            // edges fall between pixels.
            using var dark = new SKPaint { Color = Palette.Ink };
            for (int y = 0; y < rows.Count; y++)
                for (int x = 0; x < rows.Count; x++)
                    if (rows[y][x]) ink.Canvas.DrawRect(x * square, y * square, square, square, dark);
        });
    }
}
