using CsCheck;
using Newtonsoft.Json;

namespace Gorvash.Lockstep.Tests;

public class FPTests
{
    [Theory]
    [InlineData(1, 32768, 0, 2)]
    [InlineData(-1, 32768, -1, -2)]
    [InlineData(-65536, 3 * 65536, -3 * 65536, -21845)]
    [InlineData(5, -1, -1, -5 * 65536)]
    public void Products_round_down_and_quotients_towards_zero(long a, long b, long product, long quotient)
    {
        Assert.Equal(product, (FP.FromRaw(a) * FP.FromRaw(b)).Raw);
        Assert.Equal(quotient, (FP.FromRaw(a) / FP.FromRaw(b)).Raw);
    }

    [Theory]
    [InlineData("-1.5", -2, -1)]
    [InlineData("2.5", 2, 3)]
    [InlineData("3", 3, 3)]
    public void Whole_numbers(string text, int floor, int ceiling)
    {
        var value = FP.Parse(text);
        Assert.Equal((floor, ceiling), (value.AsInt, FPMath.CeilToInt(value)));
    }

    [Theory]
    [InlineData("0.1", 6554, "0.1")]
    [InlineData("-0.3", -19661, "-0.3")]
    [InlineData("1.5E+2", 150 * 65536, "150")]
    [InlineData("1e-05", 1, "0.00002")]
    [InlineData("0.33333333333333333333333333333333333333333333", 21845, "0.33333")]
    [InlineData("1e-999999", 0, "0")]
    public void Text_is_read_to_the_nearest_and_written_shortest(string text, long raw, string written) =>
        Assert.Equal((raw, written), (FP.Parse(text).Raw, FP.Parse(text).ToString()));

    [Theory]
    [InlineData("")]
    [InlineData("-")]
    [InlineData("1,5")]
    [InlineData("1.2.3")]
    [InlineData("NaN")]
    [InlineData("1e15")]
    [InlineData("1e999999999")]
    public void Other_text_is_refused(string text) => Assert.False(FP.TryParse(text, out _));

    [Fact]
    public void Every_number_survives_text() =>
        Gen.Long.Sample(raw => FP.Parse(FP.FromRaw(raw).ToString()).Raw == raw, iter: 5000, threads: 1);

    [Fact]
    public void Ratios_equal_their_decimals() => Gen.Int[-99999, 99999].Sample(n => FP.Ratio(n, 1000) == FP.Parse($"{n}e-3"), threads: 1);

    [Fact]
    public void Vectors_survive_json_and_wrong_ones_are_named()
    {
        var vector = JsonConvert.DeserializeObject<FPVector2>("[0.1, -3]");
        Assert.Equal(new FPVector2(FP.FromRaw(6554), -3), vector);
        Assert.Equal("[0.1,-3]", JsonConvert.SerializeObject(vector));
        Assert.Contains("[x, y]", Assert.Throws<JsonSerializationException>(() => JsonConvert.DeserializeObject<FPVector2>("[1]")).Message);
    }
}
