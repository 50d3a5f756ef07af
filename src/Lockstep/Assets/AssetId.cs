using System.IO.Hashing;
using System.Text;

namespace Gorvash.Lockstep;

/// <summary>
/// Computes asset ids. An id is the hash of the asset's path, with the top bit set for dynamic assets. So an asset has the same id
/// on every client, in whatever order assets are added, and can be referred to before it exists.
/// </summary>
public static class AssetId
{
    const string DynamicPrefix = "dynamic:";

    // Paths by id. Used only to show ids to people, and to write them to files as paths.
    static readonly Dictionary<long, string> Names = [];

    public static bool IsDynamic(long id) => id < 0;

    public static long Of(ReadOnlySpan<byte> path, bool dynamic) =>
        path.IsEmpty ? 0 : (long)(XxHash3.HashToUInt64(path) >> 1 | 1) | (dynamic ? long.MinValue : 0);

    public static long Of(string path, bool dynamic)
    {
        Span<byte> bytes = path.Length <= 128 ? stackalloc byte[3 * 128] : new byte[3 * path.Length];
        return Of(bytes[..Encoding.UTF8.GetBytes(path, bytes)], dynamic);
    }

    /// <summary>Returns the id of a path, like `Of`, and remembers the path for `Format`.</summary>
    public static long Named(string path, bool dynamic)
    {
        long id = Of(path, dynamic);
        lock (Names) Names.TryAdd(id, path);
        return id;
    }

    /// <summary>Reads an id as `Format` writes it: a path, "dynamic:" and a path, or "#" and a hexadecimal number.</summary>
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
