namespace Banners;

/// <summary>
/// Planar reflection for a water surface: a second camera draws the mirrored scene into a texture before the main one draws.
/// Belongs on the object that shows the water, which must lie on the layer <see cref="Water.Layer"/>.
/// </summary>
public sealed class WaterReflection : Component, IWaterReflection
{
    public int m_TextureSize = 512;

    /// <summary>How far above the object the mirror lies. Whatever is below it is left out of the reflection.</summary>
    public float m_ClipPlaneOffset = 0.1f;

    public int m_ReflectLayers = -1;
    public Material? oceanMaterial;
    public Camera? cam;
    public bool enableWaterReflection = true;
    public float alpha = 1;

    /// <summary>All waters of a client share one texture.</summary>
    public static RenderTexture? m_ReflectionTexture => Client.Current.Find<SharedTexture>()?.Texture;

    public Camera? m_ReflectionCamera { get; private set; }

    /// <summary>The shader's variant: 100 still, 200 mirroring, and 50 more where it is translucent.</summary>
    public int shaderLevel => (enableWaterReflection ? 200 : 100) + (alpha < 1 ? 50 : 0);

    sealed record SharedTexture(RenderTexture Texture);

    protected override void Created() => oceanMaterial ??= Object.Get<MeshRenderer>()?.Material;

    protected override void LateUpdate()
    {
        alpha = Math.Clamp(alpha, 0, 1);
        oceanMaterial?.Set("_Level", shaderLevel);
        oceanMaterial?.Set("_Alpha", alpha);
        if (m_ReflectionCamera != null) m_ReflectionCamera.IsEnabled = enableWaterReflection;
        if (!enableWaterReflection) return;
        if (cam == null) cam = World.Stage.MainCamera;
        if (oceanMaterial is null || cam == null) return;
        UpdateCameraModes(cam, CreateReflectionObjects(cam));
    }

    Camera CreateReflectionObjects(Camera source)
    {
        if (m_ReflectionTexture is null) Client.Current.Set(new SharedTexture(new($"WaterReflection_{GetHashCode()}", m_TextureSize, m_TextureSize)));
        if (m_ReflectionCamera == null)
        {
            var o = new SceneObject($"Water reflection camera{GetHashCode()} for {source.GetHashCode()}");
            m_ReflectionCamera = o.Add<Camera>();
            m_ReflectionCamera.BeforeDraw += Reflect;
            o.Add<ReflectionCameraControl>();
        }
        m_ReflectionCamera.Target = m_ReflectionTexture;
        m_ReflectionCamera.DrawOrder = source.DrawOrder - 1;
        m_ReflectionCamera.CullingMask = m_ReflectLayers & ~World.Layers.Mask(Water.Layer);
        return m_ReflectionCamera;
    }

    static void UpdateCameraModes(Camera source, Camera mirror)
    {
        mirror.Clear = source.Clear;
        mirror.Background = source.Background;
        mirror.Near = source.Near;
        mirror.Far = source.Far;
        mirror.IsOrthographic = source.IsOrthographic;
        mirror.FieldOfView = source.FieldOfView;
        mirror.Aspect = source.Aspect;
        mirror.HalfHeight = source.HalfHeight;
    }

    /// <summary>Runs just before the mirror draws: a camera that moves in a late update would otherwise be a frame ahead of its reflection.</summary>
    void Reflect()
    {
        if (m_ReflectionCamera == null || cam == null || oceanMaterial is null || m_ReflectionTexture is not { } texture) return;
        var mirror = m_ReflectionCamera;
        var normal = Object.Up;
        var surface = Object.Position + normal * m_ClipPlaneOffset;
        mirror.ViewMatrix = CalculateReflectionMatrix(new(normal, -Vector3.Dot(normal, surface))) * cam.ViewMatrix;
        mirror.Projection = CalculateObliqueMatrix(cam.Projection, CameraSpacePlane(mirror, surface, normal));
        mirror.Object.Position = cam.Object.Position;
        mirror.Object.Angles = cam.Object.Angles with { X = 0 };

        var toTexture = Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new(0.5f));
        oceanMaterial.Textures["_ReflectionTex"] = texture;
        oceanMaterial.Matrices["_ProjMatrix"] = Matrix4x4.CreateScale(Vector3.One / Object.WorldScale) * cam.ViewMatrix * cam.Projection * toTexture;
        oceanMaterial.Vectors["_WorldScale"] = new(Object.WorldScale, 1);
    }

    static Matrix4x4 CalculateReflectionMatrix(Plane plane) => Matrix4x4.CreateReflection(plane);

    static Vector4 CameraSpacePlane(Camera camera, Vector3 point, Vector3 normal)
    {
        var inEye = Vector3.Normalize(Vector3.TransformNormal(normal, camera.ViewMatrix));
        return new(inEye, -Vector3.Dot(Vector3.Transform(point, camera.ViewMatrix), inEye));
    }

    /// <summary>Makes the plane the projection's near plane. Our matrices take row vectors, so it is the third column that changes.</summary>
    static Matrix4x4 CalculateObliqueMatrix(Matrix4x4 projection, Vector4 plane)
    {
        Matrix4x4.Invert(projection, out var back);
        var corner = Vector4.Transform(new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1), back);
        var scaled = plane * (2 / Vector4.Dot(plane, corner));
        for (int row = 0; row < 4; row++) projection[row, 2] = scaled[row] - projection[row, 3];
        return projection;
    }

    protected override void Disabled()
    {
        if (m_ReflectionCamera != null) m_ReflectionCamera.Object.Destroy();
        m_ReflectionCamera = null;
        oceanMaterial?.Textures.Remove("_ReflectionTex");
        m_ReflectionTexture?.Release();
        Client.Current.Set<SharedTexture>(null);
    }
}

/// <summary>On a reflection camera: a mirrored view reverses the winding, so face culling is inverted while it draws.</summary>
public sealed class ReflectionCameraControl : Component
{
    protected override void Created()
    {
        var mirror = Object.Get<Camera>()!;
        mirror.BeforeDraw += () => mirror.IsMirrored = true;
        mirror.AfterDraw += () => mirror.IsMirrored = false;
    }
}
