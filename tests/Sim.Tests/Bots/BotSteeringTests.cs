using static Gorvash.Sim.ePathfindingType;
using static Gorvash.Sim.eTargetMovementStrategy;

namespace Gorvash.Sim.Tests;

/// <summary>A bot with 100 health stands in the middle of an empty yard of 20 x 20.</summary>
public sealed class BotSteeringTests : IDisposable
{
    readonly TestMatch _match;
    readonly EntityRef _bot;

    public BotSteeringTests()
    {
        FPVector2[] sides = [FPVector2.Up, FPVector2.Down, FPVector2.Left, FPVector2.Right];
        var walls = sides.Select(side => new StaticCollider
        {
            Position = side * 11,
            Rotation = side.Heading,
            Shape = Shape2D.Box(new(12, 1)),
            Layer = LayerConstants.STATICS,
        });
        _match = new TestMatch(new NavigationSystem(), new NavMeshNavigationSystem(), new NavMeshCostModifierSystem())
        {
            Config = new RuntimeConfig { Map = AssetRef<Map>.Static("Yard") },
            StaticAssets = [new Map { Path = "Yard", StaticColliders = [.. walls] }],
        };
        _bot = Place<Character>(0, 0, health: 100);
        CharacterBotCreatorHelper.Botify(Frame, _bot, new BotData());
    }

    Frame Frame => _match.Frame;

    ref NavMeshPathfinder Path => ref Frame.Get<NavMeshPathfinder>(_bot);

    [Theory]
    [InlineData(CLOSEST_ENEMY, 1, 50, 3)]
    [InlineData(SEEK_WEAKEST_CHARACTER_PHASE_2, 0, 50, 3)]
    [InlineData(SEEK_WEAKEST_CHARACTER_PHASE_2, 1, 50, -8)]
    [InlineData(SEEK_WEAKEST_CHARACTER_PHASE_2, 1, 100, 3)]
    public void It_goes_for_the_nearest_foe_or_after_the_first_phase_for_a_weaker_hero(ePathfindingType type, int phase, int rival, int x)
    {
        Place<Enemy>(5, 0);
        Place<Enemy>(3, 0);
        Place<Character>(-2, 0, health: rival + 10);
        Place<Character>(-8, 0, health: rival);
        Frame.Global.CurrentPhase = (ushort)phase;

        Assert.Equal(new FPVector2(x, 0), NewTarget(type));
    }

    [Fact]
    public void It_keeps_to_its_foe_until_that_is_gone()
    {
        var first = Place<Enemy>(6, 0);
        NewTarget(CLOSEST_ENEMY);
        var nearer = Place<Enemy>(0, 2);
        Assert.Equal(new FPVector2(6, 0), NewTarget(CLOSEST_ENEMY));

        Frame.Destroy(first);
        Assert.Equal(new FPVector2(0, 2), NewTarget(CLOSEST_ENEMY));

        Frame.Destroy(nearer);
        Assert.Equal(BTStatus.Failure, BotPathfindingHelpers.SetNewTarget(Frame, _bot));
    }

    [Fact]
    public void Foes_make_their_triangles_dear_within_a_second_and_the_bot_strolls_to_the_one_that_is_left()
    {
        var dice = new RNGSession(1);
        var here = Frame.NavMesh!.FindTriangle(default, Frame.NavMeshRegions);
        Frame.Global.PathfindingDepth = 4;
        foreach (var triangle in new[] { here - 2, here - 2, here + 1 })
        {
            FPVector2 point;
            do Frame.NavMesh.TryFindRandomPointOnTriangle(triangle, ref dice, out point);
            while (Frame.NavMesh.FindTriangle(point, Frame.NavMeshRegions) != triangle);
            Place<Enemy>(point.X, point.Y);
        }

        _match.Tick(61);

        Assert.Equal([3, 1, 1, 2], Frame.Resolve(Frame.Global.navMeshTrianglesCost).Span.Slice(here - 2, 4).ToArray());
        Assert.Equal(here - 1, BotPathfindingHelpers.SelectCheapestTriangle(Frame, here));
        Assert.Equal((here - 1) / 2, Frame.NavMesh.FindTriangle(NewTarget(LESSER_COST), Frame.NavMeshRegions) / 2);
        Assert.True(NewTarget(RANDOM).Magnitude <= 5);
    }

