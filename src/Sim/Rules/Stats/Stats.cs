/*
 * Frees any earlier collections before Ensure, so the dictionary starts out empty.
 */
namespace Gorvash.Sim;

public partial struct Stats
{
    /// Starts without any stat.
    public void Initialize(Frame frame)
    {
        Dispose(frame);
        frame.Ensure(ref DataDictionary);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);
}
