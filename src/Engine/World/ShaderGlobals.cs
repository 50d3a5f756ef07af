using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>
/// Values that image effects read by name. If they include mask planes (`_Plane1Normal` and so on), the window shows only those parts of
/// solid objects that are in front of all planes.
/// </summary>
public sealed class ShaderGlobals : TreeService
{
    public Dictionary<string, float> Numbers { get; } = [];

    public Dictionary<string, Vector4> Vectors { get; } = [];

    internal bool HasMask => Vectors.ContainsKey("_Plane1Normal");

    internal GlProgram SetOn(GlProgram program)
    {
        foreach (var (name, number) in Numbers) program.Set(name, number);
        foreach (var (name, vector) in Vectors) program.Set(name, vector);
        return program;
    }
}

/// <summary>GLSL that defines `vec4 shade(sampler2D picture, vec2 at)`, and declares the globals that it reads as uniforms.</summary>
public sealed record ImageEffect(string Source);
