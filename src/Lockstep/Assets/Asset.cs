using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>A class that asset files may name under "$type", though it is only a piece of an asset.</summary>
interface IAssetPart;

/// <summary>A record that drives the rules and that nobody changes once it is in a database.</summary>
public abstract class Asset : IAssetPart
{
    [JsonProperty(Order = int.MinValue)]
    public string Path { get; set; } = "";

    /// <summary>0 until the asset is in a database.</summary>
    public long Id { get; internal set; }

    public override string ToString() => $"{GetType().Name} '{Path}'";
}
