namespace Gorvash.Sim;

/// How an amount combines with a value.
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
