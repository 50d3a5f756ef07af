using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>
/// The effects on a hero that uses a technique. `TechniqueViewData` says when each of them plays.
/// An ultimate's `Perform` needs an emitter that never ends by itself, because the effect is stopped when the ultimate ends.
/// </summary>
sealed record TechniqueLook
{
    public TechniqueEffect? Trigger { get; init; }
    public TechniqueEffect? Perform { get; init; }
    public TechniqueEffect? Start { get; init; }
    public TechniqueEffect? Finish { get; init; }

    /// <summary>Whether the effect during the ultimate stays where the hero stood, instead of following the hero.</summary>
    public bool PerformStays { get; init; }

    public TechniqueViewData ToViewData(string id) => new()
    {
        TriggerTechniqueParticles = Trigger is null ? ParticleUtils.NONE : id + "_TRIGGER",
        PerformTechniqueParticles = Perform is null ? ParticleUtils.NONE : id + "_PERFORM",
        StartParticles = Start is null ? ParticleUtils.NONE : id + "_START",
        FinishParticles = Finish is null ? ParticleUtils.NONE : id + "_FINISH",
        NoAttachToCharacter = PerformStays,
    };

    public IEnumerable<ParticleSetup> Effects(string id) =>
        from moment in new[] { ("_TRIGGER", Trigger), ("_PERFORM", Perform), ("_START", Start), ("_FINISH", Finish) }
        where moment.Item2 is not null
        select new ParticleSetup(id + moment.Item1, moment.Item2.Build, InitialSize: 2);
}

sealed record TechniqueEffect(params Emitter[] Emitters)
{
    public Func<Figure>? Figure { get; init; }

    public Node Build()
    {
        var node = new ParticleEffectView().With(Emitters);
        if (Figure is not null) node.Add(Figure());
        return node;
    }
}

/// <summary>The effects of one of a hero's two techniques, by id.</summary>
sealed class TechniqueViewData : Component
{
    /// <summary>Id of the effect at the beginning of the wind-up.</summary>
    public string TriggerTechniqueParticles { get; init; } = ParticleUtils.NONE;

    /// <summary>Id of the effect when a basic attack is launched, or of the one that lasts as long as an ultimate is active.</summary>
    public string PerformTechniqueParticles { get; init; } = ParticleUtils.NONE;

    /// <summary>Whether the ultimate's lasting effect stays where the hero stood, instead of following the hero.</summary>
    public bool NoAttachToCharacter { get; init; }

    /// <summary>Id of the effect at an ultimate's start. For a round one it is made for a radius of 1, as is `FinishParticles`.</summary>
    public string StartParticles { get; init; } = ParticleUtils.NONE;
    public string FinishParticles { get; init; } = ParticleUtils.NONE;
}
