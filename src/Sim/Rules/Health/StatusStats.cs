namespace Gorvash.Sim;

public partial struct StatusStats
{
    /// Fills the entries that the prototype brought.
    public readonly void Initialize(Frame frame, EntityRef entity)
    {
        foreach (var entry in frame.Resolve(DataDictionary)) entry.Value.Initialize(frame, entity, entry.Key);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);
}
