using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>
/// The look of an attack. `Id` is the name in the attack's prototype, or "SKIN_ID.NAME" for the look of one skin.
/// `Start`, `Impact` and `End` become effects, whose ids are `Id` followed by "_START", "_IMPACT" and "_END".
/// `Fit` turns the attack's size into the scale of the start effect.
/// </summary>
sealed record AttackLook(string Id, Func<AttackLook, Node> Build)
{
    public const float FlyingHeight = 0.85f;

    const string LeftSuffix = "_START_LEFT", UltimateSuffix = "_START_ULTIMATE";

    public static AttackLook[] All => field ??= [.. HeroAttacks.All.SelectMany(hero => hero.Attacks), .. SkillAttacks.All];

    public Emitter[]? Start { get; init; }

    /// <summary>Replaces `Start` for every other attack. `UltimateStart` replaces both during the hero's ultimate.</summary>
    public Emitter[]? LeftStart { get; init; }
    public Emitter[]? UltimateStart { get; init; }

    public Emitter[]? Impact { get; init; }
    public Emitter[]? End { get; init; }
    public Func<Vector3, float> Fit { get; init; } = _ => 1;
    public bool StartFollows { get; init; }

    /// <summary>Number of visuals that are built before the match. Their effects are built as often, or slightly more often.</summary>
    public int Stock { get; init; } = 4;

    /// <summary>Builds a visual for attacks of which only the effects are seen.</summary>
    public static Node Unseen(AttackLook look) => new(look.Id) { look.Data(0.5f) };

    public static IEnumerable<ParticleSetup> Effects()
    {
        foreach (var look in All)
        {
            var starts = new[] { (look.Start, "_START"), (look.LeftStart, LeftSuffix), (look.UltimateStart, UltimateSuffix) };
            foreach (var (start, suffix) in starts)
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

    /// <summary>Creates the visual's data. `radius` is the radius of an attack that shows the visual at its original size.</summary>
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
            IsArea = side is not null && flight is null,
            LandingMark = mark,
        };
}

/// <summary>An effect of an attack. `fit` turns the attack's size into the effect's scale. It is at least at `leastHeight`.</summary>
sealed class AttackEffectView(Func<Vector3, float> fit, float leastHeight = 0) : ParticleEffectView
{
    protected override void PlayInternal()
    {
        Node.LocalScale = new Vector3(fit(Node.LocalScale));
        if (Node.Position.Y < leastHeight / 2) Node.Position = Node.Position with { Y = leastHeight };
    }
}
