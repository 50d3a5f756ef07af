using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// <summary>How likely each rarity is to be offered.</summary>
[AssetKind(283)]
public sealed class RelicConstantsData : Asset
{
    public const string PATH = "RELIC_CONSTANTS";

    static readonly QStringUtf8_27 Key = PATH;

    /// <summary>Odds for each phase. Phases after the last entry use that entry.</summary>
    public RarityProbabilities[] probabilitiesByPhase = [];

    public static eRelicRarity GetRandomRarity(Frame frame, int phase)
    {
        var drawn = frame.RNG.Next();
        if (!frame.TryFindDynamic<RelicConstantsData>(Key, out var constants))
        {
            Log.Error($"Asset not found on {PATH}");
            return eRelicRarity.COMMON;
        }

        var odds = constants.probabilitiesByPhase.SafeGet(phase).probabilitiesByRarity;
        FP sum = 0;
        for (var rarity = eRelicRarity.COMMON; rarity <= eRelicRarity.UNIQUE; rarity++)
        {
            sum += odds[(int)rarity];
            if (sum >= drawn) return rarity;
        }

        return eRelicRarity.COMMON;
    }
}

/// <summary>Relic rarity weights of one phase.</summary>
[FrameData(449)]
public partial struct RarityProbabilities
{
    /// <summary>One weight per `eRelicRarity` (index = rarity value).</summary>
    public InlineArray5<FP> probabilitiesByRarity;
}
