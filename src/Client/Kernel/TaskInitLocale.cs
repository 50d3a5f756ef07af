using System.Globalization;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>Chooses the language of the texts, once in a run.</summary>
sealed class TaskInitLocale : Task
{
    [Inject] readonly KernelSettings _settings = null!;
    [Inject] readonly Texts _texts = null!;

    /// <summary>Returns the language to use for a culture: Spanish for Basque and Catalan, and English if the game lacks it.</summary>
    public static LANGUAGE_CODE LanguageOf(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "eu" or "ca" => LANGUAGE_CODE.ES,
        ("es" or "bg" or "fr" or "de" or "it" or "pl" or "pt" or "ro" or "ru" or "tr") and var code => code.ToEnum(LANGUAGE_CODE.EN),
        _ => LANGUAGE_CODE.EN,
    };

    protected override void DoStart()
    {
        DontRunAgain = true;
        try
        {
            var isForced = DebugLog.IsDebugBuild && _settings.ForcedLanguage != LANGUAGE_CODE.DISABLED;
            var language = isForced ? _settings.ForcedLanguage : LanguageOf(CultureInfo.CurrentUICulture);
            if (!_texts.SwitchTo(language.ToString().ToLowerInvariant())) Log.Error("Local localization loading failed");

            // Turkish has a dotless i, which breaks case-insensitive comparisons of names.
            if (CultureInfo.CurrentCulture.Name == "tr-TR")
                CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = new CultureInfo("en-US");
        }
        catch (Exception error)
        {
            Log.Error("Local localization loading exception: " + error.Message);
        }
        Complete();
    }
}
