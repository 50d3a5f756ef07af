using System.Globalization;

namespace Gorvash.Shelf;

/// <summary>Chooses the language of the news by the machine, for a game that has no choice of language of its own.</summary>
static class NewsDefaultLanguageService
{
    /// <summary>The code for all other languages. No news has it, so the news is in English.</summary>
    const string Unknown = "N";

    /// <summary>The languages whose code in the news is the standard one, in capitals.</summary>
    const string Regular = "af ar be bg ca cs da de el en es et fi fr he hu id is it ja ko lt nl pl pt ro ru sk sl th tr uk vi zh";

    public static string GetCurrentLanguageCode() => CodeOf(CultureInfo.CurrentUICulture.Name);

    /// <summary>Returns the news' language code for a culture, such as "pt-BR".</summary>
    public static string CodeOf(string culture) => culture.Split('-')[0] switch
    {
        "eu" => "BA",
        "fo" => "FA",
        "lv" => "LA",
        "no" or "nb" or "nn" => "NO",
        "sh" or "sr" or "hr" or "bs" => "SH",
        "sv" => "SW",
        var language => Regular.Split(' ').Contains(language) ? language.ToUpperInvariant() : Unknown,
    };
}
