using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>
/// What an attack looks like, by the name that its prototype gives. That of one skin alone is called "SKIN_ID.NAME".
/// `Start`, `Impact` and `End` become the effects with those words after its id. `Fit` gives the start effect its scale.
/// </summary>
sealed record AttackLook(string Id, Func<AttackLook, Node> Build)
{
    public const float FlyingHeight = 0.85f;

    const string LeftSuffix = "_START_LEFT", UltimateSuffix = "_START_ULTIMATE";

    public static AttackLook[] All => field ??= [.. HeroAttacks.All.SelectMany(hero => hero.Attacks), .. SkillAttacks.All];

    public Emitter[]? Start { get; init; }

    /// <summary>In place of the start for every other attack, and for those during the hero's ultimate.</summary>
    public Emitter[]? LeftStart { get; init; }
    public Emitter[]? UltimateStart { get; init; }

    public Emitter[]? Impact { get; init; }
    public Emitter[]? End { get; init; }
    public Func<Vector3, float> Fit { get; init; } = _ => 1;
    public bool StartFollows { get; init; }

    /// <summary>How many of it, and of each of its effects, are built before the match.</summary>
    public int Stock { get; init; } = 4;

    /// <summary>Nothing but its effects.</summary>
    public static Node Unseen(AttackLook look) => new(look.Id) { look.Data(0.5f) };

    public static IEnumerable<ParticleSetup> Effects()
    {
        foreach (var look in All)
        {
            foreach (var (start, suffix) in new[] { (look.Start, "_START"), (look.LeftStart, LeftSuffix), (look.UltimateStart, UltimateSuffix) })
                if (start is not null) yield return new(look.Id + suffix, () => new AttackEffectView(look.Fit).With(start), look.Stock);
            if (look.Impact is { } impact)
                yield return new(look.Id + "_IMPACT", () => new AttackEffectView(_ => 1, FlyingHeight).With(impact), look.Stock + 3);
            if (look.End is { } end)
                yield return new(look.Id + "_END", () => new AttackEffectView(_ => 1, FlyingHeight).With(end), look.Stock);
        }
    }

    string StartEffect => Start is null ? ParticleUtils.NONE : Id + "_START";
    string LeftEffect => LeftStart is null ? ParticleUtils.NONE : Id + LeftSuffix;

    public Node Visual() => Build(this);

    /// <summary>`radius` is that of the attack for which the visual has the size in which it was made.</summary>
    public AttackViewData Data(float radius, AttackViewVerticalController? flight = null, FloorMarker? side = null,
        LandingMark? mark = null) => new WithDefinitiveAttackViewData
        {
            RightStartParticles = StartEffect,
            LeftStartParticles = LeftEffect,
            StartWithDefinitiveParticles = UltimateStart is null ? StartEffect : Id + UltimateSuffix,
            LeftStartWithDefinitiveParticles = UltimateStart is null ? LeftEffect : Id + UltimateSuffix,
            ImpactParticles = Impact is null ? ParticleUtils.NONE : Id + "_IMPACT",
            EndParticles = End is null ? ParticleUtils.NONE : Id + "_END",
            StartParticlesFollowPlayer = StartFollows,
            ScaleMask = new Vector3(0.5f / radius),
            VerticalController = flight,
            SideMarker = side,
            LandingMark = mark,
        };
}

/// <summary>An effect of an attack. `fit` turns the attack's size into the effect's. It may be placed on the floor below the attack.</summary>
sealed class AttackEffectView(Func<Vector3, float> fit, float leastHeight = 0) : ParticleEffectView
{
    protected override void PlayInternal()
    {
        Node.LocalScale = new Vector3(fit(Node.LocalScale));
        if (Node.Position.Y < leastHeight / 2) Node.Position = Node.Position with { Y = leastHeight };
    }
}
