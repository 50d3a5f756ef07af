using Gorvash.Server;

namespace Gorvash.Robot.Tests;

/// <summary>Every match that ended for a player must be paid once, unless there is a good reason why not.</summary>
public sealed class BooksTests
{
    readonly GameClock _clock = new();
    readonly Findings _findings;
    readonly Books _books;
    readonly RoomLedger _server = new();
    readonly RoomRecord _room = new(partyName: null, key: "R1") { HasStarted = true, Seats = ["Bram"] };

    public BooksTests()
    {
        _findings = new Findings(_clock);
        _books = new Books(_clock, _findings);
        _server.Begun.Enqueue(_room);
        _books.NoteBegun(_server);
    }

    [Theory]
    [InlineData(1, null)]
    [InlineData(2, "paid 2 times")]
    [InlineData(0, "never paid")]
    public void A_match_that_is_over_is_paid_once(int timesPaid, string? complaint)
    {
        _room.Verdicts["Bram"] = new Verdict("HERO_DIZ", Place: 1, Players: 4);

        Assert.Equal(complaint, ComplaintAbout(timesPaid), Contains);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, "was paid, and the referee has seen")]
    public void One_that_was_left_is_not(int timesPaid, string? complaint)
    {
        _room.Verdicts["Bram"] = new Verdict("HERO_DIZ", Place: 1, Players: 4) { HasLeft = true };

        Assert.Equal(complaint, ComplaintAbout(timesPaid), Contains);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_server_that_dies_takes_only_what_it_has_not_written_down(bool isWrittenDown)
    {
        _room.Verdicts["Bram"] = new Verdict("HERO_DIZ", Place: 1, Players: 4);
        if (!isWrittenDown) _server.News.Enqueue(("Bram", _room));
        _books.NoteDeath(_server);

        Assert.Equal(isWrittenDown ? "never paid" : null, ComplaintAbout(timesPaid: 0), Contains);
        Assert.Equal(isWrittenDown ? 0 : 1, _findings.Lost.Count);
    }

    static bool Contains(string? part, string? complaint) => part is null ? complaint is null : complaint?.Contains(part) == true;

    string? ComplaintAbout(int timesPaid)
    {
        _books.Balance("Bram", [.. Enumerable.Repeat(_room.Key, timesPaid)]);
        return _findings.Report(TimeSpan.Zero).BalancesDiffer.SingleOrDefault()?.What;
    }
}
