namespace Gorvash.Client.Kernel;

/// A service that is started once everything of its scope is bound.
public interface IInitializable
{
    void Initialize();
}
