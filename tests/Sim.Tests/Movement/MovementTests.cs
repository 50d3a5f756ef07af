namespace Gorvash.Sim.Tests;

/// <summary>A hero of radius 0.5 at the origin, with a wall whose face is at x = 3.</summary>
public sealed class MovementTests : IDisposable
{
    static readonly FPVector2 East = new(1, 0), North = new(0, 1);

    readonly StartsAndStops _signals = new();
    readonly TestMatch _match;
    readonly EntityRef _hero;

    public MovementTests()
    {
        _match = new TestMatch(new PhysicsSystem(), new InputSystem(), new MovementSystem(), new CopyMovementSystem(), _signals)
        {
            Config = new RuntimeConfig { Map = AssetRef<Map>.Static("Map") },
            StaticAssets =
            [
                .. MatchRules.Assets.Deserialize("""
                    [
                        { $type: 'MovementConstantsData', Path: 'Resources/DB/MovementConstants', RecoilPushStopTime: 0.25 },
                        { $type: 'Map', Path: 'Map',
                            StaticColliders: [{ Position: [4, 0], Shape: { Extents: [1, 50] }, Layer: 'Static' }] },
                    ]
                    """),
            ],
        };

        _hero = _match.Frame.Create(TestMatch.Prototype("Hero", """
            {
                Transform2D: {}, Character: {}, PlayerLink: { PlayerRef: 0 }, BotBehaviour: {}, InputModifier: {}, Stats: {},
                PhysicsCollider2D: { Shape: { Radius: 0.5 }, Layer: 'Characters' }, PhysicsBody2D: { IsKinematic: true },
                Movement: { IsKCC: true, Radius: 0.5, MaxContacts: 3, Acceleration: 20, AllowedPenetration: 0.05, CorrectionSpeed: 6 },
                CharacterRotationMovementData: { BasicTechiqueDuration: 0.5 },
            }
            """));
        foreach (var (stat, value) in new[] { (EStatType.MaxSpeed, 4), (EStatType.Brake, 8) })
            StatsHelper.AddStat(_match.Frame, _hero, stat, value, new StatLimit { Max = 100 });
        Movement.Initialize(_match.Frame, _hero);
    }

    ref Movement Movement => ref _match.Frame.Get<Movement>(_hero);
    ref FPVector2 Position => ref _match.Frame.Get<Transform2D>(_hero).Position;

    public void Dispose()
    {
        Assert.Empty(_match.Logs);
        _match.Dispose();
    }

    void Steer(FPVector2 direction, int ticks)
    {
        _match.SetInput(0, new Input { MovementDirection = direction });
        _match.Tick(ticks);
    }

    static void Near(double expected, FP actual, double tolerance = 0.02) =>
        Assert.Equal(expected, actual.Raw / 65536.0, tolerance);

    [Fact]
    public void A_push_without_movement_constants_is_logged_and_still_pushes()
    {
        using var bare = new TestMatch(new MovementSystem());
        var pushed = bare.Frame.Create(TestMatch.Prototype("Crate", "{ Movement: {}, PhysicsBody2D: {} }"));

        bare.Frame.Get<Movement>(pushed).Push(bare.Frame, pushed, FPVector2.Up, 3);

        Assert.Equal(new FPVector2(0, 3), bare.Frame.Get<PhysicsBody2D>(pushed).Velocity);
        Assert.Contains("MovementConstants", Assert.Single(bare.Logs));
    }

    [Fact]
    public void A_hero_speeds_up_to_its_cap_also_diagonally_and_brakes_to_a_halt()
    {
        Steer(new FPVector2(-1, 1), 6);
        Near(2, Movement.CurrentMovementVector.Magnitude);
        _match.Tick(30);
        Near(4, Movement.CurrentMovementVector.Magnitude);

        Steer(FPVector2.Zero, 29);
        Assert.Equal("+", _signals.Heard);
        _match.Tick(2);
        Assert.Equal((FPVector2.Zero, "+-"), (Movement.CurrentMovementVector, _signals.Heard));
    }

    [Fact]
    public void A_hero_slides_along_a_wall()
    {
        Steer(new FPVector2(1, 1), 180);

        Near(2.5, Position.X, 0.11);
        Assert.True(Position.Y > 7);
    }

    [Theory]
    [InlineData("2.54", 2.54)]
    [InlineData("2.58", 2.572)]
    [InlineData("2.7", 2.5)]
    [InlineData("3.3", 2.5)]
    public void The_deeper_in_a_wall_the_sooner_out(string x, double afterATick)
    {
        Position = new FPVector2(FP.Parse(x), 0);
        _match.Tick();
        Near(afterATick, Position.X, 0.002);
    }

