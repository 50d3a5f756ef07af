namespace Gorvash.Client.Kernel;

/// Anything with an id, to be shown or collected.
public interface IModel
{
    string Id { get; }
}
