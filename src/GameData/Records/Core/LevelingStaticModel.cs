using Newtonsoft.Json;

namespace Gorvash.GameData;

/// A curve of factors, read by position.
public sealed class LevelingStaticModel
{
    public string id = "";
    public float[]? curve;

    [JsonIgnore] public float[] Curve => [.. curve ?? []];
}
