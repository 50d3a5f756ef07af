/*
 * Common base without members of its own; only derived assets can exist.
 */
namespace Gorvash.Sim;

[AssetKind(107)]
public abstract class AttackGeneratorIntervalCalculatorData : Asset;
