/*
 * Refers to assets by id alone, so a reference can exist before its asset does. JSON carries the
 * text form of the id through `AssetRefConverter`, while a `BitStream` carries the number.
 */
using System.Reflection;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>An asset reference of any class.</summary>
public interface IAssetRef
{
    long Id { get; }
}

/// <summary>A reference to an asset of class `T`. In files it is the asset's path, with "dynamic:" in front for a dynamic asset.</summary>
[JsonConverter(typeof(AssetRefConverter))]
public readonly record struct AssetRef<T>(long Id) : IAssetRef where T : Asset
{
    static readonly int HashSeed = typeof(T).GetCustomAttribute<AssetKindAttribute>()?.HashSeed ?? 0;

    public static AssetRef<T> Static(string path) => new(AssetId.Named(path, dynamic: false));

    public static AssetRef<T> Dynamic(string path) => new(AssetId.Named(path, dynamic: true));

    public bool IsValid => Id != 0;

    /// <summary>
    /// Null gives id 0, and so does an asset that isn't in a database yet: the reference doesn't
    /// pick up an id assigned later.
    /// </summary>
    public static implicit operator AssetRef<T>(T? asset) => new(asset?.Id ?? 0);

    /// <summary>
    /// XORs both halves of the id: seed 5 and id 0x100000002 give 5 * 31 + (2 ^ 1) = 158.
    /// </summary>
    public override int GetHashCode() => HashSeed * 31 + ((int)Id ^ (int)(Id >> 32));
    public override string ToString() => IsValid ? $"'{AssetId.Format(Id)}'" : "none";
}

sealed class AssetRefConverter : JsonConverter
{
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(IAssetRef));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(AssetId.Format(((IAssetRef)value!).Id));

    /// <summary>
    /// The closed `AssetRef` type is known only at run time, hence the constructor call by
    /// reflection. `Parse` also remembers the path, so that `WriteJson` can write it back.
    /// </summary>
    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) =>
        reader.TokenType is JsonToken.String or JsonToken.Null
            ? Activator.CreateInstance(type, AssetId.Parse((string?)reader.Value ?? ""))
            : throw new JsonSerializationException($"An asset reference is a path in quotes. Path '{reader.Path}'.");
}

/// <summary>Gives the references to an asset class their hash seed.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetKindAttribute(int hashSeed) : Attribute
{
    public int HashSeed { get; } = hashSeed;
}

public static class AssetRefExtensions
{
    /// <summary>
    /// `Id` is a property and can't be passed by ref, so a local goes through the stream and the
    /// reference is rebuilt from it.
    /// </summary>
    public static void Serialize<T>(this BitStream stream, ref AssetRef<T> value) where T : Asset
    {
        var id = value.Id;
        stream.Serialize(ref id);
        value = new AssetRef<T>(id);
    }
}
