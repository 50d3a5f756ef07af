using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client.Kernel;

/// <summary>The client's one way to read and write JSON. What can't be read throws a `JsonException`.</summary>
public interface IJsonSystem
{
    T? DeserializeObject<T>(string rawData);

    object? DeserializeObject(Type type, string rawData);

    /// <summary>Fills the members that the text names; objects that they already hold are filled in turn, not replaced.</summary>
    void PopulateObject(string rawData, object target);

    /// <summary>Adds the new keys, and copies what is not null into the objects that are already there.</summary>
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

    /// <summary>A type name in what is read never chooses a class, and a text stays a text however much it looks like a date.</summary>
    static readonly JsonSerializerSettings Reading = new()
    {
        Converters = Converters,
        TypeNameHandling = TypeNameHandling.None,
        DateParseHandling = DateParseHandling.None,
    };

    static readonly JsonSerializerSettings Writing = new() { Converters = Converters, TypeNameHandling = TypeNameHandling.Auto };

    static readonly JsonSerializerSettings Copying = new() { Converters = Converters, NullValueHandling = NullValueHandling.Ignore };

    /// <summary>The whole text as one object, or a `JsonException`. Unlike `JObject.Parse` it leaves texts that look like dates alone.</summary>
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
