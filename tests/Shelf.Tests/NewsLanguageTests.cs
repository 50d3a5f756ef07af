/*
 * Checks that the news code comes from the language before the first hyphen, with exceptions such
 * as sv to SW, and N for a language without one.
 */
namespace Gorvash.Shelf.Tests;

public sealed class NewsLanguageTests
{
    [Theory]
    [InlineData("pt-BR", "PT")]
    [InlineData("zh-Hant-TW", "ZH")]
    [InlineData("nb-NO", "NO")]
    [InlineData("sv", "SW")]
    [InlineData("fo", "FA")]
    [InlineData("fa-IR", "N")]
    [InlineData("sw", "N")]
    [InlineData("", "N")]
    public void The_codes_of_the_news_are_not_always_the_standard_ones(string culture, string code) =>
        Assert.Equal(code, NewsDefaultLanguageService.CodeOf(culture));
}
