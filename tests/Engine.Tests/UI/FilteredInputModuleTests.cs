using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class FilteredInputModuleTests
{
    readonly List<string> _heard = [];
    readonly Screen _screen;
    readonly FilteredInputModule _filter;

    public FilteredInputModuleTests()
    {
        _screen = new Screen(Button("A", Key.A, -300), Button("B", Key.B, 0), Button("C", Key.C, 300));
        _filter = _screen.Tree.Service<UIStage>().Filter;
        _filter.Handled += () => _heard.Add("handled");
        _filter.Unhandled += () => _heard.Add("unhandled");
    }

    [Theory]
    [InlineData(null, "A handled B handled C handled")]
    [InlineData("", "A handled B handled C handled")]
    [InlineData("A", "A handled B unhandled")]
    [InlineData("nobody", "unhandled B unhandled")]
    public void Finger_and_keys_reach_the_one_node_and_those_also_allowed(string? only, string heard)
    {
        _filter.ClickableObject = only;
        _filter.ClickableWithoutCallbackObjects = ["B"];
        foreach (var name in new[] { "A", "B", "C" }) _screen.Tap(name);
        Assert.Equal(heard, string.Join(' ', _heard));

        _heard.Clear();
        _screen.Hit(Key.A, Key.B, Key.C);
        Assert.Equal(heard.Split(' ').Where(word => word != "unhandled"), _heard);
    }

    [Fact]
    public void A_filter_that_closes_under_a_finger_or_a_key_lets_no_click_through()
    {
        _screen.Tree.Input.Press(Key.B);
        _screen.Press("A");
        _filter.ClickableObject = "nobody";
        _screen.Release();

        Assert.Equal(["unhandled"], _heard);
        Assert.DoesNotContain(_screen.Root.GetAllInChildren<Button>(), button => button.IsPressed);
    }

    Node Button(string name, Key key, float x)
    {
        var button = new Button();
        button.Clicked += () => _heard.Add(name);
        return new Node(name, Place.Centre(100, 100).Moved(x, 0)) { button, new Shortcut(key) };
    }
}
