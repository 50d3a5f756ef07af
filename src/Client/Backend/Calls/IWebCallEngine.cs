namespace Gorvash.Client;

public interface IWebCallEngine
{
    void AddNewCall(CallBase newCall);

    /// Drops every call that waits or is under way, without any callback or event. New calls are served as before.
    void Stop();
}
