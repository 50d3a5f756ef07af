using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Everything authored that a match is made of. It never changes, so any number of matches can share it.
public sealed class MatchContent
{
    readonly AssetDatabase _staticAssets, _dynamicAssets;

    public MatchContent(GorvashGameStaticModel data, AssetDatabase staticAssets)
    {
        Data = data;
        Assets = new DynamicAssetService(data);
        HeroIds = [.. data.gorvashCharacters.Keys];
        (_staticAssets, _dynamicAssets) = (staticAssets, Assets.Load());
    }

    public GorvashGameStaticModel Data { get; }
    public DynamicAssetService Assets { get; }
    public IReadOnlyList<string> HeroIds { get; }

    /// From the content folder.
    /// <exception cref="GameDataException"/>
    public static MatchContent Load() => new(GorvashGameStaticModel.From(GameDataDocument.Assemble()), SimContent.Load());

    /// The same arena and prototypes under other game data.
    /// <exception cref="GameDataException"/>
    public MatchContent With(GorvashGameStaticModel data) => data == Data ? this : new(data, _staticAssets);

    /// A competitive match in the arena.
    public static RuntimeConfig Competitive(int seed) => new() { Seed = seed, Map = SimContent.Arena };

    public FrameContext NewContext(MatchRules rules, int players) => new(rules, players, _staticAssets, _dynamicAssets);
}
