using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// Relic rarity weights of one phase.
[FrameData(449)]
public partial struct RarityProbabilities
{
    /// One weight per `eRelicRarity` (index = rarity value).
    public InlineArray5<FP> probabilitiesByRarity;
}
