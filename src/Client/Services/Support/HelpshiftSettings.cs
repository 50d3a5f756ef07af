namespace Gorvash.Client;

enum YesNo { yes, no }

enum SupportOrientation { Unspecified = -1, Landscape, Portrait }

enum ContactUsOption { always, never, after_viewing_faqs, after_marking_answer_unhelpful }

/// The members of the enumerations are spelt as the desk reads them.
sealed record HelpshiftSettings
{
    public string ApiKey { get; init; } = "";
    public string DomainName { get; init; } = "localhost";
    public string AppIdAndroid { get; init; } = "gorvash";
    public string AppIdIos { get; init; } = "";

    public YesNo EnableInAppNotification { get; init; } = YesNo.yes;
    public YesNo EnableLogging { get; init; } = YesNo.yes;
    public SupportOrientation ScreenOrientation { get; init; } = SupportOrientation.Portrait;
    public string[] SupportedFileFormats { get; init; } = ["token"];

    public ContactUsOption EnableContactUs { get; init; } = ContactUsOption.after_viewing_faqs;
    public YesNo GotoConversationAfterContactUs { get; init; } = YesNo.no;
    public YesNo RequireEmail { get; init; } = YesNo.no;
    public YesNo HideNameAndEmail { get; init; } = YesNo.no;
    public YesNo EnableFullPrivacy { get; init; } = YesNo.no;
    public YesNo ShowSearchOnNewConversation { get; init; } = YesNo.no;
    public YesNo ShowConversationResolutionQuestion { get; init; } = YesNo.yes;
    public YesNo EnableTypingIndicator { get; init; } = YesNo.yes;
    public YesNo ShowConversationInfoScreen { get; init; } = YesNo.yes;

    public OrderedDictionary<string, object> MapInstallConfig() => new()
    {
        ["enableInAppNotification"] = $"{EnableInAppNotification}",
        ["enableLogging"] = $"{EnableLogging}",
        ["screenOrientation"] = (int)ScreenOrientation,
        ["supportedFileFormats"] = SupportedFileFormats,
    };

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
