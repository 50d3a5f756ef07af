/*
 * Tests the debug editor's controls and menus through simulated pointer and keyboard input. The
 * constructor registers two pages, opens "First" and puts the view and a LongPress into a node
 * tree. A test sets the page's Content to the control it needs; since that is redrawn with the
 * value from the last drawing, edits flow back into a local variable. Press and Type find controls
 * by node name.
 */
using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.MatchView;

namespace Gorvash.Debug.Tests;

public sealed class GameEditorTests : IDisposable
{
    readonly NodeTree _tree = Showroom.NewTree();
    readonly GameEditor _editor = new();
    readonly Page _page = new("First");

    public GameEditorTests()
    {
        _editor.RegisterMenu(_page);
        _editor.RegisterMenu(new Page("Second"));
        _editor.IsShown = true;
        _editor.PushMenu("First");

        var view = new GameEditorView(_editor, new GameEditorSettings(), new DebugOutput(), new EditorShortcutService());
        _tree.Add(new Node("Editor") { view, new LongPress(_editor.Toggle) });
    }

    public void Dispose() => _tree.Dispose();

    /// <summary>
    /// The letter in "12a" is dropped and 12 remains. Empty text, "--3" and a number too large for
    /// an int leave the old value of 5 in place.
    /// </summary>
    [Theory]
    [InlineData("12a", 12)]
    [InlineData("-7", -7)]
    [InlineData("", 5)]
    [InlineData("--3", 5)]
    [InlineData("99999999999", 5)]
    public void A_whole_number_is_read_from_what_is_typed_or_else_kept(string typed, int expected)
    {
        var value = 5;
        _page.Content = gui => value = gui.IntField("Number", value);

        Type(typed);

        Assert.Equal(expected, value);
    }

    [Theory]
    [InlineData(-1.5f, "-1.5")]
    [InlineData(0, ".0")]
    [InlineData(1e-9f, ".0")]
    public void Drawing_a_fraction_does_not_change_it(float start, string shown)
    {
        var value = start;
        _page.Content = gui => value = gui.FloatField("Number", value);

        _tree.Run(.1f);
        // 1e-9 is shown as ".0" but must remain 1e-9: the rounded text may not be read back into
        // the value until someone types.
        Assert.Equal((start, shown), (value, _tree.Running<InputField>().Single().Text));

        Type("-2.5x");
        Assert.Equal(-2.5f, value);
    }

    [Fact]
    public void A_picker_falls_back_on_its_first_entry_and_closes_on_a_pick()
    {
        // The starting value is not on the list, so drawing the picker already replaces it with
        // "Apple", before anything is picked.
        var (picked, isOpen) = ("none of them", false);
        _page.Content = gui => picked = gui.ListPicker("Fruit", picked, ["Apple", "Pear"], ref isOpen);

        Press("Picker");
        Assert.Equal(("Apple", true), (picked, isOpen));

        Press("Pear");
        Assert.Equal(("Pear", false), (picked, isOpen));
    }

    [Fact]
    public void The_bar_leaves_one_menu_to_go_back_to_and_closes_the_open_one()
    {
        Press("Second");
        _editor.PopMenu();
        _editor.PopMenu();
        // "First" is enabled by the constructor and again when "Second" is popped. The second
        // PopMenu leaves it in place without enabling it anew, hence 2.
        Assert.Equal(("First", 2), (_editor.CurrentMenu?.Name, _page.TimesEnabled));

        Press("Second");
        // Pressing the button of the menu that is open closes it instead of stacking it again, and
        // PopMenu then brings nothing back.
        Press("Second");
        _editor.PopMenu();
        Assert.Null(_editor.CurrentMenu);
        Assert.Throws<ArgumentException>(() => _editor.RegisterMenu(new Page("First")));
    }

    /// <summary>
    /// The press must last about a second: .9 is too short, 1.1 enough. At 2.5 seconds a second
    /// toggle would hide the editor again. One pixel of movement is tolerated, two cancel the
    /// press.
    /// </summary>
    [Theory]
    [InlineData(.9f, 0, false)]
    [InlineData(1.1f, 1, true)]
    [InlineData(2.5f, 0, true)]
    [InlineData(1.1f, 2, false)]
    public void A_long_press_that_keeps_still_toggles_once(float seconds, float pixels, bool toggles)
    {
        _editor.IsShown = false;
        _tree.Input.Press(Key.MouseLeft);
        // Lets the press register at its starting point before the pointer moves.
        _tree.Step(.01f);
        _tree.Input.MovePointer(new Vector2(pixels, 0));
        _tree.Run(seconds);

        Assert.Equal(toggles, _editor.IsShown);
    }

    void Press(string name)
    {
        _tree.Run(.05f);
        // Single throws if no control in reach has this name, or more than one.
        var point = _tree.Main.Scope.Resolve<UIStage>().ControlsInReach().Single(found => found.Control.Node.Name == name).Point;
        // The y axis is flipped, because the control's point and the pointer measure height from
        // opposite edges.
        _tree.Input.MovePointer(point with { Y = _tree.ScreenSize.Y - point.Y });
        _tree.Input.Press(Key.MouseLeft);
        _tree.Input.Release(Key.MouseLeft);
        _tree.Run(.1f);
    }

    void Type(string text)
    {
        Press("Field");
        // Clears the text the field was drawn with, so that the typed characters are not added to
        // it.
        _tree.Running<InputField>().Single().Text = "";
        _tree.Input.Type(text);
        _tree.Run(.1f);
    }

    sealed class Page(string name) : IGameEditorMenu
    {
        public string Name => name;
        /// <summary>
        /// Draws nothing until a test replaces it.
        /// </summary>
        public Action<Gui> Content { get; set; } = _ => { };
        public int TimesEnabled { get; private set; }

        public void Enable() => TimesEnabled++;

        public void DrawEditor(Gui gui) => Content(gui);
    }
}
