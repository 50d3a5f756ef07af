using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Gorvash.Lockstep;

/// <summary>
/// Writes and reads lists of assets as JSON. Each asset has its class under "$type", which comes first, and its public fields.
/// Reading creates only the asset classes and parts that the constructor was given, so it is safe for data that players send.
/// </summary>
public sealed class AssetSerializer
{
    readonly JsonSerializerSettings _settings;

    public AssetSerializer(params Assembly[] assemblies)
        : this(assemblies.Append(typeof(Asset).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes())) { }

    /// <summary>Allows only these classes in the JSON.</summary>
    public AssetSerializer(IEnumerable<Type> classes) => _settings = new JsonSerializerSettings
    {
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = new KnownClasses(classes),
        ContractResolver = new SettableMembers(),
        MissingMemberHandling = MissingMemberHandling.Error,
        NullValueHandling = NullValueHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        FloatParseHandling = FloatParseHandling.Decimal,
        DateParseHandling = DateParseHandling.None,
        CheckAdditionalContent = true,
        Converters = { new MemberNames { AllowIntegerValues = false }, new AuthoredFields() },
    };

    /// <summary>A serialiser for the framework's own asset classes only.</summary>
    public static AssetSerializer BuiltIn { get; } = new();

    internal JsonSerializer Json => JsonSerializer.Create(_settings);

    public byte[] Serialize(IEnumerable<Asset> assets) => Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(assets.ToArray(), _settings));

    public Asset[] Deserialize(byte[] bytes) => Deserialize(Encoding.UTF8.GetString(bytes));

    /// <summary>Reads a list of assets. Throws a `WireException` that says what is wrong with the text, and where.</summary>
    public Asset[] Deserialize(string text)
    {
        try
        {
            var assets = AuthoredJson.Read<Asset[]>(text, _settings);
            return assets != null && !assets.Contains(null) ? assets : throw new WireException("A list of assets was expected.");
        }
        catch (Exception failure) when (failure is not (WireException or OutOfMemoryException))
        {
            // Converters and constructors may throw any exception on bad text, so all are caught.
            throw new WireException(MessageOf(failure), failure);
        }
    }

    static string MessageOf(Exception failure) => failure switch
    {
        TargetInvocationException => failure.GetBaseException().Message,

        // The outer exception says where the unknown class is named.
        { InnerException: KeyNotFoundException unknownClass } => $"{failure.Message} {unknownClass.Message}",
        _ => failure.Message,
    };

    sealed class KnownClasses(IEnumerable<Type> classes) : ISerializationBinder
    {
        readonly OrderedDictionary<string, Type> _byName = new(classes
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IAssetPart)))
            .Select(type => KeyValuePair.Create(type.Name, type)));

        public Type BindToType(string? assemblyName, string typeName) =>
            _byName.GetValueOrDefault(typeName)
            ?? throw new KeyNotFoundException($"There is no such asset class.{Spelling.Hint(typeName, _byName.Keys)}");

        public void BindToName(Type type, out string? assemblyName, out string? typeName) => (assemblyName, typeName) = (null, type.Name);
    }

    /// <summary>Leaves out computed properties: those that have neither a setter nor a constructor parameter.</summary>
    sealed class SettableMembers : ReflectingResolver
    {
        protected override JsonConverter? ResolveContractConverter(Type type)
        {
            if (!type.IsDefined(typeof(InlineArrayAttribute))) return base.ResolveContractConverter(type);

            var element = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)[0].FieldType;
            return (JsonConverter)Activator.CreateInstance(typeof(InlineArrayConverter<,>).MakeGenericType(type, element))!;
        }

        protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization serialization)
        {
            var parameters =
                type.GetConstructors().SelectMany(constructor => constructor.GetParameters()).Select(parameter => parameter.Name).ToList();
            return
            [
                .. base.CreateProperties(type, serialization)
                    .Where(member => member.Writable || parameters.Contains(member.UnderlyingName, StringComparer.OrdinalIgnoreCase)),
            ];
        }
    }
}

/// <summary>
/// Reads a `JObject`, such as a prototype's components. If a key occurs twice, the first value is kept, and a `RepeatedKey` is
/// added to the object as an annotation.
/// </summary>
sealed class AuthoredFields : JsonConverter<JObject>
{
    public override bool CanWrite => false;

    public override void WriteJson(JsonWriter writer, JObject? value, JsonSerializer serializer) => throw new NotSupportedException();

    public override JObject? ReadJson(
        JsonReader reader, Type type, JObject? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;

        var start = reader.Path.Length + 1;
        var writer = new JTokenWriter();
        var keys = new Stack<List<string>>();
        var repeated = new List<RepeatedKey>();
        do
        {
            if (reader.TokenType == JsonToken.PropertyName)
            {
                var key = (string)reader.Value!;
                if (keys.Peek().Contains(key))
                {
                    repeated.Add(new RepeatedKey(reader.Path[start..]));
                    reader.Skip();
                    continue;
                }
                keys.Peek().Add(key);
            }

            if (reader.TokenType == JsonToken.StartObject) keys.Push([]);
            if (reader.TokenType == JsonToken.EndObject) keys.Pop();
            writer.WriteToken(reader, writeChildren: false);
        }
        while (keys.Count > 0 && reader.Read());

        var fields = writer.Token as JObject ?? throw new JsonSerializationException($"Fields in {{ }} expected at {reader.Path}.");
        foreach (var key in repeated) fields.AddAnnotation(key);
        return fields;
    }
}

/// <summary>Annotation of a `JObject`: the key at `Place` occurred again in the text, and its later value was ignored.</summary>
sealed record RepeatedKey(string Place);

/// <summary>
/// Writes an inline array as a JSON list. An inline array has no public members, so by default its elements would be left out.
/// </summary>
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
