using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>A compiled shader with the places of its values.</summary>
sealed unsafe class GlShader
{
    readonly uint id_;
    readonly Dictionary<string, int> places_ = [];

    GlShader(uint id) => id_ = id;

    /// <summary>
    /// A shader for things of one kind ('ui', 'model'), whose common part stands before it, with an option switched on;
    /// null, and a line in the log, when it is missing or broken.
    /// </summary>
    public static GlShader? Load(string kind, string name, string option)
    {
        string frame = ShaderSource.Find($"frame-{kind}")!;
        if (ShaderSource.Find(name) is not { } own)
        {
            Log.Error($"Shader '{name}' does not exist.");
            return null;
        }
        string head = option == "" ? "#version 330\n" : $"#version 330\n#define {option}\n";
        bool hasVertexPart = own.Contains("#ifdef VERTEX", StringComparison.Ordinal);
        uint vertex = Compile($"{head}#define VERTEX\n{frame}\n#line 1\n{(hasVertexPart ? own : "")}", VertexStage);
        uint fragment = Compile($"{head}{frame}\n#line 1\n{own}", FragmentStage);
        uint program = vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
        if (program != 0) return new GlShader(program);
        Log.Error($"Shader '{name}' does not compile.");
        return null;
    }

    const int VertexStage = 0x8B31, FragmentStage = 0x8B30;

    static uint Compile(string text, int stage)
    {
        nint code = Marshal.StringToCoTaskMemUTF8(text);
        uint id = Rlgl.CompileShader((sbyte*)code, stage);
        Marshal.FreeCoTaskMem(code);
        return id;
    }

    public void Use() => Rlgl.EnableShader(id_);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, in Matrix4x4 value)
    {
        int place = Place(name);
        if (place >= 0) Rlgl.SetUniformMatrix(place, value);
    }

    void Set(string name, void* value, ShaderUniformDataType type)
    {
        int place = Place(name);
        if (place >= 0) Rlgl.SetUniform(place, value, (int)type, 1);
    }

    int Place(string name)
    {
        if (places_.TryGetValue(name, out int place)) return place;
        nint text = Marshal.StringToCoTaskMemUTF8(name);
        places_[name] = place = Rlgl.GetLocationUniform(id_, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return place;
    }
}
