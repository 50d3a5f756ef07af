using Newtonsoft.Json.Linq;

namespace Gorvash.Lockstep;

/// <summary>
/// An entity as it is authored: its components by name, each with the fields that aren't zero.
///
///     "Components": { "Transform2D": { "Position": [2, 0.5] }, "Lantern": { "Fuel": 30, "Self": 1 } }
///
/// Lists and fixed arrays are JSON arrays, dictionaries are JSON objects. An entity reference is a number: 0 for none, 1 for the
/// entity itself. In a map, n refers to the n-th of its entities.
/// </summary>
public sealed partial class EntityPrototype : Asset
{
    /// <summary>
    /// The prototype from which this one inherits its components. Fields that this one sets itself override the inherited ones.
    /// </summary>
    public AssetRef<EntityPrototype> Base;

    /// <summary>The name of the view that shows this entity. If it is set, the entity gets a `View` component.</summary>
    public string? View;

    public JObject Components = [];
}