    [Fact]
    public void A_pushed_hero_ignores_its_input_then_stops_dead()
    {
        Movement.Push(_match.Frame, _hero, -East, 8);
        Steer(North, 16);

        var body = _match.Frame.Get<PhysicsBody2D>(_hero);
        Assert.Equal((FP.Zero, FPVector2.Zero, true), (Position.Y, body.Velocity, body.IsKinematic));
        Near(-2.13, Position.X);

        _match.Tick();
        Assert.True(Position.Y > 0);
    }

    [Fact]
    public void No_push_goes_through_a_wall()
    {
        Movement.Push(_match.Frame, _hero, East, 400);
        _match.Tick(30);
        Near(2.5, Position.X, 0.06);
    }

    [Fact]
    public void A_dash_holds_its_direction_whatever_the_stick_does()
    {
        Movement.DashStart(_match.Frame, _hero, FP.Half, 40);
        _match.Frame.Get<InputModifier>(_hero).StartDash(FP.Half, North);
        Steer(-East, 31);

        Near(0, Position.X);
        Near(5.2, Position.Y, 0.4);
        Assert.Equal((false, ""), (Movement.IsDashing, _signals.Heard));
    }

    [Fact]
    public void An_aimed_dash_is_encoded_a_second_time_and_loses_a_step()
    {
        var (modifier, input) = (new InputModifier(), new Input { EncodedDefinitiveActionDirection = 46 });

        modifier.StartDash(1, input.DefinitiveActionDirection);
        modifier.ProcessInput(_match.Frame, ref input);

        Assert.Equal(45, input.EncodedMovementDirection);
    }

    [Fact]
    public void A_forced_movement_stops_short_of_a_wall()
    {
        Movement.ForcedMovementStart(1, 18);
        Steer(East, 30);
        Near(2.35, Position.X, 0.15);

        _match.Tick(31);
        Assert.False(Movement.IsForcedMoving);
    }

    [Fact]
    public void A_bot_goes_by_its_own_input()
    {
        _match.Frame.Set(_hero, new BotBehaviour { IsActive = true, Input = new Input { MovementDirection = -North } });
        Steer(North, 10);
        Assert.True(Position.Y < 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_walks_while_paused_or_without_controllers(bool paused)
    {
        if (paused) _match.Frame.Global.IsGamePaused = true;
        else _match.Frame.Signals.OnToggleControllers(false);

        Steer(North, 10);
        Assert.Equal(FPVector2.Zero, Position);
    }

    [Fact]
    public void The_aim_follows_its_target_and_then_where_that_stood()
    {
        var target = _match.Frame.Create(TestMatch.Prototype("Target", "{ Transform2D: { Position: [2, 0] } }"));
        ref var rotation = ref _match.Frame.Get<CharacterRotationMovementData>(_hero);
        rotation.TriggerAutoAttack(_match.Frame, _hero, target);

        _match.Frame.Get<Transform2D>(target).Position = -East;
        Assert.Equal((-East).Heading, rotation.GetTargetAutoAimDirection(_match.Frame, _hero));
        _match.Frame.Destroy(target);
        Assert.Equal(East.Heading, rotation.GetTargetAutoAimDirection(_match.Frame, _hero));

        _match.Tick(29);
        Assert.True(_match.Frame.Get<CharacterRotationMovementData>(_hero).ShouldAutoTarget);
        _match.Tick(2);
        Assert.False(_match.Frame.Get<CharacterRotationMovementData>(_hero).ShouldAutoTarget);
    }

    [Fact]
    public void A_follower_keeps_up_and_stays_when_its_target_is_gone()
    {
        var follower = _match.Frame.Create(
            TestMatch.Prototype("Follower", "{ Transform2D: {}, CopyMovement: { self: 1, offset: [9, 9] } }"));
        _match.Frame.Get<CopyMovement>(follower).Initialize(_match.Frame, _hero);
        Steer(North, 20);

        var last = Position;
        _match.Frame.Destroy(_hero);
        _match.Tick();
        Assert.Equal(last, _match.Frame.Get<Transform2D>(follower).Position);
    }

    sealed class StartsAndStops : SignalSystem, ISignalOnCharacterMovementStarted, ISignalOnCharacterMovementStopped
    {
        public string Heard { get; private set; } = "";

        public void OnCharacterMovementStarted(Frame frame, EntityRef entity) => Heard += "+";

        public void OnCharacterMovementStopped(Frame frame, EntityRef entity) => Heard += "-";
    }
}
