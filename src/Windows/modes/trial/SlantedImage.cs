namespace Banners;

/// <summary>Shows, and takes touches on, only the part of its texture between two parallel edges that lean to the left.</summary>
public sealed class SlantedImage : TextureImage, IHitFilter
{
    /// <summary>An edge beyond any screen.</summary>
    public const float FarOut = 2000;

    /// <summary>How far an edge moves to the right for each unit down.</summary>
    const float Slope = 0.564f;

    float left_, right_;

    /// <summary>Where the edges cross the middle of the rectangle.</summary>
    public void SetEdges(float left, float right)
    {
        left_ = left;
        right_ = right;
        MarkDirty();
    }

    public bool Accepts(Vector2 pixel)
    {
        var point = Object.ToLocal(new(pixel, 0));
        float x = point.X + point.Y * Slope;
        return left_ <= x && x < right_;
    }

    protected override void Build(Quads quads)
    {
        var area = Rect.Area;
        var corners = quads.Add(Texture);
        corners[0] = Corner(left_, area.Y);
        corners[1] = Corner(left_, area.Top);
        corners[2] = Corner(right_, area.Top);
        corners[3] = Corner(right_, area.Y);
        quads.Clip(area);

        UiVertex Corner(float edge, float y)
        {
            float x = edge - y * Slope;
            return new() { Position = new(x, y, 0), Uv = new((x - area.X) / area.Width, (area.Top - y) / area.Height), Color = Color.Packed };
        }
    }
}
