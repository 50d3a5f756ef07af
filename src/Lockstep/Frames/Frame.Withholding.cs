namespace Gorvash.Lockstep;

public sealed unsafe partial class Frame
{
    /// <summary>No event leaves the frame.</summary>
    internal bool IsWithholding { get; private set; }

    /// <summary>A guess that lacks something which its verified frame will have, so it can't stand even if all input was guessed right.</summary>
    internal bool IsIncomplete { get; private set; }

    /// <summary>For a rule that leaves something to the verified tick: whether this is a guess, so that it must.</summary>
    public bool MustWait()
    {
        IsIncomplete |= IsPredicted;
        return IsPredicted;
    }

    /// <summary>
    /// For what must not appear on a guess. Until the end of the `using`, a predicted frame runs the same rules as the verified
    /// one will, but raises no events, and of each entity that it creates it keeps only a placeholder without components.
    ///
    /// Skipping those rules instead would shift the random numbers and the reference of every entity made afterwards, and
    /// all of these would be announced a second time when the tick is verified.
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

        // All are retired first, so that an owner which takes others with it when it goes can't free their places.
        foreach (var entity in created[..count]) _entities.Retire(entity);
        foreach (var entity in created[..count])
        {
            foreach (var type in _components.All) Detach(entity, type);
        }
        foreach (var entity in created[..count]) _entities.Reinstate(entity);
    }
}
