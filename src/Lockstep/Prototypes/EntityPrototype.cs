using Newtonsoft.Json.Linq;

namespace Gorvash.Lockstep;

/// <summary>
/// An entity as it is authored: its components by name, each with the fields that aren't zero.
///
///     "Components": { "Transform2D": { "Position": [2, 0.5] }, "Lantern": { "Fuel": 30, "Self": 1 } }
///
/// Lists and fixed arrays are JSON arrays, dictionaries are objects. An entity reference is a number: 0 for none, 1 for
/// the entity itself or, in a map, the n-th of its entities.
/// </summary>
public sealed partial class EntityPrototype : Asset
{
    /// <summary>The prototype whose components this one starts from; what it says itself goes over them, field by field.</summary>
    public AssetRef<EntityPrototype> Base;

    /// <summary>The name of what shows this entity. If it has one, the entity gets a `View`.</summary>
    public string? View;

    public JObject Components = [];
}
