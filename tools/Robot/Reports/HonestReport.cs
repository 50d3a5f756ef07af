using System.Text;
using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Server;
using Microsoft.AspNetCore.WebUtilities;

namespace Gorvash.Robot;

/// <summary>
/// The result that an unmodified client reports for its match, and the referee's verdict on that match. The server ignores the client's
/// result.
/// </summary>
sealed record HonestReport(string Player, string Room, Verdict? Verdict, Parameters Claims)
{
    /// <summary>
    /// Reads the report from a request. Returns null if the server has no match to compare it with, as after a restart, or if the match was
    /// too short to count.
    /// </summary>
    public static HonestReport? Read(SentRequest request, ServerCore core)
    {
        var form = new FormReader(Encoding.UTF8.GetString(request.Body)).ReadForm();
        var claims = Parameters.Parse(form["data"].ToString());
        var session = Secrets.Digest(claims.Text(Wire.Session));
        var player = core.Database.Text($"SELECT player FROM sessions WHERE id = {session}");
        return player is not null && core.Desk.Rooms.LastRoomOf(player) is { Match.Record.Tick: >= MatchCase.ShortestMatchTicks } room
            ? new(player, room.Key, room.Verdicts.GetValueOrDefault(player), claims)
            : null;
    }

    public void Compare(Findings findings)
    {
        findings.ReportsCompared++;
        findings.MatchesRefereed.Add(Room);

        var differences = Differences().ToList();
        var told = $"place {Claims.Integer(Wire.EndMatch.Result, least: 0)}, {Claims.Text(Wire.EndMatch.Statistics)}";
        var seen = Verdict is null ? "nothing" : $"place {Verdict.Place}, {Json.Write(Verdict.Statistics)}";
        findings.NoteLine(LogLevel.Info, $"#Referee# Match {Room}: {Player} reports {told}; seen {seen}; {differences.Count} differ");
        if (differences.Count == 0) return;

        findings.ReportsDiffering++;
        findings.Note(Fault.Error, $"{Player} reports another match than the referee has seen: {string.Join("; ", differences)}");
    }

    IEnumerable<string> Differences()
    {
        if (Verdict is not { HasLeft: false } seen)
        {
            yield return Verdict is null ? "it is not over" : "the player has left it";
            yield break;
        }

        var place = Claims.Integer(Wire.EndMatch.Result, least: 0);
        if (place != seen.Place) yield return $"place {place}, seen {seen.Place}";

        var counted = Counts(Wire.EndMatch.Statistics).Concat(Counts(Wire.EndMatch.StatisticsMax)).ToDictionary();
        var seenCounted = seen.Statistics.Concat(seen.StatisticsMax).ToDictionary();
        foreach (var name in counted.Keys.Union(seenCounted.Keys))
        {
            var (claimed, known) = (counted.GetValueOrDefault(name), seenCounted.GetValueOrDefault(name));
            if (claimed != known) yield return $"{name} {claimed}, seen {known}";
        }

        // A client leaves out what its player had already discovered.
        foreach (var id in Counts(Wire.EndMatch.StatisticsRaw).Keys.Except(seen.StatisticsRaw.Keys)) yield return $"{id}, not seen";
    }

    Dictionary<string, int> Counts(string name) => Json.Read<Dictionary<string, int>>(Claims.Text(name, longest: 8192));
}
