using Gorvash.Client.Online;
using Gorvash.GameData;

namespace Gorvash.MatchView;

public interface IStageSelectorService
{
    string GetAvailableStageId();
}

/// Each client picks the stage alone, and all pick the same.
public sealed class StageSelectorService(MatchRoom room, GorvashGameStaticModel gameData) : IStageSelectorService
{
    public string GetAvailableStageId()
    {
        var ranges = gameData.eloRanges.Values;
        var range = ranges.FirstOrDefault(range => range.min_elo <= room.AverageElo && room.AverageElo <= range.max_elo)
            ?? ranges.LastOrDefault();
        return range?.available_stages is { Length: > 0 } stages
            ? stages[(room.Seed % stages.Length + stages.Length) % stages.Length]
            : StageTemplates.DefaultId;
    }
}
