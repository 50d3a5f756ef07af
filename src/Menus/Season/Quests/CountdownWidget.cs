namespace Gorvash.Menus;

/// The text of the key has one place, for the time.
sealed record CountdownUIModel(string TextKey, Func<int> TimeLeft);

/// A clock and "Ends in 18d 6h". It stops at nothing.
sealed class CountdownWidget : PooledWidget<CountdownUIModel>
{
    readonly TimeLeftLabel _words = new();

    public static Node Layout(Place place, TextStyle style, Align align)
    {
        var countdown = new CountdownWidget();
        return Panels.Row("Countdown", place, gap: 10, align).With(countdown).Holding(
            Pictures.Icon("icon_clock", style.Size * 1.1f),
            Labels.Blank("Time", style, Place.Item(Place.Hug, 40)).With(countdown._words));
    }

    public override void RefreshData() => _words.Follow(Model.TimeLeft, Model.TextKey);
}
