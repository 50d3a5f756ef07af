namespace Gorvash.Sim;

public static class ArrayHelper
{
    /// Reads a table whose first and last entries go on for ever. A missing or empty table reads as the default.
    public static T? SafeGet<T>(this IReadOnlyList<T>? table, int index) =>
        table is { Count: > 0 } ? table[Math.Clamp(index, 0, table.Count - 1)] : default;
}
