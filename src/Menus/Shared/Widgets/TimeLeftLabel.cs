namespace Gorvash.Menus;

/// <summary>Shows the time that is left on its node's label. When it is up, the text of `overKey` is shown, if there is one.</summary>
sealed class TimeLeftLabel(string? overKey = null) : BaseWidget
{
    [Inject] readonly Texts _texts = null!;

    Func<int>? _timeLeft;
    string? _sentenceKey;
    int _shown;

    int Seconds => Math.Max(0, _timeLeft!());

    /// <summary>`timeLeft` returns seconds. The text of `sentenceKey` has one placeholder, for the time.</summary>
    public void Follow(Func<int> timeLeft, string? sentenceKey = null)
    {
        _timeLeft = timeLeft;
        _sentenceKey = sentenceKey;
        Write();
    }

    // `TickInternal` isn't called while a popup is open, but the label is still visible then.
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
