/*
 * Turns a tick of input into a hero's movement, rotation and definitive technique. `ApplyInput`
 * moves first, then turns, then attacks, and each stage can end or narrow what follows. The aim is
 * kept in the component between ticks, so these methods must run on the stored `Character`, not on
 * a copy.
 */
namespace Gorvash.Sim;

public partial struct Character
{
    /// <summary>
    /// A hero without `Health` counts as alive.
    /// </summary>
    public static bool IsDead(Frame frame, EntityRef hero) => frame.TryGet<Health>(hero, out var health) && health.Value.IsDead;

    public static bool CheckCanAttack(Frame frame, EntityRef hero) => AlteredStatesHelper.CheckCanAttack(frame, hero);

    /// <summary>Applies one tick of input: moves and turns the hero, and aims or fires its definitive technique.</summary>
    public void ApplyInput(Frame frame, Input input, EntityRef hero)
    {
        if (IsDead(frame, hero) || IsWaitingDefinitive(frame, hero)) return;

        // Must come before the direction is read, because it can change the input that steers,
        // turns and fires below.
        frame.Get<InputModifier>(hero).ProcessInput(frame, ref input);
        var direction = input.MovementDirection.Normalized;
        frame.Get<Movement>(hero).SteerAndMove(frame, hero, direction);

        // A hero without a definitive technique still moves, but neither turns nor fires here.
        if (!TryGetDefinitive(frame, hero, out var definitive)) return;

        var canAttack = CheckCanAttack(frame, hero);
        ref var aim = ref frame.Get<CharacterRotationMovementData>(hero);
        // Auto-aim turns the hero only while it can attack. Otherwise its rotation stays as it is,
        // even when it walks.
        if (!aim.ShouldAutoTarget || IsAttackBlockedByDefinitive(frame, hero)) TurnTowards(frame, hero, direction);
        else if (canAttack) frame.Get<Transform2D>(hero).Rotation = aim.GetTargetAutoAimDirection(frame, hero);

        if (canAttack) UseDefinitive(frame, input, hero, ref definitive.Value);
    }

    static void TurnTowards(Frame frame, EntityRef hero, FPVector2 direction)
    {
        ref var movement = ref frame.Get<Movement>(hero);
        if (!movement.IsDashing && !movement.IsMoving(direction)) return;

        var step = StatsHelper.GetCurrentValueWithModifiers(frame, hero, EStatType.RotationSpeed) * frame.DeltaTime;
        if (movement.IsDashing) step *= movement.SpeedMultiplier;

        ref var transform = ref frame.Get<Transform2D>(hero);
        transform.Rotation = FPHelpers.RadiansLerp(transform.Rotation, direction.Heading, step);
    }

    /// <summary>Aims while the button is held, and fires when it is released, unless the player has cancelled the aim.</summary>
    void UseDefinitive(Frame frame, in Input input, EntityRef hero, ref DefinitiveTechnique definitive)
    {
        // The release tick doesn't update the aim, so the shot uses the last one held. Its length
        // matters too: some techniques take their distance from it.
        if (input.DefinitiveActionButton.IsDown)
            PreviousValidDefinitiveDirection = input.DefinitiveActionDirection * input.DefinitiveActionMagnitude;
        if (!input.DefinitiveActionButton.WasReleased || input.IsAimCalledOff) return;

        ref var transform = ref frame.Get<Transform2D>(hero);
        var direction = PreviousValidDefinitiveDirection != FPVector2.Zero ? PreviousValidDefinitiveDirection : transform.Up;
        frame.Get<CharacterTechniques>(hero).TriggerDefinitiveTechnique(frame, direction);
        // Uses the technique's own direction, read after the trigger, rather than the aim passed
        // in.
        if (RotateWithDefinitive) transform.Rotation = definitive.Direction.Heading;
    }
}
