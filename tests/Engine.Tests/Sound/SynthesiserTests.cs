using Gorvash.Engine.Sound;

namespace Gorvash.Engine.Tests.Sound;

public sealed class SynthesiserTests
{
    [Theory]
    [InlineData(Waveform.Sine, 440, 440)]
    [InlineData(Waveform.Triangle, 440, 440)]
    [InlineData(Waveform.Square, 880, 635)]
    public void A_note_has_its_pitch_and_starts_and_ends_without_a_click(Waveform wave, float to, int swings)
    {
        var samples = Synthesiser.Render(new Recipe(-12, [new Voice { Wave = wave, Hertz = 440, To = to, At = 0.5f, Seconds = 1 }]));

        var audible = samples.Where(sample => sample != 0).ToArray();
        Assert.InRange(audible.Zip(audible.Skip(1)).Count(pair => pair is { First: < 0, Second: > 0 }), swings - 8, swings + 1);
        Assert.All(samples[..(Synthesiser.SampleRate / 2)], sample => Assert.Equal(0, sample));
        Assert.True(Math.Abs(audible[0]) < .003 && Math.Abs(audible[^1]) < .003);
        Assert.Equal(-12, Loudness.AtMost(samples), tolerance: .5);
    }
}
