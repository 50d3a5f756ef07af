using Gorvash.Engine.UI;

namespace Gorvash.Engine;

public sealed partial class Node
{
    public Node(string name, Place place) : this(name) => Rect = new Rect(this, place);

    /// <summary>The node's rectangle on the screen. A node that was built without a `Place` fills its parent.</summary>
    public Rect Rect { get => field ??= new Rect(this, Place.Fill); private init; }
}
