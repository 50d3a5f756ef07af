using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>A match in which the heroes can't be defeated, and stand in a crowd of foes of all kinds. Defeated foes are replaced.</summary>
public sealed class CrowdRules(RuntimeConfig config) : MatchRules(config)
{
    public const int Size = 60;

    public override IEnumerable<SystemBase> CreateSystems() => [.. base.CreateSystems(), new CrowdSystem()];

    sealed class CrowdSystem : SystemBase
    {
        /// <summary>The foes of the crowd. Don't change them: the cost of a picture is compared over the years with this crowd.</summary>
        static readonly QStringUtf8_27[] Kinds =
            ["Rattle", "Rattle", "Mite", "Mite", "Drip", "Skitter", "Crock", "Lobber", "Sleet", "Wick", "Puffcap", "Thimble", "Piggy"];

        public override void Tick(Frame frame)
        {
            if (frame.Global.IsGamePaused) return;

            // Waves are only switched off after the ready screen, which shows their name.
            frame.SetEnabled<EnemySpawnSystem>(false);

            // At most one new foe per tick. Otherwise a chain of explosions could go on forever.
            var foes = frame.Count<Enemy>();
            if (foes < Size) Spawn(frame, foes == 0 ? "Kiln" : Kinds[frame.RNG.Next(0, Kinds.Length)]);
            foreach (var hero in frame.With<Character, Transform2D>()) Keep(frame, hero);
        }

        static void Spawn(Frame frame, QStringUtf8_27 kind)
        {
            var place = FPVector2.FromHeading(frame.RNG.Next() * FP.TwoPi) * (6 + 4 * frame.RNG.Next());
            var foe = Enemy.Create(frame, frame.FindPrototype(Enemy.PrototypeFolder, kind)!);
            frame.Get<Enemy>(foe).OnSpawn(frame, foe, new Transform2D { Position = place });
        }

        /// <summary>Keeps a hero near the middle of the crowd, and alive.</summary>
        static void Keep(Frame frame, EntityRef hero)
        {
            ref var place = ref frame.Get<Transform2D>(hero).Position;
            place = FPVector2.ClampMagnitude(place, FP.Ratio(5, 2));

            var missing = StatusStatsHelper.GetMaxValue(frame, hero, EStatusStatType.Health) - Health.GetCurrentHealth(frame, hero);
            if (missing < 600) return;

            StatusStatsHelper.AddModifier(
                frame, hero, hero, hero, StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddFlat, missing));
        }
    }
}
