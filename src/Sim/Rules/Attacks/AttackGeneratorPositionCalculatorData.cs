/*
 * Gives derived assets a shared type and adds no members to Asset.
 */
namespace Gorvash.Sim;

[AssetKind(109)]
public abstract class AttackGeneratorPositionCalculatorData : Asset;
