namespace Gorvash.Engine.Sound;

public enum Waveform { Sine, Triangle, Square, Saw, Bell, Noise, Pluck, Vowel }

/// <summary>One note of a sound: it swells, slides and dies away.</summary>
public sealed record Voice
{
    public Waveform Wave { get; init; }

    /// <summary>The pitch at the start. For noise, the pitch around which it hisses.</summary>
    public float Hertz { get; init; } = 440;

    /// <summary>The pitch at the end, if it slides.</summary>
    public float? To { get; init; }

    /// <summary>Seconds after the start of the sound.</summary>
    public float At { get; init; }

    public float Seconds { get; init; } = 0.2f;
    public float Attack { get; init; } = 0.004f;
    public float Volume { get; init; } = 0.5f;

    /// <summary>If true, the voice stays loud until shortly before its end, and in a song it lasts as long as its note.</summary>
    public bool Holds { get; init; }

    /// <summary>How far the pitch trembles, as a share of it.</summary>
    public float Vibrato { get; init; }

    /// <summary>For `Waveform.Vowel`, the emphasised frequency in hertz: about 450 for "oo", 900 for "ah", 2200 for "ee".</summary>
    public float Mouth { get; init; } = 900;

    internal bool IsPlayable => this is { At: >= 0, Seconds: > 0, Hertz: > 0, To: null or > 0 };
}

/// <summary>
/// A sound of content/sounds. Its mix is brought to the loudness `Level`, so the volumes of its voices only matter relative to each other.
/// </summary>
public sealed record Recipe(float Level, Voice[] Voices)
{
    /// <summary>Seconds that must pass before the same kind of character or object may make this sound again.</summary>
    public float MinDelay { get; init; }

    /// <summary>
    /// Variations of a sound that is heard often: how many semitones higher each of them is.
    /// Timing, length and volume of the voices vary a little, too.
    /// </summary>
    public float[] OtherTakes { get; init; } = [];

    /// <summary>Length of a loop in seconds, or null. What its voices play after that is heard at the start of the loop.</summary>
    public float? Loop { get; init; }

    public SoundGroup Group { get; init; }

    internal float Seconds => Loop ?? Voices.Select(voice => voice.At + voice.Seconds).DefaultIfEmpty().Max();

    internal Recipe OtherTake(int number)
    {
        var pitch = MathF.Pow(2, OtherTakes[number] / 12);
        var chance = new Random(number);
        float About(float value, float share) => value * (1 + share * (2 * chance.NextSingle() - 1));

        return this with
        {
            Voices =
            [
                .. Voices.Select(voice => voice with
                {
                    Hertz = voice.Hertz * pitch,
                    To = voice.To * pitch,
                    At = About(voice.At, 0.2f),
                    Seconds = About(voice.Seconds, 0.15f),
                    Volume = About(voice.Volume, 0.3f),
                }),
            ],
        };
    }
}

public enum SoundGroup { Effects, Music }
