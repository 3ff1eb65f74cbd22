namespace Banners;

/// <summary>A part of the screen, in coordinates from -1 to 1 with y up. It is symmetric from left to right.</summary>
public readonly record struct ScreenArea(float HalfWidth, float Bottom, float Top);

/// <summary>The closest view, at a given pitch and lens, that shows a set of points inside a part of the screen.</summary>
public struct CameraFraming
{
    readonly Vector3 up_, forward_;
    readonly int side_;

    /// <summary>Slopes of the area's edges in camera space.</summary>
    readonly float right_, bottom_, top_;

    /// <summary>For each edge, the offset of its plane when it just touches the points.</summary>
    float leftMost_ = float.MaxValue, rightMost_ = float.MinValue, lowest_ = float.MaxValue, highest_ = float.MinValue;

    /// <param name="side">1 to look along +z, -1 to look the other way.</param>
    public CameraFraming(float pitch, float fieldOfView, float aspect, ScreenArea area, int side)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(pitch));
        up_ = new(0, cos, sin);
        forward_ = new(0, -sin, cos);
        side_ = side;
        float slope = MathF.Tan(float.DegreesToRadians(fieldOfView / 2));
        right_ = area.HalfWidth * aspect * slope;
        bottom_ = area.Bottom * slope;
        top_ = area.Top * slope;
    }

    public readonly bool IsEmpty => leftMost_ == float.MaxValue;

    /// <summary>Includes a rectangle on the ground.</summary>
    public void Add(Vector2 center, Vector2 halfSize)
    {
        Add(center + halfSize);
        Add(center - halfSize);
        Add(center + halfSize with { X = -halfSize.X });
        Add(center + halfSize with { Y = -halfSize.Y });
    }

    void Add(Vector2 point)
    {
        var p = (point * side_).onGround();
        float y = Vector3.Dot(p, up_), depth = Vector3.Dot(p, forward_);
        leftMost_ = Math.Min(leftMost_, p.X + right_ * depth);
        rightMost_ = Math.Max(rightMost_, p.X - right_ * depth);
        lowest_ = Math.Min(lowest_, y - bottom_ * depth);
        highest_ = Math.Max(highest_, y - top_ * depth);
    }

    /// <summary>The point of the ground in the middle of the screen, and the camera's distance from it.</summary>
    public readonly (Vector2 Focus, float Distance) Solve()
    {
        float depth = closest;
        return LookFrom((leftMost_ + rightMost_) / 2, (lowest_ + highest_ + (bottom_ + top_) * depth) / 2, depth);
    }

    /// <summary>The same with one point as close to the area's middle as the others allow, and at most a share of the way to its edge away from it.</summary>
    public readonly (Vector2 Focus, float Distance) SolveAround(Vector2 center, float maxShare)
    {
        var c = (center * side_).onGround();
        float y = Vector3.Dot(c, up_), away = Vector3.Dot(c, forward_);
        float middle = (bottom_ + top_) / 2, right = right_ * maxShare, up = (top_ - bottom_) / 2 * maxShare;
        float depth = closest;
        depth = Math.Min(depth, (c.X + right * away - rightMost_) / (right_ + right));
        depth = Math.Min(depth, (leftMost_ - c.X + right * away) / (right_ + right));
        depth = Math.Min(depth, (lowest_ - y + (middle + up) * away) / (middle + up - bottom_));
        depth = Math.Min(depth, (y - (middle - up) * away - highest_) / (top_ - middle + up));
        return LookFrom(Math.Min(Math.Max(c.X, rightMost_ + right_ * depth), leftMost_ - right_ * depth),
            Math.Min(Math.Max(y - middle * (away - depth), highest_ + top_ * depth), lowest_ + bottom_ * depth), depth);
    }

    readonly float closest => Math.Min((leftMost_ - rightMost_) / (2 * right_), (lowest_ - highest_) / (top_ - bottom_));

    /// <summary>From a camera position, measured along the camera's own axes.</summary>
    readonly (Vector2 Focus, float Distance) LookFrom(float x, float y, float depth)
    {
        var eye = Vector3.UnitX * x + up_ * y + forward_ * depth;
        float distance = eye.Y / -forward_.Y;
        return ((eye + forward_ * distance).onPlane() * side_, distance);
    }
}
