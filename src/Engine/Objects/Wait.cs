namespace Gorvash.Engine;

/// What a routine waits for before it goes on.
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

    /// Does not wait at all if the condition holds already.
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, subject: condition);

    public static Wait For(Routine other) => Until(() => other.IsDone);

    /// Runs the steps as a part of the waiting routine, starting at once.
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Nested, subject: steps);
}

enum WaitKind { Frames, GameTime, Condition, Nested }
