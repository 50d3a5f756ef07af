using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// A match with a crowd of harmless foes that circle the heroes, and are replaced as they fall.
public sealed class CrowdRules(RuntimeConfig config) : MatchRules(config)
{
    public const int Size = 50;

    public override IEnumerable<SystemBase> CreateSystems() => [.. base.CreateSystems(), new CrowdSystem()];

    sealed class CrowdSystem : SystemBase
    {
        const int Health = 20, Speed = 2;

        static readonly AssetRef<EntityPrototype>[] Kinds =
            [.. new[] { "RATTLE", "RATTLE_CLUB", "DRIP" }.Select(kind => AssetRef<EntityPrototype>.Static($"Crowd/{kind}"))];

        public override void Tick(Frame frame)
        {
            if (frame.Global.IsGamePaused) return;

            while (frame.Count<Enemy>() < Size) Spawn(frame);
            foreach (var foe in frame.With<Enemy, Transform2D>()) Circle(frame, ref frame.Get<Transform2D>(foe));
            foreach (var hero in frame.With<Character, Transform2D>()) Keep(frame, hero);
        }

        static void Spawn(Frame frame)
        {
            var foe = frame.Create(Kinds[frame.RNG.Next(0, Kinds.Length)]);
            frame.Get<Transform2D>(foe).Position = FPVector2.FromHeading(frame.RNG.Next() * FP.TwoPi) * (3 + 4 * frame.RNG.Next());
            AddStat(EStatType.RecoilResistance, 0);
            AddStat(EStatType.MaxHealth, Health);
            AddStat(EStatType.MaxSpeed, Speed);
            AddStat(EStatType.Defense, 0);
            AddStat(EStatType.ReceivedDamageMultiplier, 1);
            frame.Get<StatusStats>(foe).Initialize(frame, foe);

            void AddStat(EStatType type, FP value) =>
                StatsHelper.AddStat(frame, foe, type, value, new StatLimit { Type = type, Max = Health });
        }

        static void Circle(Frame frame, ref Transform2D foe)
        {
            var way = foe.Position.Normalized.Perpendicular;
            foe.Position += way * Speed * frame.DeltaTime;
            foe.Rotation = way.Heading;
        }

        /// In the middle of the crowd, and alive.
        static void Keep(Frame frame, EntityRef hero)
        {
            ref var place = ref frame.Get<Transform2D>(hero).Position;
            place = FPVector2.ClampMagnitude(place, FP.Ratio(5, 2));

            if (StatusStatsHelper.GetPercentage(frame, hero, EStatusStatType.Health) > FP.Half) return;
            var amount = StatusStatsHelper.GetMaxValue(frame, hero, EStatusStatType.Health) / 3;
            StatusStatsHelper.AddModifier(
                frame, hero, hero, hero, StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddFlat, amount));
        }
    }
}
