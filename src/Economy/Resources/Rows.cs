namespace Gorvash.Economy;

/// <summary>Reads the authored tables, whose lists may be shorter than their neighbours, or missing.</summary>
public static class Rows
{
    /// <summary>Returns an entry of the list, or 0 if it has no such row.</summary>
    public static int Row(this int[]? list, int row) => list is not null && (uint)row < list.Length ? list[row] : 0;

    /// <summary>Returns an entry of the list, or "none" if it has no such row.</summary>
    public static string Row(this string[]? resources, int row) =>
        resources?.ElementAtOrDefault(row) ?? ResourceStaticModel.None;

    /// <summary>Returns the index of the nearest row that the list has.</summary>
    public static int Clamp<T>(this T[]? list, int row) => Math.Max(0, Math.Min(row, (list?.Length ?? 0) - 1));

    public static int NearestRow(this int[]? list, int row) => list.Row(list.Clamp(row));

    public static string NearestRow(this string[]? resources, int row) => resources.Row(resources.Clamp(row));
}
