namespace Gorvash.Client.Kernel;

/// Anything with an id that a view can show or a warehouse can keep.
public interface IModel
{
    string Id { get; }
}
