using System.Globalization;

namespace Gorvash.Look.Tests;

public sealed class MoneyTests
{
    public MoneyTests() => CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

    [Theory]
    [InlineData(0, "+0")]
    [InlineData(-1500, "-1,500")]
    [InlineData(12.5, "+12.50")]
    [InlineData(12.001, "+12")]
    [InlineData(99_999_999, "+99,999,999")]
    [InlineData(100_000_000, "+100M")]
    [InlineData(-5e9, "-5B")]
    [InlineData(1e200, "+[X]")]
    public void Money_has_decimals_and_a_unit_only_where_it_needs_them(double money, string expected) =>
        Assert.Equal(expected, MoneyUtils.ToReadableMoneyDelta(money));

    [Theory]
    [InlineData(1.25f, "<b>25%</b>")]
    [InlineData(.75f, "<b>25%</b>")]
    [InlineData(1.1f, "<b>10%</b>")]
    public void A_multiplier_shows_as_its_distance_from_one(float multiplier, string expected) =>
        Assert.Equal(expected, GorvashNumberUtils.ToReadableStatPerc(multiplier));
}
