namespace Gorvash.Engine;

/// Filled from the scene's scope when the component's node first hangs under a scene. A method is called with its arguments.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    public bool Optional { get; init; }
}
