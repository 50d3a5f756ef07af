using Gorvash.Lockstep;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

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
