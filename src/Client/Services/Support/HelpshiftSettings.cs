/*
 * Holds the support desk's options and turns them into the two maps that SupportDesk reads by key.
 * HelpshiftProvider passes MapInstallConfig whenever it installs the desk, and MapApiConfig
 * whenever it opens a page. Options go into the maps as the names of their enumeration members,
 * except for the screen orientation, which goes as a number, and the file formats, which go as an
 * array.
 */
namespace Gorvash.Client;

/// <summary>
/// SupportDesk compares the text in the map with the name of the member yes, so anything else
/// counts as off.
/// </summary>
enum HELPSHIFT_SETTINGS_YES_NO { yes, no }

/// <summary>
/// Only the first value is written out and the others count up from it: landscape is 0 and portrait
/// is 1. Inserting or reordering members would change the number in the install map.
/// </summary>
enum HELPSHIFT_SETTINGS_SCREEN_ORIENTATION
{
    SCREEN_ORIENTATION_UNSPECIFIED = -1,
    SCREEN_ORIENTATION_LANDSCAPE,
    SCREEN_ORIENTATION_PORTRAIT,
}

/// <summary>
/// SupportDesk tells only never apart; the other three all let the player make contact.
/// </summary>
enum HELPSHIFT_SETTINGS_CONTACT_US_OPTIONS { always, never, after_viewing_faqs, after_marking_answer_unhelpful }

/// <summary>The members of the enumerations are spelt as the desk reads them.</summary>
sealed record HelpshiftSettings
{
    public string ApiKey { get; init; } = "";
    /// <summary>
    /// Reaches the desk as an argument of Install, like AppIdAndroid, and not through a map.
    /// </summary>
    public string DomainName { get; init; } = "localhost";
    public string AppIdAndroid { get; init; } = "gorvash";
    public string AppIdIos { get; init; } = "";

    public HELPSHIFT_SETTINGS_YES_NO EnableInAppNotification { get; init; } = HELPSHIFT_SETTINGS_YES_NO.yes;
    public HELPSHIFT_SETTINGS_YES_NO EnableLogging { get; init; } = HELPSHIFT_SETTINGS_YES_NO.yes;
    public HELPSHIFT_SETTINGS_SCREEN_ORIENTATION ScreenOrientation { get; init; } =
        HELPSHIFT_SETTINGS_SCREEN_ORIENTATION.SCREEN_ORIENTATION_PORTRAIT;

    public string[] SupportedFileFormats { get; init; } = ["token"];

    public HELPSHIFT_SETTINGS_CONTACT_US_OPTIONS EnableContactUs { get; init; } = HELPSHIFT_SETTINGS_CONTACT_US_OPTIONS.after_viewing_faqs;
    public HELPSHIFT_SETTINGS_YES_NO GotoConversationAfterContactUs { get; init; } = HELPSHIFT_SETTINGS_YES_NO.no;
    public HELPSHIFT_SETTINGS_YES_NO RequireEmail { get; init; } = HELPSHIFT_SETTINGS_YES_NO.no;
    public HELPSHIFT_SETTINGS_YES_NO HideNameAndEmail { get; init; } = HELPSHIFT_SETTINGS_YES_NO.no;
    public HELPSHIFT_SETTINGS_YES_NO EnableFullPrivacy { get; init; } = HELPSHIFT_SETTINGS_YES_NO.no;
    public HELPSHIFT_SETTINGS_YES_NO ShowSearchOnNewConversation { get; init; } = HELPSHIFT_SETTINGS_YES_NO.no;
    public HELPSHIFT_SETTINGS_YES_NO ShowConversationResolutionQuestion { get; init; } = HELPSHIFT_SETTINGS_YES_NO.yes;
    public HELPSHIFT_SETTINGS_YES_NO EnableTypingIndicator { get; init; } = HELPSHIFT_SETTINGS_YES_NO.yes;
    public HELPSHIFT_SETTINGS_YES_NO ShowConversationInfoScreen { get; init; } = HELPSHIFT_SETTINGS_YES_NO.yes;

    /// <summary>
    /// SupportDesk looks up enableInAppNotification and enableLogging without a fallback, so
    /// Install would throw if either key were missing or renamed. With the defaults, both are "yes"
    /// and screenOrientation is 1.
    /// </summary>
    public OrderedDictionary<string, object> MapInstallConfig() => new()
    {
        ["enableInAppNotification"] = $"{EnableInAppNotification}",
        ["enableLogging"] = $"{EnableLogging}",
        ["screenOrientation"] = (int)ScreenOrientation,
        ["supportedFileFormats"] = SupportedFileFormats,
    };

    /// <summary>
    /// The key enableContactUs must stay, because SupportDesk indexes it for both kinds of page.
    /// Its default value is "after_viewing_faqs", which counts as offering contact.
    /// </summary>
    public OrderedDictionary<string, object> MapApiConfig() => new()
    {
        ["enableContactUs"] = $"{EnableContactUs}",
        ["gotoConversationAfterContactUs"] = $"{GotoConversationAfterContactUs}",
        ["requireEmail"] = $"{RequireEmail}",
        ["hideNameAndEmail"] = $"{HideNameAndEmail}",
        ["enableFullPrivacy"] = $"{EnableFullPrivacy}",
        ["showSearchOnNewConversation"] = $"{ShowSearchOnNewConversation}",
        ["showConversationResolutionQuestion"] = $"{ShowConversationResolutionQuestion}",
        ["enableTypingIndicator"] = $"{EnableTypingIndicator}",
        ["showConversationInfoScreen"] = $"{ShowConversationInfoScreen}",
    };
}
