using Gorvash.Sim;

namespace Gorvash.GameData;

/// A match lasts as long as its game mode says, and the server waits for its end as long as the match's config says.
internal static class MatchChecks
{
    public static void Run(CheckedContent content)
    {
        var modes = content.Assets.Find<GameModesSettingsData>(GameModesSettingsData.PATH);
        if (modes?.FindSetting(eGameModeType.COMPETITIVE) is not { } mode) return;

        var configs = content.Model.matchConfig;
        foreach (var config in configs.Values.Where(config => config.matchDuration != mode.MatchDuration))
            content.Report(configs, config.id, "match_duration", $"A match lasts {mode.MatchDuration} seconds, says sim/modes.json.");
    }
}
