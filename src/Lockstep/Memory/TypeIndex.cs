namespace Gorvash.Lockstep;

/// <summary>
/// Numbers types as they turn up, so that tables by type can be arrays. The numbers differ between processes and
/// must never reach a frame.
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

/// <summary>A value for each of some types.</summary>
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
