namespace Gorvash.Economy;

/// Reads the authored tables, whose lists may be shorter than their neighbours, or missing.
public static class Rows
{
    /// 0 where the list has no such row.
    public static int Row(this int[]? list, int row) => list is not null && (uint)row < list.Length ? list[row] : 0;

    /// "none" where the list has no such row.
    public static string Row(this string[]? resources, int row) =>
        resources?.ElementAtOrDefault(row) ?? ResourceStaticModel.None;

    /// The nearest row that the list has.
    public static int Clamp<T>(this T[]? list, int row) => Math.Max(0, Math.Min(row, (list?.Length ?? 0) - 1));

    public static int NearestRow(this int[]? list, int row) => list.Row(list.Clamp(row));

    public static string NearestRow(this string[]? resources, int row) => resources.Row(resources.Clamp(row));
}
