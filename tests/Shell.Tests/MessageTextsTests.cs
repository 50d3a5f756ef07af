using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Shell.Tests;

public sealed class MessageTextsTests
{
    [Theory]
    [InlineData("es", "Hola")]
    [InlineData("pt-BR", "Oi")]
    [InlineData("fr", "Hello")]
    public void A_written_text_comes_in_the_players_language_or_the_home_one(string language, string expected) => Assert.Equal(
        expected,
        new TextType { Translations = { ["EN"] = "Hello", ["ES"] = "Hola", ["PT_BR"] = "Oi" } }
            .GetText(new Texts(new ContentFiles(ContentFolder.Root), language)));

    [Theory]
    [InlineData("FRIEND_REQUEST_TITLE", "MESSAGES", "FRIEND_REQUEST_TITLE")]
    [InlineData("UI/UI_CONNECTION_ERROR/more", "UI", "UI_CONNECTION_ERROR")]
    public void A_key_may_name_its_sheet(string written, string sheet, string key)
    {
        var texts = new Texts(new ContentFiles(ContentFolder.Root));

        Assert.True(texts.In(sheet).Has(key));
        Assert.Equal(texts.In(sheet).Get(key), new TextType { Translate = true, Key = written }.GetText(texts));
    }
}
