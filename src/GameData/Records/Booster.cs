using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// A pick-up that puts an altered state on the hero who takes it.
public sealed class GameBoosterStaticModel
{
    public string id = "";
    [JsonProperty("altered_state_to_apply")] public string? alteredStateToApply;
    public float duration;
    [JsonProperty("life_time")] public int lifeTime;
}

/// A pick-up, with its altered state in the simulation's type.
public sealed class BoosterStaticModel(GameBoosterStaticModel record)
{
    public string Id => record.id;
    public eAlteredStateType AlteredStateToApply { get; } = DataText.ToEnum<eAlteredStateType>(record.alteredStateToApply);

    /// How long the state lasts on the hero.
    public float Duration => record.duration;

    /// How long the booster waits to be taken.
    public int LifeTime => record.lifeTime;
}
