namespace Gorvash.Engine;

/// <summary>Game time, which can be slowed and stopped, and real time, which can't. All in seconds.</summary>
public sealed class Clock
{
    /// <summary>Most seconds of game time that pass in one picture at normal speed, however long the picture before it took.</summary>
    public const float LongestDelta = 1f / 3;

    public float Scale { get; set; } = 1;
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public double Time { get; private set; }
    public double RealTime { get; private set; }
    public long Frame { get; private set; }

    internal void Advance(float realSeconds)
    {
        RealDelta = realSeconds;
        Delta = MathF.Min(realSeconds, LongestDelta) * Scale;
        RealTime += RealDelta;
        Time += Delta;
        Frame++;
    }
}
