using System.Numerics;
using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>
/// A compiled .glsl file of this project. Each file holds both stages, separated by `#ifdef VERTEX`.
/// A file's variants are separated by other names in the same way.
/// </summary>
sealed unsafe class GlProgram : IDisposable
{
    readonly Dictionary<string, int> _places = [];
    readonly Shader _shader;

    public GlProgram(string file, params string[] variant) : this(file, variant, "") { }

    /// <summary>`ending` is text that is added at the end of the file.</summary>
    public GlProgram(string file, string[] variant, string ending)
    {
        using var source = new StreamReader(typeof(GlProgram).Assembly.GetManifestResourceStream($"{file}.glsl")!);
        string text = string.Concat(variant.Select(name => $"#define {name}\n")) + source.ReadToEnd() + ending;
        _shader = Raylib.LoadShaderFromMemory(
            "#version 330\n#define VERTEX\n#define between out\n" + text, "#version 330\n#define between in\n" + text);
        if (_shader.Id == 0 || _shader.Id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException(
                $"The graphics driver refused the shader '{file}'. Gorvash needs OpenGL 3.3: update the driver.");
    }

    public GlProgram Use()
    {
        Rlgl.EnableShader(_shader.Id);
        return this;
    }

    public GlProgram Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    public GlProgram Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public GlProgram Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public GlProgram Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public GlProgram Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public GlProgram Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) return values.IsEmpty ? this : Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    public GlProgram Set(string name, in Matrix4x4 value)
    {
        Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));
        return this;
    }

    public void Dispose() => Raylib.UnloadShader(_shader);

    GlProgram Set(string name, void* value, ShaderUniformDataType type, int count = 1)
    {
        Rlgl.SetUniform(Place(name), value, (int)type, count);
        return this;
    }

    int Place(string name) => _places.TryGetValue(name, out int place) ? place : _places[name] = Raylib.GetShaderLocation(_shader, name);
}
