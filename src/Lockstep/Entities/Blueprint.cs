namespace Gorvash.Lockstep;

/// <summary>The part of a prototype that compiles it into a blueprint, from which a match creates entities.</summary>
public sealed partial class EntityPrototype
{
    /// <summary>
    /// Returns what is wrong with this prototype. `createdTogether` is how many entities are created at once, itself included, as
    /// in a map. They may refer to each other by number.
    /// </summary>
    public IEnumerable<string> Problems(FrameContext context, int createdTogether = 1) =>
        new BlueprintCompiler(context, this, createdTogether).Problems.Select(problem => problem.Text);

    internal Blueprint BlueprintFor(FrameContext context, int createdTogether = 1)
    {
        var compiled = context.Cache(_ => new Dictionary<EntityPrototype, Blueprint>());
        if (compiled.TryGetValue(this, out var blueprint)) return blueprint;

        var compiler = new BlueprintCompiler(context, this, createdTogether);
        foreach (var (level, text) in compiler.Problems) Log.Write(level, $"#Prototypes# {this}: {text}");
        return compiled[this] = compiler.Result;
    }
}

/// <summary>A compiled prototype. Creating an entity from it copies bytes, and allocates nothing but frame memory.</summary>
sealed unsafe class Blueprint((ComponentType Type, Mould Mould)[] components)
{
    public void Place(Frame frame, EntityRef entity, ReadOnlySpan<EntityRef> createdTogether)
    {
        foreach (var (type, mould) in components)
        {
            var component = (byte*)frame.Attach(entity, type);
            if (component == null) continue;
            mould.Cast(frame, component, createdTogether);
            type.OnAdded(frame, entity, component);
        }
    }

    /// <summary>
    /// Raises the signals for added components. Call it after `Place`, so that receivers find the entity with all its components.
    /// </summary>
    public void Announce(Frame frame, EntityRef entity)
    {
        foreach (var (type, _) in components)
        {
            var component = frame.Locate(entity, type);
            if (component != null) type.SignalAdded(frame, entity, component);
        }
    }
}

/// <summary>
/// The bytes of one value, and the offsets in them of entity references and collections, which are different for each new entity.
/// </summary>
sealed unsafe class Mould(int size)
{
    public byte[] Bytes { get; } = new byte[size];
    public List<(int Offset, int Index)> Entities { get; } = [];
    public List<(int Offset, Mould[] Elements)> Lists { get; } = [];
    public List<(int Offset, (Mould Key, Mould Value)[] Entries)> Dictionaries { get; } = [];

    public void Cast(Frame frame, byte* target, ReadOnlySpan<EntityRef> createdTogether)
    {
        Bytes.CopyTo(new Span<byte>(target, size));
        foreach (var (offset, index) in Entities) *(EntityRef*)(target + offset) = createdTogether[index];

        foreach (var (offset, elements) in Lists)
        {
            var list = new RawList(frame, *(int*)(target + offset) = RawList.Allocate(frame), elements[0].Bytes.Length);
            foreach (var element in elements) element.Cast(frame, list.Append(), createdTogether);
        }

        foreach (var (offset, entries) in Dictionaries) *(int*)(target + offset) = CastDictionary(frame, entries, createdTogether);
    }

    static int CastDictionary(Frame frame, (Mould Key, Mould Value)[] entries, ReadOnlySpan<EntityRef> createdTogether)
    {
        int handle = RawDictionary.Allocate(frame), keySize = entries[0].Key.Bytes.Length;
        var dictionary = new RawDictionary(frame, handle, keySize, entries[0].Value.Bytes.Length);
        var castKey = stackalloc byte[keySize];
        foreach (var (key, value) in entries)
        {
            key.Cast(frame, castKey, createdTogether);
            value.Cast(frame, dictionary.Append(castKey), createdTogether);
        }

        return handle;
    }
}

/// <summary>Marks an entity that is shown on the screen. Its prototype has the name of the view that shows it.</summary>
public struct View : IComponent
{
    public AssetRef<EntityPrototype> Prototype;

    public readonly string Name(Frame frame) => frame.Find(Prototype)?.View ?? "";
}
