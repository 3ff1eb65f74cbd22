namespace Banners.Engine;

/// <summary>
/// World-to-screen conversion and back. Screen points are pixels from the bottom left, with the distance in front of the camera as z (negative behind it).
/// </summary>
public sealed partial class Camera
{
    /// <summary>Vertical field of view, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public bool IsOrthographic { get; set; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float HalfHeight { get; set; } = 5;
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    /// <summary>The part of the target that it draws: left, bottom, width and height, each from 0 to 1.</summary>
    public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Width divided by height; taken from the viewport unless it is set.</summary>
    public float Aspect
    {
        get => field > 0 ? field : Math.Max(Area.Width, 1) / (float)Math.Max(Area.Height, 1);
        set;
    }

    /// <summary>The view matrix, looking along -z (row vectors). Follows the object until it is set.</summary>
    public Matrix4x4 ViewMatrix
    {
        get => viewMatrix_ ?? DefaultViewMatrix();
        set => viewMatrix_ = value;
    }

    /// <summary>From the camera to clip space, depth -1 to 1 (row vectors). Follows the settings until it is set.</summary>
    public Matrix4x4 Projection
    {
        get => projection_ ?? DefaultProjection();
        set => projection_ = value;
    }

    Matrix4x4? viewMatrix_, projection_;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Object.Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Object.Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Object.Rotation);

    (int X, int Y, int Width, int Height) Area => AreaOf(Target);

    (int X, int Y, int Width, int Height) AreaOf(RenderTexture? target)
    {
        var (width, height) = target is null ? (World.Device.Width, World.Device.Height) : (target.Width, target.Height);
        int left = Round(Viewport.X * width), bottom = Round(Viewport.Y * height);
        return (left, bottom, Round((Viewport.X + Viewport.Z) * width) - left, Round((Viewport.Y + Viewport.W) * height) - bottom);

        static int Round(float f) => (int)MathF.Round(f);
    }

    Matrix4x4 DefaultViewMatrix()
    {
        var turnedBack = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));
        return Matrix4x4.CreateTranslation(-Object.Position) * turnedBack * Matrix4x4.CreateScale(1, 1, -1);
    }

    Matrix4x4 DefaultProjection()
    {
        float depth = Far - Near;
        if (IsOrthographic)
            return new(1 / (HalfHeight * Aspect), 0, 0, 0, 0, 1 / HalfHeight, 0, 0, 0, 0, -2 / depth, 0, 0, 0, -(Far + Near) / depth, 1);
        float up = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
        return new(up / Aspect, 0, 0, 0, 0, up, 0, 0, 0, 0, -(Far + Near) / depth, -1, 0, 0, -2 * Far * Near / depth, 0);
    }

    public Vector3 WorldToScreen(Vector3 world)
    {
        var eye = Vector4.Transform(world, ViewMatrix);
        var clip = Vector4.Transform(eye, Projection);
        var (x, y, width, height) = Area;
        float w = clip.W == 0 ? float.Epsilon : clip.W;
        return new(x + (clip.X / w + 1) / 2 * width, y + (clip.Y / w + 1) / 2 * height, -eye.Z);
    }

    /// <summary>From 0 to 1 across the viewport, with the distance as z.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var (x, y, width, height) = Area;
        var screen = WorldToScreen(world);
        return new((screen.X - x) / Math.Max(width, 1), (screen.Y - y) / Math.Max(height, 1), screen.Z);
    }

    /// <summary>The picking ray through a screen point, beginning at the near plane.</summary>
    public Ray ScreenRay(Vector2 screen)
    {
        var (x, y, width, height) = Area;
        var at = new Vector2((screen.X - x) / Math.Max(width, 1), (screen.Y - y) / Math.Max(height, 1)) * 2 - Vector2.One;
        if (!Matrix4x4.Invert(ViewMatrix * Projection, out var back)) return new(Object.Position, Forward);
        Vector3 near = Back(-1), far = Back(1);
        return new(near, Vector3.Normalize(far - near));

        Vector3 Back(float depth)
        {
            var p = Vector4.Transform(new Vector4(at, depth, 1), back);
            return new Vector3(p.X, p.Y, p.Z) / p.W;
        }
    }

    internal void FillView(View view, RenderTexture? target)
    {
        view.Target = target;
        view.Area = AreaOf(target);
        view.Clear = Clear;
        view.Background = Background;
        view.ViewProjection = ViewMatrix * Projection * (target is null ? Matrix4x4.Identity : Matrix4x4.CreateScale(1, -1, 1));
        view.Eye = Matrix4x4.Invert(ViewMatrix, out var back) ? back.Translation : Object.Position;
        view.IsFrontClockwise = IsMirrored == target is not null;
        view.HasFog = !IgnoresFog;
        view.HasShadows = Target is null && World.Stage.Light.Shadow > 0;
        view.Light = Light ?? World.Stage.Light;
    }
}
