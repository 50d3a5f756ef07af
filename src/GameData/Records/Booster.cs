using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>A pick-up that puts an altered state on the hero who takes it.</summary>
public sealed class GameBoosterStaticModel
{
    public string id = "";
    [JsonProperty("altered_state_to_apply")] public string? alteredStateToApply;
    public float duration;
    [JsonProperty("life_time")] public int lifeTime;
}

/// <summary>A pick-up, with its altered state in the simulation's type.</summary>
public sealed class BoosterStaticModel(GameBoosterStaticModel record)
{
    public string Id => record.id;
    public eAlteredStateType AlteredStateToApply { get; } = DataText.ToEnum<eAlteredStateType>(record.alteredStateToApply);

    /// <summary>How long the state lasts on the hero.</summary>
    public float Duration => record.duration;

    /// <summary>How long the booster waits to be taken.</summary>
    public int LifeTime => record.lifeTime;
}
