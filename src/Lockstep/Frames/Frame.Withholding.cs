namespace Gorvash.Lockstep;

public sealed unsafe partial class Frame
{
    /// <summary>Whether the frame currently raises no events, because of `WithholdUntilVerified`.</summary>
    internal bool IsWithholding { get; private set; }

    /// <summary>
    /// Whether this predicted frame lacks something that the verified frame will have. It must then be replaced even if all
    /// input was predicted correctly.
    /// </summary>
    internal bool IsIncomplete { get; private set; }

    /// <summary>
    /// Returns true on a predicted frame. A rule that does something on verified ticks only must ask this, because it also marks
    /// the predicted frame as incomplete.
    /// </summary>
    public bool MustWait()
    {
        IsIncomplete |= IsPredicted;
        return IsPredicted;
    }

    /// <summary>
    /// Prevents entities from appearing before their tick is verified. Until the end of the `using`, a predicted frame runs the
    /// same rules as the verified one will, but raises no events. Entities that it creates stay as placeholders without components.
    ///
    /// If a predicted frame skipped these rules instead, random numbers and entity references would differ afterwards. Everything
    /// that is created later in the tick would then be shown a second time when the tick is verified.
    /// </summary>
    public Withholding WithholdUntilVerified() => !MustWait() || IsWithholding ? default : new Withholding(this);

    public readonly ref struct Withholding : IDisposable
    {
        readonly Frame? _frame;
        readonly int _lastBirth;

        internal Withholding(Frame frame)
        {
            _frame = frame;
            _lastBirth = frame._entities.LastBirth;
            frame.IsWithholding = true;
        }

        public void Dispose()
        {
            _frame?.LeavePlaceholders(_lastBirth);
            _frame?.IsWithholding = false;
        }
    }

    void LeavePlaceholders(int lastBirth)
    {
        var created = Scratch<EntityRef>(_entities.LastBirth - lastBirth);
        var count = 0;
        foreach (var entity in AllEntities)
        {
            if (_entities.BirthOf(entity) > lastBirth) created[count++] = entity;
        }

        // Removing an entity's components may destroy other entities. All are retired first, so that this can't free their indices.
        foreach (var entity in created[..count]) _entities.Retire(entity);
        foreach (var entity in created[..count])
        {
            foreach (var type in _components.All) Detach(entity, type);
        }
        foreach (var entity in created[..count]) _entities.Reinstate(entity);
    }
}
