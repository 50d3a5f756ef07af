/*
 * Requests that tell the backend of a match being prepared, started and ended. Setting a
 * write-only property adds a parameter to the request, so the caller fills these in before the
 * call is sent. The `JsonProperty` members are read from the answer instead, and
 * `RemoteMatchService` puts an empty model in place of one that is null.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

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

/// <summary>
/// The place is sent counted from 0, so a `Position` of 1 goes out as 0 and 4 as 3.
/// </summary>
sealed class EndMatchCall(CallContext context) : MatchCall(context, Wire.EndMatch.Path)
{
    /// 1 for the winner.
    public int Position { set => AddParameter(Wire.EndMatch.Result, value - 1); }
    public IReadOnlyDictionary<string, int> Statistics { set => AddJsonParameter(Wire.EndMatch.Statistics, value); }
    public IReadOnlyDictionary<string, int> StatisticsMax { set => AddJsonParameter(Wire.EndMatch.StatisticsMax, value); }
    public IReadOnlyDictionary<string, int> StatisticsRaw { set => AddJsonParameter(Wire.EndMatch.StatisticsRaw, value); }

    [JsonProperty(Wire.EndMatch.MatchResult)] public MultiplayerMatchResultModel? MatchResult { get; set; }
}
