namespace Gorvash.Engine.Sound;

/// <summary>
/// A song of content/music. The README there explains how songs are written. Each section has a line of notes for some of the instruments.
/// </summary>
public sealed record Song(float Level, float Tempo, string Order, Dictionary<string, Dictionary<string, string[]>> Sections)
{
    const int StepsPerBeat = 2;
    const float SoftStroke = 0.45f;

    /// <summary>
    /// Echoes that make the band sound as if in a small room: each comes `Steps` steps after the note, at a volume of `Gain`.
    /// </summary>
    static readonly (float Steps, float Gain)[] Echoes = [(0.13f, 0.16f), (0.31f, 0.12f), (1.5f, 0.1f), (3, 0.05f)];

    float StepSeconds => 60 / Tempo / StepsPerBeat;

    IEnumerable<Dictionary<string, string[]>> Played => Words(Order).Select(name =>
        Sections.GetValueOrDefault(name) ?? throw new FormatException($"There is no section '{name}'."));

    internal float Seconds => Played.Sum(StepsOf) * StepSeconds;

    /// <summary>Throws if the song can't be played with these instruments.</summary>
    /// <exception cref="FormatException"/>
    internal void Check(IReadOnlyDictionary<string, Voice[]> instruments)
    {
        if (Tempo <= 0 || Seconds <= 0) throw new FormatException("It needs a tempo and some notes.");

        foreach (var (name, section) in Sections)
            foreach (var (instrument, line) in section)
            {
                if (!instruments.ContainsKey(instrument)) throw new FormatException($"There is no instrument '{instrument}'.");
                if (!instruments[instrument].All(voice => voice is { IsPlayable: true }))
                    throw new FormatException($"The pitches and lengths of '{instrument}' must be above zero, its starts not below.");
                if (Words(line) is var words && (words.Length == 0 || StepsOf(section) % words.Length != 0))
                    throw new FormatException($"The line of '{instrument}' doesn't fit into the {StepsOf(section)} steps of '{name}'.");
                foreach (var word in words.Where(word => word is not ("." or "-"))) Array.ForEach(word.Split('+'), note => PitchOf(note));
            }
    }

    internal float[] Render(IReadOnlyDictionary<string, Voice[]> instruments)
    {
        var band = new float[Synthesiser.LengthOf(Seconds)];
        Dictionary<Voice, float[]> rendered = [];
        foreach (var (instrument, note, step, length) in Notes())
            foreach (var written in instruments[instrument])
            {
                var pitch = PitchOf(note);
                var seconds = written.Holds ? length * StepSeconds + written.Seconds : written.Seconds;
                var voice = written with { Hertz = written.Hertz * pitch, To = written.To * pitch, Seconds = seconds };
                if (!rendered.TryGetValue(voice, out var samples)) rendered[voice] = samples = Synthesiser.Render(voice);
                Synthesiser.AddRound(band, samples, Synthesiser.LengthOf(step * StepSeconds + voice.At), note == "o" ? SoftStroke : 1);
            }

        float[] mix = [.. band];
        foreach (var (steps, gain) in Echoes) Synthesiser.AddRound(mix, band, Synthesiser.LengthOf(steps * StepSeconds), gain);
        return Synthesiser.Levelled(mix, Level - Loudness.OnAverage(mix));
    }

    IEnumerable<(string Instrument, string Note, int Step, int Length)> Notes()
    {
        var start = 0;
        foreach (var section in Played)
        {
            var steps = StepsOf(section);
            foreach (var (instrument, line) in section)
            {
                var words = Words(line);
                for (var step = 0; step < steps; step++)
                {
                    var at = step % words.Length;
                    if (words[at] is "." or "-") continue;

                    var length = 1 + words.Skip(at + 1).TakeWhile(word => word == "-").Count();
                    foreach (var note in words[at].Split('+')) yield return (instrument, note, start + step, length);
                }
            }
            start += steps;
        }
    }

    static int StepsOf(Dictionary<string, string[]> section) =>
        section.Values.Select(line => Words(line).Length).DefaultIfEmpty().Max();

    static string[] Words(params string[] line) => string.Join(' ', line).Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Returns the note's frequency relative to A4, for which instruments are written. Drum strokes ("x" and "o") give 1.
    /// </summary>
    static float PitchOf(string note)
    {
        if (note is "x" or "o") return 1;
        if (note is not [>= 'A' and <= 'G' and var letter, .. ("" or "#" or "b") and var sign, >= '0' and <= '8' and var octave])
            throw new FormatException($"'{note}' is no note.");

        var semitones = "C.D.EF.G.A.B".IndexOf(letter) + sign switch { "#" => 1, "b" => -1, _ => 0 } + 12 * (octave - '4') - 9;
        return MathF.Pow(2, semitones / 12f);
    }
}
