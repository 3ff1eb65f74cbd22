namespace Banners.MassiveRender;

/// <summary>
/// Layout of a model's sprite sheet: by animation, frame and direction, from the lower left. The sheet is the smallest power-of-two square that fits.
/// </summary>
public sealed class SpriteSheetLayout
{
    /// <summary>One cell: an animation frame from one direction, and its lower left pixel in the sheet.</summary>
    public readonly record struct Cell(int sequence, int frame, int direction, int x, int y);

    readonly (int first, int frames)[] sequences_;
    readonly Vector4[] seen_;

    public IReadOnlyList<Cell> cells { get; }
    public int directions { get; }
    public int frameSize { get; }
    public int size { get; } = 1;

    public SpriteSheetLayout(VertexAnimationAsset asset, int everyFrame, int directions, float side, float resolution)
    {
        this.directions = directions;
        frameSize = (int)(side * resolution);
        List<(int sequence, int frame, int direction)> all = [];
        sequences_ = new (int, int)[asset.sequences.Count];
        for (int s = 0; s < sequences_.Length; s++)
        {
            sequences_[s] = (all.Count, (asset.sequences[s].frames.Count + everyFrame - 1) / everyFrame);
            for (int f = 0; f < sequences_[s].frames; f++)
                for (int d = 0; d < directions; d++) all.Add((s, f * everyFrame, d));
        }
        while (size / frameSize * (size / frameSize) < all.Count) size *= 2;
        int columns = size / frameSize;
        cells = [.. all.Select((c, i) => new Cell(c.sequence, c.frame, c.direction, i % columns * frameSize, i / columns * frameSize))];
        seen_ = new Vector4[cells.Count];
    }

    /// <summary>Trims each cell to its visible pixels, to reduce overdraw.</summary>
    public void trim(Texture texture)
    {
        using var pixels = texture.OpenPixels();
        for (int i = 0; i < seen_.Length; i++)
        {
            var cell = cells[i];
            int left = frameSize, right = -1, low = frameSize, high = -1;
            for (int y = 0; y < frameSize; y++)
            {
                var row = pixels.Span.Slice(((size - 1 - cell.y - y) * size + cell.x) * 4, frameSize * 4);
                int first = row.IndexOfAnyExcept((byte)0), last = row.LastIndexOfAnyExcept((byte)0);
                if (first < 0) continue;
                (left, right) = (Math.Min(left, first / 4), Math.Max(right, last / 4));
                (low, high) = (Math.Min(low, y), y);
            }
            if (right >= 0)
                seen_[i] = new Vector4(Math.Max(left - 1, 0), Math.Max(low - 1, 0), Math.Min(right + 2, frameSize), Math.Min(high + 2, frameSize)) / frameSize;
        }
    }

    /// <summary>Finds the cell for an animation frame and a yaw in radians: its lower left corner and its trimmed area.</summary>
    public void find(int sequence, float frame, float yaw, out Vector2 uv, out Vector2 min, out Vector2 max)
    {
        if (yaw < 0) yaw += MathF.Tau;
        int direction = (int)(yaw * directions / MathF.Tau + 0.5f);
        var (first, frames) = sequences_[sequence];
        int at = first + Math.Clamp((int)frame, 0, frames - 1) * directions + (direction < directions ? direction : 0);
        uv = new Vector2(cells[at].x, cells[at].y) / size;
        (min, max) = (new(seen_[at].X, seen_[at].Y), new(seen_[at].Z, seen_[at].W));
    }

    /// <summary>Size of one cell in UV units.</summary>
    public float cellUv => (float)frameSize / size;

    /// <summary>The share of the sheet's cells that hold a frame.</summary>
    public float usage => (float)cells.Count / (size / frameSize * (size / frameSize));
}
