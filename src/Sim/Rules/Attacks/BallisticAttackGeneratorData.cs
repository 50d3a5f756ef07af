/*
 * Base for assets that list attack prototypes; the list starts empty.
 */
namespace Gorvash.Sim;

[AssetKind(157)]
public abstract class BallisticAttackGeneratorData : Asset
{
    public List<AssetRef<EntityPrototype>> AttacksToGenerate = [];
}
