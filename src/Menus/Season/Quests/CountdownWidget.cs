namespace Gorvash.Menus;

/// The text of the key has one place, for the time.
sealed record CountdownUIModel(string TextKey, Func<int> TimeLeft);

/// A clock and "Ends in 18d 6h". It stops at nothing.
sealed class CountdownWidget : PooledWidget<CountdownUIModel>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Label Words = null!;

    int _shown;

    int Seconds => Math.Max(0, Model.TimeLeft());

    public static Node Layout(Place place, TextStyle style, Align align)
    {
        var countdown = new CountdownWidget();
        return Panels.Row("Countdown", place, gap: 10, align).With(countdown).Holding(
            Pictures.Icon("icon_clock", style.Size * 1.1f),
            Labels.Blank("Time", style, Place.Item(Place.Hug, 40)).As(out countdown.Words));
    }

    public override void RefreshData()
    {
        _shown = Seconds;
        Words.Text = _texts.Get(Model.TextKey, _shown.ToShortReadableTime(_texts, maxTimeUnits: 2));
    }

    protected override void TickInternal(float deltaTime)
    {
        if (Model is not null && Seconds != _shown) RefreshData();
    }
}
