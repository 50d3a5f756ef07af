using Newtonsoft.Json.Linq;

namespace Gorvash.Lockstep;

/// An entity as it is authored: its components by name, each with the fields that aren't zero.
///
///     "Components": { "Transform2D": { "Position": [2, 0.5] }, "Lantern": { "Fuel": 30, "Self": 1 } }
///
/// Lists and fixed arrays are JSON arrays, dictionaries are objects. An entity reference is a number: 0 for none, 1 for
/// the entity itself or, in a map, the n-th of its entities.
public sealed class EntityPrototype : Asset
{
    /// The prototype whose components this one starts from; what it says itself goes over them, field by field.
    public AssetRef<EntityPrototype> Base;

    /// The name of what shows this entity. If it has one, the entity gets a `View`.
    public string? View;

    public JObject Components = [];

    /// What is wrong with this prototype, if it is one of so many entities created together.
    public IEnumerable<string> Problems(FrameContext context, int createdTogether = 1) =>
        new BlueprintCompiler(context, this, createdTogether).Problems.Select(problem => problem.Text);

    internal Blueprint BlueprintFor(FrameContext context, int createdTogether = 1)
    {
        var compiled = context.Cache(_ => new Dictionary<EntityPrototype, Blueprint>());
        if (compiled.TryGetValue(this, out var blueprint)) return blueprint;

        var compiler = new BlueprintCompiler(context, this, createdTogether);
        foreach (var (level, text) in compiler.Problems) Log.Write(level, $"#Prototypes# {this}: {text}");
        return compiled[this] = compiler.Result;
    }
}
