namespace Gorvash.Lockstep;

/// The collection in this field exists from the moment its component is added.
[AttributeUsage(AttributeTargets.Field)]
public sealed class AllocatedOnAddAttribute : Attribute;
