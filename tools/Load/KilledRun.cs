using Gorvash.Economy;

namespace Gorvash.Load;

/// Kills the server while matches end. Whoever's was over for a second must have been paid by the next sign-in, and nobody twice.
sealed record KilledRun(int Over, int Unpaid, int PaidTwice)
{
    static readonly TimeSpan Late = TimeSpan.FromSeconds(1), LongestMatch = TimeSpan.FromMinutes(5);

    public static async Task<KilledRun> Measure(string databasePath, int count)
    {
        var server = await ServerProcess.Start(databasePath);
        using var rooms = await FullRooms.Start(server, count);
        // Every other player reports at once, and the rest have fallen silent.
        var reporting = new HashSet<ScriptedSeat>();
        rooms.Until(HaveMostEnded, LongestMatch);
        var over = rooms.Seats.Where(seat => seat.Over > Late).ToHashSet();
        server.Dispose();

        using var next = await ServerProcess.Start(databasePath);
        var (unpaid, twice) = (0, 0);
        foreach (var seat in rooms.Seats)
        {
            var player = seat.Player;
            player.BaseUrl = next.BaseUrl;
            await player.SignIn();
            await Report(player);
            var records = (await player.SignIn())[Wire.DynamicData]!;
            var played = (int)records[Wire.Tables.Statistics]!["PLAY_ANY"]!["int_value"]!;
            unpaid += played == 0 && over.Contains(seat) ? 1 : 0;
            twice += played > 1 ? 1 : 0;
        }

        return new KilledRun(over.Count, unpaid, twice);

        bool HaveMostEnded()
        {
            foreach (var seat in rooms.Seats.Where((seat, number) => number % 2 == 0 && seat.Over is not null))
                if (reporting.Add(seat)) _ = Report(seat.Player);
            return rooms.Seats.Count(seat => seat.Over is not null) >= rooms.Seats.Count * 3 / 4;
        }
    }

    static async Task Report(WireClient player)
    {
        try
        {
            await player.Call("Match/EndMatch", new { result = 0, statistics = "{}", statistics_max = "{}", statistics_raw = "{}" });
        }
        catch (HttpRequestException)
        {
            // The server is gone.
        }
    }
}
