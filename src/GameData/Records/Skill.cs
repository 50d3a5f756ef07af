using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One skill: what triggers it, the condition it checks and what it then applies.
public sealed class GameSkillStaticModel
{
    public string id = "";
    public int levels;
    public string[]? triggers;
    [JsonProperty("level_data_ids")] public string[]? levelDataIds;
    public string? conditional;
    public string? applicator;
    public string? icon;
    [JsonProperty("particle_on_apply")] public string? particleOnApply;
    [JsonProperty("particle_on_apply_target")] public string? particleOnApplyTarget;
}
