using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class ReusingListTests
{
    readonly ReusingList _list = new(gap: 10);
    readonly Node _cells = new("Cells", Place.Top(0));
    readonly Screen _screen;

    public ReusingListTests() =>
        _screen = new Screen(new Node("List", Place.TopLeft(400, 500)) { new ScrollView(Axis.Vertical, _cells), _list, _cells });

    [Fact]
    public void Ten_thousand_entries_need_only_the_cells_in_sight()
    {
        _list.Reload(new Entries(10_000));
        for (var index = 0; index < 9_900; index += 37)
        {
            _list.JumpTo(index);
            var cell = _list.CellOf(index)!;
            Assert.Equal((index % 10 == 0 ? "Heading" : "Row", $"{index}"), (cell.Name, cell.Require<Label>().Text));
            Assert.Equal(new Box(0, 1080 - (index % 10 == 0 ? 40 : 90), 400, 1080), cell.Rect.InWindow);
        }

        Assert.InRange(_cells.Children.Count, 6, 8);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(0)]
    public void A_list_that_shrinks_shows_what_is_left(int count)
    {
        _list.Reload(new Entries(100));
        _list.JumpTo(99);
        _list.Reload(new Entries(count));
        _screen.Step();

        var shown = _cells.Children.Where(cell => cell.Active).Select(cell => int.Parse(cell.Require<Label>().Text));
        Assert.Equal(Enumerable.Range(0, count), shown.Order());
    }

    [Fact]
    public void Every_cell_that_was_shown_is_told_once_before_it_is_freed()
    {
        var (first, second) = (new Entries(100), new Entries(50));
        _list.Reload(first);
        _list.GlideTo(40, seconds: 1);
        _screen.Tree.Run(.5f);

        _list.Reload(second);
        _screen.Tree.Run(.6f);

        Assert.Empty(first.Shown);
        Assert.Equal((40, 45), (_list.FirstInSight, _list.LastInSight));
        Assert.Equal(Enumerable.Range(40, 6), second.Shown.Order());

        _list.Clear();
        _screen.Step();
        Assert.Empty(second.Shown);
    }

    sealed record Entries(int Count) : IListSource
    {
        static readonly Func<Node> Heading = () => new Node("Heading") { new Label(Screen.Style) };
        static readonly Func<Node> Row = () => new Node("Row") { new Label(Screen.Style) };

        public HashSet<int> Shown { get; } = [];

        public float LengthOf(int index) => index % 10 == 0 ? 40 : 90;
        public Func<Node> TemplateOf(int index) => index % 10 == 0 ? Heading : Row;
        public void Hide(int index, Node cell) => Assert.True(cell.Active && Shown.Remove(index));

        public void Show(int index, Node cell)
        {
            Assert.True(Shown.Add(index));
            cell.Require<Label>().Text = $"{index}";
        }
    }
}
