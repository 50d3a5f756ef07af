using System.IO.Hashing;
using System.Text;

namespace Gorvash.Lockstep;

/// <summary>
/// An asset's id is the hash of its path, with the top bit set for dynamic assets. So every client gives an asset the
/// same id, in whatever order they came, and a reference can be made before its asset is there.
/// </summary>
public static class AssetId
{
    const string DynamicPrefix = "dynamic:";

    // Only for showing ids to people, and for writing them as they were authored.
    static readonly Dictionary<long, string> Names = [];

    public static bool IsDynamic(long id) => id < 0;

    public static long Of(ReadOnlySpan<byte> path, bool dynamic) =>
        path.IsEmpty ? 0 : (long)(XxHash3.HashToUInt64(path) >> 1 | 1) | (dynamic ? long.MinValue : 0);

    public static long Of(string path, bool dynamic)
    {
        Span<byte> bytes = path.Length <= 128 ? stackalloc byte[3 * 128] : new byte[3 * path.Length];
        return Of(bytes[..Encoding.UTF8.GetBytes(path, bytes)], dynamic);
    }

    /// <summary>As `Of`, and remembers the path for `Format`.</summary>
    public static long Named(string path, bool dynamic)
    {
        long id = Of(path, dynamic);
        lock (Names) Names.TryAdd(id, path);
        return id;
    }

    /// <summary>Reads a path, a path behind "dynamic:", or a number behind "#".</summary>
    public static long Parse(string text)
    {
        if (text.StartsWith('#') && long.TryParse(text.AsSpan(1), System.Globalization.NumberStyles.HexNumber, null, out long id))
            return id;
        bool dynamic = text.StartsWith(DynamicPrefix, StringComparison.Ordinal);
        return Named(dynamic ? text[DynamicPrefix.Length..] : text, dynamic);
    }

    public static string Format(long id)
    {
        if (id == 0) return "";
        lock (Names) return Names.TryGetValue(id, out string? path) ? (IsDynamic(id) ? DynamicPrefix : "") + path : $"#{id:x16}";
    }
}
