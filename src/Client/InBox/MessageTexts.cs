using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

public static class MessageTexts
{
    const string DefaultSheet = "MESSAGES";

    /// What the player reads. A text that the server did not write in the player's language comes in the home language.
    public static string GetText(this TextType text, Texts texts)
    {
        if (!text.Translate) return text.In(texts.Language) ?? text.In(Texts.HomeLanguage) ?? "";
        if (string.IsNullOrEmpty(text.Key))
        {
            Log.Info("#InBox# The translation key of the title is empty or null, but the 'translate' field is set to true.");
            return "";
        }

        return text.Key.Split('/') is [var sheet, var key, ..] ? texts.In(sheet).Get(key) : texts.In(DefaultSheet).Get(text.Key);
    }

    // The server writes "PT_BR" where the folders of texts say "pt-br".
    static string? In(this TextType text, string language) =>
        text.Translations.GetValueOrDefault(language.Replace('-', '_').ToUpperInvariant());
}
