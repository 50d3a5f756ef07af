/*
 * Gives tests a match with a single hero type, whose prototypes and data are built in code. Create
 * makes a hero in a slot, the creation signal lets Stage initialize it, and Hold then feeds input
 * through Stage to the hero in slot 0. Hero, Common and Ultimate are the same objects that the
 * match uses, so a test can change them before it calls Create.
 */
namespace Gorvash.Sim.Tests;

/// <summary>A match without an arena. It has one kind of hero, with an ultimate that records the calls that it gets.</summary>
public sealed class HeroMatch : IDisposable
{
    /// <summary>
    /// Property initializers run before the constructor body, so Hero, Common and Ultimate already
    /// exist when they are listed as assets. The names have to agree across the lists: the
    /// techniques 'Basic' and 'Ultimate' are prototype names, and 'NOTED' is the path of the
    /// technique data.
    /// </summary>
    public HeroMatch(RuntimeConfig? config = null) => Match = new TestMatch(
        new StatisticsSystem(), new Stage(), new HealthSystem(), new DefinitiveTechniqueSystem(), new CharacterSystem())
    {
        Config = config ?? new RuntimeConfig(),
        StaticAssets =
        [
            TestMatch.Prototype(Hero.PrototypePath, """
                {
                    Transform2D: {}, Character: { RotateWithDefinitive: true }, Health: {}, Inventory: {}, InputModifier: {},
                    StatusStats: { DataDictionary: { Health: { MaxValue: 'MaxHealth' }, ShieldCount: { MaxValue: 'MaxShieldCount' } } },
                    CharacterTechniques: { BasicTechniqueData: 'Basic', DefinitiveTechniqueData: 'Ultimate' },
                    CharacterCurrencies: { Self: 1 }, AutoAttack: { Source: 1 }, Detection: { Source: 1 }, AIDetection: { Source: 1 },
                    Movement: { Self: 1, IsKCC: true, Acceleration: 600 },
                    CharacterRotationMovementData: { BasicTechiqueDuration: 1 },
                    AlteredStatesController: {}, BotBehaviour: {},
                }
                """),
            TestMatch.Prototype("Basic", "{ AutoTechnique: { Self: 1 } }"),
            TestMatch.Prototype("Ultimate", "{ DefinitiveTechnique: { Self: 1, TechniqueDataId: 'NOTED' } }"),
            TestMatch.Prototype(SkillsController.TemplatePath, "{ Skill: {} }"),
        ],
        DynamicAssets = [Hero, Common, Ultimate, new AlteredStateData { Path = "ALTERED_PARALYZED" }],
    };

    public TestMatch Match { get; }
    public Frame Frame => Match.Frame;
    /// <summary>
    /// The path must equal the TechniqueDataId of the Ultimate prototype, or the recorded calls
    /// would not come from this object.
    /// </summary>
    public NotedUltimate Ultimate { get; } = new() { Path = "NOTED" };

    /// <summary>
    /// Each stat listed here needs an entry in the limits of Common, or it is logged and stays 0.
    /// The values are the source of many expected numbers in tests, so a change here changes those
    /// too.
    /// </summary>
    public CharacterData Hero { get; } = new()
    {
        Path = "Player_1",
        Id = "HERO_TEST",
        ShopGeneratorId = "SHOP_TEST",
        InitialStatValues =
        [
            Stat(EStatType.MaxHealth, 80), Stat(EStatType.MaxSpeed, 6), Stat(EStatType.Brake, 600), Stat(EStatType.RotationSpeed, 6),
            Stat(EStatType.AutoAttackDetectionRange, 7), Stat(EStatType.SoulBonus, 0), Stat(EStatType.MaxShieldCount, 1),
            Stat(EStatType.DefinitiveAttackCooldown, 2), Stat(EStatType.DefinitiveAttackTTL, 1),
        ],
    };

    /// <summary>
    /// The 10.7 souls are deliberately not a whole number, which lets tests see where fractions are
    /// cut off. Each stat gets limits from -1000 to 1000, wide enough to leave the initial values
    /// as they are.
    /// </summary>
    public CharacterCommonData Common { get; } = new()
    {
        Path = CharacterConstants.CHARACTER_COMMON_DATA,
        CharacterSoulsOnDefeat = FP.Parse("10.7"),
        CharacterPointsOnDefeat = 100,
        InitialSouls = 30,
        StatLimits = Enum.GetValues<EStatType>().ToDictionary(type => type, type => new StatLimit { Type = type, Min = -1000, Max = 1000 }),
    };

    /// <summary>
    /// All slots share the same hero data; only the player link differs. The result is
    /// EntityRef.None if the data names no known hero.
    /// </summary>
    public EntityRef Create(int slot = 0) => CharacterCreatorHelper.CreateCharacterEntity(Frame, Hero.Path, slot);

    /// <summary>
    /// Looks the limit up directly, so it throws if a test has removed the limit of this stat.
    /// </summary>
    public void SetStat(EntityRef hero, EStatType type, FP value) => StatsHelper.AddStat(Frame, hero, type, value, Common.StatLimits[type]);

    /// <summary>Runs the match for this number of ticks with this input in slot 0.</summary>
    public void Hold(Input input, int ticks = 1)
    {
        // The input is set once, before the first tick, and stays in force for the ticks that
        // follow.
        Match.SetInput(0, input);
        Match.Tick(ticks);
    }

    public void Dispose() => Match.Dispose();

    static InitialStatValue Stat(EStatType type, FP value) => new() { Type = type, InitialValue = value };

    public sealed class NotedUltimate : DefinitiveTechniqueData
    {
        /// <summary>
        /// Holds the calls in the order in which they came, each with its frame number, so tests
        /// can check both order and timing.
        /// </summary>
        public List<(int Tick, string Call)> Calls { get; } = [];
        /// <summary>
        /// Keeps only the direction of the latest start.
        /// </summary>
        public FPVector2 Direction { get; private set; }

        protected override void StartInternal(Frame frame, FPVector2 direction, ref DefinitiveTechnique technique)
        {
            Calls.Add((frame.Number, nameof(Start)));
            Direction = direction;
        }

        protected override void FinishInternal(Frame frame, ref DefinitiveTechnique technique) =>
            Calls.Add((frame.Number, nameof(Finish)));

        /// <summary>
        /// This is the technique's own hook, called with a frame, and not the end of a using block.
        /// </summary>
        public override void Dispose(Frame frame, ref DefinitiveTechnique technique) => Calls.Add((frame.Number, nameof(Dispose)));
    }

    /// <summary>Sets up new heroes without moving them to a spawn point, and passes them their input.</summary>
    sealed class Stage : SystemFor<Character, PlayerLink>, ISignalOnSpawnCharacter
    {
        /// <summary>
        /// Without this call a new hero would have its components but none of the setup that
        /// Initialize does.
        /// </summary>
        public void OnSpawnCharacter(Frame frame, EntityRef character) => frame.Get<Character>(character).Initialize(frame, character);

        /// <summary>
        /// Runs for entities that have both a Character and a PlayerLink, and reads the input of
        /// the slot in the link.
        /// </summary>
        protected override void Tick(Frame frame, EntityRef hero, ref Character character, ref PlayerLink link) =>
            character.ApplyInput(frame, frame.GetPlayerInput(link.PlayerRef), hero);
    }
}
