/*
 * Decides whether branches of a bot's behaviour tree may run. Some checks only read the frame and
 * blackboard, while the timed ones keep their progress in slots, which OnEnter prepares and Check
 * advances by DeltaTime. The checks that wait or decide at random turn Interrupts off, so that a
 * later answer doesn't cut the child short.
 */
namespace Gorvash.Sim;

public sealed class IsGameplayRunning : BTDecorator
{
    protected override bool Check(in BTContext context) => !GameHelper.ShouldBePaused(context.Frame);
}

public sealed class CheckHasDetectedAnything : BTDecorator
{
    /// <summary>
    /// A bot without `AIDetection` fails the check even if this is false.
    /// </summary>
    public bool ExpectedValue;

    protected override bool Check(in BTContext context) =>
        context.Frame.TryGet<AIDetection>(context.Entity, out var detection)
        && detection.Value.HasDetectedAnyTarget(context.Frame) == ExpectedValue;
}

/// <summary>Fails for a random time, then lets its child run once and starts over.</summary>
public class RandomWaitDecorator : BTDecorator
{
    const int TimeWaiting = 0, TimeToWait = 1;

    protected override int SlotCount => 2;

    protected override bool Interrupts => false;

    protected override void OnEnter(in BTContext context)
    {
        // Keeps a wait that is under way. Check sets the waited time to 0 when it passes, so the
        // next entry draws a new duration.
        if (Slot(context, TimeWaiting) != 0 && Slot(context, TimeToWait) != 0) return;

        Slot(context, TimeWaiting) = 0;
        Slot(context, TimeToWait) =
            context.Frame.RNG.NextInclusive(context[BotBlackboard.MinRandomWaitTime], context[BotBlackboard.MaxRandomWaitTime]);
    }

    protected override bool Check(in BTContext context)
    {
        ref var waited = ref Slot(context, TimeWaiting);
        // Compares before adding: with a wait of 1 and a DeltaTime of 0.5, two checks fail and the
        // third passes.
        var isOver = waited >= Slot(context, TimeToWait);
        waited = isOver ? 0 : waited + context.Frame.DeltaTime;
        return isOver;
    }
}

/// <summary>Interrupts its child after the bot's `MovementTimeThreshold`.</summary>
public sealed class CheckMovementTimeThreshold : BTDecorator
{
    protected override int SlotCount => 1;

    protected override void OnEnter(in BTContext context) => Slot(context) = 0;

    protected override bool Check(in BTContext context) =>
        (Slot(context) += context.Frame.DeltaTime) < context[BotBlackboard.MovementTimeThreshold];
}

public sealed class IsLosing : BTDecorator
{
    protected override bool Check(in BTContext context) =>
        Lookout.IsLosing(context.Frame, context.Entity, context[BotBlackboard.FleeBelow]);
}

public sealed class IsTimeToHunt : BTDecorator
{
    /// <summary>
    /// Without a match timer, `SecondsLeft` is 0, so a threshold of 0 or more passes.
    /// </summary>
    protected override bool Check(in BTContext context) => Lookout.SecondsLeft(context.Frame) <= context[BotBlackboard.HuntFromSecondsLeft];
}

/// <summary>Succeeds at random, with the chance in the bot's `Composure`.</summary>
public sealed class KeepsItsHead : BTDecorator
{
    protected override bool Interrupts => false;

    protected override bool Check(in BTContext context) => context.Frame.RNG.Next() < context[BotBlackboard.Composure];
}
