/*
 * Translates analytics events into named calls and writes them to the journal under "Firebase".
 * `IsInitialized` is set from outside and holds back only `SendEvent`; `StartCollecting` and
 * `SetUserId` write regardless of it.
 */
using Gorvash.Client.Kernel;
using static Gorvash.Client.Kernel.VideoAdEvent.VIDEO_AD_EVENT_ACTION;

namespace Gorvash.Client;

sealed class FirebaseAnalyticsProvider(AnalyticsJournal journal)
{
    const string Service = "Firebase";
    const string USER_ID_KEY = "UserId";

    public bool IsInitialized { get; set; }

    public void StartCollecting()
    {
        journal.Write(Service, "SetAnalyticsCollectionEnabled", new { enabled = true });
        journal.Write(Service, "SetUserProperty", new { name = "sign_up_method", value = "Google" });

        // The service expects the device's id here. It is hidden because it is the key to the account.
        journal.Write(Service, "SetUserId", new { id = "(hidden)" });
        LogEvent("login");
    }

    /// <summary>
    /// Attaches the id to crash reports as a custom key, separately from the analytics user id that
    /// `StartCollecting` writes.
    /// </summary>
    public void SetUserId(string id) => journal.Write(Service, "Crashlytics.SetCustomKey", new { key = USER_ID_KEY, value = id });

    /// <summary>
    /// The switch binds tighter than `&amp;&amp;`, so before initialization nothing is written and
    /// the result is false. Afterwards, kinds without a case return true unwritten. An item "Gold
    /// &amp; Gems" of type Pack becomes "BUSSINESS_Pack_GoldAndGems". A video with the action
    /// `Available` and the name Z becomes "V_Available_Stat_Z", while `Printed` has to be matched
    /// before the general video case to get its fixed name.
    /// </summary>
    public bool SendEvent(AnalyticsEvent sent) => IsInitialized && sent switch
    {
        BusinessEvent purchase => LogEvent($"BUSSINESS_{purchase.ItemType}_{purchase.CleanItemId()}"),
        VideoAdEvent { Action: Printed } => LogEvent("AD_IMPRESSION"),
        VideoAdEvent video => LogEvent("V_" + string.Join('_', video.Parts(counted: "Stat"))),
        TutorialCompletionEvent => LogEvent("TUTORIAL_COMPLETE"),
        AdWatchEvent ad => LogEvent(ad.Name, new
        {
            currency = ad.Currency,
            value = ad.Value,
            source = ad.Precision,
            aclid = ad.AdNetwork,
            location = ad.Country,

            // The service expects the device's two ids here. They are hidden because the second one is the key to the account.
            item_id = "(hidden)",
            location_id = "(hidden)",
        }),
        AdImpressionEvent ad => LogEvent(ad.Name, new
        {
            ad_platform = ad.AdPlatform,
            ad_source = ad.AdSource,
            ad_unit_name = ad.AdUnit,
            ad_format = ad.AdFormat,
            currency = ad.Currency,
            value = ad.Value,
        }),
        _ => true,
    };

    bool LogEvent(string name, object? parameters = null) => journal.Write(Service, "LogEvent", new { name, parameters });
}
