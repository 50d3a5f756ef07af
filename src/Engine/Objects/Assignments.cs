namespace Gorvash.Engine;

/// A field that a layout fills.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AssignedAttribute : Attribute
{
    public bool Optional { get; init; }
}

static class Assignments
{
    /// One sentence for each [Assigned] field at or below the node that was left empty.
    public static List<string> Missing(Node node) =>
        [.. node.GetAllInChildren<Component>().SelectMany(component => component.Kind.Unassigned(component))];
}
