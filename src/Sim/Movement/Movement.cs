namespace Gorvash.Sim;

/// <summary>
/// How an entity moves: by steering, or by a push, a dash or a forced movement. These three
/// interrupt steering: they set `ForcedStop` for a time, and all end when that time is over.
/// </summary>
[FrameData(839)]
public partial struct Movement : IComponent
{
    /// <summary>How many walls, the nearest ones first, can push the body out at the same time.</summary>
    public int MaxContacts;
    /// <summary>Debug drawing of the movement.</summary>
    public bool DebugShow;
    /// <summary>Steering input is ignored for a while.</summary>
    public bool ForcedStop;
    /// <summary>The entity moved this tick.</summary>
    public bool IsCurrentlyMoving;
    /// <summary>The entity is dashing.</summary>
    public bool IsDashing;
    /// <summary>A forced movement is running.</summary>
    public bool IsForcedMoving;
    /// <summary>The entity moves as a kinematic character controller.</summary>
    public bool IsKCC;
    /// <summary>A player's hero.</summary>
    public bool IsPlayer;
    /// <summary>During a forced movement, the body stops in front of walls instead of being pushed out of them.</summary>
    public bool UseCCDForKinematic;
    public EntityRef Self;
    public FP Acceleration;
    /// <summary>How deep the body may be inside a wall before it is moved out.</summary>
    public FP AllowedPenetration;
    /// <summary>Deceleration.</summary>
    public FP Brake;
    /// <summary>How fast a body that is slightly too deep in a wall is moved out, as a multiple of its depth per second.</summary>
    public FP CorrectionSpeed;
    public FP MaxSpeed;
    /// <summary>Radius of the moving body.</summary>
    public FP Radius;
    /// <summary>Force of the current dash, or speed of the current forced movement.</summary>
    public FP SpeedMultiplier;
    /// <summary>Current velocity.</summary>
    public FPVector2 CurrentMovementVector;
    /// <summary>Countdown of the window in which input is ignored.</summary>
    public Timer ForcedStopTimer;

    public void Initialize(Frame frame, EntityRef owner) => IsPlayer = frame.Has<Character>(owner);

    public readonly bool IsMoving(FPVector2 direction) => !ForcedStop && MaxSpeed > 0 && direction != FPVector2.Zero;

    /// <summary>Moves the entity for one tick. `direction` has length 1, or is zero.</summary>
    public void SteerAndMove(Frame frame, EntityRef owner, FPVector2 direction)
    {
        RefreshStats(frame, owner);
        if (IsDashing) TickDash(frame, owner, direction);
        else if (IsForcedMoving) TickForcedMovement(frame, owner, direction);
        else TickSteering(frame, owner, direction);
    }

    public void Update(Frame frame, EntityRef owner)
    {
        if (ForcedStop)
        {
            ForcedStopTimer.Tick(frame);
            CurrentMovementVector = FPVector2.Zero;
            if (ForcedStopTimer.HasFinished) EndStop(frame, owner);
        }

        if (frame.TryGet<CharacterRotationMovementData>(owner, out var rotation)) rotation.Value.Tick(frame);
    }

    public void Stop(FP time)
    {
        ForcedStop = true;
        ForcedStopTimer.SetMaxTime(time);
        CurrentMovementVector = FPVector2.Zero;
    }

    public void Push(Frame frame, EntityRef owner, FPVector2 direction, FP force)
    {
        if (!TryGetBody(frame, owner, "push", out var body)) return;

        Stop(MovementConstantsData.Of(frame)?.RecoilPushStopTime ?? 0);
        EnableCCD(ref body.Value, IsKCC);
        body.Value.AddLinearImpulse(direction * force);
    }

    public void DashStart(Frame frame, EntityRef owner, FP duration, FP speedMultiplier)
    {
        if (!TryGetBody(frame, owner, "start Dash in", out var body)) return;

        Stop(duration);
        EnableCCD(ref body.Value, IsKCC);
        SpeedMultiplier = speedMultiplier;
        IsDashing = true;
    }

    public void DashEnd() => IsDashing = false;

    public void ForcedMovementStart(FP duration, FP speedMultiplier)
    {
        Stop(duration);
        SpeedMultiplier = speedMultiplier;
        IsForcedMoving = UseCCDForKinematic = true;
    }

    public void ForcedMovementEnd() => IsForcedMoving = UseCCDForKinematic = false;

