namespace Gorvash.Robot;

/// The computer at one end of a line. It may stand still, and what reaches it meanwhile lies there until it goes on.
sealed class Host
{
    readonly List<Action> _unread = [];

    public bool IsFrozen
    {
        get;
        set
        {
            field = value;
            if (value) return;

            Action[] arrivals = [.. _unread];
            _unread.Clear();
            foreach (var arrive in arrivals) arrive();
        }
    }

    public void Take(Action arrival)
    {
        if (IsFrozen) _unread.Add(arrival);
        else arrival();
    }
}
