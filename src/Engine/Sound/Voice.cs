namespace Gorvash.Engine.Sound;

public enum Waveform { Sine, Triangle, Square, Saw, Bell, Noise }

/// One note of a sound: it swells, slides and dies away. A sound's recipe is a list of these.
public sealed record Voice
{
    public Waveform Wave { get; init; }

    /// The pitch at the start. For noise, the pitch above which it is muffled.
    public float Hertz { get; init; } = 440;

    /// The pitch at the end, if it slides.
    public float? To { get; init; }

    /// Seconds after the start of the sound.
    public float At { get; init; }

    public float Seconds { get; init; } = 0.2f;
    public float Attack { get; init; } = 0.004f;
    public float Volume { get; init; } = 0.5f;
}
