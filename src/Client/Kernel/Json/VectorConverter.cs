/*
 * Gives vectors lower-case member names when they are written, while reading stays with Json.NET,
 * whose member matching falls back to ignoring case and so finds `X` for "x".
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Gorvash.Client.Kernel;

/// Writes vectors as "x", "y" and "z". Reading them needs no help.
sealed class VectorConverter : JsonConverter
{
    public override bool CanRead => false;

    public override bool CanConvert(Type type) => type == typeof(Vector2) || type == typeof(Vector3);

    /// <summary>
    /// The branches have to cover the types in `CanConvert`; for another type, nothing would be
    /// written.
    /// </summary>
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is Vector2 flat) serializer.Serialize(writer, new { x = flat.X, y = flat.Y });
        else if (value is Vector3 vector) serializer.Serialize(writer, new { x = vector.X, y = vector.Y, z = vector.Z });
    }

    public override object ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer) =>
        throw new NotSupportedException("Unnecessary because CanRead is false. The type will skip the converter.");
}
