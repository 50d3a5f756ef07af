namespace Gorvash.Robot;

/// <summary>The computer at one end of a line. It may stand still, and what reaches it meanwhile lies there until it goes on.</summary>
sealed class Host(GameClock clock)
{
    readonly List<Action> _unread = [];

    /// <summary>By how much its calendar is behind the true one.</summary>
    public TimeSpan ClockBehind { get; set; }

    public bool IsFrozen
    {
        get;
        set
        {
            field = value;
            if (!value) clock.After(TimeSpan.Zero, Read);
        }
    }

    public void Take(Action arrival)
    {
        if (IsFrozen) _unread.Add(arrival);
        else arrival();
    }

    /// <summary>
    /// On the clock, as all that arrives. A player may have set the computer going, and whatever went on in that player's turn would do so
    /// on a thread of its own.
    /// </summary>
    void Read()
    {
        if (IsFrozen) return;

        Action[] arrivals = [.. _unread];
        _unread.Clear();
        foreach (var arrive in arrivals) arrive();
    }
}
