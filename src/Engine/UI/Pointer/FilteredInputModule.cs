namespace Gorvash.Engine.UI;

/// <summary>Limits which nodes react to pointer and keys: none while a menu moves, only certain ones during a tutorial.</summary>
public sealed class FilteredInputModule
{
    /// <summary>Raised after a click. While the filter is on, only clicks on `ClickableObject` count.</summary>
    public event Action? Handled;

    /// <summary>Raised when the finger is lifted at a point where the filter lets no control react.</summary>
    public event Action? Unhandled;

    /// <summary>Whether no node reacts. Menus set this and tutorials `ClickableObject`, so neither undoes the other's setting.</summary>
    public bool IsShut { get; set; }

    /// <summary>Name of the only node that reacts. If null or empty, all nodes do.</summary>
    public string? ClickableObject
    {
        get;
        set
        {
            field = value;
            Meant = null;
        }
    }

    /// <summary>The node that reacts if several have the name in `ClickableObject`. Null lets all of them react.</summary>
    public Node? Meant { get; set; }

    /// <summary>Names of further nodes that react while `ClickableObject` is set.</summary>
    public IReadOnlyList<string> ClickableWithoutCallbackObjects { get; set; } = [];

    public bool IsOn => IsShut || IsNarrowed;

    bool IsNarrowed => !string.IsNullOrEmpty(ClickableObject);

    public bool Lets(Node node) => !IsShut
        && (!IsNarrowed || IsTheOne(node) || ClickableWithoutCallbackObjects.Contains(node.Name)
            || node.GetInParents<Unfiltered>() is { Enabled: true });

    /// <summary>Returns whether a key may do what the control of that name does.</summary>
    public bool Lets(string name) => !IsShut && (!IsNarrowed || name == ClickableObject || ClickableWithoutCallbackObjects.Contains(name));

    /// <summary>Lets all nodes react again unless `IsShut` is true, and removes all subscribers of the events.</summary>
    public void Unfilter()
    {
        ClickableObject = null;
        ClickableWithoutCallbackObjects = [];
        Handled = null;
        Unhandled = null;
    }

    /// <summary>Clicks a control and raises `Handled` if that counts. The click may change the filter, so this is checked first.</summary>
    internal void Click(IPressHandler handler, PointerEvent pointer)
    {
        var counts = !IsOn || IsTheOne(((Component)handler).Node);
        handler.OnPointerClick(pointer);
        if (counts) Handled?.Invoke();
    }

    internal void Refuse() => Unhandled?.Invoke();

    bool IsTheOne(Node node) => node.Name == ClickableObject && (Meant is null || node == Meant);
}

/// <summary>Lets everything on and below its node react during any tutorial: the player must be able to answer an error.</summary>
public sealed class Unfiltered : Component;
