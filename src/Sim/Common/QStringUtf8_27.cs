using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Unicode;
using Newtonsoft.Json;

namespace Gorvash.Sim;

/// <summary>An id or a name of at most 25 bytes of UTF-8, held inline. Unused bytes are zero, since checksums read them.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
[JsonConverter(typeof(QStringConverter))]
public readonly struct QStringUtf8_27 : IEquatable<QStringUtf8_27>
{
    public const int MaxByteCount = 25;

    public readonly ushort ByteCount;
    readonly Storage _storage;

    public QStringUtf8_27(string? str)
    {
        this = CanHold(str) ? Truncate(str) : throw new ArgumentException("String is too long", nameof(str));
    }

    QStringUtf8_27(int byteCount, in Storage bytes) => (ByteCount, _storage) = ((ushort)byteCount, bytes);

    /// <summary>The bytes in use.</summary>
    [UnscopedRef]
    public ReadOnlySpan<byte> Span => _storage[..ByteCount];

    public bool IsEmpty => ByteCount == 0;

    /// <summary>The length of the text in characters.</summary>
    public int Length => Encoding.UTF8.GetCharCount(Span);

    public static bool CanHold(string? text) => text is null || Encoding.UTF8.GetByteCount(text) <= MaxByteCount;

    /// <summary>Converts a text, or returns false if it is too long. For texts from outside, because a tick must not throw.</summary>
    public static bool TryCreate(string? text, out QStringUtf8_27 value)
    {
        var fits = CanHold(text);
        value = fits ? Truncate(text) : default;
        return fits;
    }

    /// <summary>Returns the beginning of the text: as many whole characters as fit.</summary>
    public static QStringUtf8_27 Truncate(string? text)
    {
        Storage bytes = default;
        Utf8.FromUtf16(text, bytes, out _, out var byteCount);
        return new QStringUtf8_27(byteCount, bytes);
    }

    public static implicit operator QStringUtf8_27(string? text) => new(text);

    public static implicit operator string(QStringUtf8_27 value) => value.ToString();

    public static bool operator ==(in QStringUtf8_27 a, in QStringUtf8_27 b) => a.Span.SequenceEqual(b.Span);

    public static bool operator !=(in QStringUtf8_27 a, in QStringUtf8_27 b) => !(a == b);

    public int CompareOrdinal(in QStringUtf8_27 other) => Span.SequenceCompareTo(other.Span);

    public int CompareOrdinal(string? text) =>
        TryCreate(text, out var other) ? CompareOrdinal(other) : Span.SequenceCompareTo(Encoding.UTF8.GetBytes(text!));

    public bool Equals(QStringUtf8_27 other) => this == other;

    public override bool Equals(object? obj) => obj is QStringUtf8_27 other && this == other;

    public override int GetHashCode()
    {
        var fold = 0;
        foreach (var value in Span) fold = fold * 31 + value;
        return (67 * 31 + ByteCount) * 31 + fold;
    }

    public override string ToString() => Encoding.UTF8.GetString(Span);

    [InlineArray(MaxByteCount)]
    struct Storage
    {
        byte _element;
    }
}

/// <summary>Converts a `QStringUtf8_27` to and from a JSON string. Cuts strings that are too long, and logs their path.</summary>
internal sealed class QStringConverter : JsonConverter<QStringUtf8_27>
{
    public override void WriteJson(JsonWriter writer, QStringUtf8_27 value, JsonSerializer serializer) =>
        writer.WriteValue(value.ToString());

    public override QStringUtf8_27 ReadJson(JsonReader reader, Type type,
        QStringUtf8_27 existing, bool hasExisting, JsonSerializer serializer)
    {
        var text = serializer.Deserialize<string>(reader);
        if (!QStringUtf8_27.CanHold(text))
            Log.Error($"\"{text}\" at {reader.Path} needs more than {QStringUtf8_27.MaxByteCount} bytes and was cut. Shorten it.");
        return QStringUtf8_27.Truncate(text);
    }
}
