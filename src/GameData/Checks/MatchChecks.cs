using System.Text;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// Checks that phases can end, and that match configs have the right duration. A match lasts as long as its game mode says, but the server
/// waits for its end as long as the config says.
/// </summary>
internal static class MatchChecks
{
    public static void Run(CheckedContent content)
    {
        CheckPhases(content);

        var modes = content.Assets.Find<GameModesSettingsData>(GameModesSettingsData.PATH);
        if (modes?.FindSetting(eGameModeType.COMPETITIVE) is not { } mode) return;

        var configs = content.Model.matchConfig;
        foreach (var config in configs.Values.Where(config => config.matchDuration != mode.MatchDuration))
            content.Report(configs, config.id, "match_duration", $"A match lasts {mode.MatchDuration} seconds, says sim/modes.json.");
    }

    /// <summary>Checks that something reports each event that a phase waits for. Otherwise the phase never ends.</summary>
    static void CheckPhases(CheckedContent content)
    {
        var reported = content.Assets.All.OfType<Map>()
            .SelectMany(map => map.Entities)
            .Select(entity => (string?)entity.AllComponents(content.Assets).SelectToken("TriggerArea.triggerEvent"))
            .OfType<string>()
            .Append(Encoding.UTF8.GetString(GamePhasesSystem.SHOP_PHASE_END_EVENT))
            .ToList();

        foreach (var phases in content.Assets.All.OfType<HFSMRoot>())
            foreach (var state in phases.States.SelectMany(WithChildren))
                foreach (var awaited in state.Transitions.Select(transition => transition.Event).OfType<string>().Except(reported))
                    content.Report(phases, state.Name, $"Nothing reports \"{awaited}\".{Spelling.Hint(awaited, reported)}");
    }

    static IEnumerable<HFSMState> WithChildren(HFSMState state) => state.Children.SelectMany(WithChildren).Prepend(state);
}
