using Gorvash.Engine.UI;

namespace Gorvash.Engine;

public sealed partial class Node
{
    public Node(string name, Place place) : this(name) => Rect = new Rect(this, place);

    /// <summary>Where the node is on a screen. One that was given no place fills its parent.</summary>
    public Rect Rect { get => field ??= new Rect(this, Place.Fill); private init; }
}
