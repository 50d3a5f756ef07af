using System.Diagnostics.CodeAnalysis;
using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Lets a layout stay one expression while it hands its parts to a widget: `Labels.Blank(…).As(out timer.Label)`.</summary>
public static class Building
{
    public static T As<T>(this T component, [NotNull] out T? field) where T : Component => field = component;

    public static Node As(this Node node, [NotNull] out Node? field) => field = node;

    /// <summary>Assigns the first `T` on or below the node to the field.</summary>
    public static Node As<T>(this Node node, [NotNull] out T? field) where T : Component
    {
        field = node.GetInChildren<T>() ?? throw new InvalidOperationException($"'{node.Name}' has no {typeof(T).Name} to hand out.");
        return node;
    }

    public static Node With(this Node node, params ReadOnlySpan<Component> components)
    {
        foreach (var component in components) node.Add(component);
        return node;
    }

    public static Node Holding(this Node node, params ReadOnlySpan<Node> children)
    {
        foreach (var child in children) node.Add(child);
        return node;
    }

    public static Node Inactive(this Node node)
    {
        node.Active = false;
        return node;
    }
}
