using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView;

/// <summary>Loads and holds the stage of the match. It outlives the matches' scenes, so each scene first calls `SetContext`.</summary>
sealed class StageLoader(StageTemplates stages)
{
    Scene? _context;

    public Node? InstanceInScene { get; private set; }
    public string LoadedStageId { get; private set; } = "";

    public void SetContext(Scene scene) => _context = scene;

    public void LoadStage(string stageId)
    {
        if (_context is not { IsLoaded: true })
            throw new InvalidOperationException($"There is no scene for the stage {stageId}. Call SetContext first.");

        Unload();
        InstanceInScene = _context.Add(stages.Make(stageId));
        LoadedStageId = stageId;
    }

    public void Unload()
    {
        InstanceInScene?.Destroy();
        InstanceInScene = null;
        LoadedStageId = "";
    }
}

interface IStageSelectorService
{
    string GetAvailableStageId();
}

/// <summary>Picks the stage by the match's seed and league. So all clients pick the same one without asking each other.</summary>
sealed class StageSelectorService(MatchRoom room, GorvashGameStaticModel gameData) : IStageSelectorService
{
    public string GetAvailableStageId() =>
        new EloRangesService(gameData).GetEloRangeStaticModel(room.AverageElo)?.StageFor(room.Seed) ?? StageTemplates.DefaultId;
}