    [Theory]
    [InlineData(eTargetMovementStrategy.NONE, 50, 0)]
    [InlineData(AVOID_ENTITIES_ABSOLUTE, 50, -1)]
    [InlineData(FIGHT_WEAKEST_CHARACTER, 50, 1)]
    [InlineData(FIGHT_WEAKEST_CHARACTER, 100, -1)]
    public void By_instinct_it_backs_off_unless_it_is_a_fighter_and_the_stronger(eTargetMovementStrategy strategy, int rival, int x)
    {
        ref var detection = ref Frame.Get<AIDetection>(_bot);
        Frame.Resolve(detection.EntitiesDetected).AddRange([Place<Character>(2, 0, rival), Place<Enemy>(0, 3), Place<Enemy>(0, -3)]);

        Assert.Equal(new FPVector2(x, 0), TargetMovementHelper.GetTarget(Frame, _bot, detection, strategy));
    }

    [Fact]
    public void The_steering_becomes_its_input_except_in_a_pause_and_ends_at_the_target()
    {
        Path.SetTarget(new(0, 5));
        Frame.Global.IsGamePaused = true;
        Assert.Equal(FPVector2.Zero, InputAfterATick());

        Frame.Global.IsGamePaused = false;
        Assert.Equal(FPVector2.Up, InputAfterATick());

        Frame.Get<Transform2D>(_bot).Position = new(0, 5);
        Assert.Equal(FPVector2.Zero, InputAfterATick());
    }

    [Fact]
    public void It_steps_out_of_the_line_of_a_shot_that_it_sees()
    {
        var shot = Frame.Create();
        Frame.Add(shot, new Transform2D { Position = new(0, -4) });
        Frame.Add(shot, new Attack { Extents = new(FP.Half, FP.Half) });
        Frame.Add(shot, new AttackTrajectoryInfo { Velocity = 9 });

        Assert.True(FPMath.Abs(Step(new Stance(EntityRef.None, 1, SeesShots: true)).X) > 1);
        Assert.False(new Footwork(Frame, _bot, new Stance(EntityRef.None, 1, SeesShots: false)).IsInDanger);
    }

    [Theory]
    [InlineData(1, 2, 5)]
    [InlineData(8, 5, 7)]
    public void It_backs_away_from_a_quarry_that_is_too_near_and_closes_in_on_one_too_far(int distance, int least, int most)
    {
        var foe = Place<Enemy>(distance, 0);

        var step = Step(new Stance(foe, 1, SeesShots: true));

        Assert.InRange(FPVector2.Distance(step, new(distance, 0)).AsInt, least, most - 1);
    }

    [Theory]
    [InlineData(Nerve.Wary, false)]
    [InlineData(Nerve.Bold, true)]
    public void Only_a_bold_one_goes_on_towards_a_quarry_that_a_rival_guards(Nerve nerve, bool goesOn)
    {
        Place<Character>(6, 0);
        Place<Character>(6, 1);

        Assert.Equal(goesOn, Step(new Stance(Place<Enemy>(9, 0), 1, SeesShots: true, nerve)).X > 1);
    }

    public void Dispose()
    {
        _match.Dispose();
        Assert.Empty(_match.Logs);
    }

    EntityRef Place<T>(FP x, FP y, int health = 10) where T : unmanaged, IComponent
    {
        var entity = _match.Fighter((EStatType.MaxHealth, health));
        Frame.Get<Transform2D>(entity).Position = new(x, y);
        Frame.Add(entity, default(T));
        Frame.Add(entity, new NavMeshCostModifier { additionalCost = 1 });
        Frame.Add(entity, new Movement { MaxSpeed = 4 });
        Frame.Add(entity, new Detection { Distance = 5 });
        return entity;
    }

    FPVector2 NewTarget(ePathfindingType type)
    {
        Frame.Get<BotBehaviour>(_bot).pathfindingType = type;
        Assert.Equal(BTStatus.Success, BotPathfindingHelpers.SetNewTarget(Frame, _bot));
        return Path.Target;
    }

    FPVector2 InputAfterATick()
    {
        _match.Tick();
        return Frame.Get<BotBehaviour>(_bot).Input.MovementDirection;
    }

    FPVector2 Step(Stance stance) => new Footwork(Frame, _bot, stance).Choose(FP.Ratio(1, 3), ref Frame.RNG);
}
