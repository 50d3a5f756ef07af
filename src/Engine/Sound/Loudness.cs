namespace Gorvash.Engine.Sound;

/// <summary>Measures how loud samples are on a laptop, in decibels relative to full scale. Frequencies below 300 Hz hardly count.</summary>
public static class Loudness
{
    const float LowestHeard = 300;
    const int Moment = Synthesiser.SampleRate / 10;

    /// <summary>Returns the loudness of the loudest tenth of a second.</summary>
    public static float AtMost(ReadOnlySpan<float> samples) => Decibels(PowerByMoment(samples).Max());

    public static float OnAverage(ReadOnlySpan<float> samples) => Decibels(PowerByMoment(samples).Average());

    public static float ToGain(float decibels) => MathF.Pow(10, decibels / 20);

    static float Decibels(float power) => 10 * MathF.Log10(power + 1e-12f);

    static float[] PowerByMoment(ReadOnlySpan<float> samples)
    {
        var powers = new float[samples.Length / Moment + 1];
        var filter = new Filter();
        for (var i = 0; i < samples.Length; i++)
        {
            var high = filter.Split(samples[i], LowestHeard, damping: 1.41f).High;
            powers[i / Moment] += high * high / Moment;
        }
        return powers;
    }
}

/// <summary>Splits a signal at a frequency. The lower the damping, the more that frequency is emphasised.</summary>
struct Filter
{
    const float Highest = 7000;

    float _low, _band;

    public (float Band, float High) Split(float sample, float hertz, float damping)
    {
        var step = MathF.Tau * MathF.Min(hertz, Highest) / Synthesiser.SampleRate;
        _low += step * _band;
        var high = sample - _low - damping * _band;
        _band += step * high;
        return (_band, high);
    }
}
