using System.Numerics;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class PointerTests
{
    readonly List<string> _heard = [];

    [Fact]
    public void The_mouse_acts_like_one_finger()
    {
        var screen = new Screen(new Node("Pad", Place.Centre(100, 100)) { new Listener(_heard) });
        screen.MoveTo(new Vector2(960, 540));
        Assert.Empty(_heard);

        screen.Tap("Pad");
        Assert.Equal("enter down up click exit", string.Join(' ', _heard));

        _heard.Clear();
        screen.Press("Pad");
        screen.Drag(200, 0);
        screen.Release();
        Assert.Equal("enter down exit up", string.Join(' ', _heard));
    }

    [Fact]
    public void What_is_switched_off_under_the_finger_is_released_without_a_click()
    {
        var screen = new Screen(new Node("Pad", Place.Centre(100, 100)) { new Listener(_heard) });
        screen.Press("Pad");
        screen["Pad"].Active = false;
        screen.Release();
        Assert.Equal("enter down exit up", string.Join(' ', _heard));
    }

    [Fact]
    public void What_is_held_when_the_window_loses_the_keyboard_clicks_nothing()
    {
        var pad = new Node("Pad", Place.Centre(100, 100)) { new Listener(_heard), new Shortcut(Key.Enter) };
        var screen = new Screen(pad);
        screen.Press("Pad");
        screen.Tree.Input.Interrupt();
        screen.Step();
        screen.Release();
        Assert.Equal("enter down exit up", string.Join(' ', _heard));

        _heard.Clear();
        screen.Tree.Input.Press(Key.Enter);
        screen.Step();
        screen.Tree.Input.Interrupt();
        screen.Step();
        Assert.Contains("up", _heard);
        Assert.DoesNotContain("click", _heard);
    }

    [Fact]
    public void A_key_that_is_held_when_a_text_field_takes_the_keyboard_clicks_nothing()
    {
        var field = new InputField(Screen.Style, Colour.Black, default);
        var screen = new Screen(
            new Node("Pad", Place.Centre(100, 100)) { new Listener(_heard), new Shortcut(Key.Enter) },
            new Node("Field", Place.TopLeft(100, 40)) { field });
        screen.Tree.Input.Press(Key.Enter);
        screen.Step();

        field.StartEditing();
        screen.Step();

        Assert.Equal("enter down exit up", string.Join(' ', _heard));
    }

    [Theory]
    [InlineData("nothing", "Front")]
    [InlineData("order", "Back")]
    [InlineData("layer", "Back")]
    [InlineData("through", "Back")]
    [InlineData("filter", null)]
    [InlineData("deaf", null)]
    [InlineData("shield", null)]
    public void The_frontmost_that_may_be_touched_gets_the_click(string change, string? clicked)
    {
        var (back, front, group) = (new Canvas(), new Canvas(1), new CanvasGroup());
        var screen = new Screen(new Node("A") { back, ButtonNamed("Back") }, new Node("B") { front, group, ButtonNamed("Front") });
        switch (change)
        {
            case "order": back.Order = 2; break;
            case "layer": back.Layer = 1; break;
            case "through": group.BlocksPointer = false; break;
            case "filter": screen.Tree.Service<UIStage>().Filter.ClickableObject = "Back"; break;
            case "deaf": group.Interactable = false; break;
            case "shield": screen["B"].Add(new Node("Veil") { new PointerShield() }); break;
        }

        screen.Tap("Front");
        Assert.Equal(clicked, _heard.SingleOrDefault());
    }

    [Theory]
    [InlineData(10, 10, true, false, false)]
    [InlineData(-120, 20, false, true, false)]
    [InlineData(-20, 120, false, false, true)]
    public void A_button_in_nested_scroll_views_gives_way_to_the_one_dragged_along(int right, int up, bool clicks, bool shelf, bool page)
    {
        var screen = Shop();
        screen.Press("Buy");
        screen.Drag(right, up);
        screen.Release();

        Assert.Equal((clicks, shelf, page), (_heard.Count == 1, View(screen, "Shelf").Offset > 0, View(screen, "Page").Offset > 0));
        Assert.False(screen["Buy"].Require<Button>().IsPressed);
    }

    [Fact]
    public void A_flick_glides_on_and_comes_to_rest_at_the_end()
    {
        var screen = Shop();
        var page = View(screen, "Page");
        screen.Press("Buy");
        screen.Drag(0, 240);
        screen.Release();
        Assert.InRange(page.Offset, 240, 330);

        screen.Tree.Run(3);
        Assert.Equal((page.MaxOffset, 0f, 0f), (page.Offset, page.NormalisedPosition, page.Velocity));
    }

    [Fact]
    public void The_wheel_goes_on_to_the_outer_view_when_the_inner_is_at_its_end()
    {
        var screen = Shop();
        View(screen, "Shelf").NormalisedPosition = 1;
        screen.MoveTo(screen["Shelf"].Rect.InWindow.Centre);
        screen.Tree.Input.Scroll(-1);
        screen.Tree.Run(1);
        Assert.Equal(140, View(screen, "Page").Offset);
    }

    [Fact]
    public void What_is_scrolled_out_of_sight_cannot_be_clicked()
    {
        var screen = Shop();
        View(screen, "Page").Offset = 250;
        screen.Tap("Buy");
        Assert.Empty(_heard);
    }

    [Fact]
    public void Sliders_and_toggles_tell_of_changes()
    {
        var (slider, toggle) = (new Slider { Steps = 4 }, new Toggle { Mark = new Node("Mark") });
        slider.Changed += value => _heard.Add($"{value * 100}");
        toggle.Changed += isOn => _heard.Add($"{isOn}");
        var screen = new Screen(new Node("Slider", Place.Centre(400, 40)) { slider }, new Node("Toggle", Place.Top(50)) { toggle });

        screen.Press("Slider");
        screen.Drag(400, 100);
        screen.Release();
        screen.Tap("Toggle");
        Assert.Equal(["50", "75", "100", "True"], _heard);
        Assert.True(toggle.Mark.Active);
    }

    [Fact]
    public void A_view_scrolls_over_an_item_that_does_not_answer()
    {
        var screen = Shop();
        screen["Shelf"].Add(new CanvasGroup { Interactable = false });
        screen.Tap("Buy");
        screen.Tree.Input.Scroll(-1);
        screen.Tree.Run(1);
        Assert.Equal((0, 0, 140), (_heard.Count, View(screen, "Shelf").Offset, View(screen, "Page").Offset));

        View(screen, "Page").Offset = 0;
        screen.Press("Buy");
        screen.Drag(0, 100);
        Assert.Equal(100, View(screen, "Page").Offset);
    }

    [Fact]
    public void A_drag_ends_when_its_group_stops_answering()
    {
        var (slider, group) = (new Slider(), new CanvasGroup());
        var screen = new Screen(new Node("Slider", Place.Centre(400, 40)) { slider, group });
        screen.Press("Slider");
        screen.Drag(100, 0);
        group.Interactable = false;
        screen.Drag(100, 0);
        Assert.Equal(.75f, slider.Value);
    }

    [Fact]
    public void The_finger_lifts_even_if_the_click_fails()
    {
        using var log = Log.Capture();
        var screen = Shop();
        screen.Tree.Strict = false;
        screen["Buy"].Require<Button>().Clicked += () => throw new InvalidOperationException("broken");
        screen.Tap("Buy");
        screen.Drag(0, 100);
        Assert.Equal((0, false, 1), (View(screen, "Page").Offset, screen["Buy"].Require<Button>().IsPressed, log.Errors.Count));
    }

    [Theory]
    [InlineData("enter")]
    [InlineData("enter down")]
    [InlineData("enter down up")]
    [InlineData("enter down up click")]
    public void What_destroys_itself_under_the_finger_hears_no_more(string until)
    {
        var screen = new Screen(new Node("Pad", Place.Centre(100, 100)) { new Listener(_heard, endsAfter: until.Split(' ')[^1]) });
        screen.Tap("Pad");
        Assert.Equal(until, string.Join(' ', _heard));
    }

    [Fact]
    public void The_position_of_the_only_entry_among_no_others_is_the_start()
    {
        var shelf = View(Shop(), "Shelf");
        shelf.NormalisedPosition = 0f / 0;
        Assert.Equal(0, shelf.Offset);
    }

    static ScrollView View(Screen screen, string name) => screen[name].Require<ScrollView>();

    Screen Shop()
    {
        var goods = new Node("Goods", Place.Left(2000, 200)) { ButtonNamed("Buy", Place.Left(300, 200)) };
        var shelves = new Node("Shelves", Place.Top(1100))
        {
            new Node("Shelf", Place.Top(200)) { new ScrollView(Axis.Horizontal, goods), new Clipping(), goods },
        };
        return new Screen(new Node("Page", Place.Centre(800, 600)) { new ScrollView(Axis.Vertical, shelves), new Clipping(), shelves });
    }

    Node ButtonNamed(string name, Place? place = null)
    {
        var button = new Button();
        button.Clicked += () => _heard.Add(name);
        return new Node(name, place ?? Place.Centre(100, 100)) { button };
    }

    sealed class Listener(List<string> heard, string? endsAfter = null) : Component, IPressHandler
    {
        public void OnPointerEnter(PointerEvent pointer) => Hear("enter");
        public void OnPointerDown(PointerEvent pointer) => Hear("down");
        public void OnPointerUp(PointerEvent pointer) => Hear("up");
        public void OnPointerClick(PointerEvent pointer) => Hear("click");
        public void OnPointerExit(PointerEvent pointer) => Hear("exit");

        void Hear(string what)
        {
            heard.Add(what);
            if (what == endsAfter) Node.Destroy();
        }
    }
}
