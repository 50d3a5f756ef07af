using System.Numerics;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class InputFieldTests
{
    readonly InputField _field = new(Screen.Style, Colour.White, 10);
    readonly Screen _screen;

    public InputFieldTests() => _screen = new Screen(new Node("Field", Place.Centre(300, 60)) { _field });

    [Fact]
    public void Takes_keys_only_between_a_press_on_it_and_one_elsewhere()
    {
        _screen.Type("no");
        _screen.Tap("Field");
        _screen.Type("yes");
        _screen.Press(Vector2.One);
        _screen.Type("no");
        Assert.Equal(("yes", false), (_field.Text, _field.IsEditing));
    }

    [Fact]
    public void Pastes_one_line_within_its_limits()
    {
        _field.MaxLength = 8;
        _field.Allows = letter => letter != '!';
        _screen.Tree.Service<Clipboard>().Text = " Bo!b\r\n#12345\n";
        _screen.Tap("Field");

        _screen.Tree.Input.Press(Key.LeftControl);
        _screen.Hit(Key.V);

        Assert.Equal("Bob #123", _field.Text);
    }

    [Fact]
    public void Edits_at_the_caret_by_whole_letters_and_submits()
    {
        string? submitted = null;
        _field.Submitted += text => submitted = text;
        _screen.Tap("Field");
        _screen.Type("ab😀d");
        _screen.Hit(Key.Left, Key.Backspace);
        _screen.Type("c");
        _screen.Hit(Key.Home, Key.Backspace, Key.Delete, Key.End, Key.Delete, Key.Right, Key.Enter);
        Assert.Equal(("bcd", false), (submitted, _field.IsEditing));
    }

    /// <summary>In other fields, the first Escape only ends the typing, and the second one reaches the screen.</summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("begun", 0)]
    public void Escape_passes_a_field_where_it_may(string typed, int expected)
    {
        var heard = 0;
        var button = new Button();
        button.Clicked += () => heard++;
        _screen.Root.Add(new Node("Back", Place.TopLeft(50, 50)) { button, new Shortcut(Key.Escape) });
        _field.PassesEscape = text => text == "";
        _screen.Tap("Field");
        _screen.Type(typed);

        _screen.Hit(Key.Escape);

        Assert.Equal((expected, false), (heard, _field.IsEditing));
    }

    [Fact]
    public void Letters_and_keys_of_one_slow_picture_count_in_the_order_in_which_they_were_hit()
    {
        _screen.Tap("Field");
        foreach (var (letters, backspaces) in new[] { ("Brmm", 2), ("amx", 1) })
        {
            _screen.Tree.Input.Type(letters);
            for (var i = 0; i < backspaces; i++)
            {
                _screen.Tree.Input.Press(Key.Backspace);
                _screen.Tree.Input.Release(Key.Backspace);
            }
        }
        _screen.Step();

        Assert.Equal("Bram", _field.Text);
    }

    [Fact]
    public void Control_A_marks_all_for_the_next_letter_to_replace()
    {
        _screen.Tap("Field");
        _screen.Type("old");
        _screen.Tree.Input.Press(Key.LeftControl);
        _screen.Hit(Key.A, Key.C);
        _screen.Tree.Input.Release(Key.LeftControl);
        _screen.Type("new");

        Assert.Equal(("new", "old"), (_field.Text, _screen.Tree.Service<Clipboard>().Text));
    }

    /// <summary>The A of a French keyboard is where an English one has its Q.</summary>
    [Fact]
    public void Control_goes_by_the_letter_and_not_by_its_place()
    {
        _screen.Tree.Input.Keyboard.Connect(place => place == Key.Q ? 'A' : place == Key.A ? 'Q' : null);
        _screen.Tap("Field");
        _screen.Type("old");
        _screen.Tree.Input.Press(Key.LeftControl);
        _screen.Hit(Key.Q);
        _screen.Tree.Input.Release(Key.LeftControl);
        _screen.Type("new");

        Assert.Equal("new", _field.Text);
    }

    [Fact]
    public void Refuses_what_is_not_allowed_or_too_much()
    {
        (_field.MaxLength, _field.Allows) = (4, letter => letter != '<');
        _screen.Tap("Field");
        _screen.Type("<a\tbc😀de");
        Assert.Equal("abcd", _field.Text);
    }

    [Fact]
    public void The_caret_stays_in_sight_in_a_long_text_and_goes_where_the_finger_points()
    {
        _screen.Tap("Field");
        _screen.Type(new string('m', 60));
        Assert.True(_screen["Field"].Rect.InWindow.Contains(_screen["Caret"].Rect.InWindow));

        _screen.Tap("Field");
        Assert.InRange(_field.Caret, 50, 57);
    }
}
