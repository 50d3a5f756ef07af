using System.Globalization;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Look.Tests;

public class FormattingTests
{
    [Theory]
    [InlineData(0, 4, "0:00", "0s")]
    [InlineData(3605, 4, "60:05", "1h 5s")]
    [InlineData(90061, 2, "1501:01", "1d 1h")]
    public void A_time_is_written_as_a_clock_or_in_units(int seconds, int units, string countdown, string readable) => Assert.Equal(
        (countdown, readable),
        (seconds.ToCronometer(), seconds.ToShortReadableTime(new Texts(new ContentFiles(ContentFolder.Root)), units)));

    [Theory]
    [InlineData(0, "+0")]
    [InlineData(-1500, "-1,500")]
    [InlineData(99_999_999, "+99,999,999")]
    [InlineData(250_000_000, "+250M")]
    [InlineData(-5e9, "-5B")]
    public void A_change_of_souls_has_a_sign_and_is_short_from_a_hundred_million_on(double amount, string text)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(text, GameplayNumberUtils.ToReadableSoulsDelta(amount));
    }
}
