namespace Gorvash.Robot;

/// <summary>The computer at one end of a line. While it is frozen, it keeps what arrives, and handles that when it runs again.</summary>
sealed class Host(GameClock clock)
{
    readonly List<Action> _unread = [];

    /// <summary>How far this computer's clock is behind the true time.</summary>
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
    /// Handles what arrived while the computer was frozen. Only the clock may call this: if the code that ends the freeze called it
    /// directly, that code would continue on another thread.
    /// </summary>
    void Read()
    {
        if (IsFrozen) return;

        Action[] arrivals = [.. _unread];
        _unread.Clear();
        foreach (var arrive in arrivals) arrive();
    }
}
