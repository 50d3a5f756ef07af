using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>
/// The memory layout of a struct that is stored in a frame. Prototypes are compiled with it, and dumps are printed with it.
///
/// Frames are compared byte by byte, but the content of padding between fields is undefined. So a type with padding is
/// refused when it is first used.
/// </summary>
sealed class Layout
{
    public readonly record struct Field(string Name, int Offset, Layout Layout);

    static readonly ConditionalWeakTable<Type, Layout> Known = [];

    public Type Type { get; }

    /// <summary>0 for a struct without fields.</summary>
    public int Size { get; }

    /// <summary>The fields in memory order; for an inline array, its elements.</summary>
    public Field[] Fields { get; } = [];

    public bool IsArray { get; }

    /// <summary>Written and shown as one value, not field by field.</summary>
    public bool IsSingleValue =>
        Type.IsPrimitive || Type.IsEnum || Type.IsAssignableTo(typeof(ISingleValue)) || Type.IsDefined(typeof(JsonConverterAttribute));

    public static Layout Of(Type type) => Known.GetValue(type, t => new Layout(t));

    Layout(Type type)
    {
        Type = type;
        if (!type.IsValueType) throw new InvalidOperationException($"{type.Name} can't live in a frame: it is no plain struct.");

        Size = RuntimeHelpers.SizeOf(type.TypeHandle);
        if (type.IsPrimitive || type.IsEnum) return;

        var declared = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OrderBy(f => f.MetadataToken);
        int? length = type.GetCustomAttribute<InlineArrayAttribute>()?.Length;
        IsArray = length != null;

        var fields = new List<Field>();
        int offset = 0;
        foreach (var field in IsArray ? Enumerable.Repeat(declared.First(), length!.Value) : declared)
        {
            fields.Add(new Field(NameOf(field), offset, Of(field.FieldType)));
            offset += fields[^1].Layout.Size;
        }

        Fields = [.. fields];
        if (Fields.Length == 0) Size = 0;
        if (offset != Size || type.IsAutoLayout)
            throw new InvalidOperationException(
                $"{type.Name} has padding between its fields. Give it [StructLayout(LayoutKind.Sequential, Pack = 1)].");
    }

    /// <summary>
    /// Returns the layouts of the type's arguments if it is the given generic handle, such as `FrameList`; otherwise null.
    /// </summary>
    public Layout[]? ArgumentsAs(Type handle) =>
        Type.IsGenericType && Type.GetGenericTypeDefinition() == handle ? Array.ConvertAll(Type.GetGenericArguments(), Of) : null;

    public object Read(ReadOnlySpan<byte> bytes) => RuntimeHelpers.Box(ref MemoryMarshal.GetReference(bytes), Type.TypeHandle)!;

    public unsafe void Write(object value, Span<byte> bytes)
    {
        var pin = GCHandle.Alloc(value, GCHandleType.Pinned);
        new ReadOnlySpan<byte>((void*)pin.AddrOfPinnedObject(), Size).CopyTo(bytes);
        pin.Free();
    }

    // An automatic property's field is called "<Name>k__BackingField".
    static string NameOf(FieldInfo field) => field.Name[0] == '<' ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
}

static class Layout<T> where T : unmanaged
{
    public static readonly int Size = Layout.Of(typeof(T)).Size;
}

/// <summary>Marks structs that are written and shown as one value, whatever fields they have.</summary>
interface ISingleValue;
