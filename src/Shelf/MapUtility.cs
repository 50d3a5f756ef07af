using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf;

/// <summary>Converts entity prototypes to bytes and back, in the format in which assets are sent.</summary>
static class PrototypeUtility
{
    public static byte[] SerializePrototypes(params IEnumerable<EntityPrototype> prototypes) => MatchRules.Assets.Serialize(prototypes);

    /// <exception cref="WireException"/>
    public static EntityPrototype[] DeserializePrototypes(byte[] bytes) => Array.ConvertAll(
        MatchRules.Assets.Deserialize(bytes), asset => asset as EntityPrototype ?? throw new WireException($"{asset} is no prototype."));
}

/// <summary>Builds maps from other maps. These must not change, because matches share their assets.</summary>
static class MapUtility
{
    /// <summary>Returns a copy that may be changed. It isn't in any database yet.</summary>
    public static Map CreateMapAsset(Map map) => (Map)AssetInjectionUtility.DeserializeAsset(AssetInjectionUtility.SerializeAsset(map));

    /// <summary>Adds a copy of a prototype to the end of the map's entities, so that the indexes of the others stay the same.</summary>
    public static void AddEntityToMap(Map map, EntityPrototype prototype)
    {
        var entity = new EntityPrototype { Base = prototype.Base, Components = (JObject)prototype.Components.DeepClone() };
        map.Entities = [.. map.Entities, entity];
    }
}
