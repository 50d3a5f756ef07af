using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>
/// What shows on a hero as it uses a technique, beside its movement. `TechniqueViewData` says when.
/// An ultimate's lasting effect must have something endless in it: the listener ends it.
/// </summary>
sealed record TechniqueLook
{
    public TechniqueEffect? Trigger { get; init; }
    public TechniqueEffect? Perform { get; init; }
    public TechniqueEffect? Start { get; init; }
    public TechniqueEffect? Finish { get; init; }

    /// <summary>What shows during the ultimate stays where the hero stood.</summary>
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
    /// <summary>At the beginning of the wind-up.</summary>
    public string TriggerTechniqueParticles { get; init; } = ParticleUtils.NONE;

    /// <summary>When a basic attack leaves; for an ultimate, as long as it is active.</summary>
    public string PerformTechniqueParticles { get; init; } = ParticleUtils.NONE;

    /// <summary>The ultimate's lasting effect stays where the hero stood.</summary>
    public bool NoAttachToCharacter { get; init; }

    /// <summary>An ultimate's first and last moment. Those of a round one are made for a radius of 1.</summary>
    public string StartParticles { get; init; } = ParticleUtils.NONE;
    public string FinishParticles { get; init; } = ParticleUtils.NONE;
}
