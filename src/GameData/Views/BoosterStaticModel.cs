using Gorvash.Sim;

namespace Gorvash.GameData;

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
