using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Shows the text styles, surfaces and controls that screens are built from.</summary>
sealed class ThemeSample : ISample, IListSource
{
    const string Prose = "Sentences wrap, and may be <b>heavy</b>, <i>slanted</i>, <color=#3FD9A4>coloured</color> or "
        + "<size=1.4em>large</size>. Other scripts come from other fonts: Привет, γειά, שלום עולם. "
        + "Prices have pictures: <sprite=\"gems\" index=0><style=\"gems\">25</style> or <sprite=money><style=money>1,200</style>.";

    static readonly Func<Node> Entry = () => new Node("Entry") { new Image(Theme.Glass), Labels.Blank("Text", Theme.Label, Place.Fill) };

    public string Name => "theme";

    int IListSource.Count => 10_000;

    public void Build(Scene scene)
    {
        scene.Add(new Node("Theme") {
            new Canvas(),
            Backdrops.Violet(),
            Panels.Row("Columns", Place.Within(new Edges(Theme.SideMargin, Theme.EndMargin)), Theme.GapBetweenGroups).Holding(
                Column(Text("Result", Theme.Result), Text("Title", Theme.Title), Text("Head", Theme.Head),
                    Text("Number 1,240", Theme.Number), Text("Label", Theme.Label), Text("Small", Theme.Small),
                    Paragraph(), Icons()),
                Column([.. new[] { Theme.Gold, Theme.Mint, Theme.Violet, Theme.Off }.Select(Button), Slider(), Field(), Sparks()]),
                List().As(out ReusingList list)),
        });
        list.Reload(this);
        list.JumpTo(5000, place: .5f);
    }

    float IListSource.LengthOf(int index) => 96;
    Func<Node> IListSource.TemplateOf(int index) => Entry;
    void IListSource.Show(int index, Node cell) => cell.GetInChildren<Label>()!.Text = $"Entry {index}";

    static Node Column(params ReadOnlySpan<Node> items) =>
        new Node("Column", Place.Item(0, Place.Hug).Flexible()) { new VerticalLayout(32) { StretchesItems = true } }.Holding(items);

    static Node Text(string text, TextStyle style) =>
        new(text, Place.Item(0, style.Size)) { new Label(style, text) { Colour = Theme.Cream } };

    static Node Paragraph() => new("Paragraph", Place.Item(0, Place.Hug)) {
        new Image(Theme.Panel),
        new VerticalLayout { Padding = 32, StretchesItems = true },
        new Node("Text", Place.Item(0, Place.Hug)) {
            new Label(Theme.Sentence, Prose) { Colour = Theme.Prose, Align = Align.TopLeft, Wraps = true, Rich = true },
        },
    };

    static Node Icons() => Panels.Row("Materials", Place.Item(0, 96)).Holding([
        .. new UIMaterial[] { default, new(Grey: 1), new(Flash: .7f), new(Glow: 1) }
            .Select(material => new Node("Icon", Place.Item(96, 96)) { new Image { Material = material }, new IconWidget("league_sun") }),
    ]);

    static Node Button(Sprite face) => Buttons.Big(face.Name, "UI_CONTINUE", face, Place.Item(0, 136));

    static Node Slider() => Bars.Trough("Slider", Theme.Bar, Place.Item(0, Theme.Bar.Height))
        .Holding(new Node("Fill") { new Image(Theme.Bar.Filling, Theme.Sky).As(out var fill) })
        .Holding(Pictures.Named("stick_knob", Place.Centre(56, 60)).As(out Node knob))
        .With(new Slider { Fill = fill, Handle = knob, Value = .6f });

    static Node Field() => new("Field", Place.Item(0, 96)) {
        new Image(Theme.Glass),
        new InputField(Theme.Sentence, Theme.Cream, new Edges(32, 8)) { Hint = "Type here" },
    };

    static Node Sparks() => new("Sparks", Place.Item(0, 16)) {
        new UIParticles(
            new UIEmitter("particle_spark") { Rate = 14, FillsArea = true, Size = (24, 56), Growth = new((0, 0), (.3f, 1), (1, 0)) },
            new UIEmitter("currency_coin") { Rate = 12, Life = 1, Spread = 70, Speed = (400, 600), Gravity = 1400, Size = 48, Spin = 200 })
        {
            PlaysAtOnce = true,
        },
    };

    static Node List()
    {
        var entries = new Node("Entries", Place.Top(0));
        return new Node("List", Place.Item(400, 880)) {
            new ScrollView(Axis.Vertical, entries), new ReusingList(Theme.GapInGroup) { Padding = 8 }, new Clipping(), entries,
        };
    }
}
