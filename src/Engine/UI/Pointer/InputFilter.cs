namespace Gorvash.Engine.UI;

/// Narrows what the finger and the keys can work to nodes of certain names: while a menu moves, or a tutorial points.
public sealed class InputFilter
{
    /// A click was delivered, unless to a node that is only in `AlsoAllowed`.
    public event Action? Handled;

    /// The finger lifted over something that the filter keeps from it.
    public event Action? Unhandled;

    /// The name of the one node that answers. Null or empty, all do.
    public string? Only { get; set; }

    /// The names of further nodes that answer meanwhile.
    public IReadOnlyList<string> AlsoAllowed { get; set; } = [];

    public bool IsOn => !string.IsNullOrEmpty(Only);

    public bool Lets(Node node) => !IsOn || node.Name == Only || AlsoAllowed.Contains(node.Name);

    /// Whether it counts is settled before the click, which may well change the filter.
    internal void Click(IPressHandler handler, PointerEvent pointer)
    {
        var counts = !IsOn || ((Component)handler).Node.Name == Only;
        handler.OnPointerClick(pointer);
        if (counts) Handled?.Invoke();
    }

    internal void Refuse() => Unhandled?.Invoke();
}
