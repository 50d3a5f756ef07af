using System.Numerics;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class LayoutTests
{
    [Theory]
    [InlineData(1920, 1080, 1680, 940, 1880, 1040)]
    [InlineData(960, 540, 840, 470, 940, 520)]
    [InlineData(960, 720, 840, 650, 940, 700)]
    [InlineData(2560, 1080, 2320, 940, 2520, 1040)]
    public void A_corner_stays_a_corner_in_any_window(int width, int height, float left, float bottom, float right, float top)
    {
        var screen = new Screen(new Node("Corner", Place.TopRight(200, 100).Inset(40, 40)));
        screen.Tree.ScreenSize = new Vector2(width, height);
        Assert.Equal(new Box(left, bottom, right, top), screen["Corner"].Rect.InWindow);
    }

    [Fact]
    public void Flexible_items_share_what_the_others_leave()
    {
        var screen = new Screen(new Node("Row", Place.BottomLeft(500, 100))
        {
            new HorizontalLayout(10) { Padding = new Edges(20, 0), Align = Align.Bottom },
            new Node("Fixed", Place.Item(140, 50)),
            new Node("Off", Place.Item(90, 50)) { Active = false },
            new Node("Badge", Place.TopRight(30, 30).OutsideLayout()),
            new Node("One", Place.Item(0, 60).Flexible()),
            new Node("Two", Place.Item(0, 60).Flexible(2)),
        });

        Assert.Equal(new Box(20, 0, 160, 50), screen["Fixed"].Rect.InWindow);
        Assert.Equal(new Box(170, 0, 270, 60), screen["One"].Rect.InWindow);
        Assert.Equal(new Box(280, 0, 480, 60), screen["Two"].Rect.InWindow);
        Assert.Equal(new Box(470, 70, 500, 100), screen["Badge"].Rect.InWindow);
    }

    [Fact]
    public void A_strip_in_a_column_stays_as_wide_as_the_column_when_the_window_changes()
    {
        var screen = new Screen(new Node("Column") { new VerticalLayout { Padding = 10 }, new Node("Strip", Place.Top(100)) });
        screen.Tree.ScreenSize = new Vector2(2560, 1080);
        screen.Step();
        Assert.Equal(new Vector2(2540, 100), screen["Strip"].Rect.Size);
    }

    [Fact]
    public void A_view_that_gets_its_size_from_a_layout_can_be_scrolled_before_its_first_picture()
    {
        var content = new Node("Content", Place.Top(2000));
        var view = new ScrollView(Axis.Vertical, content);
        new Screen().Root.Add(new Node("Column", Place.Centre(500, 600))
        {
            new VerticalLayout(), new Node("View", Place.Item(500, 0).Flexible()) { view, content },
        });

        view.NormalisedPosition = .5f;
        Assert.Equal(700, view.Offset);
    }

    [Fact]
    public void A_hugging_column_grows_with_its_wrapped_text_in_the_same_step()
    {
        var label = new Label(Screen.Style, "one") { Wraps = true };
        var screen = new Screen(new Node("Column", Place.TopLeft(220, Place.Hug))
        {
            new VerticalLayout(8) { Padding = 10, StretchesItems = true },
            new Node("Text", Place.Item(0, Place.Hug)) { label },
            new Node("Below", Place.Item(0, 40)),
        });
        Assert.Equal(10 + 36 + 8 + 40 + 10, screen["Column"].Rect.Size.Y, 2);

        label.Text = "wonderful wonderful wonderful";
        screen.Step();
        Assert.Equal(1080 - 10 - 3 * 36 - 8, screen["Below"].Rect.InWindow.Max.Y, 2);
    }

    [Fact]
    public void A_grid_takes_as_many_columns_as_fit_and_lets_go_when_switched_off()
    {
        var grid = new Node("Grid", Place.TopLeft(330, Place.Hug)) { new GridLayout(100, 50, 10) { Align = Align.TopLeft } };
        for (var i = 0; i < 7; i++) grid.Add(new Node($"Cell{i}"));
        var screen = new Screen(grid);
        Assert.Equal(new Box(110, 970, 210, 1020), screen["Cell4"].Rect.InWindow);
        Assert.Equal(170, grid.Rect.Size.Y);

        grid.Require<GridLayout>().Enabled = false;
        screen["Cell4"].Rect.Position += new Vector2(5, 0);
        screen.Step();
        Assert.Equal(115, screen["Cell4"].Rect.InWindow.Min.X);
    }
}
