namespace Gorvash.Client.Kernel;

/// <summary>Anything with an id, to be shown or collected.</summary>
public interface IModel
{
    string Id { get; }
}
