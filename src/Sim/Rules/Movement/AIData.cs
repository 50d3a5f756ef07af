/*
 * Shared base type for AI assets, with no members of its own.
 */
namespace Gorvash.Sim;

[AssetKind(89)]
public abstract class AIData : Asset;
