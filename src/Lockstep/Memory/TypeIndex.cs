namespace Gorvash.Lockstep;

/// <summary>
/// Gives each type an index when it is first used, so that tables by type can be arrays. The indices differ between processes and
/// must never be stored in a frame.
/// </summary>
static class TypeIndex
{
    static readonly Dictionary<Type, int> Indices = [];

    public static int Of(Type type)
    {
        lock (Indices) return Indices.TryGetValue(type, out int index) ? index : Indices[type] = Indices.Count;
    }
}

static class TypeIndex<T>
{
    public static readonly int Value = TypeIndex.Of(typeof(T));
}

/// <summary>A table of values by type, addressed with the indices from `TypeIndex`.</summary>
sealed class TypeTable<TValue> where TValue : class
{
    TValue?[] _values = [];

    public TValue? this[int index]
    {
        get => (uint)index < (uint)_values.Length ? _values[index] : null;
        set
        {
            if (index >= _values.Length) Array.Resize(ref _values, index + 32);
            _values[index] = value;
        }
    }
}
