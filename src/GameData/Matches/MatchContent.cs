using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Everything authored that a match is made of. It never changes, so any number of matches can share it.</summary>
public sealed class MatchContent
{
    static Lazy<MatchContent> _builtIn = new(Load);

    readonly AssetDatabase _staticAssets, _dynamicAssets;

    public MatchContent(GorvashGameStaticModel data, AssetDatabase staticAssets)
    {
        Data = data;
        Assets = new DynamicAssetService(data);
        HeroIds = [.. data.gorvashCharacters.Keys];
        _staticAssets = staticAssets;
        _dynamicAssets = Assets.Load();
    }

    /// <summary>The content that came with the program. It is slow to load, so all matches share it.</summary>
    public static MatchContent BuiltIn => _builtIn.Value;

    public GorvashGameStaticModel Data { get; }
    public DynamicAssetService Assets { get; }
    public IReadOnlyList<string> HeroIds { get; }

    /// <summary>Loads the content from the content folder.</summary>
    /// <exception cref="GameDataException"/>
    public static MatchContent Load() => new(GorvashGameStaticModel.From(GameDataDocument.Assemble()), SimContent.Load());

    /// <summary>Makes `BuiltIn` load its files again. For developers, who change them while the program runs.</summary>
    public static void Reload() => _builtIn = new(Load);

    /// <summary>Returns content with the same maps and prototypes, but other game data.</summary>
    /// <exception cref="GameDataException"/>
    public MatchContent With(GorvashGameStaticModel data) => data == Data ? this : new(data, _staticAssets);

    /// <summary>Returns the configuration of a competitive match in the default arena.</summary>
    public static RuntimeConfig Competitive(int seed) => new() { Seed = seed, Map = SimContent.Arena };

    /// <summary>
    /// Returns the configuration of a competitive match with these bots in its last slots. Its stage follows from
    /// the seed, and from the league for this rating.
    /// </summary>
    public RuntimeConfig Competitive(int seed, int elo, IReadOnlyList<BotModel> bots) => new()
    {
        Seed = seed,
        Map = MapOf(new EloRangesService(Data).GetEloRangeStaticModel(elo)?.StageFor(seed)),
        FillWithBots = bots.Count > 0,
        BotsAmount = bots.Count,
        FirstBotIndex = bots.Count > 0 ? bots[0].Slot : 0,
    };

    public RuntimeConfig Tutorial() => new() { Map = MapOf(SimContent.TutorialStage), GameModeSelected = eGameModeType.TUTORIAL };

    /// <summary>Creates the context of a match. The number of players includes the bots.</summary>
    public FrameContext NewContext(MatchRules rules, int players, IReadOnlyList<BotModel>? bots = null) =>
        new(rules, players, _staticAssets, bots is { Count: > 0 } ? Assets.Load(bots) : _dynamicAssets);

    /// <summary>
    /// Returns the map of a stage. Game data from a server may name a stage that this build lacks.
    /// The match is then played in the default arena.
    /// </summary>
    AssetRef<Map> MapOf(string? stageId)
    {
        if (stageId is null) return SimContent.Arena;

        var path = SimContent.MapPathOf(stageId);
        if (_staticAssets.Find<Map>(path) is { } map) return map;

        Log.Error($"The stage '{stageId}' has no map. Add \"{path}\", or take it out of the league's available_stages.");
        return SimContent.Arena;
    }
}
