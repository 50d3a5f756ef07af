/*
 * Shows the widgets of `Gui` and `GameEditorUI` at work, with fields that hold the values between
 * pictures. Each widget gets the current value and its result is stored back, so a change shows in
 * the next picture. The first page opens the second through `GameEditor.PushMenu` by its name, and
 * the second draws the editor's back button.
 */
namespace Gorvash.Debug;

/// <summary>A gallery of every widget, for whoever writes a menu.</summary>
sealed class TestUIGameEditorMenu(GameEditor editor, Kernel kernel) : IGameEditorMenu
{
    static readonly string[] Values = ["Value1", "Value2", "Value3"];

    bool _flag;
    int _whole, _pickedIndex;
    float _fraction, _share = .5f;
    string _text = "", _pickedText = Values[0];
    bool _isSectionOpen, _isIndexPickerOpen, _isTextPickerOpen;

    public string Name => "TestUI";

    /// <summary>
    /// Only the open flags are reset. Numbers, texts and choices stay as they were left.
    /// </summary>
    public void Enable() => _isSectionOpen = _isIndexPickerOpen = _isTextPickerOpen = false;

    public void DrawEditor(Gui gui)
    {
        gui.Heading("Current SceneController");
        gui.Label(kernel.CurrentScene?.SceneControllerName ?? "");
        gui.Heading("Test Settings");
        if (gui.Button(TestUIGameEditorMenu2.MenuName)) editor.PushMenu(TestUIGameEditorMenu2.MenuName);

        using (gui.Box())
        {
            _flag = gui.Toggle("Toggle", _flag);
            gui.SeparatorThin();
            _whole = gui.IntField("IntField", _whole);
            gui.SeparatorMedium();
            _fraction = gui.FloatField("FloatField", _fraction);
            gui.SeparatorWide();
            _text = gui.TextField("TextField", _text);
        }

        _share = gui.Slider("Slider", _share, 0, 1);
        // `Collapse` runs this function during the call, and only while the section is open, so
        // the pickers keep their choices while it is closed.
        _isSectionOpen = gui.Collapse("Collapsible", _isSectionOpen, () =>
        {
            // Both pickers read the same list, but each needs its own open flag, or they would
            // unfold together.
            _pickedIndex = gui.ListPicker("ListPickerInt", _pickedIndex, Values, ref _isIndexPickerOpen);
            _pickedText = gui.ListPicker("ListPickerStr", _pickedText, Values, ref _isTextPickerOpen);
        });
    }
}

/// <summary>An example of a menu without a button in the bar. It is opened from another menu.</summary>
sealed class TestUIGameEditorMenu2(GameEditor editor) : IGameEditorMenu
{
    public const string MenuName = "TestUI2";

    string _text = "";

    public string Name => MenuName;

    public bool ShowInMenuBar => false;

    public void DrawEditor(Gui gui)
    {
        gui.Heading("Test Settings 2");
        _text = gui.TextField("IntField", _text);
        editor.BackButton(gui);
    }
}
