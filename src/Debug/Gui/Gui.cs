namespace Gorvash.Debug;

/// <summary>
/// An immediate mode for tools: a function says in each picture what there is, and gets back what the player did to it.
/// Behind it stand ordinary nodes, which are kept for as long as they are asked for. They are told apart by name, and then by order.
/// </summary>
sealed class Gui(Node root, GuiStyle style)
{
    readonly Stack<(Node Node, int Used)> _open = [];

    public GuiStyle Style => style;

    /// <summary>Once in each picture.</summary>
    public void Draw(Action<Gui> content)
    {
        _open.Clear();
        using (Open(root)) content(this);
    }

    public Group Row(string name = "Row") => Inside(name, () => style.Row(name));

    public Group Column(string name = "Column") => Inside(name, () => style.Column(name));

    /// <summary>A column on a plate.</summary>
    public Group Box(string name = "Box") => Inside(name, () => style.Column(name, isBoxed: true));

    /// <summary>A group of the caller's own making. What is drawn goes into the first node of it that has a layout.</summary>
    public Group Inside(string name, Func<Node> build)
    {
        var outer = Put(name, build);
        return Open(outer.GetInChildren<LineLayout>()?.Node ?? outer);
    }

    /// <summary>A node of the caller's own making. `build` runs only if there is none of this name from the last picture.</summary>
    public Node Put(string name, Func<Node> build)
    {
        var (parent, used) = _open.Pop();
        _open.Push((parent, used + 1));

        var node = parent.Children.Skip(used).FirstOrDefault(child => child.Name == name) ?? Hang(build());
        if (parent.Children[used] != node) node.SiblingIndex = used;
        return node;

        Node Hang(Node built)
        {
            // What would span a column shares a row with its like.
            if (parent.Get<HorizontalLayout>() is not null && built.Rect.AnchorMin.X != built.Rect.AnchorMax.X) built.Rect.Flex = 1;

            built.Name = name;
            return parent.Add(built);
        }
    }

    /// <summary>Without a width it takes what there is, and wraps.</summary>
    public void Label(string text, Colour? colour = null, float? width = null)
    {
        var label = Put(width is null ? "Label" : "ShortLabel", () => style.Label(width)).Require<Label>();
        label.Text = text;
        label.Colour = colour ?? Theme.Prose;
    }

    public void Heading(string text) => Put("Heading", style.Heading).Require<Label>().Text = text;

    public void Separator(float height) => Put($"Separator{height}", () => GuiStyle.Separator(height));

    /// <summary>True in the one picture after it was pressed. It needs a name of its own if its caption changes.</summary>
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

    /// <summary>What has just been typed, or else null. While a field has the keyboard it keeps its own text: "-" may be the start of a number.</summary>
    public string? Edit(string text)
    {
        var field = Put("Field", style.Field).Require<GuiField>();
        return field.Exchange(text);
    }

    /// <summary>From 0 to 1. Null while nobody moves it.</summary>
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

    /// <summary>Takes what is drawn until it is disposed of.</summary>
    public readonly struct Group(Gui gui) : IDisposable
    {
        public void Dispose() => gui.Close();
    }
}
