namespace Gorvash.Menus;

/// <summary>Keeps its node's label at the time that is left. With a key, that text stands in for no time at all.</summary>
sealed class TimeLeftLabel(string? overKey = null) : BaseWidget
{
    [Inject] readonly Texts _texts = null!;

    Func<int>? _timeLeft;
    string? _sentenceKey;
    int _shown;

    int Seconds => Math.Max(0, _timeLeft!());

    /// <summary>The sentence, if there is one, has one place, for the time.</summary>
    public void Follow(Func<int> timeLeft, string? sentenceKey = null)
    {
        _timeLeft = timeLeft;
        _sentenceKey = sentenceKey;
        Write();
    }

    // Not ticked, since it is still in sight under a popup.
    protected override void OnUpdate()
    {
        if (_timeLeft is not null && Seconds != _shown) Write();
    }

    void Write()
    {
        _shown = Seconds;
        var time = _shown == 0 && overKey is not null ? _texts.Get(overKey) : _shown.ToShortReadableTime(_texts, maxTimeUnits: 2);
        Node.Require<Label>().Text = _sentenceKey is null ? time : _texts.Get(_sentenceKey, time);
    }
}
