namespace Gorvash.Engine.Sound;

/// <summary>Makes one channel of samples, from -1 to 1; the same for the same recipe.</summary>
public static class Synthesiser
{
    public const int SampleRate = 44100;

    const float VibratoHertz = 5.5f, ReleaseSeconds = 0.08f;

    public static float[] Render(Recipe recipe)
    {
        var mix = new float[LengthOf(recipe.Seconds)];
        foreach (var voice in recipe.Voices) AddRound(mix, Render(voice), (int)(voice.At * SampleRate), 1);
        return Levelled(mix, recipe.Level - Loudness.AtMost(mix));
    }

    internal static int LengthOf(float seconds) => Math.Max(1, (int)MathF.Ceiling(seconds * SampleRate));

    /// <summary>
    /// Adds samples to the mix, beginning at `start`. What runs past the end continues at the start of the mix, so that a loop has no seam.
    /// </summary>
    internal static void AddRound(float[] mix, ReadOnlySpan<float> samples, int start, float gain)
    {
        var at = start % mix.Length;
        foreach (var sample in samples)
        {
            mix[at] += sample * gain;
            if (++at == mix.Length) at = 0;
        }
    }

    /// <summary>Changes the volume of the mix in place, and returns it. Peaks are rounded off, since clipping would crackle.</summary>
    internal static float[] Levelled(float[] mix, float byDecibels)
    {
        var gain = Loudness.ToGain(byDecibels);
        foreach (ref var sample in mix.AsSpan()) sample = MathF.Tanh(sample * gain);
        return mix;
    }

    internal static float[] Render(Voice voice)
    {
        var samples = new float[(int)(voice.Seconds * SampleRate)];
        var slide = Math.Pow((voice.To ?? voice.Hertz) / voice.Hertz, 1.0 / samples.Length);
        var noise = new Random((int)voice.Hertz);
        var filter = new Filter();
        double hertz = voice.Hertz, phase = 0;

        for (var i = 0; i < samples.Length; i++, hertz *= slide)
        {
            var seconds = (float)i / SampleRate;
            var left = 1 - (float)i / samples.Length;
            var swell = MathF.Min(1, i / MathF.Max(1, voice.Attack * SampleRate));
            var fade = voice.Holds ? MathF.Min(1, (voice.Seconds - seconds) / ReleaseSeconds) * (0.7f + 0.3f * left) : left * left;
            var sample = voice.Wave switch
            {
                Waveform.Noise => filter.Split(noise.NextSingle() * 2 - 1, (float)hertz, 1).Band * MathF.Sqrt(8000 / (float)hertz),
                Waveform.Vowel => filter.Split(1 - 2 * (float)(phase % 1), voice.Mouth, 0.25f).Band * 0.8f,
                _ => Tone(voice.Wave, phase, left),
            };
            samples[i] = sample * voice.Volume * swell * fade;

            var tremble = voice.Vibrato == 0 ? 0 : voice.Vibrato * MathF.Sin(MathF.Tau * VibratoHertz * seconds);
            phase += hertz * (1 + tremble) / SampleRate;
        }
        return samples;
    }

    static float Tone(Waveform wave, double phase, float left)
    {
        float Overtone(double multiple) => MathF.Sin(MathF.Tau * (float)(phase * multiple % 1));

        // Square and saw consist of a few overtones each, since the exact shapes sound harsh.
        // A plucked string loses its high overtones first.
        return wave switch
        {
            Waveform.Triangle => 4 * MathF.Abs((float)((phase + 0.75) % 1) - 0.5f) - 1,
            Waveform.Square => Overtone(1) + Overtone(3) / 3 + Overtone(5) / 5,
            Waveform.Saw => 0.7f * (Overtone(1) + Overtone(2) / 2 + Overtone(3) / 3 + Overtone(4) / 4 + Overtone(5) / 5),
            Waveform.Bell => 0.7f * Overtone(1) + 0.3f * left * Overtone(2.76) + 0.15f * left * left * Overtone(5.4),
            Waveform.Pluck => 0.6f * (Overtone(1) + left * (0.7f * Overtone(2) + left * (0.5f * Overtone(3) + left * 0.4f * Overtone(4)))),
            _ => Overtone(1),
        };
    }
}
