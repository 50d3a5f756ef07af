/*
 * Turns a prototype's JSON into the bytes and offsets from which a blueprint stamps out entities.
 * The constructor does the whole job: it flattens the prototype and its bases into one object,
 * then builds a mould for each component that is known. Fill walks a type's layout and the JSON
 * side by side, calling itself for nested values. Plain values become bytes at once, while entity
 * references and collections are noted by offset, because they differ for each new entity and
 * Mould.Cast must supply them. Each problem carries the path to its field.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Lockstep;

/// <summary>
/// Compiles a prototype into a blueprint. Bad data never stops it: the field stays zero, or is cut to the size
/// that fits, and `Problems` says so.
/// </summary>
sealed class BlueprintCompiler
{
    /// <summary>
    /// Depth starts at 0, so eight bases are merged and a ninth is refused. This also ends a circle
    /// of bases.
    /// </summary>
    const int MaxBases = 8;

    readonly FrameContext _context;
    readonly JsonSerializer _json;
    readonly int _createdTogether;

    public BlueprintCompiler(FrameContext context, EntityPrototype prototype, int createdTogether)
    {
        _context = context;
        _json = context.Rules.AssetSerializer.Json;
        _createdTogether = createdTogether;

        var components = new List<(ComponentType Type, Mould Mould)>();
        foreach (var (name, fields) in Flatten(prototype, 0))
        {
            if (context.Components.Named(name) is { } type) components.Add((type, MouldOf(type.Layout, fields!, name)));
            else Error(name, $"There is no such component.{Spelling.Hint(name, context.Components.All.Select(known => known.Name))}");
        }

        // The order by type id makes placing and announcing independent of the order in which the
        // JSON names the components.
        Result = new Blueprint([.. components.OrderBy(component => component.Type.Id)]);
    }

    public Blueprint Result { get; }
    public List<(LogLevel Level, string Text)> Problems { get; } = [];

    /// <summary>
    /// The base is flattened first and the prototype's own fields are laid over it, so the most
    /// derived value wins. Merging into a new object leaves the prototypes' own JSON unchanged.
    /// </summary>
    JObject Flatten(EntityPrototype prototype, int depth)
    {
        var components = new JObject();
        if (prototype.Base.IsValid)
        {
            if (_context.Find(prototype.Base) is not { } origin) Error(nameof(prototype.Base), MissingBase(prototype.Base));
            else if (depth < MaxBases) components = Flatten(origin, depth + 1);
            else Error(nameof(prototype.Base), $"{prototype.Base} builds on itself.");
        }

        foreach (var key in prototype.Components.Annotations<RepeatedKey>()) Error(key.Place, "It is there twice; the first holds.");
        // A list replaces the inherited one: [1, 2] in the base and [3] here give [3], where the
        // default would append.
        components.Merge(prototype.Components, new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        // A prototype with its own view overrides the inherited component; without one, the base's
        // stays and still points to the base.
        if (prototype.View != null && prototype.Id != 0)
            components[nameof(View)] = new JObject { [nameof(View.Prototype)] = AssetId.Format(prototype.Id) };
        else if (prototype.View != null)
            Error(nameof(prototype.View), "An entity of a map gets its view from its Base.");
        return components;
    }

    string MissingBase(AssetRef<EntityPrototype> missing)
    {
        var prototypes = _context.StaticAssets.All.OfType<EntityPrototype>().Select(prototype => prototype.Path);
        return $"There is no prototype {missing}.{Spelling.Hint(AssetId.Format(missing.Id), prototypes)}";
    }

    Mould MouldOf(Layout layout, JToken token, string place)
    {
        var mould = new Mould(layout.Size);
        Fill(mould, 0, layout, token, place);
        return mould;
    }

    /// <summary>
    /// Exceptions are caught at each level of the recursion, so a bad field loses only itself and
    /// its siblings are still filled.
    /// </summary>
    void Fill(Mould mould, int offset, Layout layout, JToken token, string place)
    {
        if (token.Type == JTokenType.Null) return;

        try
        {
            if (layout.Type == typeof(EntityRef)) FillEntity(mould, offset, (int)token, place);
            else if (layout.ArgumentsAs(typeof(FrameList<>)) is [var element])
                FillList(mould, offset, element, Expect<JArray>(token), place);
            else if (layout.ArgumentsAs(typeof(FrameDictionary<,>)) is [var key, var value])
                FillDictionary(mould, offset, key, value, Expect<JObject>(token), place);
            else if (layout.IsSingleValue) layout.Write(Parse(layout.Type, token, place), mould.Bytes.AsSpan(offset));
            else if (layout.IsArray) FillArray(mould, offset, layout, Expect<JArray>(token), place);
            else FillFields(mould, offset, layout, Expect<JObject>(token), place);
        }
        catch (Exception failure) when (
            failure is JsonException or ArgumentException or FormatException or OverflowException or InvalidCastException)
        {
            Error(place, failure.Message);
        }
    }

    object Parse(Type type, JToken token, string place)
    {
        if (type == typeof(PlayerRef)) return (PlayerRef)(int)token;

        // Some converters correct a value and log it, such as those that shorten a text that is too long. These log lines become problems.
        using var capture = Log.Capture((level, line) => Problems.Add((level, $"{place}: {line}")));
        var value = token.ToObject(type, _json)!;
        if (value is PhysicsLayer layer && _context.Rules.Layers.Problem(layer) is { } problem) Error(place, problem);
        return value;
    }

    /// <summary>
    /// Numbers count from 1, and 0 means no entity. With three created together, 3 is stored as
    /// index 2 and 4 is an error.
    /// </summary>
    void FillEntity(Mould mould, int offset, int number, string place)
    {
        if (number < 0 || number > _createdTogether)
            Error(place, $"There is no entity {number} among the {_createdTogether} created together.");
        else if (number > 0) mould.Entities.Add((offset, number - 1));
    }

    /// <summary>
    /// An empty list leaves the handle 0. It must not be recorded, since Mould.Cast reads the
    /// element size from the first element.
    /// </summary>
    void FillList(Mould mould, int offset, Layout element, JArray elements, string place)
    {
        if (elements.Count > 0) mould.Lists.Add((offset, [.. elements.Select((token, i) => MouldOf(element, token, $"{place}[{i}]"))]));
    }

    void FillDictionary(Mould mould, int offset, Layout key, Layout value, JObject authored, string place)
    {
        var entries = new List<(Mould Key, Mould Value)>();
        foreach (var (name, token) in authored)
        {
            var added = MouldOf(key, name, $"{place}.{name}");
            // Entity keys have only zero bytes here, so keys 1 and 2 differ just in their recorded
            // indices, 0 and 1.
            if (entries.Exists(entry => entry.Key.Bytes.SequenceEqual(added.Bytes) && entry.Key.Entities.SequenceEqual(added.Entities)))
                Error(place, $"The key {name} is there twice.");
            else
                entries.Add((added, MouldOf(value, token!, $"{place}.{name}")));
        }

        // As with lists, casting takes the sizes from the first entry, so an empty dictionary
        // stays unallocated.
        if (entries.Count > 0) mould.Dictionaries.Add((offset, [.. entries]));
    }

    void FillArray(Mould mould, int offset, Layout array, JArray elements, string place)
    {
        // Five elements for three places fill three; two elements leave the last place zero.
        int used = Math.Min(elements.Count, array.Fields.Length);
        if (elements.Count != array.Fields.Length)
            Problems.Add((LogLevel.Warn, $"{place}: {elements.Count} elements where {array.Fields.Length} are expected; {used} are used."));
        for (int i = 0; i < used; i++) Fill(mould, offset + array.Fields[i].Offset, array.Fields[i].Layout, elements[i], $"{place}[{i}]");
    }

    void FillFields(Mould mould, int offset, Layout layout, JObject fields, string place)
    {
        // Collections are allocated in the order they are recorded, so sorting keeps their handles
        // independent of the order of fields in the JSON.
        foreach (var (name, token) in fields.Properties().Select(field => (field.Name, field.Value)).OrderBy(field =>
            field.Name, StringComparer.Ordinal))
        {
            if (Array.Find(layout.Fields, field => field.Name == name) is { Layout: not null } known)
                Fill(mould, offset + known.Offset, known.Layout, token, $"{place}.{name}");
            else
                Error(place, $"{layout.Type.Name} has no field {name}.{Spelling.Hint(name, layout.Fields.Select(field => field.Name))}");
        }
    }

    /// <summary>
    /// The exception ends up in the catch of Fill, which reports it with the place.
    /// </summary>
    static T Expect<T>(JToken token) where T : JToken =>
        token as T ?? throw new FormatException(
            $"{(typeof(T) == typeof(JArray) ? "A list in [ ]" : "Fields in { }")} expected, not {token.ToString(Formatting.None)}.");

    void Error(string place, string problem) => Problems.Add((LogLevel.Error, $"{place}: {problem}"));
}
