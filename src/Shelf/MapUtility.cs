using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf;

/// <summary>Entity prototypes as bytes, in the form in which assets travel.</summary>
static class PrototypeUtility
{
    public static byte[] SerializePrototypes(params IEnumerable<EntityPrototype> prototypes) => MatchRules.Assets.Serialize(prototypes);

    /// <exception cref="WireException"/>
    public static EntityPrototype[] DeserializePrototypes(byte[] bytes) => Array.ConvertAll(
        MatchRules.Assets.Deserialize(bytes), asset => asset as EntityPrototype ?? throw new WireException($"{asset} is no prototype."));
}

/// <summary>Builds maps from other maps, whose assets must stay as they are since matches share them.</summary>
static class MapUtility
{
    /// <summary>A copy that is in no database yet, and may be changed.</summary>
    public static Map CreateMapAsset(Map map) => (Map)AssetInjectionUtility.DeserializeAsset(AssetInjectionUtility.SerializeAsset(map));

    /// <summary>Behind the others, so that their numbers stay right.</summary>
    public static void AddEntityToMap(Map map, EntityPrototype prototype)
    {
        var entity = new EntityPrototype { Base = prototype.Base, Components = (JObject)prototype.Components.DeepClone() };
        map.Entities = [.. map.Entities, entity];
    }
}
