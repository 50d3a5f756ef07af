namespace Gorvash.Engine.Sound;

public static class Synthesiser
{
    public const int SampleRate = 44100;

    /// One channel of 16-bit samples; the same for the same recipe.
    public static short[] Render(IReadOnlyList<Voice> recipe)
    {
        var mix = new float[(int)(recipe.Select(voice => voice.At + voice.Seconds).DefaultIfEmpty().Max() * SampleRate) + 2];
        foreach (var voice in recipe) Add(voice, mix.AsSpan((int)(voice.At * SampleRate), (int)(voice.Seconds * SampleRate)));

        // Loud mixes are rounded off, since clipping crackles.
        return Array.ConvertAll(mix, sample => (short)(MathF.Tanh(sample) * short.MaxValue));
    }

    static void Add(Voice voice, Span<float> mix)
    {
        var noise = new Random(1);
        var slide = MathF.Pow((voice.To ?? voice.Hertz) / voice.Hertz, 1f / mix.Length);
        var step = voice.Hertz / SampleRate;
        var phase = 0.0;
        var muffled = 0f;

        for (var i = 0; i < mix.Length; i++, phase += step, step *= slide)
        {
            var left = 1 - (float)i / mix.Length;
            var swell = MathF.Min(1, i / MathF.Max(1, voice.Attack * SampleRate));
            var sample = voice.Wave == Waveform.Noise ? Hiss(noise, step, ref muffled) : Tone(voice.Wave, phase, left);
            mix[i] += sample * voice.Volume * swell * left * left;
        }
    }

    static float Tone(Waveform wave, double phase, float left)
    {
        float Overtone(double multiple) => (float)Math.Sin(Math.Tau * phase * multiple);

        // Square and saw are a few overtones each: the true shapes are harsh.
        return wave switch
        {
            Waveform.Triangle => 4 * MathF.Abs((float)((phase + 0.75) % 1) - 0.5f) - 1,
            Waveform.Square => Overtone(1) + Overtone(3) / 3 + Overtone(5) / 5,
            Waveform.Saw => 0.7f * (Overtone(1) + Overtone(2) / 2 + Overtone(3) / 3 + Overtone(4) / 4 + Overtone(5) / 5),
            Waveform.Bell => 0.7f * Overtone(1) + 0.3f * left * Overtone(2.76) + 0.15f * left * left * Overtone(5.4),
            _ => Overtone(1),
        };
    }

    static float Hiss(Random noise, float step, ref float muffled)
    {
        var openness = 1 - MathF.Exp(-MathF.Tau * step);
        muffled += openness * (noise.NextSingle() * 2 - 1 - muffled);
        return muffled / MathF.Sqrt(openness);
    }
}
