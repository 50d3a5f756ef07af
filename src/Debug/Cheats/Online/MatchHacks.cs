/*
 * Prints the player's daily Gorvash points: the limit from the match's config, the amount so far
 * and the next reset.
 */
using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class MatchHacks(GorvashHollowkinsUserModel user, RemoteMatchService matches, GorvashGameStaticModel game, DebugOutput output)
    : ICheats
{
    public string MatchConfigId { get; set; } = RemoteMatchService.DEFAULT_MATCH_CONFIG_ID;

    public void PrintEndMatchGorvashPointsLimit()
    {
        // An id that isn't found falls back to the match service's own config, so a mistyped id
        // still prints a limit.
        var config = game.matchConfig.Find(MatchConfigId) ?? matches.MatchConfig;
        output.Info($"#Match# Gorvash points limit for playing a match is {config.gorvashPointsDailyLimit}");
    }

    public void PrintTodayGorvashPoints() =>
        output.Info($"#Match# Today adquired gorvash points after match is {user.EndMatchGorvashPoints}");

    public void PrintNextGorvashPointsReset() =>
        output.Info($"#Match# Next match gorvash points reset is {user.GetNextEndMatchGorvashPointsReset()}");
}
