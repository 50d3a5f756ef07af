using Gorvash.Engine;

namespace Gorvash.MatchView;

/// The effects of one of a hero's two techniques, by id.
sealed class TechniqueViewData : Component
{
    /// At the beginning of the wind-up.
    public string TriggerTechniqueParticles { get; init; } = ParticleUtils.NONE;

    /// When a basic attack leaves; for an ultimate, as long as it is active.
    public string PerformTechniqueParticles { get; init; } = ParticleUtils.NONE;

    /// The ultimate's lasting effect stays where the hero stood.
    public bool NoAttachToCharacter { get; init; }

    /// An ultimate's first and last moment. Those of a round one are made for a radius of 1.
    public string StartParticles { get; init; } = ParticleUtils.NONE;
    public string FinishParticles { get; init; } = ParticleUtils.NONE;

    /// How hard these two rattle the camera, from 0 to 1.
    public float StartShake { get; init; }
    public float FinishShake { get; init; }
}
