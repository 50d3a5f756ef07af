/*
 * Builds the node tree of the reward track: two coloured lanes, a scrolling area with the levels
 * and the final reward, and a fixed column of lane names on the left. Build creates the
 * RewardsProgressBarWidget first, and Content then stores the lit area, the filling of the rail,
 * the level pool and the final card in it. Widths that depend on progress or on the number of
 * levels are left at zero here for a widget to set.
 */
namespace Gorvash.Menus;

/// <summary>The lanes of free and premium rewards. Their names stay in place while the track scrolls beside them.</summary>
static class TrackLayout
{
    /// <summary>
    /// Used both as the width of the names column and as the left inset of the scrolling area, so
    /// that the two meet exactly.
    /// </summary>
    public const float NamesWidth = 224;

    public static readonly Colour LineColour = Colour.Rgb(0xBFE4FF);

    /// <summary>
    /// Heights are counted from the bottom, so .5 to 1 is the upper half. Backgrounds, lit areas
    /// and names all use these two places, which keeps the lanes aligned.
    /// </summary>
    static readonly Place Upper = Place.Between(0, .5f, 1, 1), Lower = Place.Between(0, 0, 1, .5f);

    /// <summary>A place as high as its parent that begins at the left edge. A widget sets the width.</summary>
    static readonly Place FromLeft = Place.Between(0, 0, 0, 1).Pivoted(0, .5f);

    public static Node Build(Place place)
    {
        // The level pool starts empty, and its cards are made with
        // SeasonPassRewardLevelWidget.Layout.
        var track = new RewardsProgressBarWidget { Levels = new(SeasonPassRewardLevelWidget.Layout, initialSize: 0) };
        var content = Content(track);
        return new Node("Track", place) {
            track,
            Paint("Premium", Upper, 0x55286F),
            Paint("Free", Lower, 0x2C225E),
            new Node("Rewards", Place.Within(new Edges(NamesWidth, 0, 0, 0))) {
                // The scroll view must get the same node that is added as a child below, since
                // that is the one it moves.
                new ScrollView(Axis.Horizontal, content).As(out track.Scroll),
                new Clipping(),
                content,
            },
            new Node("Names", FromLeft with { SizeDelta = new(NamesWidth, 0) }) {
                LaneName("UI_SEASON_PASS_PREMIUM", "icon_crown", Upper, 0xB04A9E, hasRays: true),
                LaneName("UI_SEASON_PASS_FREE", "icon_gift", Lower, 0x5553B8, hasRays: false),
                Rule(Place.Between(0, .5f, 1, .5f) with { SizeDelta = new(0, 4) }),
                Rule(Place.Between(1, 0, 1, 1) with { SizeDelta = new(4, 0) }),
            },
            Rule(Place.Top(4).Moved(0, 2)),
            Rule(Place.Bottom(4).Moved(0, -2)),
        };
    }

    static Node Content(RewardsProgressBarWidget track)
    {
        const float finalWidth = SeasonPassRewardFinalWidget.Width;
        // The rail spans the items' width less that of the final card. Its pivot is on the left,
        // so it is shortened only on the right: with items 3000 wide and a final card of 400, it
        // would be 2600 wide.
        var rail = Place.Between(0, .5f, 1, .5f).Pivoted(0, .5f) with { SizeDelta = new(-finalWidth, 32) };
        return new Node("Items", FromLeft) {
            new Node("Lit", FromLeft) {
                // These children take their size from Lit. When its width changes, both lanes
                // light up that far and the line stays at its right edge.
                Paint("Premium", Upper, 0x9C4096),
                Paint("Free", Lower, 0x4946A6),
                Rule(Place.Between(1, 0, 1, 1) with { SizeDelta = new(14, 0) }),
                new Node("Line", Place.Between(1, 0, 1, 1) with { SizeDelta = new(6, 0) }) { new Image(LineColour) },
            }.As(out track.Lit),
            Paint("Rail", rail, 0x1F1540).Holding(
                new Node("Filling", FromLeft with { SizeDelta = new(0, -6) }) {
                    // The filling is 6 lower than the rail, so it is 32 - 6 = 26 high and leaves a
                    // border of 3 above and below.
                    new Image(Theme.Sky),
                    new Node("Gloss", Place.Between(0, .58f, 1, 1)) { new Image(Colour.White.WithAlpha(.42f)) },
                }.As(out track.Filling)),
            new Node("Levels", Place.Within(new Edges(RewardsProgressBarWidget.Margin, 0, 0, 0))) {
                track.Levels,
                new HorizontalLayout(0) { Align = Align.Left, StretchesItems = true },
            },
            SeasonPassRewardFinalWidget.Layout(Place.Right(finalWidth, 480).Inset(64, 0)).As(out track.Final),
        };
    }

    static Node LaneName(string key, string icon, Place place, uint rgb, bool hasRays)
    {
        // The rays are 520 wide but the column of names only 224, so they have to be clipped to
        // the lane.
        var lane = Paint(key, place, rgb).With(new Clipping());
        if (hasRays) lane.Add(Backdrops.Rays(Place.Centre(520, 520).Moved(0, 28), Colour.White.WithAlpha(.6f)));
        return lane.Holding(
            Pictures.Named(icon, Place.Centre(124, 124).Moved(0, 28)),
            Labels.Plain(key, Theme.Number, Place.Centre(200, 48).Moved(0, -66)));
    }

    static Node Paint(string name, Place place, uint rgb) => new(name, place) { new Image(Colour.Rgb(rgb)) };

    static Node Rule(Place place) => new("Rule", place) { new Image(Theme.Ink) };
}
