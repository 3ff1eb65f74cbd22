namespace Banners.MassiveRender;

/// <summary>
/// Where the pictures of a figure lie in their sheet: movement by movement, moment by moment, direction by direction, from
/// the lower left. The sheet is the smallest square power of two that holds them all.
/// </summary>
public sealed class Sheet
{
    readonly int[] first_;
    readonly int columns_;

    /// <summary>The frames of each sequence, as those of the asset that they show.</summary>
    public IReadOnlyList<int>[] sequences { get; }

    public int directions { get; }
    public int frameSize { get; }
    public int size { get; private set; } = 1;
    public int count { get; }

    public Sheet(VertexAnimationAsset asset, int everyFrame, int directions, float side, float resolution)
    {
        this.directions = directions;
        frameSize = (int)(side * resolution);
        sequences = [.. asset.sequences.Select(s => (IReadOnlyList<int>)[.. Enumerable.Range(0, (s.frames.Count + everyFrame - 1) / everyFrame).Select(i => i * everyFrame)])];
        first_ = new int[sequences.Length];
        for (int i = 0; i < sequences.Length; i++)
        {
            first_[i] = count;
            count += sequences[i].Count * directions;
        }
        while (size / frameSize * (size / frameSize) < count) size *= 2;
        columns_ = size / frameSize;
    }

    public float cellUv => (float)frameSize / size;

    /// <summary>The pixel at the lower left of a picture, counted from the lower left of the sheet.</summary>
    public (int x, int y) cell(int sequence, int frame, int direction)
    {
        int at = first_[sequence] + frame * directions + direction;
        return (at % columns_ * frameSize, at / columns_ * frameSize);
    }

    /// <summary>The picture's lower left corner for a time in a movement and a turn in radians.</summary>
    public Vector2 uv(int sequence, float frame, float yaw)
    {
        if (yaw < 0) yaw += MathF.Tau;
        int direction = (int)(yaw * directions / MathF.Tau + 0.5f);
        var (x, y) = cell(sequence, Math.Clamp((int)frame, 0, sequences[sequence].Count - 1), direction < directions ? direction : 0);
        return new((float)x / size, (float)y / size);
    }
}
