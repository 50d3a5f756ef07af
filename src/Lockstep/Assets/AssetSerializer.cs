using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Gorvash.Lockstep;

/// <summary>
/// Lists of assets as JSON, each with its class under "$type" (which comes first) and its public fields.
/// It makes no class but the assets and asset parts that it was given, so it can read what players send.
/// </summary>
public sealed class AssetSerializer
{
    readonly JsonSerializerSettings _settings;

    public AssetSerializer(params Assembly[] assemblies)
        : this(assemblies.Append(typeof(Asset).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes())) { }

    /// <summary>Makes only these classes.</summary>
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
        Converters = { new StringEnumConverter { AllowIntegerValues = false }, new AuthoredFields() },
    };

    /// <summary>Knows the framework's own assets only.</summary>
    public static AssetSerializer BuiltIn { get; } = new();

    internal JsonSerializer Json => JsonSerializer.Create(_settings);

    public byte[] Serialize(IEnumerable<Asset> assets) => Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(assets.ToArray(), _settings));

    public Asset[] Deserialize(byte[] bytes) => Deserialize(Encoding.UTF8.GetString(bytes));

    /// <summary>Throws a `WireException` that says where the text stops making sense.</summary>
    public Asset[] Deserialize(string text)
    {
        try
        {
            var assets = JsonConvert.DeserializeObject<Asset[]>(text, _settings);
            return assets != null && !assets.Contains(null) ? assets : throw new WireException("A list of assets was expected.");
        }
        catch (Exception failure) when (failure is not (WireException or OutOfMemoryException))
        {
            // Converters and constructors may throw any exception on bad text, so all are caught.
            throw new WireException((failure is TargetInvocationException ? failure.GetBaseException() : failure).Message, failure);
        }
    }

    sealed class KnownClasses(IEnumerable<Type> classes) : ISerializationBinder
    {
        readonly Dictionary<string, Type> _byName = classes
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IAssetPart)))
            .ToDictionary(type => type.Name);

        public Type BindToType(string? assemblyName, string typeName) =>
            _byName.GetValueOrDefault(typeName) ?? throw new JsonSerializationException($"'{typeName}' is no known asset class.");

        public void BindToName(Type type, out string? assemblyName, out string? typeName) => (assemblyName, typeName) = (null, type.Name);
    }

    /// <summary>Leaves out what is computed.</summary>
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

/// <summary>Reads loose fields, such as a prototype's components. Of a key that is there twice the first holds, and a `RepeatedKey` says so.</summary>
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

/// <summary>A note on loose fields: this one was there twice.</summary>
sealed record RepeatedKey(string Place);

/// <summary>Writes an inline array as a list. It has no public members, so its elements would otherwise be lost without a word.</summary>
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
