using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>Tells the backend of a match, and keeps what it answered last. A failure is passed on as its error code.</summary>
public sealed class RemoteMatchService(
    CallFactory calls,
    ITimeProvider time,
    GorvashGameStaticModel game,
    MultiplayerAnalyticsService analytics)
{
    public const string DEFAULT_MATCH_CONFIG_ID = GameMatchConfigStaticModel.DefaultId;

    public MultiplayerMatchRemoteModel? CurrentMatch { get; private set; }

    /// <summary>Null before the first report, and after one that failed, so that no screen shows the prizes of an older match.</summary>
    public MultiplayerMatchResultModel? LastMatchResult { get; private set; }

    public bool HasLastReportFailed { get; private set; }

    public int GetSeed() => CurrentMatch?.seed ?? 0;

    public GameMatchConfigStaticModel GetMatchConfig() => game.GetMatchConfigStaticModel(DEFAULT_MATCH_CONFIG_ID)
        ?? throw new GameDataException($"The game data has no match configuration \"{DEFAULT_MATCH_CONFIG_ID}\".");

    public void PrepareMatch(string heroId, string[] rivalIds, int bots, Action<MultiplayerMatchRemoteModel> onOk, Action<int> onError) =>
        calls.Send<PrepareMatchCall>(
            call =>
            {
                call.Config = DEFAULT_MATCH_CONFIG_ID;
                call.Hero = heroId;
                call.Rivals = rivalIds;
                call.Bots = bots;
                call.Time = time.Time;
            },
            call => onOk(CurrentMatch = call.Match ?? new()),
            call => onError(call.ErrorCode));

    public void StartMatch(bool isFriendly, Action<MultiplayerMatchRemoteModel> onOk, Action<int> onError) =>
        calls.Send<StartMatchCall>(
            call => (call.Friendly, call.Time) = (isFriendly, time.Time),
            call => onOk(CurrentMatch = call.Match ?? new()),
            call => onError(call.ErrorCode));

    public void EndMatch(MatchOutcome outcome, Action onOk, Action<int> onError)
    {
        ForgetResult();
        calls.Send<EndMatchCall>(Fill, Keep, Fail);

        void Fill(EndMatchCall call)
        {
            call.Position = outcome.Position;
            call.Statistics = outcome.StatisticsWithSurvival();
            call.Time = time.Time;
            call.StatisticsMax = outcome.StatisticsMax;
            call.StatisticsRaw = outcome.StatisticsRaw;
        }

        void Keep(EndMatchCall call)
        {
            analytics.OnEndMatch(LastMatchResult = call.MatchResult ?? new());
            onOk();
        }

        void Fail(EndMatchCall call)
        {
            HasLastReportFailed = true;
            onError(call.ErrorCode);
        }
    }

    /// <summary>
    /// Tells the backend that the player leaves the match. `done` is called after any answer, so
    /// that a failure keeps nobody from leaving. Stay connected to the relay until then.
    /// </summary>
    public void ForfeitMatch(Action done)
    {
        ForgetResult();
        calls.Send<ForfeitMatchCall>(call => call.IsQuiet = true, _ => done(), _ => done());
    }

    /// <summary>Call it for a match that is not reported, so that no screen shows an older result.</summary>
    public void ForgetResult() => (LastMatchResult, HasLastReportFailed) = (null, false);
}

abstract class MatchCall(CallContext context, string path) : CallSessionBinded(context, path)
{
    public int Time { set => AddParameter(Wire.Time, value); }

    [JsonProperty(Wire.Match)] public MultiplayerMatchRemoteModel? Match { get; set; }
}

sealed class PrepareMatchCall(CallContext context) : MatchCall(context, Wire.PrepareMatch.Path)
{
    public string Config { set => AddParameter(Wire.PrepareMatch.Config, value); }
    public string Hero { set => AddParameter(Wire.PrepareMatch.Hero, value); }
    public string[] Rivals { set => AddJsonParameter(Wire.PrepareMatch.Rivals, value); }
    public int Bots { set => AddParameter(Wire.PrepareMatch.Bots, value); }
}

sealed class StartMatchCall(CallContext context) : MatchCall(context, Wire.StartMatch.Path)
{
    public bool Friendly { set => AddParameter(Wire.StartMatch.Friendly, value); }
}

sealed class ForfeitMatchCall(CallContext context) : CallSessionBinded(context, Wire.ForfeitMatch.Path);

sealed class EndMatchCall(CallContext context) : MatchCall(context, Wire.EndMatch.Path)
{
    /// <summary>Six tries take half a minute, enough to restart a server. With fewer, the result of a whole match could be lost.</summary>
    public override int Tries => 6;

    /// <summary>1 for the winner.</summary>
    public int Position { set => AddParameter(Wire.EndMatch.Result, value - 1); }
    public IReadOnlyDictionary<string, int> Statistics { set => AddJsonParameter(Wire.EndMatch.Statistics, value); }
    public IReadOnlyDictionary<string, int> StatisticsMax { set => AddJsonParameter(Wire.EndMatch.StatisticsMax, value); }
    public IReadOnlyDictionary<string, int> StatisticsRaw { set => AddJsonParameter(Wire.EndMatch.StatisticsRaw, value); }

    [JsonProperty(Wire.EndMatch.MatchResult)] public MultiplayerMatchResultModel? MatchResult { get; set; }
}
