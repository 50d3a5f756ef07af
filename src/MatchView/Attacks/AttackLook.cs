using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// What an attack looks like, by the name that its prototype gives.
/// `Start`, `Impact` and `End` become the effects with those words after its id. `Fit` gives the start effect its scale.
sealed record AttackLook(string Id, Func<AttackLook, Node> Build)
{
    public const float FlyingHeight = 0.85f;

    public static AttackLook[] All => field ??= [.. HeroAttacks.All.SelectMany(hero => hero.Attacks), .. SkillAttacks.All];

    public Emitter[]? Start { get; init; }
    public Emitter[]? Impact { get; init; }
    public Emitter[]? End { get; init; }
    public Func<Vector3, float> Fit { get; init; } = _ => 1;
    public bool StartFollows { get; init; }

    /// How many of it, and of each of its effects, are built before the match.
    public int Stock { get; init; } = 4;

    /// Nothing but its effects.
    public static Node Unseen(AttackLook look) => new(look.Id) { look.Data(0.5f) };

    public static IEnumerable<ParticleSetup> Effects()
    {
        foreach (var look in All)
        {
            if (look.Start is { } start) yield return new(look.Id + "_START", () => new AttackEffectView(look.Fit).With(start), look.Stock);
            if (look.Impact is { } impact)
                yield return new(look.Id + "_IMPACT", () => new AttackEffectView(_ => 1, FlyingHeight).With(impact), look.Stock + 3);
            if (look.End is { } end)
                yield return new(look.Id + "_END", () => new AttackEffectView(_ => 1, FlyingHeight).With(end), look.Stock);
        }
    }

    public Node Visual() => Build(this);

    /// `radius` is that of the attack for which the visual has the size in which it was made.
    public AttackViewData Data(float radius, AttackViewVerticalController? flight = null, FloorMarker? side = null,
        LandingMark? mark = null) => new()
    {
        RightStartParticles = Start is null ? ParticleUtils.NONE : Id + "_START",
        ImpactParticles = Impact is null ? ParticleUtils.NONE : Id + "_IMPACT",
        EndParticles = End is null ? ParticleUtils.NONE : Id + "_END",
        StartParticlesFollowPlayer = StartFollows,
        ScaleMask = new Vector3(0.5f / radius),
        VerticalController = flight,
        SideMarker = side,
        LandingMark = mark,
    };
}

/// An effect of an attack. `fit` turns the attack's size into the effect's. It may be placed on the floor below the attack.
sealed class AttackEffectView(Func<Vector3, float> fit, float leastHeight = 0) : ParticleEffectView
{
    protected override void PlayInternal()
    {
        Node.LocalScale = new Vector3(fit(Node.LocalScale));
        if (Node.Position.Y < leastHeight / 2) Node.Position = Node.Position with { Y = leastHeight };
    }
}
