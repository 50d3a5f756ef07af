using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// A class that asset files may name under "$type", though it is only a piece of an asset.
interface IAssetPart;

/// A record that drives the rules and that nobody changes once it is in a database.
public abstract class Asset : IAssetPart
{
    [JsonProperty(Order = int.MinValue)]
    public string Path { get; set; } = "";

    /// 0 until the asset is in a database.
    public long Id { get; internal set; }

    public override string ToString() => $"{GetType().Name} '{Path}'";
}
