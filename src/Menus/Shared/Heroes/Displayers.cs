namespace Gorvash.Menus;

/// <summary>Living heroes for a layout; hand out the `CharacterDisplayerWidget`. A toy's picture is 1024 wide at full size.</summary>
static class Displayers
{
    /// <summary>The place is the podium's.</summary>
    public static Node OnPodium(Place place, float toySize, bool spins = false, bool clickable = false) =>
        WithWidget(Portraits.OnPodium(place, toySize), spins, clickable);

    /// <summary>The place is the toy's square; its feet stand 7% above the lower edge.</summary>
    public static Node Standing(Place place, bool spins = false, bool clickable = false) =>
        WithWidget(new Node("Hero", place) { CharacterDisplayerView.Create(Place.Fill, ToyFraming.Whole) }, spins, clickable);

    static Node WithWidget(Node node, bool spins, bool clickable)
    {
        var displayer = new CharacterDisplayerWidget();
        node.With(displayer).As(out displayer.Toy);
        if (!spins && !clickable) return node;

        // The toy takes only the middle of its picture, and the corners must not keep the finger from what lies behind them.
        var body = displayer.Toy.Node.Add(new Node("Body", Place.Between(.25f, .05f, .75f, .85f)));
        if (spins) displayer.Spin = body.Add(new SpinByDrag(displayer.Toy));
        if (clickable) body.Holding(Buttons.Clear("HeroButton", Place.Fill).As(out displayer.CharacterButton));
        return node;
    }
}

/// <summary>Beside a `HeroPicture` that never changes. Without an id, it shows the blank toy.</summary>
sealed class FixedHero(string? id, ToyMood mood = ToyMood.Idle) : BaseWidget
{
    protected override void InitializeInternal() => Node.Require<HeroPicture>().Show(id, mood);
}
