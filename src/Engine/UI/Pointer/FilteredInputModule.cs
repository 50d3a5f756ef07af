namespace Gorvash.Engine.UI;

/// <summary>Narrows what the finger and the keys can work: to nothing while a menu moves, and to nodes of certain names while a tutorial points.</summary>
public sealed class FilteredInputModule
{
    /// <summary>A click was delivered, unless to a node that is only in `ClickableWithoutCallbackObjects`.</summary>
    public event Action? Handled;

    /// <summary>The finger lifted over something that the filter keeps from it.</summary>
    public event Action? Unhandled;

    /// <summary>Nothing answers. It is apart from `Only`, so that menus and tutorials can't undo one another's wishes.</summary>
    public bool IsShut { get; set; }

    /// <summary>The name of the one node that answers. Null or empty, all do.</summary>
    public string? ClickableObject
    {
        get;
        set
        {
            field = value;
            Meant = null;
        }
    }

    /// <summary>Which one, where several controls have that name.</summary>
    public Node? Meant { get; set; }

    /// <summary>The names of further nodes that answer meanwhile.</summary>
    public IReadOnlyList<string> ClickableWithoutCallbackObjects { get; set; } = [];

    public bool IsOn => IsShut || IsNarrowed;

    bool IsNarrowed => !string.IsNullOrEmpty(ClickableObject);

    public bool Lets(Node node) => !IsShut
        && (!IsNarrowed || IsTheOne(node) || ClickableWithoutCallbackObjects.Contains(node.Name)
            || node.GetInParents<Unfiltered>() is { Enabled: true });

    /// <summary>The same for a key that stands in for the control of that name.</summary>
    public bool Lets(string name) => !IsShut && (!IsNarrowed || name == ClickableObject || ClickableWithoutCallbackObjects.Contains(name));

    /// <summary>Ends the narrowing, and forgets who listened to it.</summary>
    public void Unfilter()
    {
        ClickableObject = null;
        ClickableWithoutCallbackObjects = [];
        Handled = null;
        Unhandled = null;
    }

    /// <summary>Whether it counts is settled before the click, which may well change the filter.</summary>
    internal void Click(IPressHandler handler, PointerEvent pointer)
    {
        var counts = !IsOn || IsTheOne(((Component)handler).Node);
        handler.OnPointerClick(pointer);
        if (counts) Handled?.Invoke();
    }

    internal void Refuse() => Unhandled?.Invoke();

    bool IsTheOne(Node node) => node.Name == ClickableObject && (Meant is null || node == Meant);
}

/// <summary>What lies below this node answers whatever a tutorial asks for: an error has to be answerable.</summary>
public sealed class Unfiltered : Component;
