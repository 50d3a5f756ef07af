namespace Gorvash.Engine;

/// <summary>What a routine waits for before it goes on.</summary>
public readonly struct Wait
{
    Wait(WaitKind kind, double amount = 0, object? subject = null)
    {
        Kind = kind;
        Amount = amount;
        Subject = subject;
    }

    public static Wait Frame => Frames(1);

    internal WaitKind Kind { get; }
    internal double Amount { get; }
    internal object? Subject { get; }

    public static Wait Frames(int count) => new(WaitKind.Frames, count);

    public static Wait Seconds(float seconds) => new(WaitKind.GameTime, seconds);

    /// <summary>Does not wait at all if the condition holds already.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, subject: condition);

    public static Wait For(Routine other) => Until(() => other.IsDone);

    /// <summary>Runs the steps as a part of the waiting routine, starting at once.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Nested, subject: steps);
}

enum WaitKind { Frames, GameTime, Condition, Nested }
