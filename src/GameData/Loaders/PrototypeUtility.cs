using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Entity prototypes as bytes, in the form in which assets travel.
static class PrototypeUtility
{
    public static byte[] SerializePrototypes(params IEnumerable<EntityPrototype> prototypes) => MatchRules.Assets.Serialize(prototypes);

    /// <exception cref="WireException"/>
    public static EntityPrototype[] DeserializePrototypes(byte[] bytes) => Array.ConvertAll(
        MatchRules.Assets.Deserialize(bytes), asset => asset as EntityPrototype ?? throw new WireException($"{asset} is no prototype."));
}
