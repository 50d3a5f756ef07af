using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>A bundle of assets that can be downloaded.</summary>
public sealed class BundleModel
{
    public string id = "";
    public string? name;
    public string? platform;
    public string? group_id;
    public string? hash;
    public string? gameVersion;
    public float version;
    public int size;
    public int priority;

    [JsonProperty] string? url;
    [JsonProperty] string? crc;

    public BundleModel() { }

    public BundleModel(string name, string url, string hash, string crc)
    {
        this.name = name;
        this.url = url;
        this.hash = hash;
        this.crc = crc;
    }

    [JsonIgnore] public string URL => $"{url}/{id}";
    [JsonIgnore] public UInt128 HASH => UInt128.Parse(hash ?? "0", NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    [JsonIgnore] public uint CRC => uint.Parse(crc ?? "0", CultureInfo.InvariantCulture);
}
