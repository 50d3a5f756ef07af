using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// JSON as it is sent and stored: without nulls, and texts stay texts even when they look like dates.
static class Json
{
    static readonly JsonSerializerSettings Settings = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        DateParseHandling = DateParseHandling.None,
    };

    public static string Write(object value) => JsonConvert.SerializeObject(value, Settings);

    public static JObject Tree(object value) => JObject.FromObject(value, JsonSerializer.Create(Settings));

    public static T Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, Settings)
        ?? throw new JsonSerializationException($"Expected {typeof(T).Name}, found nothing.");
}
