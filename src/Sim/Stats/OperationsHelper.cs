namespace Gorvash.Sim;

/// <summary>How an amount combines with a value.</summary>
public enum EOperation
{
    None = 0,
    AddFlat = 1,
    SubtractFlat = 2,
    Multiply = 3,
    Divide = 4,
    AddPercentage = 5,
    SubtractPercentage = 6,
}

/// <summary>The arithmetic of one modifier, for stats and status stats alike.</summary>
public static class OperationsHelper
{
    /// <summary>Applies the operation to `current` without clamping. Percentages are of the maximum, not of the current value.</summary>
    public static void ApplyOperation(ref FP current, EOperation operation, FP amount, FP max)
    {
        switch (operation)
        {
            case EOperation.AddFlat: current += amount; break;
            case EOperation.SubtractFlat: current -= amount; break;
            case EOperation.Multiply: current *= amount; break;
            case EOperation.Divide when amount == 0: Log.Error("#Stats# Division by 0. Dividing by 1 instead."); break;
            case EOperation.Divide: current /= amount; break;
            case EOperation.AddPercentage: current += amount * max; break;
            case EOperation.SubtractPercentage: current -= amount * max; break;
        }
    }

    /// <summary>Applies the operation to `current`, and clamps the result between zero and the maximum.</summary>
    public static void ApplyClamped(ref FP current, EOperation operation, FP amount, FP max)
    {
        ApplyOperation(ref current, operation, amount, max);
        current = FPMath.Clamp(current, 0, max);
    }

    /// <summary>
    /// Returns the amount of several stacks together. Percentages stack like factors,
    /// so two stacks of 0.1 make -0.8. Authored data relies on this formula.
    /// </summary>
    public static FP StackOperationAmount(EOperation operation, FP amount, int stacks) =>
        operation is EOperation.Multiply or EOperation.Divide or EOperation.AddPercentage or EOperation.SubtractPercentage
            ? 1 + (amount - 1) * stacks
            : amount * stacks;

    /// <summary>Returns a factor between 1 (for an amount of 0) and `value` (for an amount of 1), rounded towards 1.</summary>
    public static FP MultiplyLERP(FP value, FP amount) => value > 1 ? 1 + (value - 1) * amount : 1 - (1 - value) * amount;

    public static EOperation GetReverseOperation(EOperation operation)
    {
        switch (operation)
        {
            case EOperation.AddFlat: return EOperation.SubtractFlat;
            case EOperation.SubtractFlat: return EOperation.AddFlat;
            case EOperation.Multiply: return EOperation.Divide;
            case EOperation.Divide: return EOperation.Multiply;
            case EOperation.AddPercentage: return EOperation.SubtractPercentage;
            case EOperation.SubtractPercentage: return EOperation.AddPercentage;
            default:
                Log.Error("#Stats# Trying to find the reverse operation of None.");
                return EOperation.None;
        }
    }

    /// <summary>At least one stack, whatever the maximum says.</summary>
    internal static int ClampStacks(int stacks, int maxStacks) => Math.Max(1, Math.Min(stacks, maxStacks));
}
