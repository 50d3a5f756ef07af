using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>Marks the classes that asset files may name under "$type": assets and the parts of them.</summary>
interface IAssetPart;

/// <summary>Data that the rules read. It must not be changed once it is in an `AssetDatabase`.</summary>
public abstract class Asset : IAssetPart
{
    [JsonProperty(Order = int.MinValue)]
    public string Path { get; set; } = "";

    /// <summary>0 until the asset is in a database.</summary>
    public long Id { get; internal set; }

    public override string ToString() => $"{GetType().Name} '{Path}'";
}
