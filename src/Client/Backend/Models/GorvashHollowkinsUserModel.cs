using Gorvash.Client.Kernel;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// The account with what this game adds to it. Whoever asks for the `UserModel` gets this one.
public sealed class GorvashHollowkinsUserModel(ITimeProvider serverTime) : UserModel
{
    const int Day = 86400;

    [JsonProperty("country")] public string? Country { get; set; }

    /// Points earned by matches today.
    [JsonProperty("end_match_gorvash_points")] public int EndMatchGorvashPoints { get; set; }

    [JsonProperty("highest_elo")] public int HighestElo { get; set; }

    /// The next midnight, UTC, in server time.
    public int GetNextEndMatchGorvashPointsReset() => serverTime.Time / Day * Day + Day;
}
