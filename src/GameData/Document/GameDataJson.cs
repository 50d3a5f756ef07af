using Gorvash.Lockstep;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>
/// Reads game data. Comments are skipped, a key that is given twice is an error, null keeps the default, and dates are Unix seconds.
/// </summary>
internal static class GameDataJson
{
    public static JsonSerializer Serializer { get; } = new()
    {
        ContractResolver = new ReflectingResolver(),
        NullValueHandling = NullValueHandling.Ignore,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
        Converters = { new UnixDateTimeConverter(allowPreEpoch: true) },
    };

    public static JObject Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var root = JObject.Load(reader, new JsonLoadSettings { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });
        while (reader.Read()) { } // The reader refuses anything but comments after the object.
        return root;
    }
}
