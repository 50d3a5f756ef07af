namespace Gorvash.Client;

/// Lets a script insist on one thing being pressed.
public interface ISelectService
{
    /// The name of the one node that answers; empty while all do.
    string ObjectNameFilter { get; }

    void Initialize();

    /// A second lock replaces the first.
    void Lock(string objectName);

    void Unlock();

    void Dispose();
}
