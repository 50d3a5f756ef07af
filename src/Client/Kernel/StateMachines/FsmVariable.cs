namespace Gorvash.Client.Kernel;

/// A named value of a graph. An action's member of this type is given either a plain value or "$name".
public abstract class FsmVariable;

public sealed class FsmVariable<T>(T value) : FsmVariable
{
    public T Value { get; set; } = value;
}
