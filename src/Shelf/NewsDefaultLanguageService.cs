using System.Globalization;

namespace Gorvash.Shelf;

/// <summary>Chooses the language of the news by the machine, for a game that has no choice of language of its own.</summary>
static class NewsDefaultLanguageService
{
    /// <summary>No news has this code, so it reads as English.</summary>
    const string Unknown = "N";

    /// <summary>Those whose code in the news is the standard one, in capitals.</summary>
    const string Regular = "af ar be bg ca cs da de el en es et fi fr he hu id is it ja ko lt nl pl pt ro ru sk sl th tr uk vi zh";

    public static string GetCurrentLanguageCode() => CodeOf(CultureInfo.CurrentUICulture.Name);

    /// <summary>Of a culture's name, such as "pt-BR".</summary>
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
