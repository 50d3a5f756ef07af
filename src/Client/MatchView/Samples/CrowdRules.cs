/*
 * Adds one system after those of the normal match, which keeps a crowd of foes circling the hero
 * of player 0 and heals heroes who get low. Each tick it creates at most one foe, moves every
 * enemy along its ring and then looks at each hero's health. It keeps no state of its own:
 * everything is read from and written to the frame, including the random numbers, so a tick that
 * is simulated again gives the same result.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Client.MatchView;

/// A match with a crowd of harmless foes that circle the first hero, and are replaced as they fall.
public sealed class CrowdRules(RuntimeConfig config) : MatchRules(config)
{
    public const int Size = 50;

    public override IEnumerable<SystemBase> CreateSystems() => [.. base.CreateSystems(), new CrowdSystem()];

    sealed class CrowdSystem : SystemBase
    {
        const int Health = 400, Speed = 2;

        static readonly AssetRef<EntityPrototype>[] Kinds =
            [.. new[] { "RATTLE", "RATTLE_CLUB", "DRIP" }.Select(kind => AssetRef<EntityPrototype>.Static($"Crowd/{kind}"))];

        public override void Tick(Frame frame)
        {
            // Without a hero to circle there is no centre, so nothing happens in that tick.
            if (frame.Global.IsGamePaused || !frame.TryGet<Transform2D>(PlayerLink.HeroOf(frame, 0), out var hero)) return;

            var centre = hero.Value.Position;
            // One foe per tick, so an empty arena needs 50 ticks to fill.
            if (frame.Count<Enemy>() < Size) Spawn(frame, centre);
            // The index spreads the foes over twelve rings, from 2 to 7.5 units: index 17 gives 17
            // % 12 = 5, so 2 + 2.5 = 4.5.
            foreach (var foe in frame.With<Enemy, Transform2D>()) Circle(frame, ref frame.Get<Transform2D>(foe), centre, 2 + FP.Ratio(foe.Index % 12, 2));
            foreach (var fighter in frame.With<Character>()) Restore(frame, fighter);
        }

        static void Spawn(Frame frame, FPVector2 centre)
        {
            var foe = frame.Create(Kinds[frame.RNG.Next(0, Kinds.Length)]);
            // A random direction, 8 units out, which is beyond the widest ring.
            frame.Get<Transform2D>(foe).Position = centre + FPVector2.FromHeading(frame.RNG.Next() * FP.TwoPi) * 8;
            AddStat(EStatType.MaxHealth, Health);
            AddStat(EStatType.Defense, 0);
            AddStat(EStatType.ReceivedDamageMultiplier, 1);
            frame.Get<StatusStats>(foe).Initialize(frame, foe);

            void AddStat(EStatType type, FP value) => StatsHelper.AddStat(frame, foe, type, value, new StatLimit { Type = type, Max = Health });
        }

        static void Circle(Frame frame, ref Transform2D foe, FPVector2 centre, FP radius)
        {
            var outward = foe.Position - centre;
            // Sideways plus a correction towards the ring: at distance 6 with radius 4 the outward
            // part is -2, so the foe turns mostly inwards. On the ring itself only the sideways
            // part is left.
            var way = (outward.Normalized.Perpendicular + outward.Normalized * (radius - outward.Magnitude)).Normalized;
            var next = foe.Position + way * Speed * frame.DeltaTime;
            // A hero near the edge would otherwise draw the rings out of these bounds.
            foe.Position = new(FPMath.Clamp(next.X, -14, 14), FPMath.Clamp(next.Y, -10, 10));
            foe.Rotation = way.Heading;
        }

        static void Restore(Frame frame, EntityRef hero)
        {
            // At half health or less a hero regains a third of the maximum: 150 of 300 becomes
            // 250.
            if (StatusStatsHelper.GetPercentage(frame, hero, EStatusStatType.Health) > FP.Half) return;
            var amount = StatusStatsHelper.GetMaxValue(frame, hero, EStatusStatType.Health) / 3;
            StatusStatsHelper.AddModifier(frame, hero, hero, hero, StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddFlat, amount));
        }
    }
}
