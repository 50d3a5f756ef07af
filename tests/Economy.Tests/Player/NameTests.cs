namespace Gorvash.Economy.Tests;

public sealed class NameTests
{
    /// A name with its number can't be longer than a name alone, so every place that has room for one has room for both.
    [Theory]
    [InlineData("Bram#7710", "Bram")]
    [InlineData("Bram#7710", "Bram", "Bram#7710", "Tinka#7710", "Bramble#0001")]
    [InlineData("Bram#7710", "Bram#7710", "BRAM#0001")]
    [InlineData("WilhelminaWomba#9999", "Wilhelmin…#9999", "WilhelminaWomba#0001")]
    public void Only_namesakes_bear_their_numbers(string nick, string shown, params string[] others) =>
        Assert.Equal(shown, UserNameUtils.GetName(nick, others));
}
