namespace Gorvash.Menus;

/// <summary>
/// Builds moving heroes for layouts. To show a skin, get the `CharacterDisplayerWidget` with `As`.
/// A toy's picture is 1024 wide at full size.
/// </summary>
static class Displayers
{
    /// <summary>Builds a hero on a podium. `place` is that of the podium.</summary>
    public static Node OnPodium(Place place, float toySize, bool spins = false, bool clickable = false) =>
        WithWidget(Portraits.OnPodium(place, toySize), spins, clickable);

    /// <summary>Builds a hero without a podium. `place` is the square of its picture. The feet are 7% above the lower edge.</summary>
    public static Node Standing(Place place, bool spins = false, bool clickable = false) =>
        WithWidget(new Node("Hero", place) { CharacterDisplayerView.Create(Place.Fill, ToyFraming.Whole) }, spins, clickable);

    static Node WithWidget(Node node, bool spins, bool clickable)
    {
        var displayer = new CharacterDisplayerWidget();
        node.With(displayer).As(out displayer.Toy);
        if (!spins && !clickable) return node;

        // The toy fills only the middle of its picture. The corners must not block presses on what is behind them.
        var body = displayer.Toy.Node.Add(new Node("Body", Place.Between(.25f, .05f, .75f, .85f)));
        if (spins) displayer.Spin = body.Add(new SpinByDrag(displayer.Toy));
        if (clickable) body.Holding(Buttons.Clear("HeroButton", Place.Fill).As(out displayer.CharacterButton));
        return node;
    }
}

/// <summary>Gives the `HeroPicture` on its node a hero that never changes. If `id` is null, the blank toy is shown.</summary>
sealed class FixedHero(string? id, ToyMood mood = ToyMood.Idle) : BaseWidget
{
    protected override void InitializeInternal() => Node.Require<HeroPicture>().Show(id, mood);
}
