namespace Gorvash.Engine.UI;

/// Narrows what the finger and the keys can work: to nothing while a menu moves, and to nodes of certain names while a tutorial points.
public sealed class FilteredInputModule
{
    /// A click was delivered, unless to a node that is only in `ClickableWithoutCallbackObjects`.
    public event Action? Handled;

    /// The finger lifted over something that the filter keeps from it.
    public event Action? Unhandled;

    /// Nothing answers. It is apart from `Only`, so that menus and tutorials can't undo one another's wishes.
    public bool IsShut { get; set; }

    /// The name of the one node that answers. Null or empty, all do.
    public string? ClickableObject
    {
        get;
        set
        {
            field = value;
            Meant = null;
        }
    }

    /// Which one, where several controls have that name.
    public Node? Meant { get; set; }

    /// The names of further nodes that answer meanwhile.
    public IReadOnlyList<string> ClickableWithoutCallbackObjects { get; set; } = [];

    public bool IsOn => IsShut || IsNarrowed;

    bool IsNarrowed => !string.IsNullOrEmpty(ClickableObject);

    public bool Lets(Node node) => !IsShut
        && (!IsNarrowed || IsTheOne(node) || ClickableWithoutCallbackObjects.Contains(node.Name)
            || node.GetInParents<Unfiltered>() is { Enabled: true });

    /// The same for a key that stands in for the control of that name.
    public bool Lets(string name) => !IsShut && (!IsNarrowed || name == ClickableObject || ClickableWithoutCallbackObjects.Contains(name));

    /// Ends the narrowing, and forgets who listened to it.
    public void Unfilter()
    {
        ClickableObject = null;
        ClickableWithoutCallbackObjects = [];
        Handled = null;
        Unhandled = null;
    }

    /// Whether it counts is settled before the click, which may well change the filter.
    internal void Click(IPressHandler handler, PointerEvent pointer)
    {
        var counts = !IsOn || IsTheOne(((Component)handler).Node);
        handler.OnPointerClick(pointer);
        if (counts) Handled?.Invoke();
    }

    internal void Refuse() => Unhandled?.Invoke();

    bool IsTheOne(Node node) => node.Name == ClickableObject && (Meant is null || node == Meant);
}

/// What lies below this node answers whatever a tutorial asks for: an error has to be answerable.
public sealed class Unfiltered : Component;
