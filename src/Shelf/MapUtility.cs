using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf;

/// Entity prototypes as bytes, in the form in which assets travel.
static class PrototypeUtility
{
    public static byte[] SerializePrototypes(params IEnumerable<EntityPrototype> prototypes) => MatchRules.Assets.Serialize(prototypes);

    /// <exception cref="WireException"/>
    public static EntityPrototype[] DeserializePrototypes(byte[] bytes) => Array.ConvertAll(
        MatchRules.Assets.Deserialize(bytes), asset => asset as EntityPrototype ?? throw new WireException($"{asset} is no prototype."));
}

/// Builds maps from other maps, whose assets must stay as they are since matches share them.
static class MapUtility
{
    /// A copy that is in no database yet, and may be changed.
    public static Map CreateMapAsset(Map map) => (Map)AssetInjectionUtility.DeserializeAsset(AssetInjectionUtility.SerializeAsset(map));

    /// Behind the others, so that their numbers stay right.
    public static void AddEntityToMap(Map map, EntityPrototype prototype)
    {
        var entity = new EntityPrototype { Base = prototype.Base, Components = (JObject)prototype.Components.DeepClone() };
        map.Entities = [.. map.Entities, entity];
    }
}
