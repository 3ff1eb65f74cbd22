/*
 * Builds shader programs from text and sets their uniforms by name. Load puts a shader's own
 * source into the frame of its kind, adds a define for each option and compiles the result twice,
 * once per stage. Use must come before Set, because OpenGL sets uniforms on the program in use.
 * Locations are looked up once and then kept by name.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Shader variant flags; each combination is compiled on first use.</summary>
[Flags]
enum ShaderOptions { None = 0, Masked = 1, Textured = 2, Flat = 4, Shadow = 8 }

/// <summary>A compiled shader with its uniform locations.</summary>
sealed unsafe class GlShader
{
    const int VertexStage = 0x8B31, FragmentStage = 0x8B30;

    readonly uint id_;
    readonly Dictionary<string, int> locations_ = [];

    GlShader(uint id) => id_ = id;

    /// <summary>The view for which its shared uniforms were last set.</summary>
    public int ViewNumber { get; set; }

    /// <summary>Compiles a shader inside the wrapper source of its kind; logs and returns null if it is missing or broken.</summary>
    public static GlShader? Load(string kind, string name, ShaderOptions options)
    {
        if (ShaderSource.Find(name) is not { } own)
        {
            Log.Error($"Shader '{name}' does not exist.");
            return null;
        }
        // The line directive makes compiler messages count from the first line of the shader's own
        // source, not of the frame around it.
        string text = ShaderSource.Find($"frame-{kind}")!.Replace("//own", $"#line 1\n{own}", StringComparison.Ordinal);
        string head = "#version 330\n";
        // None is skipped, as HasFlag is true for 0 with any options. Masked gives "#define
        // MASKED"; the version line must stay ahead of the defines.
        foreach (var option in Enum.GetValues<ShaderOptions>())
            if (option is not 0 && options.HasFlag(option)) head += $"#define {option.ToString().ToUpperInvariant()}\n";
        // Both stages get the same text, and VERTEX tells them apart.
        uint vertex = Compile($"{head}#define VERTEX\n{text}", VertexStage);
        uint fragment = Compile(head + text, FragmentStage);
        // An id of 0 means failure; with either stage missing, linking isn't tried.
        uint program = vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
        if (program != 0) return new GlShader(program);
        Log.Error($"Shader '{name}' does not compile.");
        return null;
    }

    static uint Compile(string text, int stage)
    {
        nint code = Marshal.StringToCoTaskMemUTF8(text);
        uint id = Rlgl.CompileShader((sbyte*)code, stage);
        // OpenGL has copied the source by now, so the unmanaged text can go.
        Marshal.FreeCoTaskMem(code);
        return id;
    }

    public void Use() => Rlgl.EnableShader(id_);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, in Matrix4x4 value)
    {
        int place = Location(name);
        if (place >= 0) Rlgl.SetUniformMatrix(place, value);
    }

    void Set(string name, void* value, ShaderUniformDataType type)
    {
        int place = Location(name);
        // A uniform that the shader lacks, or that its compiler removed as unused, has location -1
        // and is skipped. Callers can therefore set the same names on each variant.
        if (place >= 0) Rlgl.SetUniform(place, value, (int)type, 1);
    }

    int Location(string name)
    {
        if (locations_.TryGetValue(name, out int place)) return place;
        nint text = Marshal.StringToCoTaskMemUTF8(name);
        // A -1 is remembered as well, so missing names aren't searched for again.
        locations_[name] = place = Rlgl.GetLocationUniform(id_, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return place;
    }
}
