using Gorvash.Lockstep;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

internal static class PrototypeBases
{
    /// A prototype's components laid over those of its bases.
    public static JObject AllComponents(this EntityPrototype prototype, AssetDatabase assets)
    {
        var lineage = new List<EntityPrototype>();
        for (var next = prototype; next is not null && !lineage.Contains(next); next = assets.Find(next.Base.Id) as EntityPrototype)
            lineage.Insert(0, next);

        var components = new JObject();
        foreach (var layer in lineage) components.Merge(layer.Components, new() { MergeArrayHandling = MergeArrayHandling.Replace });
        return components;
    }
}
