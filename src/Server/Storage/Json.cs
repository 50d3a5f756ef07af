using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// <summary>JSON as it is sent and stored: without nulls, and texts stay texts even when they look like dates.</summary>
static class Json
{
    static readonly JsonSerializerSettings Settings = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        DateParseHandling = DateParseHandling.None,
    };

    public static string Write(object value) => JsonConvert.SerializeObject(value, Settings);

    public static T Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, Settings)
        ?? throw new JsonSerializationException($"Expected {typeof(T).Name}, found nothing.");

    /// <summary>Parses JSON that a client has sent. Unlike <see cref="Read"/>, it throws if the text is incomplete.</summary>
    public static JToken Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var root = JToken.ReadFrom(reader);
        return reader.Read() ? throw new JsonReaderException("Something follows the value.") : root;
    }
}
