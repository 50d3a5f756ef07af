using Newtonsoft.Json;

namespace Gorvash.Economy;

/// Which game-data document is the current one: its name, and the MD5 of its text.
public sealed record GameDataBundle(
    [property: JsonProperty("bundleName", Required = Required.Always)] string BundleName,
    [property: JsonProperty("crc", Required = Required.Always)] string Crc);
