using Gorvash.GameData;
using static Gorvash.Sim.EStatType;

namespace Gorvash.Sim.Tests;

/// <summary>A shooting range with the game's own attacks, a wall along x = -3, and a pit around (0, -6).</summary>
public sealed class ShootingRange : IDisposable
{
    const string Props = """
        [
          { "$type": "Map", "Path": "Range", "StaticColliders": [
            { "Position": [-3, 0], "Shape": { "Extents": [0.2, 2] }, "Layer": "Static" },
            { "Position": [0, -6], "Shape": { "Radius": 1 }, "Layer": "StaticAllowAttacks" }] },
          { "$type": "MovementConstantsData", "Path": "Resources/DB/MovementConstants", "RecoilPushStopTime": 0.2 },
          { "$type": "SectorAreaDetectionData", "Path": "Sector", "DetectEnemies": true },
          { "$type": "UnsourcedAreaMeleeAttackData", "Path": "Unsourced", "HitEnemies": true,
              "Trajectory": "Resources/DB/Trajectories/Still" },
          { "$type": "CharacterSpeedAttackGeneratorIntervalCalculatorData", "Path": "BySpeed" },
          { "$type": "CircleAreaAttackGeneratorPositionCalculatorData", "Path": "Scattered" }
        ]
        """;

    /// <summary>The asset files that all attacks share, and those of the heroes, with each hero's attacks.</summary>
    static readonly string[] AssetFiles =
    [
        .. Directory.GetFiles(Path.Combine(ContentFolder.Root, "sim"), "attack*.json").Select(File.ReadAllText),
        .. Directory.GetFiles(Path.Combine(ContentFolder.Root, "sim", "heroes")).Select(File.ReadAllText),
        Props,
    ];

    public ShootingRange(AutoTechniqueData? technique = null)
    {
        Match = new TestMatch(new AttackSystem(), new DetectionSystem(), new AutoAttackSystem(), new TechniqueSystem(),
            new AttackGeneratorSystem())
        {
            Config = new() { Map = AssetRef<Map>.Static("Range") },
            // The heroes' own assets are left out, since other assets that they need aren't loaded here.
            StaticAssets = [.. AssetFiles.SelectMany(MatchRules.Assets.Deserialize).Where(asset => !asset.Path.Contains("/Characters/"))],
            DynamicAssets =
            [
                new CharacterCommonData { Path = "CHARACTER_LIMITS", MultipleAttackCadence = FP.Ratio(3, 10) },
                new AlteredStateData { Path = AlteredStateData.IdOf(Stun.Type) },
            ],
        };
        if (technique == null) return;

        technique.Path = technique.id = "TECHNIQUE";
        Match.DynamicAssets.Add(technique);
    }

    public static AlteredStateConfiguration Stun => new() { Type = eAlteredStateType.Paralyzed, Duration = 5 };

    public TestMatch Match { get; }
    public Frame Frame => Match.Frame;

    public static FP Number(double value) => FP.FromRaw((long)Math.Round(value * FP.RawOne));

    /// <summary>An enemy with 100 health.</summary>
    public EntityRef Dummy(double x, double y, params (EStatType, FP)[] stats) => Body<Enemy>(LayerConstants.ENEMIES, x, y, stats);

    /// <summary>A hero that does nothing by itself.</summary>
    public EntityRef Hero(double x = 0, double y = 0, params (EStatType, FP)[] stats) =>
        Body<Character>(LayerConstants.CHARACTERS, x, y, stats);

    /// <summary>A hero at the origin that uses the technique. By default, it does 10 damage once a second at a range of 8.</summary>
    public EntityRef Shooter(params (EStatType, FP)[] stats)
    {
        var hero = Hero(0, 0,
        [
            (AutoAttackDamage, 10), (AutoAttackCooldown, 1), (AutoAttackDetectionRange, 8), (AutoAttackBulletSize, Number(0.2)),
            (AutoAttackMultiplier, 1), (AutoAttackTTL, 3), .. stats,
        ]);
        var technique = Frame.Create();
        Frame.Set(technique, new AutoTechnique { Self = technique, TechniqueDataId = "TECHNIQUE" });
        Frame.Get<AutoTechnique>(technique).Initialize(Frame);
        Frame.Set(hero, new CharacterTechniques { BasicTechnique = technique });
        Frame.Set(hero, new AutoAttack { Source = hero, Technique = technique });
        Watch(hero, "Resources/DB/Detection/Fighters");
        return hero;
    }

    public ref Detection Watch(EntityRef hero, string detection)
    {
        var data = AssetRef<DetectionData>.Static(detection);
        Frame.Set(hero, new AIDetection { Source = hero, DetectionData = data });
        Frame.Set(hero, new Detection { Source = hero, DetectionData = data });
        DetectionSystem.UpdateDetectionRange(Frame, hero);
        return ref Frame.Get<Detection>(hero);
    }

    public EntityRef NewAttack(string name) => AttackCreationHelpers.CreateAttackFromEntityPrototypePath(Frame, name, EntityRef.None);

    /// <summary>Creates a shot that flies at a speed of 12 for a distance of 8.</summary>
    public EntityRef Shoot(EntityRef hero, EntityRef target, in AttackConfiguration configuration, string name = "DIZ_FEATHER")
    {
        var attack = NewAttack(name);
        AttackCreationHelpers.ConfigureRangedAttack(Frame, attack, hero, hero, hero, target, configuration, speed: 12, distance: 8);
        return attack;
    }

    public double DamageTo(EntityRef entity) => Math.Round((100 - Match.HealthOf(entity)).Raw / 65536.0, 2);

    /// <summary>Checks that the rules have logged no warnings or errors, since nothing that these tests do should cause any.</summary>
    public void Dispose()
    {
        Match.Dispose();
        Assert.Empty(Match.Logs);
    }

    EntityRef Body<TKind>(PhysicsLayer layer, double x, double y, (EStatType, FP)[] stats) where TKind : unmanaged, IComponent
    {
        var entity = Match.Fighter([(ReceivedDamageMultiplier, 1), (AutoAttackDamageModifierByDistance, 1), .. stats]);
        Frame.Set(entity, default(TKind));
        Frame.Set(entity, new Transform2D { Position = new(Number(x), Number(y)) });
        Frame.Set(entity, new PhysicsCollider2D { Shape = Shape2D.Circle(FP.Half), Layer = layer });
        Frame.Set(entity, new PhysicsBody2D());
        Frame.Set(entity, new Movement { Self = entity });
        return entity;
    }
}
