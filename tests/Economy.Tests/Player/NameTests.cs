namespace Gorvash.Economy.Tests;

public sealed class NameTests
{
    /// <summary>
    /// A name is shortened if it is shown with its number. Together they are never longer than the longest name, so they fit wherever a
    /// name fits.
    /// </summary>
    [Theory]
    [InlineData("Bram#7710", "Bram")]
    [InlineData("Bram#7710", "Bram", "Bram#7710", "Tinka#7710", "Bramble#0001")]
    [InlineData("Bram#7710", "Bram#7710", "BRAM#0001")]
    [InlineData("WilhelminaWomba#9999", "Wilhelmin…#9999", "WilhelminaWomba#0001")]
    public void Only_namesakes_bear_their_numbers(string nick, string shown, params string[] others) =>
        Assert.Equal(shown, UserNameUtils.GetName(nick, others));

    [Theory]
    [InlineData("Zoë#0042", true)]
    [InlineData("Bram²#0042", true)]
    [InlineData("FifteenLetters1#0042", true)]
    [InlineData("SixteenLetters16#0042", false)]
    [InlineData("Br#0042", false)]
    [InlineData("Br_m#0042", false)]
    [InlineData("Br m#0042", false)]
    [InlineData("\u3164\u3164\u3164#0042", false)]
    [InlineData("Bram#042", false)]
    [InlineData("Bram#0042#0042", false)]
    [InlineData("Bram0042", false)]
    public void An_id_is_a_name_of_letters_and_numbers_with_four_digits(string id, bool isValid) =>
        Assert.Equal(isValid, UserNameUtils.CheckIDValidity(id));
}
