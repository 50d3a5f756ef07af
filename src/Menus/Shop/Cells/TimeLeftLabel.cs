namespace Gorvash.Menus;

/// Keeps its node's label at the time that is left. With a key, that text stands in for no time at all.
sealed class TimeLeftLabel(string? overKey = null) : BaseWidget
{
    [Inject] readonly Texts _texts = null!;

    Func<int>? _timeLeft;
    int _shown;

    public void Follow(Func<int> timeLeft)
    {
        _timeLeft = timeLeft;
        Write(timeLeft());
    }

    // Not ticked, since it is still in sight under a popup.
    protected override void OnUpdate()
    {
        if (_timeLeft?.Invoke() is { } seconds && seconds != _shown) Write(seconds);
    }

    void Write(int seconds)
    {
        _shown = seconds;
        Node.Require<Label>().Text =
            seconds == 0 && overKey is not null ? _texts.Get(overKey) : seconds.ToShortReadableTime(_texts, maxTimeUnits: 2);
    }
}
