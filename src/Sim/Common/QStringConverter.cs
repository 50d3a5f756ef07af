using Newtonsoft.Json;

namespace Gorvash.Sim;

/// Writes a `QStringUtf8_27` as a plain text. One that is too long is cut, with an error that says where it stands.
internal sealed class QStringConverter : JsonConverter<QStringUtf8_27>
{
    public override void WriteJson(JsonWriter writer, QStringUtf8_27 value, JsonSerializer serializer) =>
        writer.WriteValue(value.ToString());

    public override QStringUtf8_27 ReadJson(JsonReader reader, Type type,
        QStringUtf8_27 existing, bool hasExisting, JsonSerializer serializer)
    {
        var text = serializer.Deserialize<string>(reader);
        if (!QStringUtf8_27.CanHold(text))
            Log.Error($"\"{text}\" at {reader.Path} needs more than {QStringUtf8_27.MaxByteCount} bytes and was cut. Shorten it.");
        return QStringUtf8_27.Truncate(text);
    }
}
