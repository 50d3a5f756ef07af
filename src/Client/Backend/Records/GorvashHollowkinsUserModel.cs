using Gorvash.Client.Kernel;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// The account with what this game adds to it. Whoever asks for the `UserModel` gets this one.
public sealed class GorvashHollowkinsUserModel(ITimeProvider serverTime) : UserModel
{
    const int Day = 86400;

    int _pointsResetAt;

    [JsonProperty("country")] public string? Country { get; set; }

    /// Points earned by matches today. They lapse at midnight, of which the server tells only with its next reply.
    [JsonProperty("end_match_gorvash_points")]
    public int EndMatchGorvashPoints
    {
        get => serverTime.Time < _pointsResetAt ? field : 0;
        set
        {
            field = value;
            _pointsResetAt = GetNextEndMatchGorvashPointsReset();
        }
    }

    [JsonProperty("highest_elo")] public int HighestElo { get; set; }

    /// The next midnight, UTC, in server time.
    public int GetNextEndMatchGorvashPointsReset() => serverTime.Time / Day * Day + Day;
}
