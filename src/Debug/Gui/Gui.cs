namespace Gorvash.Debug;

/// <summary>
/// An immediate-mode GUI for tools. In each picture, a function draws all widgets anew, and each widget returns what the player did to it.
/// The widgets are ordinary nodes. A node is kept as long as each picture draws a widget of the same name.
/// Among widgets of one name, the order decides.
/// </summary>
sealed class Gui(Node root, GuiStyle style)
{
    readonly Stack<(Node Node, int Used)> _open = [];

    public GuiStyle Style => style;

    /// <summary>Draws all widgets. Must be called once for each picture.</summary>
    public void Draw(Action<Gui> content)
    {
        _open.Clear();
        using (Open(root)) content(this);
    }

    public Group Row(string name = "Row") => Inside(name, () => style.Row(name));

    public Group Column(string name = "Column") => Inside(name, () => style.Column(name));

    /// <summary>A column on a plate.</summary>
    public Group Box(string name = "Box") => Inside(name, () => style.Column(name, isBoxed: true));

    /// <summary>Opens a group that the caller builds. Widgets are added to the first node in it that has a layout.</summary>
    public Group Inside(string name, Func<Node> build)
    {
        var outer = Put(name, build);
        return Open(outer.GetInChildren<LineLayout>()?.Node ?? outer);
    }

    /// <summary>Draws a node that the caller builds. `build` runs only if the last picture had no node with this name.</summary>
    public Node Put(string name, Func<Node> build)
    {
        var (parent, used) = _open.Pop();
        _open.Push((parent, used + 1));

        var node = parent.Children.Skip(used).FirstOrDefault(child => child.Name == name) ?? Hang(build());
        if (parent.Children[used] != node) node.SiblingIndex = used;
        return node;

        Node Hang(Node built)
        {
            // A widget that is as wide as its column shares the width with the others in a row.
            if (parent.Get<HorizontalLayout>() is not null && built.Rect.AnchorMin.X != built.Rect.AnchorMax.X) built.Rect.Flex = 1;

            built.Name = name;
            return parent.Add(built);
        }
    }

    /// <summary>Draws a text. Without a width, it takes the width that is left, and wraps.</summary>
    public void Label(string text, Colour? colour = null, float? width = null)
    {
        var label = Put(width is null ? "Label" : "ShortLabel", () => style.Label(width)).Require<Label>();
        label.Text = text;
        label.Colour = colour ?? Theme.Prose;
    }

    public void Heading(string text) => Put("Heading", style.Heading).Require<Label>().Text = text;

    public void Separator(float height) => Put($"Separator{height}", () => GuiStyle.Separator(height));

    /// <summary>
    /// Returns true in the one picture after a press.
    /// A button whose caption changes needs a name, because the caption is its name otherwise.
    /// </summary>
    public bool Button(string caption, string? name = null, Align align = Align.Centre, float? width = null, bool isLit = false)
    {
        var button = Put(name ?? caption, () => style.Button(align, width)).Require<GuiButton>();
        button.Show(caption, isLit);
        return button.TakePress();
    }

    public bool CheckBox(bool isOn)
    {
        var box = Put("CheckBox", style.CheckBox).Require<GuiButton>();
        isOn ^= box.TakePress();
        box.Show(isOn ? "✓" : "", isOn);
        return isOn;
    }

    /// <summary>
    /// Returns the text that has just been typed, or null.
    /// While a field is being edited it ignores `text`, because "-" may be the start of a number.
    /// </summary>
    public string? Edit(string text)
    {
        var field = Put("Field", style.Field).Require<GuiField>();
        return field.Exchange(text);
    }

    /// <summary>Draws a slider from 0 to 1. Returns its new value if the player has just moved it, or else null.</summary>
    public float? Slide(float share) => Put("Slider", style.Slider).Require<GuiSlider>().Exchange(share);

    Group Open(Node node)
    {
        _open.Push((node, 0));
        return new Group(this);
    }

    void Close()
    {
        var (node, used) = _open.Pop();
        while (node.Children.Count > used) node.Children[^1].Destroy();
    }

    /// <summary>The group that widgets are added to. Disposing it closes the group.</summary>
    public readonly struct Group(Gui gui) : IDisposable
    {
        public void Dispose() => gui.Close();
    }
}
