namespace Gorvash.Sim;

/// Some of the match's player slots.
public record struct SlotSet
{
    byte _bits;

    public readonly bool Contains(PlayerRef slot) => (_bits & BitOf(slot)) != 0;

    /// False if it was there already.
    public bool Add(PlayerRef slot) => Change(_bits | BitOf(slot));

    /// False if it wasn't there.
    public bool Remove(PlayerRef slot) => Change(_bits & ~BitOf(slot));

    bool Change(int bits)
    {
        var changes = bits != _bits;
        _bits = (byte)bits;
        return changes;
    }

    static int BitOf(int slot) => slot is >= 0 and < Input.MAX_COUNT ? 1 << slot : 0;
}
