using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// Writes an inline array as a list. It has no public members, so its elements would otherwise be lost without a word.
sealed class InlineArrayConverter<TArray, TElement> : JsonConverter<TArray> where TArray : struct
{
    static readonly int Length = typeof(TArray).GetCustomAttribute<InlineArrayAttribute>()!.Length;

    public override void WriteJson(JsonWriter writer, TArray value, JsonSerializer serializer) =>
        serializer.Serialize(writer, ElementsOf(ref value).ToArray());

    public override TArray ReadJson(JsonReader reader, Type type, TArray existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        TArray value = default;
        serializer.Deserialize<TElement[]>(reader).AsSpan().CopyTo(ElementsOf(ref value));
        return value;
    }

    static Span<TElement> ElementsOf(ref TArray value) => MemoryMarshal.CreateSpan(ref Unsafe.As<TArray, TElement>(ref value), Length);
}
