using Gorvash.Client;
using Gorvash.GameData;

namespace Gorvash.MatchView;

interface IStageSelectorService
{
    string GetAvailableStageId();
}

/// Each client picks the stage alone, and all pick the same.
sealed class StageSelectorService(MatchRoom room, GorvashGameStaticModel gameData) : IStageSelectorService
{
    public string GetAvailableStageId() =>
        new EloRangesService(gameData).GetEloRangeStaticModel(room.AverageElo)?.StageFor(room.Seed) ?? StageTemplates.DefaultId;
}
