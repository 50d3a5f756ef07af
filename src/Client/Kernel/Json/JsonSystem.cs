using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client.Kernel;

/// <summary>Reads and writes the client's JSON. Throws a `JsonException` if a text can't be read.</summary>
public interface IJsonSystem
{
    T? DeserializeObject<T>(string rawData);

    object? DeserializeObject(Type type, string rawData);

    /// <summary>Sets the members that the JSON contains. Objects that these members already hold are updated, not replaced.</summary>
    void PopulateObject(string rawData, object target);

    /// <summary>Adds the entries with new keys. For known keys, copies all members that aren't null into the existing object.</summary>
    void PopulateDictionary<TKey, TValue>(IDictionary<TKey, TValue> existing, IEnumerable<KeyValuePair<TKey, TValue>> incoming)
        where TValue : class;

    string SerializeObject(object? data);
}

sealed class JsonSystem : IJsonSystem
{
    static readonly JsonConverter[] Converters =
    [
        new UnixDateTimeConverter(),
        new VectorConverter(),
        new ReactivePropertyConverter<int>(),
        new ReactivePropertyConverter<string?>(),
    ];

    /// <summary>Settings for reading. Type names in the JSON are ignored, and a string that looks like a date stays a string.</summary>
    static readonly JsonSerializerSettings Reading = new()
    {
        Converters = Converters,
        TypeNameHandling = TypeNameHandling.None,
        DateParseHandling = DateParseHandling.None,
    };

    static readonly JsonSerializerSettings Writing = new() { Converters = Converters, TypeNameHandling = TypeNameHandling.Auto };

    static readonly JsonSerializerSettings Copying = new() { Converters = Converters, NullValueHandling = NullValueHandling.Ignore };

    /// <summary>Parses a text that is one JSON object. Unlike `JObject.Parse`, leaves strings alone that look like dates.</summary>
    public static JObject ParseObject(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var json = JObject.Load(reader);
        while (reader.Read()) { } // The reader refuses anything but comments after the object.
        return json;
    }

    public T? DeserializeObject<T>(string rawData) => JsonConvert.DeserializeObject<T>(rawData, Reading);

    public object? DeserializeObject(Type type, string rawData) => JsonConvert.DeserializeObject(rawData, type, Reading);

    public void PopulateObject(string rawData, object target) => JsonConvert.PopulateObject(rawData, target, Reading);

    public void PopulateDictionary<TKey, TValue>(IDictionary<TKey, TValue> existing, IEnumerable<KeyValuePair<TKey, TValue>> incoming)
        where TValue : class
    {
        foreach (var (key, value) in incoming)
        {
            if (existing.TryGetValue(key, out var kept)) PopulateObject(JsonConvert.SerializeObject(value, Copying), kept);
            else existing[key] = value;
        }
    }

    public string SerializeObject(object? data) => JsonConvert.SerializeObject(data, Writing);
}
