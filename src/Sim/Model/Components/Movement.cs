namespace Gorvash.Sim;

/// An entity's movement parameters and state.
[FrameData(839)]
public partial struct Movement : IComponent
{
    /// Most static contacts the character controller resolves.
    public int MaxContacts;
    /// Debug drawing of the movement.
    public bool DebugShow;
    /// Steering input is ignored for a while.
    public bool ForcedStop;
    /// The entity moved this tick.
    public bool IsCurrentlyMoving;
    /// The entity is dashing.
    public bool IsDashing;
    /// A forced movement is running.
    public bool IsForcedMoving;
    /// The entity moves as a kinematic character controller.
    public bool IsKCC;
    /// A player's hero.
    public bool IsPlayer;
    /// Forced movement uses the swept collision check.
    public bool UseCCDForKinematic;
    public EntityRef Self;
    public FP Acceleration;
    /// Tuning value of the controller's penetration correction.
    public FP AllowedPenetration;
    /// Deceleration.
    public FP Brake;
    /// Tuning value of the controller's penetration correction.
    public FP CorrectionSpeed;
    public FP MaxSpeed;
    /// Radius of the moving body.
    public FP Radius;
    /// Multiplier on the speed.
    public FP SpeedMultiplier;
    /// Current velocity.
    public FPVector2 CurrentMovementVector;
    /// Countdown of the window in which input is ignored.
    public Timer ForcedStopTimer;
}
