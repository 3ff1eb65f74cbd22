namespace Banners;

/// <summary>Drifting cloud shadows as a post-processing effect. Belongs on the camera's object; disables itself if it can't run.</summary>
public sealed class CloudShadow : Component
{
    /// <summary>Texture repetitions per world unit.</summary>
    public float scale;

    /// <summary>Repetitions a second, along x and z.</summary>
    public Vector2 scroll;

    public string shader = "cloud-shadows";

    /// <summary>Dark where a cloud is.</summary>
    public Texture? shadowTexture;

    Camera camera_ = null!;
    Material? mat_;

    bool IsSupported => World.Stage.HasEffects && Material.HasShader(shader) && shadowTexture is not null;

    protected override void Created() => camera_ = Object.Get<Camera>()!;

    protected override void Enabled()
    {
        if (!IsSupported) return;
        mat_ = new(shader);
        camera_.Effects.Insert(0, mat_);
        camera_.BeforeDraw += SetValues;
    }

    protected override void Update()
    {
        if (!IsSupported) IsEnabled = false;
    }

    protected override void Disabled()
    {
        if (mat_ is null) return;
        camera_.Effects.Remove(mat_);
        camera_.BeforeDraw -= SetValues;
        mat_ = null;
    }

    void SetValues()
    {
        var material = mat_!;
        material.Matrices["_FrustumCorners"] = FarCorners();
        material.Vectors["_CameraPosition"] = new(Object.Position, 0);
        material.Set("_Scale", scale);
        material.Set("_ScrollX", scroll.X);
        material.Set("_ScrollZ", scroll.Y);
        material.Textures["_ShadowTexture"] = shadowTexture!;
    }

    /// <summary>The vectors from the camera to its far plane's corners, one per row: top left, top right, bottom right, bottom left.</summary>
    Matrix4x4 FarCorners()
    {
        float halfHeight = camera_.Far * MathF.Tan(float.DegreesToRadians(camera_.FieldOfView / 2));
        Vector4 middle = new(camera_.Forward * camera_.Far, 0), up = new(camera_.Up * halfHeight, 0);
        Vector4 right = new(camera_.Right * halfHeight * camera_.Aspect, 0);
        return Matrix4x4.Create(middle - right + up, middle + right + up, middle + right - up, middle - right - up);
    }
}
