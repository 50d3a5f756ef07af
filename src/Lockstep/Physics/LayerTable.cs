namespace Gorvash.Lockstep;

/// The layers of a game, each with its bit in a mask, and which of them keep each other's bodies out.
public sealed class LayerTable
{
    readonly PhysicsLayer[] _layers;
    readonly int[] _collisions;

    public LayerTable(PhysicsLayer[] layers, params (PhysicsLayer A, PhysicsLayer B)[] colliding)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(layers.Length, 32);
        _layers = layers;
        _collisions = new int[layers.Length];
        foreach (var (a, b) in colliding)
        {
            _collisions[IndexOf(a)] |= MaskOf(b);
            _collisions[IndexOf(b)] |= MaskOf(a);
        }
    }

    public static LayerTable Empty { get; } = new([]);

    public int Count => _layers.Length;

    /// -1 for a layer that the table does not hold.
    public int IndexOf(in PhysicsLayer layer)
    {
        for (var index = 0; index < _layers.Length; index++)
            if (_layers[index] == layer)
                return index;
        return -1;
    }

    /// Zero for a layer that the table does not hold.
    public int MaskOf(in PhysicsLayer layer) => IndexOf(layer) is var index and >= 0 ? 1 << index : 0;

    /// The mask of the layers that stop a body of this one.
    internal int CollisionsOf(int index) => _collisions[index];
}