    public void RefreshStats(Frame frame, EntityRef owner)
    {
        MaxSpeed = StatsHelper.GetCurrentValueWithModifiers(frame, owner, EStatType.MaxSpeed);
        Brake = StatsHelper.GetCurrentValueWithModifiers(frame, owner, EStatType.Brake);
    }

    /// <summary>Lets the physics move the body, and checks its whole path so that a fast body can't pass through a wall.</summary>
    public static void EnableCCD(ref PhysicsBody2D body, bool isKCC)
    {
        if (isKCC) body.IsKinematic = false;
        body.UseContinuousCollisionDetection = true;
    }

    public static void DisableCCD(ref PhysicsBody2D body, bool isKCC)
    {
        if (isKCC) body.IsKinematic = true;
        body.UseContinuousCollisionDetection = false;
    }

    void TickSteering(Frame frame, EntityRef owner, FPVector2 direction)
    {
        if (!frame.TryGet<Transform2D>(owner, out var transform))
        {
            Log.Error($"Trying to MoveAndSteer {owner}, but it doesn't have Transform2D");
            return;
        }

        bool moving = IsMoving(direction);
        if (moving) MovementHelpers.ApplyDirection(frame, direction, Acceleration, MaxSpeed, ref CurrentMovementVector);
        else MovementHelpers.ApplyBrake(frame, Brake, ref CurrentMovementVector);

        MovementHelpers.ApplyMovement(frame, ref transform.Value, CurrentMovementVector);
        if (IsKCC) KeepOutOfWalls(frame, ref transform.Value, direction);
        else if (moving) transform.Value.Rotation = direction.Heading;

        RefreshMovingFlag(frame, owner);
    }

    void RefreshMovingFlag(Frame frame, EntityRef owner)
    {
        bool hasSpeed = CurrentMovementVector != FPVector2.Zero;
        if (hasSpeed == IsCurrentlyMoving) return;

        IsCurrentlyMoving = hasSpeed;
        if (!IsPlayer) return;

        if (hasSpeed) frame.Signals.OnCharacterMovementStarted(owner);
        else frame.Signals.OnCharacterMovementStopped(owner);
    }

    readonly void TickDash(Frame frame, EntityRef owner, FPVector2 direction)
    {
        if (TryGetBody(frame, owner, "tick Dash in", out var body)) body.Value.AddForce(direction * SpeedMultiplier);
    }

    readonly void TickForcedMovement(Frame frame, EntityRef owner, FPVector2 direction)
    {
        if (!frame.TryGet<Transform2D>(owner, out var transform))
        {
            Log.Error($"Trying to tick ForcedMovement in {owner}, but it doesn't have PhysicsBody2D");
            return;
        }

        var velocity = direction * SpeedMultiplier;
        if (UseCCDForKinematic && WouldReachWall(frame, transform.Value.Position, velocity)) return;

        MovementHelpers.ApplyMovement(frame, ref transform.Value, velocity);
        if (!UseCCDForKinematic) KeepOutOfWalls(frame, ref transform.Value, velocity);
    }

    readonly bool WouldReachWall(Frame frame, FPVector2 position, FPVector2 velocity)
    {
        var reach = position + velocity.Normalized * Radius + velocity * frame.DeltaTime;
        return !frame.Physics.Linecast(position, reach, KCCMovementData.Walls(frame), QueryOptions.Statics).IsEmpty;
    }

    readonly void KeepOutOfWalls(Frame frame, ref Transform2D transform, FPVector2 direction)
    {
        var contacts = KCCMovementData.Query(frame, transform.Position, Radius, MaxContacts, direction);
        MovementHelpers.ApplyPenetrationLimit(frame, contacts, AllowedPenetration, CorrectionSpeed, ref transform);
    }

    void EndStop(Frame frame, EntityRef owner)
    {
        DashEnd();
        if (IsForcedMoving) ForcedMovementEnd();
        if (frame.TryGet<PhysicsBody2D>(owner, out var body))
        {
            body.Value.Velocity = FPVector2.Zero;
            body.Value.AngularVelocity = 0;
            DisableCCD(ref body.Value, IsKCC);
        }

        ForcedStop = false;
    }

    static bool TryGetBody(Frame frame, EntityRef owner, string attempt, out Ref<PhysicsBody2D> body)
    {
        if (frame.TryGet(owner, out body)) return true;

        Log.Error($"Trying to {attempt} {owner}, but it doesn't have PhysicsBody2D");
        return false;
    }
}
